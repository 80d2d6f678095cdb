/*
 * Cuts a player's line in the middle of a dungeon run or an arena fight, lets time pass on the
 * test server and checks whether the run still holds his place. The constructor joins Lin and Mo,
 * and EnterDungeon puts both into one dungeon and returns it, so that a test can later compare it
 * with the place where a returning player stands. A return is either one call of Join or Play, or
 * the login steps one by one where a test must look between them.
 */
using System.Numerics;
using com.quarn.common.message;
using Server;

namespace Tests.ServerRoom;

/// <summary>What becomes of runs whose players have lost their lines.</summary>
public sealed class AbsenceTests : IDisposable
{
    const int muster = 21, graceSeconds = 60, tigerWine = 100001;

    readonly TestServer server = new(new() { Level = 40 });
    readonly RawClient lin, mo;

    public AbsenceTests() => (lin, mo) = (server.Join("Lin"), server.Join("Mo"));

    public void Dispose() => server.Dispose();

    /// <summary>Both are in a team's dungeon.</summary>
    Place EnterDungeon(bool loads = true)
    {
        // Without the CGEnterSceneOk of both clients they count as still loading, which the test
        // with loads: false needs.
        var dungeons = server.Server.Features.Get<Dungeons>();
        server.Do(lin, _ => dungeons.Enter(server.Server.Tables.Get<DungeonRow>(muster), [server[lin], server[mo]]));
        if (loads) foreach (var client in (RawClient[])[lin, mo]) client.Hear(new CGEnterSceneOk { Flag = 1 });
        return server[lin].Place!;
    }

    [Theory]
    [InlineData("too long")]
    [InlineData("the run's time is up")]
    [InlineData("another character")]
    [InlineData("deleted")]
    public void A_run_goes_on_without_him_when_he_has_given_it_up(string how)
    {
        var place = EnterDungeon();
        // The run closes after 30 seconds and 31 pass below, well under the grace of 60, so here
        // the closing puts Mo out and not his long absence.
        if (how == "the run's time is up") server.Do(lin, _ => server.Server.Places.CloseIn(place, 30));
        server.Do(mo, me => server.Server.Features.Get<Buffs>().Give(me, tigerWine, seconds: 60));
        server.Cut(mo);
        Assert.Equal(place, server[mo].Place);
        // After 31 seconds Mo still has his place in the cases of the desk, so what he does there
        // must end it; "too long" adds 60 and reaches 91.
        server.Pass(31);
        if (how == "too long") server.Pass(graceSeconds);
        else if (how != "the run's time is up")
        {
            using var desk = server.Connect();
            desk.LogIn("Mo");
            if (how == "deleted") desk.Send(new CLDelRole { PlayerID = mo.Id });
            else desk.Send(new C2LCreateRole { Career = 101, RoleName = "Mei" });
            if (how == "deleted") Assert.Equal(1, desk.Expect<LCDelRoleResult>().Result);
            else
            {
                desk.PassGate(desk.Expect<L2CGateResult>());
                desk.Expect<GCEnterScene>();
            }
        }
        Assert.DoesNotContain(place.Players, player => player.Id == mo.Id);
        // Lin has stayed inside, so the run may close only where its own time is up.
        Assert.Equal(how == "the run's time is up", place.IsClosed);
        if (how == "deleted")
        {
            // 31 and 60 seconds make 91, past the 60 of the wine, so the buff runs out on a
            // character who no longer exists.
            server.Pass(60);        // the wine's time is up, too
            return;
        }
        using var back = server.Connect();
        back.LogIn("Mo");
        back.Send(new C2LGate { RoleID = mo.Id });
        back.PassGate(back.Expect<L2CGateResult>());
        // Mei has just been in play on this account, so the login has to be pressed through before
        // a scene comes.
        if (how == "another character") back.Send(new C2GCoercionLogin { AccountID = back.Account });
        Assert.Equal(1001, back.Expect<GCEnterScene>().SceneId);
    }

    [Fact]
    public void Who_is_away_when_his_mates_win_is_paid_once()
    {
        // Win is called twice, once while Mo is cut off and once when he is back, and his count
        // must still be 1.
        var place = EnterDungeon();
        server.Cut(mo);
        server.Do(lin, _ => server.Server.Features.Get<Dungeons>().Win(place));
        using var back = server.Join("Mo");
        server.Do(lin, _ => server.Server.Features.Get<Dungeons>().Win(place));
        Assert.Equal((place, 1), (server[mo].Place, server.Server.Ask(() => Liveness.Joins(server[mo], 12))));
    }

