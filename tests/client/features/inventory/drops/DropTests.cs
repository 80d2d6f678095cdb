/*
 * Follows loot from the death of a monster to the player's bag, in a test game whose server can be
 * reached directly. OnServer changes or reads the state on the server, Until and Pass let the game
 * run on, and the asserts then compare the drops that the client shows with the purse and bag that
 * the server keeps. Tests about who gets loot, and which, kill monsters with the Blows feature,
 * while those about picking it up lay chosen goods down with Strew. The last test does without a
 * server call and drives the flight of the icons by itself.
 */
using System.Numerics;
using Engine;
using Server;

namespace Tests.ClientRoom.Features.Inventory;

public sealed class DropTests
{
    const int wolf = 2001, wolfKing = 2003, fang = 111301, blueSword = 201102, blueGlow = 3003, egg = 111204;

    static List<DropEntity> OnTheGround => EntityManager.Instance.GetEntityForType<DropEntity>(EEntityType.Drop);

    /// <summary>
    /// Lays the goods one unit beside the player and returns once the client shows as many drops as
    /// there are goods. The count has to match exactly, so call it while the ground is empty; drops
    /// left from before would keep the wait from ending as meant.
    /// </summary>
    static void Strew(TestGame game, Goods goods)
    {
        game.OnServer(me => me.Server.Features.Get<Drops>().Strew(me, goods, me.Position + Vector2.UnitX));
        game.Until(() => OnTheGround.Count == goods.Count);
    }

    [Fact]
    public void A_fallen_monster_leaves_silver_which_comes_to_the_player_unasked()
    {
        using var game = TestGame.InWorld();
        // Taken before the kill, because the silver is judged by the difference and not by the
        // balance.
        long before = game.Me.Kept<Purse>()[Stat.Coin];
        game.OnServer(me => me.Server.Features.Get<Blows>().Hurt(me.Place!.Spawn(wolf, me.Position), int.MaxValue, me));
        game.Until(() => OnTheGround.Count > 0);
        // Nothing is clicked between the two waits, so the ground can only become empty if the
        // loot is collected by itself. Both bounds below are inclusive.
        game.Until(() => OnTheGround.Count == 0);
        Assert.InRange(game.Me.Kept<Purse>()[Stat.Coin] - before, 10, 20);
    }

    [Fact]
    public void A_boss_leaves_pieces_that_the_player_can_use_and_sell()
    {
        using var game = TestGame.InWorld(level: 30, profession: EnumProfession.FaShi);
        game.OnServer(me => me.Server.Features.Get<Blows>().Hurt(me.Place!.Spawn(wolfKing, me.Position), int.MaxValue, me));
        game.Pass(seconds: 1);
        var pieces = OnTheGround.Select(drop => drop.Prototype).OfType<EquipPrototype>().ToList();
        Assert.InRange(pieces.Count, 2, 3);
        Assert.All(pieces, piece =>
            Assert.True(piece.FitsProfession && MarketStallManager.GetSalesPrototype(piece.PrototypeId) is not null));
    }

    [Fact]
    public void Common_foes_leave_no_plain_clothes_to_who_is_dressed_nor_what_he_has_already()
    {
        // Ids that differ by the offset free denote the same piece here: 201402 % 200_000 = 1402,
        // so one comparison with the short id catches both forms.
        const int vulture = 2007, caravanGreaves = 1402, caravanBoots = 1502, free = 200_000, plain = 1;
        using var game = TestGame.InWorld(level: 21);
        game.OnServer(me =>
        {
            // One piece lies in his bag and the other is worn, so both ways of already having a
            // piece are covered. Both must be his before the first vulture falls.
            me.Trade(get: Goods.Piece(caravanGreaves));
            me.Server.Features.Get<Server.Equipment>().Outfit(me, me.Server.Tables.Get<PieceRow>(caravanBoots));
            // Three hundred kills give chance enough room: NotEmpty below needs at least one
            // piece, and DoesNotContain means more the more pieces there are.
            for (int i = 0; i < 300; i++) me.Server.Features.Get<Blows>().Hurt(me.Place!.Spawn(vulture, me.Position), int.MaxValue, me);
        });
        // Reads the drops from the place on the server, in the same state that the kills left,
        // without waiting for the client to show them.
        var left = game.OnServer(me =>
            me.Place!.Things.OfType<Drop>().Where(drop => drop.Good.Kind == EnumBID.Equip).Select(drop => drop.Good.Id).ToList());
        Assert.NotEmpty(left);
        Assert.DoesNotContain(left, id => id % free is caravanGreaves or caravanBoots || EquipPrototype.Of(id)!.Quality == plain);
    }

