using Engine;
using Engine.UI;
using Server;
using Tests.ClientRoom.Features.Character;
using static Tests.ClientRoom.Features.Story.ApprenticeSteps;

namespace Tests.ClientRoom.Features.Story;

public class ApprenticeTests
{
    const string firstPlace = "nodeLeft/view/View/Cells/0", firstClaim = "viewRight/View/Cells/1/btnGetReward";

    static NovitiateModule Module => NovitiateModule.Instance;

    static void Raise(TestGame game, int level) => game.OnServer(me => game.Server.Features.Get<Levels>().Raise(me, level));

    static List<Player> Candidates(Player me) => [.. me.Server.Features.Get<Apprenticeships>().Candidates(me)];

    static void LetAllGraduate(Player me) => Candidates(me).ForEach(pupil =>
    {
        pupil.Kept<Apprenticeship>().HasGraduated = true;
        me.Server.Features.Get<Levels>().Raise(pupil, 30);
    });

    [Fact]
    public void An_apprentice_is_led_to_the_keeper_enrols_claims_and_graduates()
    {
        const int salve = 11002;
        using var game = TestGame.InWorld(level: 12, residents: true);
        UIControlCenter.UIManager.OpenMutexUI(EnumUIType.theSettingUI);
        Raise(game, 13);
        game.Pass(5);
        Assert.Null(Node.FindComponent<MessageBoxCountDown>());     // it doesn't interrupt him
        UIControlCenter.UIManager.CloseAllMutexUI();
        game.Agree();
        game.Until(() => TestGame.Reads(PrototypeManager.Instance.GetPrototype<NpcInteractivePrototype>(FindMaster)!.Name), seconds: .1f);
        game.Say(PrototypeManager.Instance.GetPrototype<NpcInteractivePrototype>(FindMaster)!.Name);
        var masters = game.Shown<FriendRecommendUI>(EnumUIType.Panel_FriendRecommendUI);
        Assert.NotEmpty(FriendRecommendManager.Instance.GetDatasNovitiate());
        while (FriendRecommendManager.Instance.GetDatasNovitiate().Count > 0)
        {
            game.Use(masters, "btnReset");
            game.Pass(FriendRecommendManager.GetIntervalTime() + 1);
        }
        Assert.Equal((true, false), (masters.Part("labNoFriend").Active, masters.Part("labNotFindTeacher").Active));
        masters.Close();
        game.EnrolWithCandidate();
        game.AskMaster(FindMaster);
        Assert.True(TestGame.Reads(Lang.Novitiate_HasMaster));
        Assert.False(IsOpen(EnumUIType.Panel_FriendRecommendUI));

        Raise(game, 15);
        game.Pass(15);
        long salves = game.Me.Kept<Bag>().Count(salve);
        var page = game.OpenApprentices();
        game.Click(page, firstPlace);
        game.Click(page, firstClaim);
        game.Until(() => Module.ContainReward(NovitiateModule.OwnKey, 1));
        NovitiateManager.Instance.SendMsgGetReward(1);
        game.Pass(1);
        Assert.Equal(salves + 20, game.Me.Kept<Bag>().Count(salve));

        HangUpManager.Instance.SetState(true);
        Raise(game, 20);
        game.Pass(5);
        Assert.Null(Node.FindComponent<MessageBoxCountDown>());     // the next fight would begin beneath it
        HangUpManager.Instance.SetState(false);
        game.Until(() => Node.FindComponent<MessageBoxCountDown>() is not null);
        game.OnServer(me => me.Sheet[Stat.FightState] = 1);
        game.Until(() => Node.FindComponent<MessageBoxCountDown>() is null);
        game.OnServer(me => me.Sheet[Stat.FightState] = 0);
        game.Agree();       // it comes again
        game.Until(() => Module.IsGraduate && Partners.Count == 0);
        Assert.False(Children.Find(page.Node, "objectNodeProgress")!.Active);
        Assert.Equal((true, false), (TestGame.Reads("You have graduated", page), TestGame.Reads("Find a master", page)));
    }

