using Engine;
using Engine.UI;

namespace Tests.ClientRoom.UI;

public sealed class ButtonTests : IDisposable
{
    readonly TestGame game = TestGame.WithContent();
    readonly List<string> heard = [];

    public void Dispose() => game.Dispose();

    Node Make(string id = "")
    {
        var node = UIControlCenter.UIParent.AddWidget<Widget>("button").Node;
        node.Add<HitBox>();
        node.Add<ButtonData>().buttonId = id;
        foreach (var kind in Enum.GetValues<EnumButtonEvent>())
            UIExtraManager.SetButtonEventHandler(node, kind,
                (_, args, param1, _) => heard.Add($"{param1}{(args is null ? "" : " " + args)}"), kind);
        return node;
    }

    void Hold(Node node, float seconds)
    {
        game.Mouse.Next.Pointer = UIRoot.Current!.ToPixels(node.Position);
        game.Mouse.Next.Primary = true;
        game.Frames((int)(seconds * 60) + 1);
        game.Mouse.Next.Primary = false;
        game.Frames(2);
    }

    [Theory]
    [InlineData(.8f, "OnPress True, TouchDown, OnPress False, TouchUp, OnClick")]
    [InlineData(1.2f, "OnPress True, TouchDown, OnLongPress, OnPress False, TouchUp, OnClick")]
    public void A_press_is_told_step_by_step(float seconds, string expected)
    {
        Hold(Make(), seconds);
        Assert.Equal(expected, string.Join(", ", heard));
    }

    [Fact]
    public void A_long_press_counts_also_when_the_next_frame_comes_after_its_end()
    {
        game.Mouse.Next.Pointer = UIRoot.Current!.ToPixels(Make().Position);
        game.Mouse.Next.Primary = true;
        game.Frames();
        game.Mouse.Next.Primary = false;
        game.Frames(1, 1.2f);
        Assert.Equal("OnPress True, TouchDown, OnPress False, OnLongPress, TouchUp, OnClick", string.Join(", ", heard));
    }

    [Fact]
    public void A_toggle_tells_its_new_state_before_the_click()
    {
        var node = Make();
        node.Add<Toggle>();
        Hold(node, 0);
        Hold(node, 0);
        Assert.Equal("CheckOn OnClick CheckOff OnClick", string.Join(' ', heard.Where(h => h is "CheckOn" or "CheckOff" or "OnClick")));
    }

    [Fact]
    public void The_guide_finds_a_button_by_its_sign_as_long_as_it_is_there()
    {
        var node = Make("1234");
        Assert.Same(node.Get<ButtonScript>(), UIControlCenter.UIManager.GetButtonScript("1234"));
        UIExtraManager.SetButtonEventHandlerSign("guide", node);
        Assert.Null(UIControlCenter.UIManager.GetButtonScript("1234"));
        Assert.NotNull(UIControlCenter.UIManager.GetButtonScript("1234|guide"));
        node.DestroyNow();
        Assert.Null(UIControlCenter.UIManager.GetButtonScript("1234|guide"));
    }
}
