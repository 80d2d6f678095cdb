using com.quarn.common.message;
using Server;

namespace Tests.ServerRoom;

/// <summary>Caravans of real players, each on a line of his own.</summary>
public sealed class CaravanCompanyTests : IDisposable
{
    const int city = 1001, oasis = 1002, grapes = 2, incense = 6, firstLeg = 1, stranger = 3, shield = 1500;

    readonly TestServer server = new(new() { Level = 50 });

    RawClient Join(string name, EnumIdentityType identity)
    {
        var client = server.Join(name);
        client.Hear(new CGSelectidentity { Type = (int)identity }, new CGChangeAttackState { State = (int)identity });
        Go(client, city, 76, 104);
        return client;
    }

    void Go(RawClient client, int scene, float x, float z)
    {
        server.Do(client, player => player.Enter(scene, new(x, z)));
        client.Hear(new CGEnterSceneOk { Flag = 1 });
    }

    static List<PacketDistributed> Invite(RawClient captain, RawClient guest)
    {
        var invitation = new CGInviteJoinTeam();
        invitation.AddBeInviterIds(guest.Id);
        captain.Hear(invitation);
        return guest.Hear(new CGInviteResult { Result = 1, InviterId = captain.Id });
    }

    static IEnumerable<GCBuyCommodityOK> Buy(RawClient merchant, int goods, int number)
    {
        var purchase = new CGBuyCommodityOK();
        purchase.AddCommodityInfoList(new() { CommodityId = goods, BuyNum = number });
        return merchant.Hear(purchase).OfType<GCBuyCommodityOK>();
    }

    static void Load(RawClient merchant) => Assert.Empty(Buy(merchant, grapes, 10).Single().CommodityInfoListList);

    static void SetOut(RawClient merchant, RawClient? guard = null)
    {
        merchant.Hear(new CGMakeTeamConfirm { Type = (int)VoteKind.RunBusiness, Param = firstLeg });
        guard?.Hear(new CGConfirmResult { Type = (int)VoteKind.RunBusiness, IsAgree = 1 });
        Assert.Single(merchant.Hear(new CGRunBusinessStart { PathId = firstLeg }).OfType<GCRunBusinessStart>());
    }

    static Figure CartIn(Place place) => place.Things.OfType<Figure>().Single(figure => figure is not (Player or Npc));

    long Silver(RawClient client) => server.Server.Ask(() => server[client].Kept<Purse>()[Stat.Coin]);

    [Fact]
    public void A_guard_who_has_signed_is_paid_like_the_merchant_and_one_who_joins_on_the_road_is_not()
    {
        RawClient merchant = Join("Lin", EnumIdentityType.BusinessMan);
        RawClient guard = Join("Mo", EnumIdentityType.ArmedEscort), late = Join("Mei", EnumIdentityType.ArmedEscort);
        Invite(merchant, guard);
        Load(merchant);
        Assert.Single(guard.Expect<GCBuyCommodityOK>().CommodityInfoListList);
        SetOut(merchant, guard);
        Assert.Equal(stranger, Invite(merchant, late).OfType<GCCheckCommodityList>().Single().Status);

        server.Pass(15);
        Go(merchant, oasis, 129, 83);
        server.Pass(60);
        RawClient[] all = [merchant, guard, late];
        long[] before = [.. all.Select(Silver)];
        int pay = merchant.Hear(new CGRunBusinessEnd()).OfType<GCRunBusinessEnd>().Single().Money;
        Assert.True(pay > 0);
        Assert.Equal([pay, pay, 0], all.Select((client, index) => Silver(client) - before[index]));
    }

    [Fact]
    public void A_resident_without_an_identity_comes_along_as_a_guard()
    {
        var merchant = Join("Lin", EnumIdentityType.BusinessMan);
        server.Do(merchant, player =>
        {
            var apprentice = server.Server.Players.Create(player.Realm, "An", 101, level: 10, resident: true);
            server.Server.World.Bring(apprentice);
            server.Server.Features.Get<Teams>().Admit(server.Server.Features.Get<Teams>().Found(player, Team.NoTarget), apprentice);
        });
        Load(merchant);
        merchant.Hear(new CGMakeTeamConfirm { Type = (int)VoteKind.RunBusiness, Param = firstLeg });
        server.Pass(2);
        merchant.Hear(new CGRunBusinessStart { PathId = firstLeg });
        Assert.Single(server.Server.Ask(() => server[merchant].Kept<Cargo>().Guards));
    }

    [Fact]
    public void What_opens_at_a_higher_level_isnt_sold_to_him()
    {
        var merchant = Join("Lin", EnumIdentityType.BusinessMan);
        server.Do(merchant, player => player.Role.Level = 39);
        Assert.Empty(Buy(merchant, incense, 1));
        server.Do(merchant, player => player.Role.Level = 40);
        Assert.Single(Buy(merchant, incense, 1));
    }

