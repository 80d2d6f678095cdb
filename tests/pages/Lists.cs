/*
 * Fills four kinds of list with enough data to show how they scroll and arrange. The name list and
 * the grid get data along with a class that fills a row or cell from it, Name and Thing; the
 * column and the circle get ready nodes from Deed and are then told to arrange them.
 */
using Engine;
using Engine.UI;

namespace Tests.Pages;

/// <summary>A thousand names, five hundred things, and buttons in columns and in a circle with a line through them.</summary>
sealed class Lists : Page
{
    sealed class Name : UIListItem
    {
        public override void OnInitItem() => Text(Node, "Label", $"{data}");
    }

    sealed class Thing : ListItemBase
    {
        static readonly string[] qualities = ["white", "green", "blue", "purple", "orange", "gold"],
            icons = ["ore", "silk", "scroll", "manual", "elixir", "chest", "amulet"];

        public override void SetItemCellData(object? data, Component? manager)
        {
            base.SetItemCellData(data, manager);
            int number = (int)data!;
            // Spreads qualities and icons without chance, so pictures repeat exactly: number 4
            // gives 28 / 3 = 9, 9 % 6 = 3, purple, and 20 % 7 = 6, amulet, with the count 5.
            Slot(Node, qualities[number * 7 / 3 % 6], icons[number * 5 % 7], $"{number + 1}");
        }
    }

    static readonly string[] deeds = ["bag", "shop", "mail", "team", "skills", "map", "forge"];

    public override void Fill(Node screen)
    {
        var list = Find(screen, "list").Get<UIListView>()!;
        for (int i = 0; i < 1000; i++) list.AddDataItem<Name>($"{i + 1}. 旅人");

        var grid = Find(screen, "items").Get<GridView>()!;
        grid.numOfRows = static _ => 500;
        grid.itemForRowAtIndexPath = static (view, _) => PageFiles.Build("PackageItem", view.Node).Add<Thing>();
        // The number of items here must agree with numOfRows above.
        grid.StartRoutine(grid.InitViewList([.. Enumerable.Range(0, 500).Select(static i => (object)i)], Movement.Vertical));

        var columns = Find(screen, "leftwards").Get<FunctionGrid>()!;
        foreach (string deed in deeds) Deed(columns.Node, deed);
        // Comes after the last button is added, so that all of them are arranged.
        columns.Reposition();

        var circle = Find(screen, "circle").Get<CreateCircle>()!;
        var line = circle.Node.AddWidget<Line>();
        (line.PointCount, line.Colour) = (deeds.Length, Colour.Parse("6DB6FF"));
        foreach (string deed in deeds) circle.AddListObjs(Deed(circle.Node, deed));
        circle.ExcuteCircle();
        // The line's points are read from the buttons, so this must follow ExcuteCircle, which
        // places them.
        for (int i = 0; i < deeds.Length; i++) line[i] = circle.ListObjs[i].LocalPosition;
    }

    /// <summary>
    /// Returns the plate, not the icon on it, so that moving the result moves both.
    /// </summary>
    static Node Deed(Node parent, string icon)
    {
        var plate = parent.AddWidget<Sprite>(icon);
        (plate.Atlas, plate.SpriteName, plate.Size) = (Atlas.Named("main"), "hud_button", new(56));
        var picture = plate.Node.AddWidget<Sprite>();
        (picture.Atlas, picture.SpriteName, picture.Size) = (Atlas.Named("main"), "icon_" + icon, new(38));
        return plate.Node;
    }
}
