using System.Numerics;
using com.quarn.common.message;
using Engine;
using Server;
using static Tests.ClientRoom.Moving.Yard;
using static Tests.MapsRoom.Sketch;

namespace Tests.ClientRoom.Moving;

public class PlayerModuleTests
{
    const int Herb = 3001;

    static PlayerModule Module => ModuleHelper.playerModule!;

    [Theory]
    [InlineData(60, 0)]         // too far
    [InlineData(0, 14.2f)]      // the map's edge
    public void The_server_puts_back_who_reports_an_impossible_place(float x, float z)
    {
        using var game = Enter();
        User.ForceMoveTo(Yard.At(x, z));
        PlayerModule.UserSendStop(User.position, User.forward, User.entityId);
        game.Frames(5);
        Near(Vector3.Zero, Gone);
    }

    [Fact]
    public void Another_player_starts_turns_and_stops_without_a_jump()
    {
        using var game = Enter();
        var other = game.OnServer(me => game.Server.Players.Create(me.Realm, "Passer", me.Role.Career, resident: true));
        game.OnServer(me => other.Enter(me.Place!, new(X, Z + 2)));
        game.Until(() => EntityManager.Instance.GetEntity<PlayerEntity>(other.Id) is not null);
        var seen = EntityManager.Instance.GetEntity<PlayerEntity>(other.Id)!;
        var place = other.Position;
        foreach (var heading in (Vector2[])[Vector2.UnitX, Vector2.UnitX, Vector2.UnitY, default])
        {
            // The id in a report is the sender's to choose, and counts for nothing.
            game.Server.Do(() => game.Server.Answer(other, heading == default
                ? new CGStopMove { StopPos = place.ToWire(), StopDirection = Vector2.UnitY.ToWire(), ObjectId = User.entityId }
                : new CGSendMove { Pos = place.ToWire(), Direction = heading.ToWire(), ObjectId = User.entityId }));
            for (int frame = 0; frame < 30; frame++)
            {
                var before = seen.position;
                game.Frames();
                Near(before, seen.position, within: other.Speed / 60 + .01f);
            }
            place += heading * other.Speed / 2;
        }
        Near(new(place.X, 0, place.Y), seen.position);
    }

    [Fact]
    public void A_resident_who_walks_up_to_a_herb_is_seen_to_gather_it()
    {
        using var game = TestGame.InWorld(residents: true);
        var (resident, herb) = game.OnServer(me =>
        {
            var standing = me.Place!.Players.First(other => other != me && !other.IsMoving);
            standing.IsBusy = true;
            return (standing, me.Place.Add(new Device(game.Server, EnumBID.Gather, Herb), standing.Position).Id);
        });
        game.PutAt(resident.Position.X, resident.Position.Y);
        game.Until(() => EntityManager.Instance.GetEntity<PlayerEntity>(resident.Id) is not null);
        var seen = EntityManager.Instance.GetEntity<PlayerEntity>(resident.Id)!;
        seen.SetPosition(seen.position + Vector3.UnitX * 2);       // what is shown lags behind

        game.OnServer(_ => resident.Ask(new CGGather { Id = Herb, Guid = herb, State = PlayerModule.GatherStart }));
        game.Until(() => seen.GetStateBase() is LogicStateGather);
        game.Pass(1);
        Assert.IsType<LogicStateGather>(seen.GetStateBase());
        game.PlayUntil(() => seen.GetStateBase() is not LogicStateGather);
    }

    [Fact]
    public void Gathering_shows_a_bar_that_a_step_cancels()
    {
        using var game = Enter();
        long herb = game.OnServer(me => me.Place!.Add(new Device(game.Server, EnumBID.Gather, Herb), new(X + 1, Z)).Id);
        game.Until(() => EntityManager.Instance.GetEntity<DeviceEntity>(herb) is not null);
        var harvest = game.Server.Features.Add(new Harvest());
        List<int> answers = [];
        Gather();
        game.Hold(3, Key.A);
        game.Pass(4);
        Assert.Equal((false, 0), (Module.IsGather, harvest.Count));
        Gather();
        game.Pass(4);
        Assert.Equal((false, 1), (Module.IsGather, harvest.Count));
        Assert.Equal([1, 0, 1, 0], answers);
        game.Until(() => User.GetStateBase() is LogicStateIdle);

        void Gather()
        {
            Module.SendCGGather(Herb, herb, PlayerModule.GatherStart, answers.Add);
            game.Until(() => Module.IsGather);
            game.Frames(30);
            Assert.True(SmallProgressManager.Instance.ContainKey(EnumUIType.Panel_SmallProgress));
            game.Until(() => User.GetStateBase() is LogicStateGather);
        }
    }

    [Fact]
    public void What_takes_him_a_few_seconds_ends_when_he_is_put_elsewhere()
    {
        using var game = Enter();
        var bars = SmallProgressManager.Instance;
        bars.ShowSmallProgress(3, new("digging"), null, null, EnumUIType.Panel_SmallProgress, hideAll: true, isReplace: true);
        var elsewhere = User.position + Vector3.UnitX;
        User.ForceMoveTo(elsewhere with { Y = CameraTools.Instance.ComputePosHeight(elsewhere) });
        Assert.False(bars.IsBusy);
    }

    [Fact]
    public void Money_is_changed_only_at_a_listed_rate()
    {
        using var game = TestGame.InWorld();
        game.Expect(TestGame.NoClickAsks);
        game.OnServer(me => me.Trade(get: Goods.Money(EnumAttributeType.Gold, 5)));
        var (gold, coin) = Money();
        foreach (var (from, to, amount) in ((EnumAttributeType, EnumAttributeType, int)[])
            [(EnumAttributeType.Gold, EnumAttributeType.Coin, 2), (EnumAttributeType.Gold, EnumAttributeType.Coin, -1),
                (EnumAttributeType.Coin, EnumAttributeType.Gold, 1)])
            PlayerModule.SendMoneyBuy((int)from, (int)to, amount);
        game.Frames(5);
        Assert.Equal((gold - 2, coin + 200), Money());

        (long, long) Money() => (game.Me.Kept<Purse>()[EnumAttributeType.Gold], game.Me.Kept<Purse>()[EnumAttributeType.Coin]);
    }

    [Fact]
    public void A_link_takes_only_who_stands_at_it()
    {
        const int northGate = 1;
        using var game = Enter();
        PlayerModule.SendMsgCGResetPos(northGate);
        game.Frames(5);
        Assert.Equal(1001, game.Me.Place!.Scene.Id);
        game.PutAt(75, 122);
        PlayerModule.SendMsgCGResetPos(northGate);
        game.Until(() => game.Me is { Place.Scene.Id: 1002, IsLoading: false });
    }

    [Fact]
    public void A_pet_goes_where_its_masters_client_says_and_nobody_else_does()
    {
        using var game = Enter();
        var (pet, stranger) = (game.Spawn(1005, 1, 0), game.Spawn(1005, 2, 0));
        game.OnServer(me => me.Note<Companion>().Pet = (Figure?)me.Place!.Find(pet.entityId));
        PlayerModule.PetSendStop(Yard.At(1, 1), Vector3.UnitZ, stranger.entityId);
        game.Frames(120);
        Near(Yard.At(1, 1), pet.position);
        Near(Yard.At(2, 0), stranger.position);
    }

    [Fact]
    public void The_world_level_is_known_from_the_login()
    {
        using var game = TestGame.InWorld();
        Assert.InRange(Module.ServerLevel, 1, Module.GetMax());
    }

    sealed class Harvest : Feature
    {
        public int Count;

        [On] void Reap(Player player, Gathered deed) => Count++;
    }
}
