using Engine;

namespace Tests.ClientRoom.UI;

public sealed class BoxTests : IDisposable
{
    readonly TestGame game = TestGame.WithContent();
    readonly List<string> heard = [];

    static UIPanelManager Boxes => UIControlCenter.UIPanelManager;

    public void Dispose() => game.Dispose();

    OnTouchButtonHandler Hear(string answer) => (_, _, param1, param2) => heard.Add($"{answer} {param1} {param2}");

    void Press(MessageBox? box, string button)
    {
        game.Frames(2);
        game.Click(box!, "View/" + button);
    }

    [Theory]
    [InlineData(EnumMessageBoxType.doubleButton, "Confire", "yes 7 0")]
    [InlineData(EnumMessageBoxType.doubleButton, "Cancle", "no 7 0")]
    [InlineData(EnumMessageBoxType.doubleButton, "Back", "no 7 0")]
    [InlineData(EnumMessageBoxType.singleButton, "ConfireCenter", "yes 7 0")]
    [InlineData(EnumMessageBoxType.singleButton, "Back", "no 7 0")]
    public void A_button_answers_once_and_the_box_fades(EnumMessageBoxType type, string button, string expected)
    {
        var box = Boxes.OpenMessageBox(type, "?", Hear("yes"), Hear("no"), 7)!;
        Press(box, button);
        box.Press(true);        // it still stands there, but nobody listens
        Assert.Equal([expected], heard);
        Assert.True(Boxes.IsOpenMessageBoxUI());
        game.Frames(20);
        Assert.True(!Boxes.GetMsgBoxOpen() && box == null);
    }

    [Fact]
    public void The_caption_of_a_deed_stands_on_the_button_that_does_it()
    {
        var box = Boxes.OpenDoubleMessageBox("?", "Pay", "Stay", Hear("paid"))!;
        game.Frames(2);
        Assert.Equal(("Pay", "Stay"), (box.Says("View/Confire/Label"), box.Says("View/Cancle/Label")));
        Press(box, "Confire");
        Assert.Single(heard);
    }

    [Fact]
    public void None_opens_over_another_and_none_is_lost_unanswered()
    {
        var own = Boxes.OpenDoubleMessageBox("Sell the sword?", (_, _, _, _) =>
        {
            heard.Add("sold");
            Boxes.OpenDoubleMessageBox("And the shield?", Hear("shield"));
        });
        Assert.Same(own, Boxes.OpenMessageBox("b", Hear("never"), isReplace: false));
        game.Pass(1);
        Boxes.OpenDoubleMessageBox("Be my pupil?", Hear("pupil"));
        Boxes.OpenDoubleMessageBox("A fight!", Hear("fight"));
        Assert.Equal("Sell the sword?", game.Box);
        game.Answer(ok: true);
        Assert.Equal("And the shield?", game.Box);      // what follows from his answer comes first
        game.Answer(ok: true);
        Assert.Equal("Be my pupil?", game.Box);
        game.Answer(ok: true);
        game.Answer(ok: true);
        Assert.Equal(["sold", "shield  0", "pupil  0", "fight  0"], heard);
        Assert.False(Boxes.GetMsgBoxOpen());
    }

    [Fact]
    public void A_question_asked_anew_takes_its_own_place()
    {
        Boxes.OpenDoubleMessageBox("Join Li?", Hear("old"));
        game.Pass(1);
        Boxes.OpenDoubleMessageBox("Join Gu?", Hear("Gu"));
        Boxes.OpenDoubleMessageBox("Join Li?", Hear("Li"));
        game.Answer(ok: true);
        game.Answer(ok: true);
        Assert.Equal(["Li  0", "Gu  0"], heard);
        Assert.False(Boxes.GetMsgBoxOpen());
    }

    [Fact]
    public void Of_two_that_cant_wait_he_sees_one_at_a_time()
    {
        Boxes.PutFirst(Boxes.OpenDoubleMessageBox("Off line", Hear("again")));
        game.Pass(1);
        Boxes.PutFirst(Boxes.OpenDoubleMessageBox("Connect?", Hear("yes")));
        game.Pass(1);
        Assert.Single(Node.FindComponents<MessageBox>(), static box => box.Node.ActiveInTree);
    }

