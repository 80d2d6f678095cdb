/*
 * Plays scenes for two clients on one server: `game` is driven directly, while code for the second
 * player runs inside `other.Do`, where the static managers and windows answer for his side. Tests
 * usually set the stage on the server through `OnServer`, act by clicks or module calls on one
 * side, then let time run and compare what both clients show with what the server keeps. Teams are
 * made by `Found` followed by `Admit`, and whoever founds is captain. `EnterTheMuster` and
 * `ChooseFirst` hold the set-up that several steps share.
 */
using Engine;
using Server;
using Tests.ClientRoom.Features.Instances;
using Tests.ClientRoom.Features.WarGroups;

namespace Tests.Whole;

/// <summary>What two players do with each other, seen from both sides. The second one reads Chinese.</summary>
public sealed class TogetherTests : IDisposable
{
    const string mo = "墨若兰";

    readonly TestGame game = TestGame.InWorld(level: 40);
    readonly OtherPlayer other;

    /// <summary>
    /// A field initialiser can't refer to another instance field, so the second player, who needs
    /// the running game, is made here. Disposal goes the other way round: he leaves before the game
    /// he plays in ends.
    /// </summary>
    public TogetherTests() => other = new(game, mo, "ChineseSimplified");

    public void Dispose()
    {
        other.Dispose();
        game.Dispose();
    }

    /// <summary>
    /// Searches the world's players at each use and throws if he isn't among them, so a test that
    /// must outlast his presence keeps the result in a local.
    /// </summary>
    Player Mo => game.Server.World.Players.First(player => player.Name == mo);

    [Fact]
    public void A_refused_vote_names_who_refused_and_silence_takes_both_into_the_dungeon()
    {
        // `muster` is compared with `InstanceGame.Here`; it isn't the key 21 by which
        // `EnterTheMuster` finds its row in the dungeon table.
        const int guide = 18100, muster = 1813;
        game.OnServer(me => me.Server.Features.Get<Teams>().Admit(me.Server.Features.Get<Teams>().Found(me, Team.NoTarget), Mo));
        other.Do(his => his.Answer(ok: false));        // he doesn't follow
        game.GoTo(InstanceGame.City, 72.5f, 82);
        game.Choose(guide, "The Muster");
        game.Pass(1);
        other.Do(his => his.Click(his.Shown<DungeonContractUI>(EnumUIType.Panel_DungeonContractUI), "btnCancel"));
        game.Until(() => TestGame.Reads(mo + " said no"));
        Assert.False(IsOpen(EnumUIType.Panel_DungeonContractUI));

        // The refused vote has to be gone before the guide is asked again. This time neither side
        // clicks, so the vote must run out by itself and count as a yes within the 40 allowed.
        game.CloseWindows();
        game.Choose(guide, "The Muster");
        game.Within(40, () => InstanceGame.Here == muster && !TestGame.IsLoading);
        Assert.Equal(muster, other.Do(_ => InstanceGame.Here));
    }

    [Fact]
    public void Who_follows_his_captains_call_leaves_the_wardrobe()
    {
        // The roles are turned round: Mo founds the team and is captain, so the call comes from
        // his client. The first box is answered with no, so that `Follows` can only become true
        // through the call's own box.
        game.OnServer(me => me.Server.Features.Get<Teams>().Admit(me.Server.Features.Get<Teams>().Found(Mo, Team.NoTarget), me));
        game.Answer(ok: false);        // he doesn't follow yet
        SurfaceManager.OpenSurfaceUI();
        game.Until(() => IsOpen(EnumUIType.Panel_SurfaceUI));
        other.Do(_ => TeamModule.Instance.SendCaptainCallFollow());
        game.Until(() => game.Box is not null);
        game.Answer(ok: true);
        game.Until(() => TeamModule.Follows && !IsOpen(EnumUIType.Panel_SurfaceUI));
    }

