using System.Numerics;
using Engine;
using Engine.UI;

namespace Tests.ClientRoom.UI;

public sealed class UIManagerTests : IDisposable
{
    const EnumUIType Small = EnumUIType.SystemOpenTipPanel, Language = EnumUIType.LanguageSelect, Notice = EnumUIType.NoticeUI;

    // These cover the window.
    const EnumUIType Login = EnumUIType.LoginUI, Roles = EnumUIType.SelectRoleUI;

    /// <summary>A number without a screen.</summary>
    const EnumUIType Missing = EnumUIType.theMainUI;

    readonly TestGame game = TestGame.WithContent();
    readonly List<string> heard = [];

    public UIManagerTests()
    {
        game.Connect();
        foreach (string name in Names) MessageController.Instance.AddNotification(name, Hear);
    }

    static string[] Names => [NotificationNames.OPEN_MUTEX_UI, NotificationNames.CLOSE_MUTEX_UI, NotificationNames.CLOSE_ALL_UI];

    static UIManager Screens => UIControlCenter.UIManager;

    public void Dispose()
    {
        foreach (string name in Names) MessageController.Instance.RemoveNotification(name, Hear);
        game.Dispose();
    }

    void Hear(Notification notification)
    {
        if (heard.LastOrDefault() != notification.Name) heard.Add(notification.Name);
    }

    static string Away() => string.Join(' ', Screens.OpenScreens.Select(screen => screen.UIObj.LocalPosition.Y));

    [Fact]
    public void A_control_can_be_filled_while_its_place_is_still_hidden()
    {
        var hidden = UIControlCenter.UIParent!.AddChild("hidden");
        hidden.Active = false;
        var row = UIUtility.LoadAndInstance<FriendAddItem>(hidden, FriendAddItem.ControlName)!;
        row.SetContent("12:00", showsLine: true);
        hidden.Active = true;
        Assert.True(TestGame.Reads("12:00", row));
    }

    [Fact]
    public void What_popped_up_stays_on_top_when_the_window_below_shows_another_page()
    {
        Screens.OpenUI(Small);
        Screens.OpenUI(Language);
        game.Frames(2);
        var (window, box) = (Screens.GetUIObject(Small)!, Screens.GetUIObject(Language)!);
        var page = window.AddChild("page");
        page.Add<Panel>();
        Screens.LiftWithin(page);
        Assert.InRange(page.Get<Panel>()!.Depth, window.Get<Panel>()!.Depth + 1, box.Get<Panel>()!.Depth - 1);
    }

    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void A_screen_takes_no_click_before_the_player_can_have_seen_it(bool aboveAll)
    {
        if (aboveAll) UIControlCenter.UIPanelManager.OpenTopUI(10, 0, Notice);
        else Screens.OpenUI(Notice);
        game.Frames(3);
        Assert.True(Intent.IsUnseen(Node.FindComponent<NoticeUI>()!.Node));
    }

    [Fact]
    public void Nor_does_the_offer_to_pay_with_another_currency_take_one()
    {
        UIControlCenter.UIPanelManager.OpenMoneyExchangePanel(EnumAttributeType.Gold, 100, null);
        game.Frames(3);
        Assert.True(Intent.IsUnseen(Node.FindComponent<MoneyExchangePanel>()!.Node));
    }

    [Fact]
    public void A_screen_that_covers_the_window_puts_the_others_away_until_it_closes()
    {
        Screens.OpenUI(Small);
        Screens.OpenUI(Login);
        Screens.OpenUI(Language);
        Assert.Equal("15000 0 0", Away());
        Screens.OpenUI(Roles);
        Assert.Equal("15000 15000 15000 0", Away());
        Screens.CloseUI(Roles);
        Assert.Equal("15000 0 0", Away());
        Screens.CloseUI(Login);
        Assert.Equal("0 0", Away());
    }

    [Fact]
    public void The_player_can_walk_again_whatever_became_of_the_screen()
    {
        game.Expect("theMainUI can't open");
        Screens.OpenMutexUI(Missing);
        Assert.Empty(heard);
        Screens.OpenMutexUI(Language);
        Assert.Equal(["open_mutex_ui"], heard);
        Screens.GetUIObject(Language)!.DestroyNow();
        Screens.CloseUI(Language);
        Assert.Equal(["open_mutex_ui", "close_mutex_ui"], heard);
        Screens.OpenMutexUI(Language);
        Screens.GetUIObject(Language)!.DestroyNow();
        Screens.OpenMutexUI(false, Notice);
        Screens.OpenUI(Language);
        Assert.True(IsOpen(Language));
        Screens.CloseOtherAllMutexUI(Notice);
        Assert.Equal("open_mutex_ui", heard[^1]);
        Screens.CloseAllMutexUI();
        Assert.Equal("close_mutex_ui", heard[^1]);
    }

