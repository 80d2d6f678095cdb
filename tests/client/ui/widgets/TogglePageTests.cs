using Engine;
using Engine.UI;

namespace Tests.ClientRoom;

public sealed class TogglePageTests : IDisposable
{
    sealed class Content : CustomUIBase
    {
        public object? Told;
        public override void SetUI(object?[] uiParams) => Told = uiParams[0];
    }

    readonly TestGame game = TestGame.WithContent();
    readonly Node parent = UIControlCenter.UIParent.AddChild("screen");
    readonly Toggle[] toggles;

    public TogglePageTests() => toggles = [.. Enumerable.Range(0, 3).Select(i =>
    {
        var toggle = parent.AddChild($"toggle {i}").Add<Toggle>();
        toggle.Group = "pages";
        return toggle;
    })];

    public void Dispose() => game.Dispose();

    string Shown => string.Join(" ",
        parent.Children.Where(child => child.Active && child.Get<Content>() is not null).Select(child => child.Get<Content>()!.Told));

    string On => string.Join(" ", toggles.Where(toggle => toggle.Value).Select(toggle => toggle.Name));

    [Fact]
    public void A_click_shows_its_page_unless_the_screen_objects()
    {
        var pages = new ToggleUIParamManager();
        bool open = false;
        pages.AddData<Content>("PackageItem", parent, toggles[0], null, -1, "first");
        pages.AddData<Content>("PackageItem", parent, toggles[1], null, -1, "second");
        pages.AddData<Content>("PackageItem", parent, toggles[2], (_, _, isClick) => isClick && !open
            ? EnumActiveType.Disable
            : EnumActiveType.Normal, -1, "third");
        Assert.Equal("", Shown);
        pages.ActiveObject(0);
        Pointers.Click(toggles[1].Node);
        Assert.Equal(("second", "toggle 1"), (Shown, On));
        Pointers.Click(toggles[2].Node);
        Assert.Equal(("second", "toggle 1"), (Shown, On));
        open = true;
        Pointers.Click(toggles[2].Node);
        Assert.Equal(("third", "toggle 2"), (Shown, On));
        Assert.Equal("first", pages.GetComponent<Content>(0)!.Told);
        pages.RemoveData(2);
        Assert.Equal(("", 2), (Shown, pages.GetCount()));
        game.Expect("_mapData Key  Error  toggle 0");
        pages.AddData<Content>("PackageItem", parent, toggles[0], null, 5, "late");
        pages.ActiveObject(0);
        Assert.Equal("first", Shown);
    }

    [Fact]
    public void Pages_of_the_same_template_share_one_node()
    {
        var pages = new ToggleUISameManager();
        for (int i = 0; i < 3; i++) pages.AddData<Content>(i < 2 ? "PackageItem" : "CommonIconItem", parent, toggles[i], null, -1, i);
        pages.ActiveObject(0);
        var shared = pages.GetComponent<Content>(0);
        pages.ActiveObject(1);
        Assert.True(ReferenceEquals(shared, pages.GetComponent<Content>(1)) && Shown == "1");
        pages.ActiveObject(2);
        Assert.Equal("2", Shown);
        pages.RemoveData(0);        // the second still needs it
        pages.ActiveObject(1);
        Assert.Equal("1", Shown);
    }
}
