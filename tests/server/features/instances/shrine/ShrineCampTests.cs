using com.quarn.common.message;
using Server;

namespace Tests.ServerRoom;

public class ShrineCampTests
{
    const int contest = 18;

    [Theory]
    [InlineData(12, 12)]
    [InlineData(12, 13)]
    public void A_friend_who_joins_the_rite_later_takes_residents_places_and_gives_them_back_when_he_leaves(int mine, int friends)
    {
        const int worth = 3;
        using var server = new TestServer(new() { Level = 40, Residents = true });
        RawClient lin = server.Join("Lin"), mei = server.Join("Mei");
        SkipTo(server, period => period.Start);
        Enter(server, lin, mine);
        Enter(server, mei, friends);
        AssertEven();

        server.Do(mei, player => player.GoBack());
        AssertEven();
        mei.Hear(new CGEnterSceneOk { Flag = 1 });
        Enter(server, mei, friends);
        AssertEven();

        void AssertEven()
        {
            var sizes = server.Server.Ask(() => server[lin].Place!.Players.GroupBy(one => Armies.PostOf(one)!.Camp)
                .Select(camp => camp.Sum(one => one.IsResident ? 1 : worth)).ToList());
            Assert.Equal((3, 1), (sizes.Count, sizes.Distinct().Count()));
        }
    }

    [Fact]
    public void All_rivals_are_a_match_for_a_younger_friend_as_long_as_he_is_there()
    {
        const int guard = 12;
        using var server = new TestServer(new() { Level = 60, Residents = true });
        var lin = server.Join("Lin");
        server.Server.Settings = server.Server.Settings with { Level = 30 };
        var mei = server.Join("Mei");
        SkipTo(server, period => period.Start);
        Enter(server, lin, guard);
        server.Pass(seconds: 3);
        Enter(server, mei, guard);
        AssertMatch(mei);
        server.Do(mei, player => player.GoBack());
        AssertMatch(lin);
        mei.Hear(new CGEnterSceneOk { Flag = 1 });
        Enter(server, mei, guard);
        SkipTo(server, period => period.End);
        server.Do(mei, player => Assert.Equal(player.Level, player.Place!.Npcs.Single(npc => npc.IsBoss).Row.Level));

        void AssertMatch(RawClient youngest) => server.Do(youngest, player =>
        {
            var rivals = player.Place!.Players.Where(one => one.IsResident);
            EnumAttributeType[] same = [EnumAttributeType.MaxHP, EnumAttributeType.Critical, EnumAttributeType.DamageAttach];
            Assert.All(rivals, rival => Assert.Equal(same.Select(stat => player.Sheet[stat]), same.Select(stat => rival.Sheet[stat])));
            Assert.All(player.Place.Npcs, shade => Assert.Equal(player.Level, shade.Sheet[EnumAttributeType.Level]));
        });
    }

    [Fact]
    public void What_a_player_has_drunk_or_called_up_before_the_rite_makes_his_rivals_no_stronger()
    {
        const int fury = 2205, hawkEye = 100031;
        EnumAttributeType[] raised = [EnumAttributeType.MaxPhysicalAttack, EnumAttributeType.Critical];
        using var server = new TestServer(new() { Level = 40, Residents = true });
        server.Do(server.Join(), player =>
        {
            var rival = server.Server.World.Players.First(one => one.IsResident);
            var features = server.Server.Features;
            var sober = Armed();
            foreach (int buff in (int[])[fury, hawkEye]) features.Get<Buffs>().Give(player, buff);
            Assert.Equal(sober, Armed());

            List<long> Armed()
            {
                features.Get<Musters>().Arm(rival, Situation.RiteRival, [player]);
                return [.. raised.Select(stat => rival.Sheet[stat])];
            }
        });
    }

    [Fact]
    public void The_attack_mode_that_he_lent_the_rite_is_his_own_again_when_the_server_has_ended_meanwhile()
    {
        const int guard = 12;
        using var server = new TestServer(new() { Level = 40 }, keeps: true);
        var lin = server.Join("Lin");
        SkipTo(server, period => period.Start);
        server.Do(lin, player => player.Kept<Identity>().Camp = guard);
        lin.Hear(new CGChangeAttackState { State = guard });
        Enter(server, lin, guard);
        Assert.Equal(guard, Mode());
        server.Restart();
        lin = server.Join("Lin");
        Assert.Equal(AttackModes.Peace, Mode());

        long Mode() => server.Server.Ask(() => server[lin].Sheet[EnumAttributeType.PKMode]);
    }

    [Fact]
    public void Who_lies_there_when_the_rite_ends_rises_for_all_to_see()
    {
        using var server = new TestServer(new() { Level = 40, Residents = true });
        var lin = server.Join("Lin");
        SkipTo(server, period => period.Start);
        Enter(server, lin, identity: 12);
        SkipTo(server, period => period.End - 1000);
        long fallen = 0;
        server.Do(lin, player =>
        {
            var resident = player.Place!.Players.First(one => one is { IsResident: true, IsAlive: true });
            server.Server.Features.Get<Blows>().Hurt(resident, resident.Sheet[EnumAttributeType.HP], player);
            fallen = resident.Id;
        });
        lin.Hear();
        server.Skip(TimeSpan.FromSeconds(2));
        Assert.Contains(fallen, lin.Hear().OfType<GCPushReborn>().SelectMany(risen => risen.objectIdsList));
    }

    [Fact]
    public void Rivals_whose_foes_have_fallen_do_not_all_turn_on_who_has_struck_them()
    {
        using var server = new TestServer(new() { Level = 40, Residents = true });
        var lin = server.Join("Lin");
        SkipTo(server, period => period.Start);
        Enter(server, lin, identity: 12);
        server.Pass(seconds: 10);
        server.Do(lin, player =>
        {
            var (blows, place) = (server.Server.Features.Get<Blows>(), player.Place!);
            var busy = place.Players.Where(one => one.IsResident && Minds.FoeOf(one) is Npc).ToList();
            Assert.True(busy.Count > 2);
            foreach (var rival in busy) blows.Hurt(rival, 1, player);
            foreach (var shade in busy.Select(Minds.FoeOf).Distinct().ToList()) blows.Hurt(shade!, shade!.Sheet[EnumAttributeType.HP], player);
        });
        server.Pass(seconds: 2);
        Assert.InRange(server.Server.Ask(() => server[lin].Place!.Players.Count(one => Minds.FoeOf(one) == server[lin])), 0, 1);
    }

    static void SkipTo(TestServer server, Func<Period, long> moment)
    {
        long at = server.Server.Ask(() => moment(server.Server.Features.Get<Timetable>().Coming(contest)!));
        server.Skip(TimeSpan.FromMilliseconds(Math.Max(1, at - server.Server.Clock.Now)));
    }

    static void Enter(TestServer server, RawClient client, int identity)
    {
        server.Do(client, player => player.Kept<Identity>().Camp = identity);
        client.Hear(new CGEnterShrine());
        client.Hear(new CGEnterSceneOk { Flag = 1 });
    }
}