    [Fact]
    public void An_exclusive_screen_hides_the_others_but_no_question()
    {
        TestGame.PutRows<SystemPrototype>($"""<value id="4011" param="{(int)Language},{(int)Notice}" />""");
        Screens.OpenUI(Small);
        Screens.OpenUI(Language);
        Screens.OpenUI(Notice);
        Assert.Equal(100000, UIControlCenter.UIParent.LocalPosition.X);
        bool answered = false;
        var box = UIControlCenter.UIPanelManager.OpenMessageBox("?", (_, _, _, _) => answered = true)!;
        game.Frames(3);
        game.Click(box, "ConfireCenter");
        Assert.True(answered);
        Screens.CloseUI(Language);
        Assert.Equal(100000, UIControlCenter.UIParent.LocalPosition.X);
        Screens.CloseAllUI();
        Assert.Equal((0, 0, "close_all_ui"), (UIControlCenter.UIParent.LocalPosition.X, Screens.OpenScreens.Count, heard[^1]));
    }

    sealed class Diary : BaseUI
    {
        public readonly List<string> Calls = [];

        public override void OnAwake() => Calls.Add("awake");
        public override void SetUI(object?[] uiParams) { Calls.Add("parameters " + uiParams.Length); base.SetUI(uiParams); }
        public override void OnLoad() { Calls.Add("load"); base.OnLoad(); }
        public override void OnLoadData() => Calls.Add("data");
        public override void OnUpdate(float deltaTime) { if (Calls[^1] != "step") Calls.Add("step"); }
        public override void OnRelease() { Calls.Add("release"); base.OnRelease(); }
        public override void OnDoDestroy() => Calls.Add("gone");
    }

    [Fact]
    public void A_screen_is_called_in_order()
    {
        var screen = new Node("diary", UIControlCenter.UIParent).Add<Diary>();
        screen.SetUIWhenOpening(null);
        game.Frames(4);
        screen.Release();
        game.Frames();
        Assert.Equal(["awake", "parameters 0", "load", "data", "step", "release", "gone"], screen.Calls);
        var early = new Node("diary", UIControlCenter.UIParent).Add<Diary>();
        early.SetUIWhenOpening([1]);
        early.Release();
        game.Frames(3);
        Assert.Equal(["awake", "parameters 1", "release", "gone"], early.Calls);
    }

    [Fact]
    public void A_window_that_has_nothing_to_show_leaves_no_picture_of_itself()
    {
        int before = UIControlCenter.UIParent.Children.Count;
        Screens.OpenMutexUI(EnumUIType.LootingAwardRecord);
        game.Pass(1);
        Assert.Equal((before, "close_mutex_ui"), (UIControlCenter.UIParent.Children.Count, heard[^1]));
    }

    [Fact]
    public void A_lifted_screen_keeps_the_order_of_its_panels()
    {
        Screens.OpenUI(Language);
        foreach (var panel in Screens.GetUIObject(Language)!.GetAllBelow<Panel>(true)) panel.Depth = 40;
        var screen = new Node("screen", UIControlCenter.UIParent);
        var panels = new[] { 0, 1, 5 }.Select(depth => { var panel = screen.AddChild().Add<Panel>(); panel.Depth = depth; return panel; })
            .ToArray();
        Screens.Set2Top(screen);
        Assert.Equal([41, 42, 46], panels.Select(panel => panel.Depth));
    }

    [Theory]
    [InlineData(1024, 768)]
    [InlineData(2560, 1080)]
    [InlineData(3840, 1080)]
    public void An_open_window_fits_when_the_player_resizes_the_game(int width, int height)
    {
        var box = UIControlCenter.UIPanelManager.OpenMessageBox("?")!;
        game.Frames(30);
        game.Screen.SetSize(width, height);
        game.Frames(2);
        var (root, mask) = (UIRoot.Current!, box.Node.Find("mask")!.Get<Widget>()!);
        Assert.True(mask.Width >= root.Width && mask.Height >= root.Height);
        foreach (var corner in new Vector2[] { new(2, 2), new(width - 2, height - 2) })
            Assert.Equal("UIMessageBlock", Pointers.NodeAt(corner)?.Name);
        game.Click(box, "ConfireCenter");
        game.Frames(20);
        Assert.True(box == null);
    }
}
