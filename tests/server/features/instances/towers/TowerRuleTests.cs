using com.quarn.common.message;
using Server;

namespace Tests.ServerRoom;

public sealed class TowerRuleTests : IDisposable
{
    readonly TestServer test = new(new() { Level = 60 });
    readonly RawClient lin;

    public TowerRuleTests() => lin = test.Join();

    public void Dispose() => test.Dispose();

    bool Pays<T>(Server.ITower tower, int floor) where T : class, IFloor =>
        test.Server.Ask(() => tower.Pass(test[lin], test.Server.Tables.All<T>().First(row => row.Id == floor)).Any());

    [Fact]
    public void Who_helps_with_a_higher_floor_is_still_paid_for_those_below_and_climbs_them_first()
    {
        var tower = test.Server.Features.Get<TeamTower>();
        Assert.Equal([true, false, true, true, false], new[] { 3, 3, 1, 2, 3 }.Select(floor => Pays<TeamFloorRow>(tower, floor)));
        Assert.Equal(4, lin.Hear(new CGGetTeamTowerDataMsg()).OfType<GCTeamTowerDataResult>().Single().ClimpId);
    }

    [Fact]
    public void A_climb_over_midnight_pays_its_floors_only_once_in_the_new_day()
    {
        var tower = test.Server.Features.Get<SoloTower>();
        test.Do(lin, me => (me.Kept<TowerRecord>().Today, me.Kept<TowerRecord>().Best) = (1, 9));
        test.Do(lin, me => me.Did(new DayTurned(1)));
        Assert.Equal([true, true, false, true], new[] { 2, 1, 2, 3 }.Select(floor => Pays<SoloFloorRow>(tower, floor)));
    }

    [Fact]
    public void Who_has_won_a_floor_begins_the_next_with_all_his_health()
    {
        var tower = test.Server.Features.Get<SoloTower>();
        test.Do(lin, me => test.Server.Features.Get<Climbs>().Begin(tower, test.Server.Tables.Get<SoloFloorRow>(20), [me]));
        lin.Hear(new CGEnterSceneOk { Flag = 1 });
        test.Pass(1);
        test.Do(lin, me =>
        {
            me.Sheet[Stat.HP] = 1;
            foreach (var foe in me.Place!.Npcs.Where(npc => npc.IsMonster))
                test.Server.Features.Get<Blows>().Hurt(foe, foe.Sheet[Stat.HP], me);
        });
        test.Pass(1);
        Assert.Equal(test[lin].Sheet[Stat.MaxHP], test[lin].Sheet[Stat.HP]);
    }

    [Fact]
    public void After_his_third_death_he_rises_for_nothing_while_his_mate_climbs_on()
    {
        var mate = test.Join("Mei");
        test.Do(lin, me =>
        {
            var tower = test.Server.Features.Get<TeamTower>();
            test.Server.Features.Get<Climbs>().Begin(tower, test.Server.Tables.Get<TeamFloorRow>(1), [me, test[mate]]);
        });
        foreach (var client in (RawClient[])[lin, mate]) client.Hear(new CGEnterSceneOk { Flag = 1 });
        test.Do(lin, me => me.Kept<Revivals.Counts>().Free = 1000);
        for (int deaths = 0; deaths < 3; deaths++)
        {
            test.Do(lin, me => test.Server.Features.Get<Revivals>().Rise(me, here: true));
            test.Do(lin, me => test.Server.Features.Get<Blows>().Hurt(me, me.Sheet[Stat.HP], me));
        }
        test.Pass(6);
        lin.Hear(new CGRebornThere { Type = 1 });
        Assert.Equal((true, 0), (test[lin].IsAlive, test[lin].Kept<Revivals.Counts>().Paid));
    }
}
