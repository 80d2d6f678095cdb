/*
 * Fills the shop screen from fixed samples: tabs, groups, a grid of goods, the purse and the
 * detail view of one item. The page's Fill drives it all, handing the groups to Groups and each
 * tuple of goods to the Fill for one cell. It then changes single cells by their index in the
 * grid. The detail view is written out by hand and doesn't read goods, so the two must be kept in
 * step.
 */
using Engine;
using Engine.UI;

namespace Tests.Pages;

sealed class ShopUI : Page
{
    /// <summary>
    /// The order counts: Fill picks cells 0, 2 and 8 by index, which are the ruby, the emerald and
    /// the signet ring as long as the grid starts empty.
    /// </summary>
    static readonly (string Quality, string Icon, string Colour, string Name, int Price, string Note)[] goods =
    [
        ("red", "gem_ruby", "FF7163", "Ruby, fine", 480, "5 left today"), ("blue", "gem_sapphire", "6DB6FF", "Sapphire, fine", 120, ""),
        ("green", "gem_emerald", "6FDB80", "Emerald, fine", 60, ""), ("orange", "gem_amber", "FFA24D", "Amber, fine", 260, ""),
        ("purple", "silk", "C893FF", "Gem satchel", 180, "1 left this week"), ("blue", "ore", "6DB6FF", "Star ore", 90, ""),
        ("gold", "chest", "FFE27A", "Traveller's chest", 980, "[FF8D78]Level 60"), ("purple", "necklace", "C893FF", "Jade pendant", 320, ""),
        ("orange", "ring", "FFA24D", "Signet ring", 400, "[FF8D78]Sold out"), ("white", "scroll", "E8E4DA", "Forge writ", 20, ""),
        ("blue", "manual", "6DB6FF", "Old manual", 75, ""), ("green", "silk", "6FDB80", "Green silk", 45, ""),
    ];

    public override void Fill(Node screen)
    {
        Text(screen, "Title_Label", "Shop");
        foreach (string name in new[] { "Jade", "Honour", "War group" })
        {
            var tab = PageFiles.Build("ShopToggleItem", Find(screen, "Grid_Toggle"));
            Text(tab, "Label", name);
            tab.Get<Toggle>()!.Value = name == "Jade";
            Find(tab, "redPoint").Active = name == "War group";
        }
        Groups(Find(screen, "table"));
        var grid = Find(screen, "grid");
        foreach (var item in goods) Fill(PageFiles.Build("ShopSellItem", grid), item);
        grid.Children[0].Get<Toggle>()!.Value = true;
        Find(grid.Children[2], "discount").Active = true;
        Text(grid.Children[2], "discount/Label", "−30%");
        // Cell 8 is the one whose note says it is sold out; the note isn't among the parts that
        // fade.
        foreach (string part in new[] { "item", "name", "money", "price" }) Find(grid.Children[8], part).Need<Widget>().Alpha = .5f;

        Purse(Find(screen, "Money_Grid"), "jade", "1,280");
        Purse(Find(screen, "Money_Grid"), "gold", "86,400");
        Slot(Find(screen, "View/item"), "red", "gem_ruby");
        Text(screen, "View/name", "[FF7163]Ruby, fine");
        Text(screen, "View/limit", "Gem, level 5\nOwned: 3");
        Text(screen, "View/sv/desc", "Cut by the lapidaries of the Sunset Pass. Three of one kind join into the next level.\n\nAttack [7BE08A]+420[-]\nCritical hit [7BE08A]+3.5%[-]");
        Text(screen, "View/lblNum", "2");
        // The 2 in lblNum times the ruby's price of 480; nothing computes it, so a new price or
        // number needs a new total here.
        Text(screen, "View/lblPrice", "960");
        Text(screen, "View/quantity", "Quantity");
        Text(screen, "View/total", "Total");
        Text(screen, "View/btnBuy/Label", "Buy");
        Find(screen, "View/txPrice").Get<Picture>()!.Texture = PageFiles.Texture("currency_jade");
    }

    static void Groups(Node table)
    {
        foreach (string name in new[] { "Popular", "Growth", "Companions", "Wings & looks", "Festival" })
        {
            var group = PageFiles.Build("ShopGroupItem", table);
            Text(group, "name", name);
            // The other groups need just their name; Growth alone is switched on and given rows.
            if (name != "Growth") continue;
            group.Find("bg")!.Get<Toggle>()!.Value = true;
            var (sons, temp) = (group.Find("sons")!, group.Find("sons/temp")!);
            foreach (string son in new[] { "Gems", "Forging", "Elixirs", "Manuals" })
            {
                var row = sons.AddChild(temp);
                // The count includes temp and the row just added, so with nothing else in sons it
                // is 2 for the first row: Gems lies exactly on temp, Forging 48 lower, Elixirs 96
                // and Manuals 144.
                row.LocalPosition = temp.LocalPosition - new System.Numerics.Vector3(0, 48 * (sons.Children.Count - 2), 0);
                Text(row, "Label", son);
                row.Get<Toggle>()!.Value = son == "Gems";
            }
        }
    }

    /// <summary>
    /// Writes what each good has; toggle, discount and fading concern single cells and stay with
    /// the caller.
    /// </summary>
    static void Fill(Node cell, (string Quality, string Icon, string Colour, string Name, int Price, string Note) item)
    {
        Slot(cell.Find("item")!, item.Quality, item.Icon);
        Text(cell, "name", $"[{item.Colour}]{item.Name}");
        Text(cell, "price", $"{item.Price}");
        Text(cell, "note", item.Note);
    }
}
