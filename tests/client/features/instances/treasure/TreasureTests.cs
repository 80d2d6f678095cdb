using com.quarn.common.message;
using Engine;
using Server;
using Tests.ClientRoom.Features.Inventory;
using Tests.ClientRoom.Features.Story;

namespace Tests.ClientRoom.Features.Instances;

public class TreasureTests() : BagGame(level: 40)
{
    const int oldMap = 11203, gildedMap = 55001, chest = 11201;

    static bool IsHunting => TargetManager.Instance.ExtraSelectTargetFilter is not null;

    [Fact]
    public void One_click_follows_all_ordinary_maps_with_a_count_down_between_them_and_leaves_the_rare_one()
    {
        Give($"{oldMap},8|{gildedMap},1");
        OpenBag();
        Choose(oldMap, "usebtn");
        Assert.False(IsOpen(EnumUIType.CharacterUI));
        bool fought = false;
        for (int left = 7; left > 0; left--)
        {
            PassUntil(() => (fought |= IsHunting) is var _ && Count(oldMap) == left && IsOpen(EnumUIType.Panel_AutoUseItemTipsUI));
            Assert.False(IsHunting || HangUpManager.Instance.IsHangUp);
        }
        game.Pass(.5);
        game.Click(game.Shown<AutoUseItemTipsUI>(EnumUIType.Panel_AutoUseItemTipsUI), "btnClose");
        game.Pass(30);
        Assert.Equal((true, 1, 1), (fought, Count(oldMap), Count(gildedMap)));
        Assert.True(Owned(EnumAttributeType.Coin) >= 7 * 400);
    }

    [Fact]
    public void Who_rises_by_himself_beside_a_maps_guard_still_strikes_only_that()
    {
        while (!IsHunting)
        {
            Give($"{gildedMap},1");
            int maps = Count(gildedMap);
            TreasureMapManager.Instance.TryUseTreasureMap(Bag.GetPackItemBySid(gildedMap));
            PassUntil(() => Count(gildedMap) < maps);
        }
        HangUpManager.Instance.SetTypeParams(HangUpPrototype.SettingType.Other, [(int)HangUpPrototype.OtherSettingType.AutoRevive]);
        int revivals = ReviveManager.Instance.GetLeftFreeCount();
        game.OnServer(me => me.Server.Features.Get<Blows>().Hurt(me, int.MaxValue, me.Place!.Npcs[0]));
        PassUntil(() => ReviveManager.Instance.GetLeftFreeCount() < revivals);
        game.Pass(1);
        Assert.Equal((true, true), (HangUpManager.Instance.IsHangUp, IsHunting));
    }

    [Fact]
    public void A_map_is_kept_when_used_elsewhere_and_points_to_the_same_spot_after_a_restart()
    {
        Give($"{oldMap},1");
        var before = Bag.GetPackItemBySid(oldMap)!.info!;
        PackageModule.SendUseItem(before, 1);
        game.Pass(.5);
        var stored = game.OnServer(me => me.Kept<Bag>().Stacks.Single().Site);
        game.LeaveAndReturn();
        var after = Bag.GetPackItemBySid(oldMap)!.info!.TreasureMapInfo;
        Assert.Equal((stored!.Scene, before.TreasureMapInfo.Pos.X), (after.SceneId, after.Pos.X));
    }

    [Fact]
    public void A_rare_maps_guard_can_be_left_and_gone_back_to_and_frees_the_players_aim_when_its_time_is_up()
    {
        while (!IsHunting)
        {
            Give($"{gildedMap},1");
            int maps = Count(gildedMap);
            TreasureMapManager.Instance.TryUseTreasureMap(Bag.GetPackItemBySid(gildedMap));
            PassUntil(() => Count(gildedMap) < maps);
        }
        game.OnServer(me => me.Place!.Npcs.Single(npc => npc.Spawn is null).Remove());
        var notice = game.Shown<TreasureMonsterUI>(EnumUIType.Panel_TreasureMonsterUI);
        UserActionListener.ListenInitiativeMove();
        Assert.False(IsHunting);
        game.Click(notice, "btnPosition");
        PassUntil(() => IsHunting);
        PassUntil(() => !IsHunting && !IsOpen(EnumUIType.Panel_TreasureMonsterUI));
        Assert.False(EntityManager.User!.IsDeath);
    }