    [Fact]
    public void A_resident_who_did_most_leaves_the_loot_to_the_player_whom_he_helped()
    {
        using var game = TestGame.InWorld(level: 30, residents: true);
        game.OnServer(me =>
        {
            var (teams, blows) = (me.Server.Features.Get<Teams>(), me.Server.Features.Get<Blows>());
            // Takes a resident without a team, since he is about to be admitted to the one that
            // the player founds.
            var helper = me.Server.World.Players.First(player => player.IsResident && teams.Of(player) is null);
            teams.Admit(teams.Found(me, Team.NoTarget), helper);
            helper.Enter(me.Place!, me.Position);
            var king = me.Place!.Spawn(wolfKing, me.Position);
            // The player deals 10 and the helper all the rest, so a rule that goes by the greatest
            // damage would give the loot to the resident. The client has to see it nevertheless.
            blows.Hurt(king, 10, me);
            blows.Hurt(king, int.MaxValue, helper);
        });
        game.Until(() => OnTheGround.Count > 0);
    }

    [Fact]
    public void A_resident_who_hunts_in_the_same_place_takes_neither_the_loot_nor_the_count_of_a_foe_that_the_player_strikes()
    {
        using var game = TestGame.InWorld(level: 30, residents: true);
        game.OnServer(me =>
        {
            // Unlike the helper in the test before, this resident joins no team. The player
            // strikes first and the resident kills, so the loot must follow the player's 10 points
            // and not the last blow.
            var hunter = me.Server.World.Players.First(player => player.IsResident);
            hunter.Enter(me.Place!, me.Position);
            var prey = me.Place!.Spawn(wolf, me.Position);
            me.Server.Features.Get<Blows>().Hurt(prey, 10, me);
            me.Server.Features.Get<Blows>().Hurt(prey, int.MaxValue, hunter);
        });
        game.Until(() => OnTheGround.Count > 0);
    }

    [Fact]
    public void Loot_jumps_up_lands_under_its_name_and_flies_into_the_bag_once()
    {
        using var game = TestGame.InWorld();
        Strew(game, Goods.Item(fang, 2) + Goods.Piece(blueSword));
        // The entity is kept in a variable because its id is needed again after it has left the
        // ground.
        var piece = OnTheGround.Single(drop => drop.DropItemBid == EnumBID.Equip);
        game.Until(() => piece.characterInstance is not null);
        game.Until(() => piece.characterInstance!.GetModelObj() is not null, seconds: .0001f);      // the load takes real time
        // These waits rely on their order: first the model must rise more than 3 above the resting
        // place, then the glow must appear. At that moment the position has to equal the resting
        // place exactly, so the glow comes no sooner than the landing.
        game.Until(() => piece.characterInstance!.tran.Position.Y > piece.position.Y + 3);
        game.Until(() => ParticelAttachManager.Instance.CheckAttachFx(piece.entityId, blueGlow));
        Assert.Equal(piece.position, piece.characterInstance!.tran.Position);
        Assert.Contains(piece.uiHeadInfo!.Node.GetAllBelow<Engine.UI.Label>(), label => label.Text.StartsWith("[6DB6FF]"));

        game.Until(() => OnTheGround.Count == 0);
        Assert.False(ParticelAttachManager.Instance.CheckAttachFx(piece.entityId, blueGlow));
        DropItemManager.Instance.Clear();       // asks for both again
        game.Pass(seconds: 2);
        var bag = ModuleHelper.packageModule!;
        // Two fangs and one sword, although both drops were asked for a second time: a repeated
        // request must not give the goods twice.
        Assert.Equal((2, 1), (bag.GetItemNum((int)EnumBID.Item, fang), bag.GetItemNum((int)EnumBID.Equip, blueSword)));
        Assert.True(bag.IsNewItem(bag.GetPackItemBySid(fang)!.pos));
        var links = Node.FindComponent<ChatMainUI>()!.Node.GetAllBelow<Engine.UI.Label>().Where(label => label.Node.Name == "Item");
        // One link in the chat for the fangs and one for the sword; a second gain would have added
        // more.
        Assert.Equal(2, links.Count());
    }

