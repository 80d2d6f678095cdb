/*
 * Checks the context menu: which buttons it offers, what closes it and where it stands in the
 * window. The constructor registers Deed for three button functions in a static table shared by
 * the whole process, and Dispose puts the former entries back. Open shows the menu at a pixel
 * position, Offered reads the labels of the buttons in use, and a clicked Deed writes its type and
 * first parameter into done.
 */
using System.Numerics;
using Engine;
using Engine.UI;

namespace Tests.ClientRoom;

public sealed class PopMenuTests : IDisposable
{
    /// <summary>
    /// Static because Deed is registered by type alone and has no way to the running test; the
    /// constructor empties it.
    /// </summary>
    static readonly List<string> done = [];

    class Deed : ButtonFunctionBase
    {
        /// <summary>
        /// A first parameter of 0 hides the button, which lets a test drop one through Open.
        /// </summary>
        protected override bool CanShowButton() => buttonFunctionParams[0] is not 0;
        protected override bool CanClickButton() => true;

        protected override void OnDoFunction()
        {
            done.Add($"{ButtonFunctionType} {buttonFunctionParams[0]}");
            base.OnDoFunction();
        }
    }

    readonly TestGame game = TestGame.WithContent();
    /// <summary>
    /// Copied before the constructor's body overwrites entries of the table.
    /// </summary>
    readonly Dictionary<EnumButtonFunction, Type> known = new(ButtonFunctionBase.buttonFunctionTypeList);

    public PopMenuTests()
    {
        done.Clear();
        foreach (var deed in
            new[] { EnumButtonFunction.ChatToPlayerBF, EnumButtonFunction.CheckPlayerInfoBF, EnumButtonFunction.AddFriendBF })
            ButtonFunctionBase.buttonFunctionTypeList[deed] = typeof(Deed);
    }

    public void Dispose()
    {
        // Cleared before refilling, so that functions which had no entry before lose the one added
        // here.
        ButtonFunctionBase.buttonFunctionTypeList.Clear();
        foreach (var (function, type) in known) ButtonFunctionBase.buttonFunctionTypeList.Add(function, type);
        game.Dispose();
    }

    static PopMenu? Menu => Node.FindComponent<PopMenu>();

    static string[] Offered => [.. Menu!.Node.Find("Grid")!.Children.Where(button => button.Active && !button.Ending)
        .Select(button => button.GetBelow<Label>()!.Text)];

    void Open(Vector2 pixels, int chat = 7, int menu = 300)
    {
        // The friend button gets chat + 1, so with chat 0 the whisper button is hidden while the
        // friend button stays and reports 1.
        PopMenu.Show(menu, new(pixels, 0),
            new() { [EnumButtonFunction.ChatToPlayerBF] = chat, [EnumButtonFunction.AddFriendBF] = chat + 1 }, isScreenPos: true);
        game.Frames(2);
    }

    [Fact]
    public void A_menu_offers_what_can_be_done_and_closes_after_the_deed_or_a_click_elsewhere()
    {
        Open(new(400, 500));
        Assert.Equal(["Whisper", "Inspect", "Add as friend"], Offered);
        var menu = Menu!;
        // The node is kept across the next Open, which shows that the same button moves up by one
        // place of 44 units.
        var friend = menu.Node.Find("Grid")!.Children[2];
        float before = friend.Position.Y;
        Open(new(400, 500), chat: 0);
        Assert.Equal(["Inspect", "Add as friend"], Offered);
        Assert.Equal(before + 44, friend.Position.Y, .01f);     // it leaves no gap
        game.Click(friend);
        Assert.Equal(["AddFriendBF 1"], done);
        Assert.False(menu.Node.Active);
        Open(new(400, 500));
        // A press of the secondary button far from the menu has to close it too.
        game.Mouse.Next.Pointer = new(5, 5);
        game.Mouse.Next.Secondary = true;
        game.Frames(1);
        Assert.False(menu.Node.Active);
        Open(new(400, 500));
        game.Hold(1, Key.Escape);
        game.Frames(30);
        Assert.Equal((false, null), (menu.Node.Active, game.Box));      // Esc didn't ask whether to leave
        Open(new(400, 500), menu: 104);         // nobody can do anything of that yet
        Assert.False(menu.Node.Active);
    }

    [Theory]
    [InlineData(1280, 720, 300, 600)]
    [InlineData(1280, 720, 1270, 10)]
    [InlineData(2560, 1080, 2500, 30)]      // where a pixel isn't a unit
    [InlineData(1024, 768, 1000, 760)]
    public void A_menu_stays_in_the_window(int width, int height, int x, int y)
    {
        game.Screen.SetSize(width, height);
        game.Frames();
        Open(new(x, y));
        var back = Menu!.Node.Find("Back")!.Get<Widget>()!;
        var corners = back.WorldCorners.Select(corner => UIRoot.Current!.ToPixels(corner)).ToArray();
        Assert.All(corners, corner => Assert.True(corner.X >= 0 && corner.Y >= 0 && corner.X <= width && corner.Y <= height, $"{corner}"));
        // Besides being wholly inside, the menu must have one corner within a pixel of the given
        // point, so it has to open towards another side and not merely be pushed in.
        Assert.Contains(corners, corner => Vector2.Distance(corner, new(x, y)) < 1);
    }
}