    [Fact]
    public void Every_spot_can_be_walked_to() => game.OnServer(me =>
    {
        foreach (var row in me.Server.Tables.All<TreasureRow>())
        {
            var place = me.Server.Places.Get(me.Realm, row.Scene, line: 1);
            Assert.All(row.Spots, spot => Assert.NotNull(place.Ground.Path(place.Scene.Start, new(spot[0], spot[^1]))));
        }
    });

    [Fact]
    public void An_opened_box_shows_what_was_in_it()
    {
        Give($"{chest},1");
        PackageModule.SendUseItem(Bag.GetPackItemBySid(chest)!.info!, 1);
        var box = game.Shown<TreasureBoxPanel>(EnumUIType.TreasureBoxPanel);
        game.Click(box.Node.GetBelow<Engine.UI.Grid>()!.Cells[^1]);
        Assert.NotNull(Tip);
    }

    [Fact]
    public void An_item_in_a_box_has_an_items_tip_though_its_record_holds_an_empty_piece()
    {
        List<BackpackInfo> found = [new() { Bid = (int)EnumBID.Item, Sid = stone, Num = 1, EquipInfo = new() }];
        var box = game.Open<TreasureBoxPanel>(EnumUIType.TreasureBoxPanel, found);
        game.Click(box.Node.GetBelow<Engine.UI.Grid>()!.Cells[^1]);
        Assert.NotNull(Tip);
    }

    [Fact]
    public void A_map_chosen_by_hand_ends_the_offer_of_another()
    {
        Give($"{oldMap},1|{gildedMap},1");
        TreasureMapManager.Instance.DropItem();
        game.Pass(4);
        Assert.True(IsOpen(EnumUIType.Panel_AutoUseItemTipsUI));
        TreasureMapManager.Instance.TryUseTreasureMap(Bag.GetPackItemBySid(gildedMap));
        PassUntil(() => Count(gildedMap) == 0);
        Assert.Equal(1, Count(oldMap));
    }

    [Fact]
    public void Who_opens_a_window_during_the_count_down_is_led_on_only_after_closing_it()
    {
        Give($"{oldMap},1");
        TreasureMapManager.Instance.DropItem();
        UIControlCenter.UIManager.OpenMutexUI(EnumUIType.ShopUI);
        game.Pass(20);
        Assert.True(IsOpen(EnumUIType.ShopUI));
        UIControlCenter.UIManager.CloseMutexUI(EnumUIType.ShopUI);
        game.Pass(2);
        Assert.True(IsOpen(EnumUIType.Panel_AutoUseItemTipsUI));
        PassUntil(() => Count(oldMap) == 0);
    }

    [Fact]
    public void Whom_a_window_sends_elsewhere_the_next_map_doesnt_lead_back()
    {
        Give($"{oldMap},1");
        TreasureMapManager.Instance.DropItem();
        UIControlCenter.UIManager.OpenMutexUI(EnumUIType.ShopUI);
        game.Pass(20);
        UIControlCenter.UIManager.CloseMutexUI(EnumUIType.ShopUI);
        MapTransferManager.TransferMapNone(new(76, 0, 104), null, MapTransferManager.Near);
        game.Pass(20);
        Assert.Equal((false, 1), (IsOpen(EnumUIType.Panel_AutoUseItemTipsUI), Count(oldMap)));
    }

    [Fact]
    public void Who_strikes_a_beast_on_the_way_to_the_spot_goes_on_after_the_fight_and_the_window_that_he_opens_then()
    {
        const int wolf = 2001;
        Give($"{oldMap},1");
        var map = Bag.GetPackItemBySid(oldMap)!;
        game.GoTo(map.info!.TreasureMapInfo.SceneId, 134, 35);
        TreasureMapManager.Instance.TryUseTreasureMap(map);
        game.Pass(2);
        long beast = game.OnServer(me => me.Place!.Spawn(wolf, me.Position + System.Numerics.Vector2.UnitX, me.Facing).Id);
        game.Until(() => EntityManager.Instance.GetEntity(beast) is not null);
        TargetManager.Instance.SelectTarget(beast);
        EntityManager.User!.CastSkill(UserSkillManager.Instance.CurNormalSkillId);
        UIControlCenter.UIManager.OpenMutexUI(EnumUIType.ShopUI);
        game.Pass(2);
        var place = EntityManager.User.position;
        game.Pass(10);
        Assert.Equal(place, EntityManager.User.position);
        UIControlCenter.UIManager.CloseMutexUI(EnumUIType.ShopUI);
        PassUntil(() => Count(oldMap) == 0);
    }