    [Fact]
    public void A_run_whose_players_are_all_away_waits_for_them_and_one_who_was_loading_loads_again()
    {
        var place = EnterDungeon(loads: false);
        foreach (var client in (RawClient[])[lin, mo]) server.Cut(client);
        Assert.Equal((false, false), (place.IsAwake, place.IsClosed));
        // Half the grace brings Lin back in time; the whole grace after that makes at least 60
        // seconds for Mo, who is dropped and leaves one player in the run.
        server.Pass(graceSeconds / 2);
        using var first = server.Join("Lin");
        Assert.Equal((place, true), (server[lin].Place, place.IsAwake));
        server.Pass(graceSeconds);
        Assert.Equal((false, 1), (place.IsClosed, place.Players.Count));
    }

    [Fact]
    public void His_foes_neither_heal_nor_forget_him_while_he_is_away_or_loading()
    {
        const int wolf = 18201, blow = 100;
        var place = EnterDungeon();
        mo.Hear(new CGEnterInstancing { Type = 2 });
        var foe = server.Server.Ask(() => place.Spawn(wolf, server[lin].Position + Vector2.One));
        server.Do(lin, me => me.Server.Features.Get<Blows>().Hurt(foe, blow, me));
        // Health is noted after the blow, so that any healing during the absence shows as a
        // difference.
        long health = foe.Sheet[Stat.HP];
        server.Cut(lin);
        server.Pass(20);
        using var back = server.Connect();
        // Play stops short of CGEnterSceneOk: Lin is away for 20 seconds, then loading for 10, and
        // the last tenth of a second lets the foe act once he is there.
        back.Play("Lin");
        server.Pass(10);
        back.Hear(new CGEnterSceneOk { Flag = 1 });
        server.Pass(.1);
        Assert.Equal((health, server[lin]), (foe.Sheet[Stat.HP], Minds.FoeOf(foe)));
    }

    [Fact]
    public void Who_logs_in_before_the_server_knows_that_his_line_is_dead_keeps_his_run()
    {
        var place = EnterDungeon();
        // Mo's old line is not cut here, so the server answers the second login with G2CHasOnline
        // and waits for C2GCoercionLogin.
        using var back = server.Connect();
        back.LogIn("Mo");
        back.Send(new C2LGate { RoleID = mo.Id });
        back.PassGate(back.Expect<L2CGateResult>());
        back.Expect<G2CHasOnline>();
        back.Send(new C2GCoercionLogin { AccountID = back.Account });
        Assert.Equal(place.Scene.Id, back.Expect<GCEnterScene>().SceneId);
        Assert.Equal(place, server[mo].Place);
    }

    [Theory]
    [InlineData(true)]
    [InlineData(false)]
    public void His_foe_in_the_ring_fights_on_and_waits_no_longer_than_the_grace(bool strikes)
    {
        server.Do(lin, _ => server.Server.Features.Get<ArenaFights>().Begin(server[lin], server[mo]));
        foreach (var client in (RawClient[])[lin, mo]) client.Hear(new CGEnterSceneOk { Flag = 1 });
        server.Pass(7);
        server.Cut(mo);
        // A blow of Mo's whole health ends the fight while he is away; otherwise 61 seconds
        // outlast the grace. Both ways must give the same result in Lin's history.
        if (strikes) server.Do(lin, me => me.Server.Features.Get<Blows>().Hurt(server[mo], server[mo].Sheet[Stat.HP], me));
        else server.Pass(graceSeconds + 1);
        var fight = lin.Hear().OfType<GCBattleHistory>().Last().battleInfoList[0];
        Assert.Equal(0, fight.Result);
        using var back = server.Join("Mo");
        server.Pass(1);
        Assert.False(server[mo].Place!.IsCopy);
    }

    [Fact]
    public void Who_comes_back_into_the_ring_by_a_new_login_fights_on_however_long_it_has_lasted()
    {
        const int secondsToLoad = 60;
        server.Do(lin, _ => server.Server.Features.Get<ArenaFights>().Begin(server[lin], server[mo]));
        foreach (var client in (RawClient[])[lin, mo]) client.Hear(new CGEnterSceneOk { Flag = 1 });
        // The cut comes at 55 seconds and the new scene is loaded at 65, past the 60 for loading,
        // which must not be measured from the start of the fight. Lin's record then still counts
        // no finished fight.
        server.Pass(secondsToLoad - 5);
        server.Cut(mo);
        using var back = server.Connect();
        back.Play("Mo");
        server.Pass(10);
        back.Hear(new CGEnterSceneOk { Flag = 1 });
        Assert.Equal(0, server.Server.Ask(() => server[lin].Kept<ArenaRecord>().Fights));
    }
}
