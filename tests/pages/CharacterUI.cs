/*
 * Fills the character window with fixed sample items, without a game behind it. Fill opens the bag
 * tab and sets the money, then builds the bag and equipment pages and hands them to Bag and Equip.
 * Both read items from short strings of a quality, an icon and an optional last word, which they
 * split at the spaces and pass to Slot.
 */
using Engine;
using Engine.UI;

namespace Tests.Pages;

/// <summary>The character's window with the bag open.</summary>
sealed class CharacterUI : Page
{
    /// <summary>
    /// These 28 entries fill the first 28 slots. The bar and the "28/35" in Bag are written by
    /// hand, so a change in number here must be made there too.
    /// </summary>
    static readonly string[] things =
    [
        "orange sabre", "purple helmet", "red armor", "blue boots", "gold god_weapon", "purple bow", "green spear",
        "blue staff", "purple cloak", "orange ring", "blue necklace", "green belt", "white bracers", "red wings",
        "red gem_ruby 3", "blue gem_sapphire 12", "green gem_emerald 28", "orange gem_amber 7", "white potion_health 86", "white potion_mana 64", "purple elixir 5",
        "blue manual", "green scroll 9", "purple silk 20", "white ore 99", "orange pet_egg", "gold chest 2", "green scroll",
    ];

    public override void Fill(Node screen)
    {
        Find(screen, "Bag_Toggle").Get<Toggle>()!.Value = true;
        Purse(Find(screen, "moneyGrid"), "jade", "1,280");
        Purse(Find(screen, "moneyGrid"), "gold", "86,400");
        Bag(PageFiles.Build("Character_Bag", screen));
        Equip(PageFiles.Build("Character_Equip", screen));
    }

    static void Bag(Node page)
    {
        var (items, template) = (Find(page, "items"), Find(page, "item"));
        for (int i = 0; i < 42; i++)
        {
            var slot = items.AddChild(template);
            // The last part takes what follows the first two words: "red gem_ruby 3" gives "3",
            // and "blue manual" gives an empty count. Slots from 28 on stay without an item.
            if (i < things.Length && things[i].Split(' ') is [var quality, var icon, .. var count]) Slot(slot, quality, icon, string.Join("", count));
            // Slots 35 to 41 are locked, which leaves seven open but empty after the 28 items.
            // Lock and Select are set in both cases, so the template's own state doesn't matter.
            slot.Find("Lock")!.Active = i >= 35;
            slot.Find("Select")!.Active = i == 8;
        }
        page.Find("room")!.Get<ProgressBar>()!.Value = 28 / 35f;
        Text(page, "bagNum", "28/35");
    }

    static void Equip(Node page)
    {
        string[] left = ["orange sword +9", "purple helmet +8", "purple armor +7", "blue bracers +6", "blue boots"], right = ["purple necklace", "orange ring", "green belt", "blue cloak"];
        foreach (var (side, worn) in new[] { ("GridLeft", left), ("GridRight", right) })
            for (int i = 0; i < worn.Length; i++)
                if (worn[i].Split(' ') is [var quality, var icon, .. var level])
                    Slot(Find(page, $"{side}/Character_Equip_Item{i + 2}"), quality, icon, level: string.Join("", level));
        Text(page, "power", "128,450");
        var figure = page.AddWidget<Picture>("figure");
        (figure.Texture, figure.Size, figure.Node.LocalPosition) = (PageArt.Load("figure"), new(240, 460), new(366, -11, 0));
    }
}