    [Theory]
    [InlineData(true), InlineData(false)]
    public void Whom_a_boar_throws_out_of_the_flight_to_the_spot_reads_so(bool isOnQuest)
    {
        const int boar = 2004, gore = 90011, quest = 116;
        Give($"{gildedMap},1");
        game.GoTo(1002, 60, 60);
        if (isOnQuest)
        {
            game.Give(quest);
            game.ClickTracker();
            game.Pass(2);
        }
        OpenBag();
        Choose(gildedMap, "usebtn");
        Assert.True(MapTransferManager.Instance.SmallProgressState);
        game.OnServer(me =>
        {
            me.Sheet[EnumAttributeType.Evade] = 0;
            var beast = me.Place!.Spawn(boar, me.Position + System.Numerics.Vector2.UnitX, me.Facing);
            me.Server.Features.Get<Casts>().Cast(beast, me.Server.Tables.Get<SkillRow>(gore), me);
        });
        game.Until(() => !MapTransferManager.Instance.SmallProgressState);
        Assert.True(TestGame.Reads(Lang.FlightBrokenOff));
        game.Pass(5);
        Assert.Equal((1002, 1), (SceneParamManager.Instance.SceneId, Count(gildedMap)));
    }

    [Fact]
    public void A_window_that_he_opens_on_the_way_stays_and_he_digs_when_he_has_closed_it()
    {
        Give($"{gildedMap},1");
        var map = Bag.GetPackItemBySid(gildedMap)!;
        var spot = CommonUtils.ToVector3(map.info!.TreasureMapInfo.Pos);
        game.GoTo(map.info.TreasureMapInfo.SceneId, spot.X, spot.Z);
        game.PutAt(spot.X + 2, spot.Z);
        game.Pass(.5);
        TreasureMapManager.Instance.TryUseTreasureMap(map);
        UIControlCenter.UIManager.OpenMutexUI(EnumUIType.ShopUI);
        game.Pass(10);
        Assert.Equal((true, 1), (IsOpen(EnumUIType.ShopUI), Count(gildedMap)));
        UIControlCenter.UIManager.CloseMutexUI(EnumUIType.ShopUI);
        PassUntil(() => Count(gildedMap) == 0);
    }

    [Theory]
    [InlineData(EnumUIType.ProgressCollectUI)]
    [InlineData(EnumUIType.Panel_AutoUseItemTipsUI)]
    public void Who_strikes_a_beast_while_he_digs_or_waits_for_the_next_map_reads_that_he_can_go_on(EnumUIType bar)
    {
        const int wolf = 2001;
        Give($"{oldMap},1");
        var map = Bag.GetPackItemBySid(oldMap)!;
        var spot = CommonUtils.ToVector3(map.info!.TreasureMapInfo.Pos);
        game.GoTo(map.info.TreasureMapInfo.SceneId, spot.X, spot.Z);
        if (bar == EnumUIType.ProgressCollectUI) TreasureMapManager.Instance.TryUseTreasureMap(map);
        else TreasureMapManager.Instance.DropItem();
        PassUntil(() => IsOpen(bar));
        long beast = game.OnServer(me => me.Place!.Spawn(wolf, me.Position + System.Numerics.Vector2.UnitX * 4, me.Facing).Id);
        game.Until(() => EntityManager.Instance.GetEntity(beast) is not null);
        TargetManager.Instance.SelectTarget(beast);
        EntityManager.User!.CastSkill(UserSkillManager.Instance.CurNormalSkillId);
        game.Until(() => TestGame.Reads(Lang.Treasure_BrokenOff));
        Assert.Equal(1, Count(oldMap));
    }

    /// <summary>Walks take longer than a test usually waits.</summary>
    void PassUntil(Func<bool> condition)
    {
        const int longestSeconds = 240;
        for (double end = Clock.Time + longestSeconds; !condition(); game.Pass(.1)) Assert.True(Clock.Time < end, "It never came to that.");
    }
}