    [Fact]
    public void A_guard_who_has_left_the_game_keeps_no_caravan_waiting_at_the_fork()
    {
        const int lampRoad = 3;
        RawClient merchant = Join("Lin", EnumIdentityType.BusinessMan), guard = Join("Mo", EnumIdentityType.ArmedEscort);
        Invite(merchant, guard);
        Load(merchant);
        SetOut(merchant, guard);
        server.Do(guard, player => player.Session!.Drop());
        server.Pass(15);
        Go(merchant, oasis, 129, 83);
        server.Pass(60);
        Assert.Single(merchant.Hear(new CGMakeTeamConfirm { Type = (int)VoteKind.RunBusiness, Param = lampRoad }).OfType<GCAllComplete>());
        Assert.Single(merchant.Hear(new CGRunBusinessStart { PathId = lampRoad }).OfType<GCRunBusinessStart>());
    }

    [Fact]
    public void A_raider_who_sells_lets_his_mate_sell_from_afar()
    {
        RawClient merchant = Join("Lin", EnumIdentityType.BusinessMan);
        RawClient raider = Join("Mo", EnumIdentityType.Robber), mate = Join("Mei", EnumIdentityType.Robber);
        Invite(raider, mate);
        server.Do(merchant, player => server.Server.Features.Get<Teams>().Found(player, Team.NoTarget));
        Load(merchant);
        SetOut(merchant);
        foreach (var thief in (RawClient[])[raider, mate])
            server.Do(thief, player =>
            {
                var car = CartIn(player.Place!);
                server.Server.Features.Get<Blows>().Hurt(car, shield + car.Sheet[Stat.MaxHP] * 2 / 5, player);
            });
        Assert.Empty(mate.Hear(new CGRunBusinessEnd()).OfType<GCRunBusinessEnd>());

        Go(raider, oasis, 157, 173);
        raider.Hear(new CGRunBusinessEnd());
        mate.Expect<GCPushMemberDeliver>();
        Assert.True(mate.Hear(new CGRunBusinessEnd()).OfType<GCRunBusinessEnd>().Single().Money > 0);
    }

    /// <summary>Screens say how much is paid at most for one sale.</summary>
    [Fact]
    public void No_raiders_sack_holds_more_than_one_sale_pays()
    {
        var tables = server.Server.Tables;
        float dearest = tables.All<LegRow>().Max(static leg => leg.PathPrice)
            * tables.All<CommodityRow>().Max(static goods => (float)goods.Price / goods.Space);
        Assert.All(tables.All<IdentityLevelRow>().Where(static row => row.Camp == Camps.Raider),
            row => Assert.InRange(row.Capacity * dearest, 0, row.ProfitSpace));
    }

    [Fact]
    public void A_raider_sells_what_the_day_still_pays_for_and_keeps_the_rest_for_the_next()
    {
        const int worth = 156, crumbs = 3;
        RawClient merchant = Join("Lin", EnumIdentityType.BusinessMan), raider = Join("Mo", EnumIdentityType.Robber);
        server.Do(merchant, player => server.Server.Features.Get<Teams>().Found(player, Team.NoTarget));
        Load(merchant);
        SetOut(merchant);
        server.Do(raider, player =>
        {
            var (car, wages) = (CartIn(player.Place!), server.Server.Features.Get<CaravanWages>());
            server.Server.Features.Get<Blows>().Hurt(car, shield + car.Sheet[Stat.MaxHP] * 2, player);      // he takes four
            wages.Pay(player, wages.LeftToday(player).Amount - worth * 2 - crumbs, exp: 0);
        });
        Go(raider, oasis, 157, 173);
        var sale = raider.Hear(new CGRunBusinessEnd());
        Assert.Equal(worth * 2, sale.OfType<GCRunBusinessEnd>().Single().Money);
        Assert.Empty(sale.OfType<GCPushMemberDeliver>());
        Assert.Equal(2, sale.OfType<GCInitCarInfo>().Single().CarInfo.commodityInfoListList.Single().NowNum);
        Assert.Empty(raider.Hear(new CGRunBusinessEnd()).OfType<GCRunBusinessEnd>());
        server.Skip(TimeSpan.FromDays(1));
        Go(raider, oasis, 157, 173);
        Assert.Equal(worth * 2, raider.Hear(new CGRunBusinessEnd()).OfType<GCRunBusinessEnd>().Single().Money);
    }

    [Fact]
    public void A_cart_that_has_nothing_left_to_take_is_struck_no_more_and_each_raider_hears_so_once()
    {
        RawClient merchant = Join("Lin", EnumIdentityType.BusinessMan), raider = Join("Mo", EnumIdentityType.Robber);
        server.Do(merchant, player => server.Server.Features.Get<Teams>().Found(player, Team.NoTarget));
        Load(merchant);
        SetOut(merchant);
        Assert.True(MayStrike());
        server.Do(raider, player =>
        {
            var car = CartIn(player.Place!);
            server.Server.Features.Get<Blows>().Hurt(car, shield + car.Sheet[Stat.MaxHP] * 2, player);
        });
        Assert.False(MayStrike());
        Assert.Equal(1, Warnings(raider));
        var late = Join("Bai", EnumIdentityType.Robber);
        server.Skip(TimeSpan.FromSeconds(4));
        Assert.Equal((0, 1), (Warnings(raider), Warnings(late)));

        static int Warnings(RawClient raider) => raider.Hear().OfType<GCPushErrorMsg>().Count(tip => tip.ErrorCode == Texts.Caravan_Stripped);
        bool MayStrike() => server.Server.Ask(() =>
            server.Server.Features.Get<Sides>().MayStrike(server[raider], CartIn(server[raider].Place!)));
    }

    public void Dispose() => server.Dispose();
}