    [Fact]
    public void Who_loses_his_line_in_a_dungeon_stands_there_for_his_mate_who_sees_that_he_is_away()
    {
        // Place and id are noted before the cut: the place to compare after the return, the id
        // because `Seen` looks the player up from the mate's side.
        EnterTheMuster();
        var place = game.Me.Place!;
        long id = game.Me.Id;
        Assert.Equal("True 1", Seen());
        game.Me.Session!.Drop();
        game.Until(() => game.Box is not null);
        game.Pass(5);
        Assert.Equal("True 0", Seen());
        game.Answer(ok: true);
        game.PlayUntil(() => !game.Me.IsAway && game.Box is null);
        game.Pass(3);
        Assert.Equal((place, "True 1"), (game.Me.Place, Seen()));
        Assert.NotNull(EntityManager.Instance.GetEntity(Mo.Id));

        // Joins two separate sources on the mate's client: whether the entity still stands in his
        // scene, and the team list's `OnLine`. "True 0" therefore means that the body stays while
        // the line is gone, and "True 1" that both are there.
        string Seen() => other.Do(_ => $"{EntityManager.Instance.GetEntity(id) is not null} "
            + TeamModule.Instance.playerDataList[id].OnLine);
    }

    /// <summary>
    /// Both sides choose the listing before either buys, so the second purchase is made from a
    /// window that is already out of date. The first buyer must hold the whole stack and the other
    /// none of it.
    /// </summary>
    [Fact]
    public void Of_two_who_buy_the_same_goods_at_once_one_gets_them_and_the_other_is_told()
    {
        const int freeSalve = 111001;
        game.Pass(1);
        ChooseFirst(game, freeSalve);
        other.Do(his => ChooseFirst(his, freeSalve));
        int stack = MarketStallManager.Instance.BuyData.DetailInfo!.Num;
        game.Click(Market, "btnBuy");
        other.Do(his => his.Click(Market, "btnBuy"));
        game.Pass(1);
        Assert.Equal((stack, 0), (game.Me.Kept<Bag>().Count(freeSalve), Mo.Kept<Bag>().Count(freeSalve)));
        Assert.True(other.Do(_ => TestGame.Reads("已经被别人买走")));
    }

    [Fact]
    public void Who_steps_into_the_arena_first_hears_that_the_other_still_decides()
    {
        // Both have asked for a match by the time the box comes. Only one has said yes when "still
        // deciding" is read; the second yes opens the ring, where each client must name the other
        // as its enemy.
        const int ring = 9201;
        ArenaModule.SendCGArenaMatch();
        other.Do(_ => ArenaModule.SendCGArenaMatch());
        game.PlayUntil(() => game.Box is not null);
        game.Answer(ok: true);
        Assert.True(TestGame.Reads("still deciding"));
        other.Do(his => his.Answer(ok: true));
        game.ArriveIn(ring);
        Assert.Equal((Mo.Id, game.Me.Id), (ArenaModule.Instance.EnemyId, other.Do(_ => ArenaModule.Instance.EnemyId)));
    }

    [Fact]
    public void A_captain_whose_line_breaks_twice_in_a_minute_still_leads()
    {
        // The founder is the one whose line is cut, twice for 20 each. Asking for the team through
        // Mo shows that it still exists and that the lead hasn't passed to him.
        var teams = game.Server.Features.Get<Teams>();
        game.OnServer(me => teams.Admit(teams.Found(me, Team.NoTarget), Mo));
        for (int cut = 0; cut < 2; cut++) game.CutLine(away: 20);
        Assert.Equal(game.Me, teams.Of(Mo)!.Captain);
    }

    [Fact]
    public void Who_waits_in_the_ring_for_somebody_who_never_comes_has_won()
    {
        // Looked up once, before the fight: the last comparison reads his record through this
        // reference after his line has dropped. The drop follows `Begin` in the same server
        // action, so he is gone as soon as the fight is set up.
        var foe = Mo;
        game.OnServer(me =>
        {
            game.Server.Features.Get<ArenaFights>().Begin(me, foe);
            foe.Session!.Drop();
        });
        game.PlayUntil(() => game.Me.Kept<ArenaRecord>().Fights == 1, seconds: 90);
        Assert.Equal((1, 0), (game.Me.Kept<ArenaRecord>().Wins, foe.Kept<ArenaRecord>().Wins));
        game.Shown<ArenaBattleEndUI>(EnumUIType.ArenaBattleEndUI);
    }