    [Fact]
    public void Those_that_answer_themselves_come_first_the_one_with_the_least_time_before_all()
    {
        Boxes.OpenDoubleMessageBox("Sell?", Hear("sold"));
        game.Pass(1);
        foreach (var (seconds, first) in ((int, int)[])[(20, 20), (10, 10), (30, 10)])
        {
            Boxes.OpenMessageBoxCountDown($"Shall he lead in {seconds}?", EnumMessageBoxType.doubleButton, Hear("led"), Hear($"{seconds}"),
                EnumMessageBoxCountDownType.OK, seconds);
            game.Pass(.1);
            Assert.Equal($"Shall he lead in {first}?", game.Box);
        }
        for (int answers = 0; answers < 3; answers++) game.Answer(ok: false);
        game.Answer(ok: true);
        Assert.Equal(["10  0", "20  0", "30  0", "sold  0"], heard);
    }

    [Fact]
    public void One_asked_anew_while_another_fades_waits_for_its_answer()
    {
        var first = Boxes.OpenDoubleMessageBox("Sell?", Hear("sold"))!;
        game.Pass(1);
        Boxes.OpenDoubleMessageBox("Join Li?", Hear("old"));
        Press(first, "Confire");
        Boxes.OpenDoubleMessageBox("Join Li?", Hear("Li"));
        game.Answer(ok: true);
        Assert.Equal(["sold  0", "Li  0"], heard);
        Assert.False(Boxes.GetMsgBoxOpen());
    }

    [Fact]
    public void One_whose_answer_fails_or_that_closes_as_it_opens_leaves_nothing_behind()
    {
        game.Expect("No such sword");
        Press(Boxes.OpenDoubleMessageBox("Sell?", (_, _, _, _) => throw new InvalidOperationException("No such sword")), "Confire");
        game.Frames(20);
        Assert.False(Boxes.GetMsgBoxOpen());
        Boxes.OpenDoubleMessageBox("Sell?", Hear("sold"));
        Boxes.CloseMessageBox(false);
        game.Frames(20);
        Assert.False(Boxes.GetMsgBoxOpen());
    }

    [Fact]
    public void One_that_answers_itself_comes_over_an_open_price_too()
    {
        var record = new com.quarn.common.message.PBCharacterInfo { ObjId = 1 };
        record.AddCharAttr(new() { Key = (int)EnumAttributeType.Coin, Value = 50 });
        EntityManager.Instance.CreateUser(record);
        Boxes.OpenMessageBoxCostItem("?", [new((int)EnumBID.Money, (int)EnumAttributeType.Coin, 50)], "", "", () => heard.Add("paid"));
        game.Pass(1);
        Boxes.OpenMessageBoxCountDown("Shall he lead?", EnumMessageBoxType.doubleButton, Hear("led"), Hear("kept"),
            EnumMessageBoxCountDownType.OK, time: 20);
        game.Pass(11);
        Press(Node.FindComponent<MessageBoxCountDown>(), "Cancle");
        game.Pass(1);
        game.Click(UIControlCenter.UIManager.GetUI<MessageCostMoneyUI>(EnumUIType.Panel_MessageCostMoneyUI)!, "btnOK");
        Assert.Equal(["kept  0", "paid"], heard);
    }

    /// <summary>The pointer is on its way when a question comes from outside, and when one goes by itself.</summary>
    [Fact]
    public void A_click_means_what_the_player_saw()
    {
        var first = Boxes.OpenDoubleMessageBox("Sell?", Hear("sold"))!;
        game.Pass(.2);
        var place = first.Part("View/Confire").Position;
        game.ClickAt(place);
        game.Pass(.5);
        game.ClickAt(place);
        Assert.Equal(["sold  0"], heard);

        game.Pass(1);
        Boxes.OpenMessageBoxCountDown("A fight!", EnumMessageBoxType.doubleButton, Hear("fight"), null,
            EnumMessageBoxCountDownType.Cancel, time: 3);
        Boxes.OpenDoubleMessageBox("Join Li?", Hear("Li"));
        game.Until(() => game.Box == "Join Li?");
        game.ClickAt(place);
        Assert.Single(heard);
        game.Pass(.9);
        game.ClickAt(place);
        Assert.Equal("Li  0", heard[^1]);
    }

