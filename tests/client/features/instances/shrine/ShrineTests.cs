/*
 * Plays the shrine's two timed phases, the rite (activity 18), in which camps score against each
 * other, and the warden fight (22), in which they fell a boss together. BecomeGuard has to come
 * before Enter, which skips to a phase's start, talks to the keeper and waits for the arrival and
 * the panel. Deeds are mostly done on the server, and the results are read from ShrineModule, the
 * player's sheet and the texts on screen.
 */
using Server;

namespace Tests.ClientRoom.Features.Instances;

public class ShrineTests
{
    const int Shrine = 5001, Rite = 18, WardenFight = 22;
    const int keeper = 19520, guard = 12, peace = 1;

    static ShrineModule Module => ShrineModule.Instance;

    static ShrineUI Enter(TestGame game, int phase)
    {
        game.SkipToStartOf(phase);
        game.StandBefore(keeper);
        game.TalkTo(keeper);
        game.Say(0);
        game.ArriveIn(Shrine);
        return game.Shown<ShrineUI>(EnumUIType.Panel_ShrineUI);
    }

    static void BecomeGuard(TestGame game)
    {
        NetManager.Instance.Send(new com.quarn.common.message.CGSelectidentity { Type = guard });
        // The identity comes back from the server, so the test waits until the client knows it.
        game.Until(() => IdentityManager.Instance.HasIdentity);
    }

    /// <summary>The camps have three times their health while they fight each other, he and the residents alike.</summary>
    static void AssertMatched(TestGame game)
    {
        long mine = game.Me.Sheet[Stat.MaxHP];
        // With 3000 for the player, residents may have 1500 to 3000. One without the threefold
        // health would have about 1000 and fail, so the range proves that both sides got it.
        Assert.All(game.Me.Place!.Players.Where(one => one.IsResident), one => Assert.InRange(one.Sheet[Stat.MaxHP], mine / 2, mine));
    }

    [Fact]
    public void The_camps_score_then_fell_the_warden_together_and_it_pays_only_once()
    {
        using var game = TestGame.InWorld(level: 40, residents: true);
        BecomeGuard(game);
        var panel = Enter(game, Rite);
        var sizes = game.OnServer(me => me.Place!.Players.Where(one => one.IsResident).CountBy(one => Armies.PostOf(one)!.Camp).ToList());
        // Twelve residents are shared out so that the camps weigh the same: the player's three and
        // his two residents make five, like the others.
        Assert.Equal([2, 5, 5], sizes.Select(camp => camp.Value).Order());      // he counts for three
        AssertMatched(game);
        game.PlayUntil(() => Module.GetAllData().All(camp => camp.Point > 0), seconds: 90);
        Assert.True(TestGame.Reads("Raider", panel));
        game.Click(panel, "toggleHide");
        game.Pass(.5);
        Assert.False(TestGame.Reads("Raider", panel));
        // Unfolding the top control must bring the hidden panel back, though it was hidden by its
        // own toggle.
        game.Click(Engine.Node.FindComponent<MainBagFunctionItem>()!, "topControl");
        Assert.True(TestGame.Reads("Raider", panel));
        // He may have been felled by rivals meanwhile, so the wait asks for him to be alive as
        // well as for a living foe.
        game.PlayUntil(() => game.Me.IsAlive && game.Me.Place!.Npcs.Any(npc => npc.IsAlive), seconds: 60);
        game.Fell(game.Me.Place!.Npcs.First(npc => npc is { IsAlive: true }));
        game.OnServer(me => me.Did(new Killed(me.Place!.Npcs[0])));
        // Read after the kill, so that the later comparison sees only what the end of the rite
        // adds.
        long honour = game.Honour();

        game.Server.Settings = game.Server.Settings with { Announces = true };
        game.SkipToStartOf(WardenFight);
        game.PlayUntil(() => TestGame.Reads("The rite is over"));
        game.PlayUntil(() => TestGame.Reads("%", panel) && game.Me.IsAlive, seconds: 40);
        Assert.True(game.Honour() > honour);
        AssertMatched(game);
        var warden = game.Me.Place!.Npcs.Single(npc => npc.IsBoss);
        game.Click(panel, "btnGoTo");
        game.PlayUntil(() => game.Me.DistanceTo(warden) < 8);
        // A single point of damage gives him a part in the fight; the others have up to 300
        // seconds to bring the warden down.
        game.OnServer(me => game.Server.Features.Get<Blows>().Hurt(warden, 1, me));
        honour = game.Honour();
        game.PlayUntil(() => IsOpen(EnumUIType.Panel_ShrineRankUI), seconds: 300);
        Assert.True(Module.BossIsDead() && Module.GetAllRanks().Count > 6);
        // Exactly 100 more than before the blow: a reward paid twice would make it 200.
        Assert.Equal(honour + 100, game.Honour());
        var ranking = game.Shown<ShrineRankUI>(EnumUIType.Panel_ShrineRankUI);
        game.Click(ranking, "btnNext");
        Assert.True(TestGame.Reads("2/3", ranking));

        ranking.Close();
        HangUpManager.Instance.SetState(true);
        // As he stays inside for up to 65 seconds with auto battle on, it must notice that the
        // fight is over instead of complaining about missing foes.
        game.PlayUntil(() => !game.Me.Place!.IsCopy || TestGame.Reads("No foe within"), seconds: 65);
        Assert.False(TestGame.Reads("No foe within"), "the fight here is over");
        game.ArriveIn(Climbing.City);
        Assert.True(Module.BossHp is null && !IsOpen(EnumUIType.Panel_ShrineUI));
        Assert.True(ActivityManager.Instance.GetActivityData(WardenFight)!.IsOver);
        // The activity is over after the kill, so asking to enter again must only bring the
        // message.
        ShrineModule.SendMsgCGEnterShrine();
        game.PlayUntil(() => TestGame.Reads("The warden has fallen"));
    }

