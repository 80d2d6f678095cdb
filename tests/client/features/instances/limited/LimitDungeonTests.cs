/*
 * Plays the limited dungeon through the client's windows against a running test server, alone in
 * scene 9211 and with a team in scene 9301. Most runs go through Enter, which opens the panel,
 * clicks a button and waits for the arrival and the battle window. The tests then hurt or fell the
 * boss on the server and check what the client shows, where the player ends up and how many
 * attempts remain. LimitDungeonModule is a single instance, so its counts are awaited after a
 * change rather than read at once.
 */
using Engine;
using Server;
using static Tests.ClientRoom.Features.Instances.InstanceGame;

namespace Tests.ClientRoom.Features.Instances;

public class LimitDungeonTests
{
    const int alone = 9211, together = 9301;

    static LimitDungeonModule Module => LimitDungeonModule.Instance;

    static LimitDungeonPanel OpenPanel(TestGame game)
    {
        // The panel is opened only once the prototypes are there, and half a second more lets it
        // settle before a test clicks in it.
        game.Until(() => Module.GetAllPrototype().Count > 0);
        var panel = game.Open<LimitDungeonPanel>(EnumUIType.LimitDungeonPanel);
        game.Pass(.5);
        return panel;
    }

    static LimitDungeonBattleUI Enter(TestGame game, string button, int scene)
    {
        game.Click(OpenPanel(game), button);
        game.ArriveIn(scene);
        return game.Shown<LimitDungeonBattleUI>(EnumUIType.LimitDungeonBattleUI);
    }

    /// <summary>
    /// Single throws unless exactly one boss stands in the player's place, so this can be called
    /// only after the arrival in the dungeon.
    /// </summary>
    static void Strike(TestGame game, long amount) =>
        game.OnServer(me => game.Server.Features.Get<Blows>().Hurt(me.Place!.Npcs.Single(npc => npc.IsBoss), amount, me));

    [Fact]
    public void Alone_the_kill_pays_and_leaves_ten_seconds_and_the_count_outlasts_a_login_until_midnight()
    {
        using var game = TestGame.InWorld(level: 40);
        game.PlayUntil(() => TestGame.Reads("Trial", Node.FindComponent<MainBagFunctionItem>()));
        var battle = Enter(game, "singleBtn", alone);
        long crates = game.Me.Kept<Bag>().Count(11206);
        HangUpManager.Instance.SetState(true);
        game.Fell(game.Me.Place!.Npcs.Single());
        // Ten seconds are counted down after the kill, so 00:09 has to show up within two.
        game.PlayUntil(() => TestGame.Reads("00:09", battle) && TestGame.Reads("Victory!"), seconds: 2);
        // The wait ends with whichever comes first, the way out or the complaint of the auto
        // battle that it finds no foe. The next assertion tells the two apart: the auto battle
        // must keep quiet while the countdown runs.
        game.PlayUntil(() => !game.Me.Place!.IsCopy || TestGame.Reads("No foe within"), seconds: 11);
        Assert.False(TestGame.Reads("No foe within"));
        game.ArriveIn(Climbing.City);
        Assert.Equal(crates + 1, game.Me.Kept<Bag>().Count(11206));
        Assert.Equal(1, game.OnServer(me => Liveness.Joins(me, Welfare.CalendarTests.Trial)));
        Assert.False(IsOpen(EnumUIType.LimitDungeonBattleUI) || IsOpen(EnumUIType.DamageRankUI) || IsOpen(EnumUIType.LimitDungeonPanel));

        // One of three attempts is spent, so 2 must remain after the new login. The window then
        // stays open across the skipped day, which proves that it takes up the fresh 3/3 without
        // being opened again.
        game.LeaveAndReturn();
        game.Until(() => Module.GetRemainChallengeTimes() == 2);
        var window = game.Open<LimitDungeonPanel>(EnumUIType.LimitDungeonPanel);
        game.Skip(TimeSpan.FromDays(1));
        game.PlayUntil(() => TestGame.Reads("3/3", window));
    }

    /// <summary>
    /// Both cases end outside, but by different ways. With true the confirmed exit leads out and
    /// the panel returns; with false the question is declined, and a line cut for 61 seconds takes
    /// him out without the panel.
    /// </summary>
    [Theory]
    [InlineData(true)]
    [InlineData(false)]
    public void Only_a_confirmed_exit_brings_the_window_back_and_no_way_out_leaves_the_damage_list(bool confirms)
    {
        using var game = TestGame.InWorld(level: 40);
        var battle = Enter(game, "singleBtn", alone);
        Assert.True(HasFoldedTopMenu());        // the boss stands behind it
        Strike(game, 100);
        game.PlayUntil(() => IsOpen(EnumUIType.DamageRankUI));
        game.Click(battle, "exit");
        game.Answer(confirms);
        if (!confirms) game.CutLine(away: 61);
        game.PlayUntil(() => !game.Me.Place!.IsCopy);
        game.ArriveIn(Climbing.City);
        game.Pass(1);
        Assert.Equal(confirms, IsOpen(EnumUIType.LimitDungeonPanel));
        Assert.False(IsOpen(EnumUIType.LimitDungeonBattleUI) || IsOpen(EnumUIType.DamageRankUI) || HasFoldedTopMenu());

        bool HasFoldedTopMenu() => ObjectCommon.GetChild(Main.Node, "topControl")!.Get<Engine.UI.Toggle>()!.Value;
    }