    [Fact]
    public void One_without_buttons_closes_by_a_click_beside_it()
    {
        game.Mouse.Next.Pointer = new(5, 5);
        Boxes.OpenMessageBoxNone("e");
        game.Pass(1);
        game.Mouse.Next.Primary = true;
        game.Frames();
        game.Mouse.Next.Primary = false;
        game.Frames(20);
        Assert.False(Boxes.IsOpenMessageBoxUI());
    }

    [Fact]
    public void Boxes_of_different_kinds_keep_their_own_answers()
    {
        var question = Boxes.OpenDoubleMessageBox("question", Hear("question"));
        OnTouchButtonHandler no = Hear("time");
        Boxes.OpenDoubleTimeCountMessageBox("in {0}", 2, false, Hear("time yes"), no, defaultHandler: no);
        Boxes.OpenMessageBoxCountDown("", EnumMessageBoxType.singleButton, Hear("count"), null,
            EnumMessageBoxCountDownType.CenterOK, 3.5f, "x");
        game.Frames(30, .1f);
        Assert.Equal(["time  0", "count x 0"], heard);
        question!.Press(true);
        Assert.Equal("question  0", heard[^1]);
    }

    [Fact]
    public void What_is_lost_for_good_takes_a_pull_to_the_end()
    {
        Boxes.OpenMessageBoxDeletePanel("?", Hear("deleted"));
        game.Frames(20);
        var slider = Node.FindComponent<MessageBoxDelete>()!.Node.Find("Parent/progress")!;
        Pull(slider, .9f);
        Assert.True(heard.Count == 0 && slider.Get<Engine.UI.Slider>()!.Value == 0);
        Pull(slider, 1);
        Assert.Single(heard);
        Boxes.CloseMessageBoxDeletePanel();

        Boxes.OpenTwoMessageTips("a", "b", Hear("yes"), Hear("no"), 5);
        game.Frames(20);
        game.Click(Node.FindComponent<TwoMessageTips>()!, "Back");
        Assert.Equal("no 5 0", heard[^1]);
        game.Frames();
        Assert.Null(Node.FindComponent<TwoMessageTips>());
    }

    [Fact]
    public void A_price_is_paid_only_when_the_player_has_all_of_it()
    {
        var record = new com.quarn.common.message.PBCharacterInfo { ObjId = 1 };
        foreach (var money in new[] { EnumAttributeType.Coin, EnumAttributeType.Gold })
            record.AddCharAttr(new() { Key = (int)money, Value = 50 });
        EntityManager.Instance.CreateUser(record);
        GameReward silver = new((int)EnumBID.Money, (int)EnumAttributeType.Coin, 50),
            jade = new((int)EnumBID.Money, (int)EnumAttributeType.YuanBao, 1);
        GameReward moreSilver = new((int)EnumBID.Money, (int)EnumAttributeType.Coin, 80);        // his gold counts only when he agrees
        game.Expect("Count Error 0");
        foreach (var costs in new List<GameReward>[] { [silver], [moreSilver], [silver, jade], [] })
        {
            Boxes.OpenMessageBoxCostItem("old", [], "", "", () => heard.Add("old"));
            Boxes.OpenMessageBoxCostItem("?", costs, "", "", () => heard.Add($"{costs.Count} paid"));
            game.Frames(20);
            game.Click(UIControlCenter.UIManager.GetUI<MessageCostMoneyUI>(EnumUIType.Panel_MessageCostMoneyUI)!, "btnOK");
            Assert.False(IsOpen(EnumUIType.Panel_MessageCostMoneyUI));
            game.Frames(20);
            if (costs is [var only] && only == moreSilver) game.Click(Node.FindComponent<MoneyExchangePanel>()!, "cancelBtn");
        }
        Assert.Equal(["1 paid"], heard);
    }

    void Pull(Node slider, float part)
    {
        game.Mouse.Next.Pointer = At(.02f);
        game.Mouse.Next.Primary = true;
        game.Frames(2);
        game.Mouse.Next.Pointer = At(part);
        game.Frames(2);
        game.Mouse.Next.Primary = false;
        game.Frames(2);

        System.Numerics.Vector2 At(float place) =>
            Engine.UI.UIRoot.Current!.ToPixels(slider.ToWorld(new((place - .5f) * slider.Get<Engine.UI.Widget>()!.Width, 0, 0)));
    }
}