    [Fact]
    public void A_master_sees_his_apprentice_grow_after_a_return_and_acknowledges_the_graduation()
    {
        using var game = TestGame.InWorld(level: 40, residents: true);
        game.EnrolWithCandidate();
        game.LeaveAndReturn();
        for (int lesson = 0; lesson < 20; lesson++)
        {
            game.Skip(TimeSpan.FromSeconds(31));
            game.Frames(5);
        }
        game.Until(() => Partners is [{ Status: NovitiateModule.GraduatedByItself, Level: 30 }]);
        var page = game.OpenApprentices();
        game.Click(page, firstPlace);
        Assert.True(Module.ContainReward(Partners[0].PlayerID, 1), "A letter has brought it, so it can't be claimed.");
        game.Click(page, $"{firstPlace}/objectInfo/btnOK");
        Assert.Equal((0, 1), (Partners.Count, Module.DiscipleCount));

        long renown = game.Me.Kept<Purse>()[Stat.TeacherValue];
        game.Click(page, "nodeLeft/btnExchange");
        game.Click(game.Shown<ShopUI>(EnumUIType.ShopUI), "Detail/btnBuy");
        game.Until(() => game.Me.Kept<Purse>()[Stat.TeacherValue] < renown);
    }

    [Fact]
    public void His_open_list_shows_the_master_who_has_just_signed_up()
    {
        using var game = TestGame.InWorld(level: 13);
        using var master = new OtherPlayer(game);
        master.Do(static his => Raise(his, 35));
        NovitiateManager.FindPartner(EnumNovitiateLevelType.Teacher);
        var list = game.Shown<FriendRecommendUI>(EnumUIType.Panel_FriendRecommendUI);
        master.Do(static _ => NovitiateModule.SendMsgCGSignUp(EnumNovitiateLevelType.Teacher));
        game.Until(() => TestGame.Reads("Mo Ruolan", list));
    }

    [Fact]
    public void The_advice_to_find_a_master_waits_for_his_arrival_and_comes_again_after_a_fight()
    {
        using var game = TestGame.InWorld(level: 13);
        bool hasArrived = false;
        MapTransferManager.TransferMapNone(new(72, 0, 100), _ => hasArrived = true, MapTransferManager.Near);
        NovitiateManager.Instance.RefreshLevelType(EnumNovitiateLevelType.Disciple, 13);
        game.PlayUntil(() => hasArrived, meanwhile: static () => Assert.Null(Node.FindComponent<MessageBoxCountDown>()));
        game.PlayUntil(static () => Node.FindComponent<MessageBoxCountDown>() is not null);
        game.OnServer(me => me.Sheet[Stat.FightState] = 1);
        game.Until(static () => Node.FindComponent<MessageBoxCountDown>() is null);
        game.OnServer(me => me.Sheet[Stat.FightState] = 0);
        game.PlayUntil(static () => Node.FindComponent<MessageBoxCountDown>() is not null);
    }

    [Fact]
    public void A_master_lets_his_apprentice_graduate_at_the_first_level_that_allows_it()
    {
        using var game = TestGame.InWorld(level: 40, residents: true);
        game.EnrolWithCandidate();
        var pupil = game.Server.World.Find(Partners[0].PlayerID)!;
        game.OnServer(me => me.Server.Features.Get<Levels>().Raise(pupil, 20));
        game.Pass(1);
        game.AskMaster(Graduate);
        game.Agree();
        game.Until(() => pupil.Kept<Apprenticeship>().HasGraduated);
    }

    [Fact]
    public void Residents_who_have_graduated_begin_anew_when_a_master_finds_nobody()
    {
        using var game = TestGame.InWorld(level: 40, residents: true);
        game.OnServer(LetAllGraduate);
        Assert.Empty(game.OnServer(Candidates));
        game.LeaveAndReturn();
        Assert.NotEmpty(game.OnServer(Candidates));
    }