    [Fact]
    public void In_a_tie_he_reads_that_his_own_identity_has_won()
    {
        const int raider = 13;
        using var game = TestGame.InWorld(level: 40);
        BecomeGuard(game);
        Enter(game, Rite);
        FellShade();
        game.OnServer(me => me.GoBack());
        game.ArriveIn(Climbing.City);
        // The tie is made by one player: he fells a shade as a guard, leaves, is turned into a
        // raider on the server and fells another. Both camps then stand equal, and the message
        // must name the identity he has at the end.
        game.OnServer(me => me.Kept<Identity>().Camp = raider);
        ShrineModule.SendMsgCGEnterShrine();
        game.ArriveIn(Shrine);
        FellShade();
        game.SkipToStartOf(WardenFight);
        game.PlayUntil(() => TestGame.Reads("the Raiders have won"));

        void FellShade()
        {
            game.PlayUntil(() => game.Me.Place!.Npcs.Count > 0);
            game.Fell(game.Me.Place!.Npcs[0]);
        }
    }

    [Fact]
    public void An_invitation_waits_for_the_end_of_a_fight_and_goes_with_the_next()
    {
        const int invitation = 19501;
        using var game = TestGame.InWorld(level: 40);
        BecomeGuard(game);
        game.SkipToStartOf(Rite);
        game.OnServer(me => me.Sheet[Stat.FightState] = 1);
        game.OnServer(me => me.Send(new com.quarn.common.message.GCOpenDialog { Operate = invitation }));
        // Eight seconds in the fight state without a box show that the invitation is held back,
        // not merely slow.
        game.Pass(seconds: 8);
        Assert.Null(game.Box);
        game.OnServer(me => me.Sheet[Stat.FightState] = 0);
        UIControlCenter.UIManager.CloseAllMutexUI();        // what he has earned is shown first
        game.PlayUntil(() => game.Box is not null);
        // A new fight must take the open question away again without an answer.
        game.OnServer(me => me.Sheet[Stat.FightState] = 1);
        game.Until(() => game.Box is null);
    }

    [Fact]
    public void Who_is_too_young_for_the_rite_reads_from_which_level_on_he_may_come()
    {
        // Level 29 is one below the limit of 30 that the message has to name.
        using var game = TestGame.InWorld(level: 29);
        game.SkipToStartOf(Rite);
        game.StandBefore(keeper);
        game.Choose(keeper, "Join the rite");
        Assert.True(TestGame.Reads("need level 30"));
    }

    [Fact]
    public void A_warden_that_outlasts_its_time_pays_nothing_and_all_go_home()
    {
        using var game = TestGame.InWorld(level: 40);
        BecomeGuard(game);
        Enter(game, WardenFight);
        long honour = game.Honour();
        // Nobody touches the warden, so the skipped quarter of an hour ends the fight by time, and
        // his honour must stay what it was.
        game.Skip(TimeSpan.FromMinutes(15));
        game.PlayUntil(() => TestGame.Reads("Time is up"));
        game.ArriveIn(Climbing.City);
        Assert.Equal((honour, true, false), (game.Honour(), game.Me.IsAlive, IsOpen(EnumUIType.Panel_ShrineUI)));
    }

    [Fact]
    public void The_invitation_changes_his_attack_mode_until_he_leaves_and_takes_him_in_and_an_earlier_boss_does_not_freeze_the_points()
    {
        using var game = TestGame.InWorld(level: 40);
        BecomeGuard(game);
        Enter(game, WardenFight);
        // The boss's health must have reached the client before he leaves, or there would be no
        // earlier boss whose data could hold up the points of the rite.
        game.PlayUntil(() => Module.BossHp == "100");
        game.OnServer(me => me.GoBack());
        game.ArriveIn(Climbing.City);

        game.Server.Settings = game.Server.Settings with { Announces = true };
        game.SkipToStartOf(Rite);
        game.PlayUntil(() => game.Box?.Contains("The shrine is open") == true);
        game.Answer(ok: true);
        game.ArriveIn(Shrine);
        // The attack mode takes the same number as his identity, 12 for a guard, and must fall
        // back to 1 after he has left.
        Assert.Equal(guard, game.Me.Sheet[EnumAttributeType.PKMode]);
        game.PlayUntil(() => game.Me.Place!.Npcs.Count > 0);
        game.Fell(game.Me.Place!.Npcs[0]);
        game.PlayUntil(() => TestGame.Reads("10", game.Shown<ShrineUI>(EnumUIType.Panel_ShrineUI)));

        game.OnServer(me => me.GoBack());
        game.ArriveIn(Climbing.City);
        game.Until(() => game.Me.Sheet[EnumAttributeType.PKMode] == peace);
    }
}