    [Fact]
    public void The_damage_list_steps_aside_for_the_functions_that_unfold_in_its_place()
    {
        using var game = TestGame.InWorld(level: 40);
        Enter(game, "singleBtn", alone);
        Strike(game, 100);
        var list = game.Shown<DamageRankUI>(EnumUIType.DamageRankUI).Part("parent");
        // The position is noted before the click, because both later comparisons are made against
        // it: shifted by skillsHidden while the functions are unfolded, and exactly the same once
        // they are folded again.
        var (place, corner) = (list.LocalPosition, Node.FindComponent<MainBagFunctionItem>()!);
        game.Click(corner, "rightCornerControl");
        game.Pass(.1);
        Assert.Equal(place.X + MainUI.skillsHidden, list.LocalPosition.X);
        game.Click(corner, "rightCornerControl");
        game.Pass(.1);
        Assert.Equal(place, list.LocalPosition);
    }

    [Fact]
    public void A_restart_inside_ends_in_the_city_and_gives_the_attempt_back()
    {
        // The folder is declared before the game, so it is disposed after it and outlives the
        // restart, which needs the stored state.
        using var folder = new TempFolder();
        using var game = TestGame.InWorld(serverFolder: folder.Path, level: 40);
        Enter(game, "singleBtn", alone);
        game.Suffer(Mishap.Restart);
        // Entering has cost one attempt, so a count of 3 shows that it was given back.
        game.Until(() => Module.GetRemainChallengeTimes() == 3);
        Assert.False(game.Me.Place!.IsCopy || IsOpen(EnumUIType.LimitDungeonBattleUI));
    }

    [Fact]
    public void The_server_refuses_a_fourth_run_and_a_double_click_costs_one()
    {
        using var game = TestGame.InWorld(level: 40);
        game.Until(() => Module.GetRemainChallengeTimes() == 3);
        // The three rounds must leave 2, 1 and 0. Each sends the request to enter twice in a row;
        // if the second were charged as well, the first round would already leave 1.
        for (int left = 2; left >= 0; left--)
        {
            LimitDungeonModule.SendMsgToCGActDungeonEnter();
            LimitDungeonModule.SendMsgToCGActDungeonEnter();
            game.ArriveIn(alone);
            Assert.Equal(left, Module.GetRemainChallengeTimes());
            LimitDungeonModule.SendMsgToCGActDungeonExit();
            game.ArriveIn(Climbing.City);
        }
        // No attempt is left here, so a second later he must still be outside.
        LimitDungeonModule.SendMsgToCGActDungeonEnter();
        game.Pass(1);
        Assert.False(game.Me.Place!.IsCopy);
    }

    [Fact]
    public void A_team_that_fells_the_boss_is_counted_out_too()
    {
        using var game = TestGame.InWorld(level: 60, residents: true);
        game.FormTeam();
        var battle = Enter(game, "teamBtn", together);
        game.Fell(game.Me.Place!.Npcs.Single());
        game.PlayUntil(() => TestGame.Reads("00:09", battle), seconds: 2);
        game.Click(game.Shown<DungeonFinishUI>(EnumUIType.DungeonFinishUI), "btnQuit");
        game.ArriveIn(Climbing.City);
    }

    [Fact]
    public void A_team_fights_until_the_time_is_up_and_its_damage_is_ranked_and_rewarded_by_mail()
    {
        using var game = TestGame.InWorld(level: 40, residents: true);
        // The first click is made without a team on purpose and must be refused. The panel is
        // closed afterwards, because Enter opens it anew once the team exists.
        game.Click(OpenPanel(game), "teamBtn");
        game.PlayUntil(() => TestGame.Reads("Form a team first"));
        UIControlCenter.UIManager.CloseMutexUI(EnumUIType.LimitDungeonPanel);
        var teams = game.Server.Features.Get<Teams>();
        var mate = game.OnServer(me => game.Server.Features.Get<TeamResidents>().Willing(me).First());
        game.OnServer(me => teams.Admit(teams.Found(me, Team.NoTarget), mate));
        game.Pass(1);
        Enter(game, "teamBtn", together);
        Strike(game, 500_000);
        // The resident's name gets into the list only if he deals damage himself, so this also
        // proves that residents join the fight.
        game.PlayUntil(() => TestGame.Reads(mate.Name, UIControlCenter.UIManager.GetUI<DamageRankUI>(EnumUIType.DamageRankUI)));
        game.PlayUntil(() => !game.Me.Place!.IsCopy, seconds: 125);
        game.ArriveIn(Climbing.City);
        // The test's own blow is worth exactly 500,000, so a larger sum must hold further damage,
        // such as the mate's.
        Assert.True(Module.GetTeamBestDamage() > 500_000 && Module.CheckTeamRewardGotten());
        game.PlayUntil(() => TestGame.Reads($"your team dealt {Module.GetTeamBestDamage()} damage"), seconds: 2);
        Assert.False(mate.Place!.IsCopy);

        game.Click(OpenPanel(game), "rankBtn");
        var ranking = game.Shown<LimitDungeonRankUI>(EnumUIType.LimitDungeonRankUI);
        game.PlayUntil(() => TestGame.Reads($"{Module.GetTeamBestDamage()}", Children.Find(ranking.Node, "selfPanel")!.Get<RankLine>()));
        // A week later the best damage must be back at 0, while the letter of row 19503 lies in
        // the mailbox.
        game.Skip(TimeSpan.FromDays(7));
        game.PlayUntil(() => Module.GetTeamBestDamage() == 0);
        Assert.Contains(game.Me.Kept<Mailbox>().Pieces, letter => letter.Row == 19503);
    }
}