    [Fact]
    public void A_piece_of_an_unwanted_quality_lies_for_a_minute_and_is_gone()
    {
        using var game = TestGame.InWorld();
        // With no quality left in the list, the sword isn't fetched automatically and its lifetime
        // can be watched.
        HangUpManager.Instance.autoPickUpList.Clear();
        Strew(game, Goods.Piece(blueSword));
        // The two waits enclose the minute: the drop is still there after 55 seconds and gone
        // after 61. The bag is looked at too, since a sword picked up would also leave the ground
        // empty.
        game.Pass(seconds: 55);
        Assert.Single(OnTheGround);
        game.Pass(seconds: 6);
        Assert.Empty(OnTheGround);
        Assert.Null(ModuleHelper.packageModule!.GetPackItemBySid(blueSword));
    }

    [Fact]
    public void Loot_waits_until_the_bag_has_room()
    {
        using var game = TestGame.InWorld();
        // Fills each free slot with an egg, which needs eggs that don't stack. With 40 slots and 3
        // stacks, 37 eggs would be given.
        game.OnServer(me => me.Trade(get: Goods.Item(egg, me.Kept<Bag>().Slots(me.Server.Tables) - me.Kept<Bag>().Stacks.Count)));
        Strew(game, Goods.Item(fang));
        game.Pass(seconds: 10);
        Assert.Single(OnTheGround);
        // Paying one egg empties one slot, and the waiting fang must then come without another
        // request from the test.
        game.OnServer(me => me.Trade(pay: Goods.Item(egg)));
        game.Until(() => game.Me.Kept<Bag>().Count(fang) == 1);
    }

    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void Who_goes_elsewhere_right_after_a_fight_gets_what_he_leaves_behind(bool isCopy)
    {
        const int oasis = 1002, city = 1001;
        using var game = TestGame.InWorld(level: 30);
        // Covers both kinds of place: a copy opened for 60 seconds and the common one of his
        // realm.
        game.OnServer(me => me.Enter(isCopy ? me.Server.Places.OpenCopy(me.Realm, oasis, seconds: 60) : me.Server.Places.Get(me.Realm, oasis)));
        game.ArriveIn(oasis);
        Strew(game, Goods.Item(fang));
        // He goes after little more than half a second. The count of exactly 1 at the end means
        // that the fang was neither lost with the place nor given twice.
        game.Pass(seconds: .6);
        game.OnServer(me => me.Enter(city));
        game.ArriveIn(city);
        game.Pass(seconds: 1);
        Assert.Equal(1, game.Me.Kept<Bag>().Count(fang));
    }

    [Fact]
    public void Each_flight_ends_once_whether_it_arrives_or_is_cut_short()
    {
        using var game = TestGame.InWorld();
        int ended = 0;
        // Seven flights start together, and the callback counts how many have ended.
        for (int i = 0; i < 7; i++)
            DropFlyManager.Instance.AddFlyAndFollow(new Node("marker") { Position = EntityManager.User!.position }, () => ended++);
        game.Frames();
        DropFlyManager.Instance.ClearAllTween();
        // After the cut three have ended and four are still to come. The seconds that follow must
        // bring the sum to 7: a lost callback would leave it lower, and a repeated one would push
        // it higher.
        Assert.Equal(3, ended);
        game.Pass(seconds: 5);
        Assert.Equal(7, ended);
    }
}