    [Fact]
    public void A_resident_whom_he_has_led_to_his_graduation_can_be_his_apprentice_again_after_a_week()
    {
        using var game = TestGame.InWorld(level: 40, residents: true);
        game.EnrolWithCandidate();
        var pupil = game.Server.World.Find(Partners[0].PlayerID)!;
        game.OnServer(me =>
        {
            me.Server.Features.Get<Levels>().Raise(pupil, 30);
            me.Server.Features.Get<Teams>().Dismiss(me);
        });
        foreach (int days in (int[])[6, 1])
        {
            game.Skip(TimeSpan.FromDays(days));
            bool isBack = game.OnServer(me =>
            {
                LetAllGraduate(me);
                me.Did(new SignedUp());
                return Candidates(me).Contains(pupil);
            });
            Assert.Equal(days == 1, isBack);
        }
        NovitiateModule.SendMsgCGSignUp(EnumNovitiateLevelType.Teacher);
        game.Pass(1);
        game.OnServer(me => me.Server.Features.Get<Teams>().Admit(me.Server.Features.Get<Teams>().Found(me, Team.NoTarget), pupil));
        game.Agree();
        game.Until(() => Partners is [{ Level: < 30 } again] && again.PlayerID == pupil.Id);
    }

    [Fact]
    public void Who_dismisses_an_apprentice_waits_in_the_empty_places()
    {
        using var game = TestGame.InWorld(level: 40, residents: true);
        game.EnrolWithCandidate();
        game.AskMaster(Dismiss);
        var screen = game.Shown<NovitiateDeleteUI>(EnumUIType.Panel_NovitiateDeleteUI);
        game.Click(screen, "Cells/0");
        game.Click(screen, "btnOK");
        game.Answer(ok: true);
        game.Until(() => Partners.Count == 0);

        var wait = Children.Find(game.OpenApprentices().Node, $"{firstPlace}/labTime")!;
        Assert.Matches("^00:(30:00|29:5.)", wait.Get<Label>()!.Text);
        NovitiateModule.SendMsgCGTakeAsMaster(NovitiateManager.GetOtherMember(EnumNovitiateLevelType.Teacher)!.PlayerID);
        NovitiateModule.SendMsgCGSignUp(EnumNovitiateLevelType.Teacher);
        game.Pass(5);
        Assert.Empty(Partners);
        Assert.False(game.OnServer(me => me.Kept<Apprenticeship>().IsSignedUp), "Nobody could come to him.");
        game.Skip(TimeSpan.FromMinutes(30));
        game.Until(() => !wait.Active);
    }

    [Fact]
    public void A_resident_proposes_to_who_has_signed_up_and_may_be_left_again()
    {
        using var game = TestGame.InWorld(level: 15, residents: true);
        NovitiateModule.SendMsgCGSignUp(EnumNovitiateLevelType.Disciple);
        game.Until(() => game.Box is not null, seconds: .1f);
        game.Answer(ok: true);      // to his team
        game.Agree();               // to follow him, to another scene: his first proposal is lost on the way
        game.Until(() => TestGame.IsLoading, seconds: .1f);
        game.Until(() => !TestGame.IsLoading);
        game.Agree();
        game.Until(() => Partners.Count == 1);

        const int city = 1001, parting = 50102, salve = 11002;
        TeamModule.Instance.SendLeaveTeam();
        game.Until(() => TeamModule.Instance.CaptainInfo is null);
        game.GoTo(city, 72, 90);
        game.AskMaster(Leave);
        game.Answer(ok: true);
        game.Until(() => Partners.Count == 0 && NovitiateManager.Instance.HasCountDwonTime());
        var letter = Assert.Single(game.Me.Kept<Mailbox>().Pieces, letter => letter.Row == parting);
        Assert.Equal(Goods.Item(salve, 20), letter.Attachments);        // what he hadn't claimed, and not his master's
    }
}