    [Fact]
    public void Who_was_struck_while_his_line_was_cut_sees_his_enemy_until_the_feud_is_over()
    {
        // The blow lands while the client is cut off, so it can learn of the feud only on its
        // return. The box is awaited first, as proof that the client has noticed the loss; 31 more
        // must then outlast the feud.
        EnterTheMuster();
        game.Me.Session!.Drop();
        game.Until(() => game.Box is not null);
        game.OnServer(me => game.Server.Features.Get<Blows>().Hurt(me, 1, Mo));
        game.Answer(ok: true);
        game.PlayUntil(() => !game.Me.IsAway && IsEnemy());
        game.Pass(31);
        Assert.False(IsEnemy());

        bool IsEnemy() => ModuleHelper.skillModule!.IsEnmityPlayer(Mo.Id);
    }

    [Fact]
    public void A_link_to_a_thing_names_it_in_the_readers_language_over_the_senders_head_too()
    {
        // The link carries the English name as well as the id 11001. The other client must show
        // the Chinese name and nowhere the English one, so it can't simply repeat the words it was
        // sent.
        const int salve = 11001;
        string words = $"Who wants a [msg:4:Small healing salve:2:{(int)EnumBID.Item}|{salve}]?";
        game.OnServer(me => game.Server.Features.Get<Chat>().Speak(me, ChatChannel.Current, words));
        game.Pass(.5);
        Assert.True(TestGame.Reads("[Small healing salve]"));
        Assert.Equal((true, false), other.Do(_ => (TestGame.Reads("[小瓶金创药]"), TestGame.Reads("Small healing salve"))));
    }

    [Fact]
    public void A_titles_packet_reaches_the_other_member_who_reads_the_title_in_his_language()
    {
        // Mo joins the group before the title is earned, and his gold is read before the packet is
        // sent, so that opening the packet accounts for the rise.
        const int veteran = 2;
        game.JoinWarGroup();
        game.OnServer(me =>
        {
            game.Groups().Admit(game.Groups().Of(me)!, Mo);
            me.Did(new EarnedGlory(veteran));
        });
        RedPacketModule.SendViewRedPacketList();
        game.Until(() => RedPacketManager.Instance.PlayerRedList.Count > 0);
        long before = Mo.Kept<Purse>()[Stat.Gold];
        RedPacketModule.SendSystemRedPacket(RedPacketManager.Instance.PlayerRedList[0].Uid);
        game.Pass(1);
        other.Do(his => his.Click(Node.FindComponent<RedPacketNotice>()!.Node.Find("redPacket")!));
        game.Pass(1);
        Assert.True(Mo.Kept<Purse>()[Stat.Gold] > before);
        Assert.True(other.Do(_ => TestGame.Reads("百战之士")));
    }

    /// <summary>
    /// Leaves both players in one team, with `game.Me` as captain, and both clients arrived in the
    /// same scene. The scene id is read from the server's place after `Enter`, and each client has
    /// to be played until it gets there.
    /// </summary>
    void EnterTheMuster()
    {
        const int muster = 21;
        game.OnServer(me =>
        {
            var features = me.Server.Features;
            features.Get<Teams>().Admit(features.Get<Teams>().Found(me, Team.NoTarget), Mo);
            features.Get<Dungeons>().Enter(me.Server.Tables.Get<DungeonRow>(muster), [me, Mo]);
        });
        int scene = game.Me.Place!.Scene.Id;
        game.ArriveIn(scene);
        other.Do(his => his.ArriveIn(scene));
        game.Pass(1);
    }

    /// <summary>
    /// Looked up at each use, so within `other.Do` it is his window and outside it is the first
    /// player's. It must be read inside the lambda, and only once the window is open.
    /// </summary>
    static MarketStallUI Market => UIControlCenter.UIManager.GetUI<MarketStallUI>(EnumUIType.Panel_MarketStallUI)!;

    /// <summary>All of the cheapest listing.</summary>
    static void ChooseFirst(TestGame game, int goods)
    {
        // The panel is opened for one kind of goods, and the wait gives the listings time to fill;
        // before that there may be no cell 0 to click. The second click raises the count to the
        // most, so a purchase takes the whole listing.
        MarketStallManager.Instance.OpenMarketPanel(EnumMarketUIType.Buy, goods);
        game.Shown<MarketStallUI>(EnumUIType.Panel_MarketStallUI);
        game.Pass(1);
        foreach (string part in (string[])["listings/View/Cells/0", "count/most"]) game.Click(Market, part);
    }
}
