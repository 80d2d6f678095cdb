using com.quarn.common.message;
using Engine;
using Server;
using static EnumAttributeType;
using static Tests.ClientRoom.Features.Equipment.Smithy;

namespace Tests.ClientRoom.Features.Equipment;

public sealed class WearingTests() : SmithyGame(level: 45)
{
    const int plainHat = 1201, wornHat = 1202, betterHat = 1203, bestHat = 1204, wornBoots = 1502, betterBoots = 1503, unbound = 200_000;

    /// <summary>As soon as it is seen.</summary>
    void PressOffer()
    {
        game.Until(() => Offer!.Node.Find("parent")!.Active);
        Press(Offer!, "btn");
    }

    static bool BagHasRedPoint => HasRedPoint(EnumSystemOpen.PackageButton);

    [Fact]
    public void Better_pieces_are_offered_one_after_the_other_and_the_count_down_puts_them_on()
    {
        long health = Owned(MaxHP), power = Owned(Fighting);
        Give($"5000,{betterHat},1|5000,{betterBoots},1");
        int gain = EquipEx.GetEquipValue(InBag(betterHat))[(int)MaxHP] - EquipEx.GetEquipValue(WornOn(hat))[(int)MaxHP];
        Assert.True(BagHasRedPoint);
        Assert.Equal(("Wear (10)", Attention.Asked), (Offer!.Says("btn/Label"), PopUpManager.Instance.Attention));

        game.Pass(10.5);
        Assert.Equal((betterHat, health + gain), (WornOn(hat)!.Sid, Owned(MaxHP)));
        Assert.True(Owned(Fighting) > power);
        Assert.True(TestGame.Reads($"{health + gain}", Screen<AttributeChangeUI>(EnumUIType.Panel_AttributeChangeUI)));
        Assert.Contains("Great Wall boots", Offer!.Says("pieceName"));

        PressOffer();
        Assert.True(Offer is null && !BagHasRedPoint);
        Assert.Equal([wornHat, wornBoots], Bag.GetAllEquip().Select(piece => piece.Sid));
    }

    [Fact]
    public void What_gives_way_to_a_better_piece_lies_in_the_bag_signed_and_with_a_wash_that_he_has_yet_to_keep()
    {
        long pid = game.Rework(hat, piece => (piece.Maker, piece.LastWash) = ("Lin", [new(Stat.MaxHP, 30), new(Stat.Fighting, 30)])).Pid;
        Give($"5000,{betterHat},1");
        EquipModule.Instance.WearFromBag(InBag(betterHat).Pid);
        game.Until(() => WornOn(hat)!.Sid == betterHat);
        var old = InBag(wornHat);
        Assert.Equal((pid, "Lin", 2, 0L), (old.Pid, old.MakerName, old.lastWashInfoListList.Count, Owned(Coin)));
    }

    [Fact]
    public void A_weaker_piece_that_waited_does_not_replace_the_better_one()
    {
        EquipModule.UnWearEquip(hat, WornOn(hat)!.Pid);
        Give($"5000,{betterHat},1|5000,{plainHat},1");
        game.Until(() => WornOn(hat) is null && Offer is not null);
        PressOffer();
        game.Pass(12);
        Assert.Equal(betterHat, WornOn(hat)!.Sid);
    }

    [Fact]
    public void An_offer_waits_out_of_sight_while_a_window_or_a_question_is_open()
    {
        UIControlCenter.UIManager.OpenMutexUI(EnumUIType.theSettingUI);
        Give($"5000,{betterHat},1");
        game.Pass(12);
        Assert.Equal((wornHat, false), (WornOn(hat)!.Sid, Offer!.Node.Find("parent")!.Active));
        Question.Ask("Join the team?", () => { });
        UIControlCenter.UIManager.CloseAllMutexUI();
        game.Pass(12);
        Assert.Equal((wornHat, false), (WornOn(hat)!.Sid, Offer!.Node.Find("parent")!.Active));
        game.Answer(ok: false);
        game.Pass(10.5);
        Assert.Equal(betterHat, WornOn(hat)!.Sid);
    }

    [Fact]
    public void An_offer_waits_until_he_has_fought_and_in_auto_fight_he_puts_it_on_unseen()
    {
        game.OnServer(me => me.Sheet[Stat.FightState] = 1);
        game.Until(() => EntityManager.User!.IsEnterFight);
        Give($"5000,{betterHat},1");
        game.Pass(12);
        Assert.Equal((wornHat, false), (WornOn(hat)!.Sid, Offer!.Node.Find("parent")!.Active));
        HangUpManager.Instance.SetState(true);
        game.Pass(5);
        Assert.False(Offer!.Node.Find("parent")!.Active);
        game.Pass(5.5);
        Assert.Equal(betterHat, WornOn(hat)!.Sid);
    }

    [Theory]
    [InlineData(66, false)]
    [InlineData(36, true)]
    public void An_offer_comes_up_on_the_way_to_a_talk_only_if_there_is_time_to_take_it(float south, bool isSeen)
    {
        const int reportToTheCaptain = 103;
        game.OnServer(me =>
        {
            me.JumpTo(new(77.8f, south));
            me.Server.Features.Get<Quests>().Give(me, reportToTheCaptain);
        });
        game.Until(() => MissionManager.Instance.GetMissionInfo(reportToTheCaptain) is not null);
        Give($"5000,{betterHat},1");
        MissionManager.Instance.AutoExecuteMission(reportToTheCaptain, tranShowTip: false);
        bool wasSeen = false;
        game.Until(() =>
        {
            wasSeen |= Offer!.Node.Find("parent")!.Active;
            return PopUps.IsTalking;
        });
        Assert.Equal(isSeen, wasSeen);
    }

    [Fact]
    public void An_offer_does_not_lie_over_that_of_the_next_treasure_map()
    {
        const int oldMap = 11203;
        Give($"{oldMap},1|5000,{betterHat},1");
        TreasureMapManager.Instance.DropItem();
        game.Pass(.5);
        Assert.False(Offer!.Node.Find("parent")!.Active);
        game.Click(game.Shown<AutoUseItemTipsUI>(EnumUIType.Panel_AutoUseItemTipsUI), "btnClose");
        game.Until(() => Offer!.Node.Find("parent")!.Active);
    }

    [Fact]
    public void An_offer_ends_when_the_worn_piece_outgrows_it()
    {
        Give($"5000,{betterHat},1");
        Assert.NotNull(Offer);
        game.Rework(hat, piece => piece.Washed = [new(Stat.MaxHP, 900), new(Stat.Fighting, 900)]);
        game.Pass(12);
        Assert.Equal(wornHat, WornOn(hat)!.Sid);
    }

    [Fact]
    public void What_was_sold_meanwhile_is_offered_no_longer()
    {
        Give($"5000,{betterHat},1|5000,{betterBoots},1");
        foreach (int piece in (int[])[betterBoots, betterHat]) PackageModule.SendSellItem(Bag.GetPackItemBySid(piece)!.info!, 1);
        game.Pass(.5);
        Assert.True(Bag.totalItemNum == 0 && Offer is null);
    }

    [Theory]
    [InlineData(hat, plainHat, wornHat, 0)]
    [InlineData(weapon, 1103, 1103 + unbound, 20)]
    public void A_better_piece_gets_the_upgrades_of_the_one_before_it_when_he_says_so(int part, int old, int better, int jade)
    {
        Give("2002,20");
        game.PutInBag(old, static _ => { });
        EquipModule.Instance.WearFromBag(InBag(old).Pid);
        game.Until(() => WornOn(part)!.Sid == old);
        game.Rework(part, static piece => piece.Strengthened = 6);
        game.PutInBag(better, static piece => piece.Values[piece.Values.Keys.First()] += 99);
        EquipModule.Instance.WearFromBag(InBag(better).Pid);
        game.PlayUntil(() => TestGame.Reads("Inherit"));
        Assert.Equal((0, 20L), (WornOn(part)!.Slevel, Owned(LockYuanBao)));
        Press(Screen<MessageCostMoneyUI>(EnumUIType.Panel_MessageCostMoneyUI)!, "btnOK");
        Assert.Equal((6, 20L - jade), (WornOn(part)!.Slevel, Owned(LockYuanBao)));
    }

    [Fact]
    public void With_a_full_bag_pieces_can_be_swapped_but_not_taken_off()
    {
        const int wornSword = 1103, freeSword = wornSword + unbound;
        Give($"5000,{freeSword},{Bag.openNum}");
        EquipModule.UnWearEquip(weapon, WornOn(weapon)!.Pid);
        game.Pass(.3);
        Assert.Equal((wornSword, wornSword), (WornOn(weapon)!.Sid, game.OnServer(me => me.Kept<Worn>().Pieces[weapon].Id)));
        EquipModule.Instance.WearFromBag(InBag(freeSword).Pid);
        game.Pass(.3);
        Assert.Equal((freeSword, wornSword, Bag.openNum), (WornOn(weapon)!.Sid, InBag(wornSword).Sid, Bag.totalItemNum));
    }

    [Theory]
    [InlineData(plainHat, false)]
    [InlineData(betterHat + unbound, true)]
    [InlineData(bestHat, false)]
    [InlineData(2203, false)]
    public void What_is_weaker_free_too_high_or_for_others_is_not_offered(int piece, bool redPoint)
    {
        Give($"5000,{piece},1");
        Assert.Equal((false, redPoint), (Offer is not null, BagHasRedPoint));
    }

    [Fact]
    public void A_new_level_offers_what_it_allows()
    {
        Give($"5000,{bestHat},1");
        game.OnServer(me => me.Server.Features.Get<Levels>().Raise(me, 60));
        game.Until(() => Offer is not null && BagHasRedPoint);
    }

    [Fact]
    public void A_weapon_taken_off_leaves_the_figure_is_not_offered_again_and_keeps_its_upgrades_over_a_restart()
    {
        var sword = game.Rework(weapon, piece => (piece.Strengthened, piece.Refined) = (6, 3));
        game.Until(() => EntityManager.User!.CurrentEquipInfo!.WeaponSLv == 6);
        long attack = Owned(MinPhysicalAttack);
        OpenBag();
        var slot = Node.FindComponent<EquipRing>()!.Node.Find("GridLeft/Character_Equip_Item6")!;
        game.Click(slot);
        game.Pass(.3);
        Assert.True(slot.Find("select")!.Active);
        Press(PieceTip!, "btnUnWear");
        Assert.True(WornOn(weapon) is null && Offer is null && PieceTip is null && !slot.Find("select")!.Active);
        Assert.Equal(0, EntityManager.User!.CurrentEquipInfo!.WeaponId);
        Assert.Equal(attack - EquipModule.CalculateRefine(3005, EquipModule.Strengthened(56, 6), 100, 3), Owned(MinPhysicalAttack));

        game.LeaveAndReturn();
        game.Until(() => WornOn(hat) is not null);
        Assert.Equal((null, sword.Pid, 6, 3), (WornOn(weapon), InBag(sword.Sid).Pid, InBag(sword.Sid).Slevel, InBag(sword.Sid).Rlevel));
    }

    [Fact]
    public void The_list_of_changes_counts_washed_lines_and_the_bonus_of_the_suit()
    {
        for (int part = weapon; part <= PieceRow.LastPart; part++) game.Rework(part, piece => piece.Strengthened = 3);
        game.Rework(hat, piece => piece.Washed = [new(Stat.MaxHP, 300), new(Stat.Hit, 21), new(Stat.Fighting, 50)]);
        game.Pass(.5);
        Assert.True(EquipModule.Instance.IsActiveSuitProp());
        EquipModule.UnWearEquip(hat, WornOn(hat)!.Pid);
        game.Until(() => Screen<AttributeChangeUI>(EnumUIType.Panel_AttributeChangeUI) is not null);
        game.Pass(.3);
        var news = Screen<AttributeChangeUI>(EnumUIType.Panel_AttributeChangeUI)!;
        EnumAttributeType[] changed = [MaxHP, Hit, .. EquipStrengthenPrototype.Of(3)!.SuitAttr.Keys.Select(key => (EnumAttributeType)key)];
        Assert.All(changed, attribute => Assert.True(TestGame.Reads($"{Owned(attribute)}", news), $"{attribute} is {Owned(attribute)}."));
    }

    [Fact]
    public void No_list_of_changes_lies_over_the_choice_of_who_has_fallen()
    {
        Give($"5000,{betterHat},1");
        game.OnServer(me => me.Server.Features.Get<Battles>().Join(me));
        game.Until(() => EntityManager.User is { IsEnterFight: true });
        EquipModule.Instance.WearFromBag(InBag(betterHat).Pid);
        game.OnServer(me => me.Server.Features.Get<Blows>().Hurt(me, me.Sheet[Stat.HP], me));
        game.Until(() => IsOpen(EnumUIType.ReviveUI));
        game.Pass(.3);
        Assert.False(IsOpen(EnumUIType.Panel_AttributeChangeUI));
    }

    [Fact]
    public void One_list_of_changes_unfolds_after_a_fight_for_all_that_he_has_put_on_in_it()
    {
        Give($"5000,{betterHat},1|5000,{betterBoots},1");
        game.OnServer(me => me.Server.Features.Get<Battles>().Join(me));
        game.Until(() => EntityManager.User is { IsEnterFight: true });
        foreach (int piece in (int[])[betterHat, betterBoots])
        {
            EquipModule.Instance.WearFromBag(InBag(piece).Pid);
            game.Pass(.3);
            Assert.False(IsOpen(EnumUIType.Panel_AttributeChangeUI));
        }
        var news = game.Shown<AttributeChangeUI>(EnumUIType.Panel_AttributeChangeUI);
        game.Pass(.3);
        Assert.All((EnumAttributeType[])[MaxHP, Evade], attribute => Assert.True(TestGame.Reads($"{Owned(attribute)}", news)));
    }

    [Fact]
    public void Of_two_pieces_put_on_at_once_each_may_inherit()
    {
        const int boots = 5;
        foreach (int part in (int[])[hat, boots]) game.Rework(part, piece => piece.Strengthened = 2);
        Give($"2002,1000|5000,{betterHat + unbound},1|5000,{betterBoots + unbound},1");
        foreach (int piece in (int[])[betterHat, betterBoots]) EquipModule.Instance.WearFromBag(InBag(piece + unbound).Pid);
        for (int answers = 0; answers < 2; answers++)
        {
            game.Until(() => Screen<MessageCostMoneyUI>(EnumUIType.Panel_MessageCostMoneyUI) is not null);
            game.Pass(1);
            var offer = Screen<MessageCostMoneyUI>(EnumUIType.Panel_MessageCostMoneyUI)!;
            int better = answers == 0 ? betterHat : betterBoots;
            Assert.True(TestGame.Reads(EquipPrototype.Of(better)!.Name, offer));
            Press(offer, "btnOK");
        }
        game.Pass(1);
        Assert.Equal((2, 2), (WornOn(hat)!.Slevel, WornOn(boots)!.Slevel));
    }

    [Fact]
    public void A_piece_taken_off_just_as_the_line_broke_is_not_worn_after_the_return()
    {
        game.OnServer(me => me.Kept<Worn>().Pieces.Remove(hat));
        Assert.NotNull(WornOn(hat));
        game.CutLine();
        game.Until(() => WornOn(hat) is null);
        Assert.NotNull(WornOn(weapon));
    }

    [Theory]
    [InlineData(plainHat, 0)]
    [InlineData(betterHat + unbound, 2)]
    public void No_upgrades_are_offered_to_what_is_weaker_or_as_strong_by_the_end_of_the_fight(int last, int strengthened)
    {
        game.Rework(hat, piece => (piece.Strengthened, piece.Washed) = (2, [new(Fighting, 10)]));
        Give($"5000,{betterHat + unbound},1|5000,{plainHat},1");
        game.OnServer(me => me.Server.Features.Get<Battles>().Join(me));
        foreach (int piece in ((int[])[betterHat + unbound, last]).Distinct())
        {
            EquipModule.Instance.WearFromBag(InBag(piece).Pid);
            game.Until(() => WornOn(hat)!.Sid == piece);
        }
        game.Rework(hat, piece => (piece.Strengthened, piece.Washed) = (strengthened, [new(Fighting, 10)]));
        game.Until(() => EntityManager.User is { IsEnterFight: false });
        game.Pass(8);
        Assert.False(TestGame.Reads("Pass the upgrades"));
    }

    [Fact]
    public void A_free_piece_is_compared_asks_before_it_binds_and_may_inherit_from_the_old_one()
    {
        game.Rework(hat, piece => piece.Strengthened = 2);
        Give($"5000,{betterHat + unbound},1");
        OpenBag();
        var tip = ClickInBag(betterHat + unbound);
        Assert.True(TestGame.Reads("Caravan helm", tip) && Children.Find(tip.Node, "Container/View/lines/prop/prop/up")!.Active);
        Press(tip, "btnWear");
        Assert.Contains("becomes bound", game.Box);
        game.OnServer(me => me.Server.Features.Get<Battles>().Join(me));
        game.Answer(ok: true);
        game.Until(() => WornOn(hat) is { Sid: betterHat + unbound, IsBinding: 1 });
        game.Pass(.3);
        Assert.False(TestGame.Reads("Pass the upgrades"));     // while he fights
        game.Until(() => TestGame.Reads("Pass the upgrades"));

        UIControlCenter.UIManager.CloseMutexUI(EnumUIType.Panel_MessageCostMoneyUI);
        game.Pass(.3);
        Press(ClickInBag(wornHat), "btnSale");
        Assert.Contains(EquipPrototype.Of(wornHat)!.Name, game.Box);
        game.Answer(ok: true);
        game.Until(() => Bag.totalItemNum == 0 && Owned(Coin) > 0);
    }

    [Fact]
    public void The_tip_offers_what_fits_the_piece_and_the_place()
    {
        const string score = "Container/score";
        string plain = ShowTip(WornOn(hat), EnumItemViewType.Self)!.Says(score);
        Assert.Contains("btnInherit", Buttons());
        ShowTip(game.Rework(hat, piece => piece.Refined = 1), EnumItemViewType.Self);
        Assert.DoesNotContain("btnInherit", Buttons());
        Assert.StartsWith($"{plain} ( + ", PieceTip!.Says(score));
        ShowTip(WornOn(hat), EnumItemViewType.Other);
        Assert.Empty(Buttons());

        Give("5000,5203,1");
        OpenBag();
        Assert.False(TestGame.Reads("Caravan helm", ClickInBag(5203)));
        Assert.Equal(UIUtility.GetConditionStr("Sage", meetCondition: false), PieceTip!.Says("Container/foot/race"));
        Assert.Equal(["btnSale"], Buttons());
    }

    [Fact]
    public void A_piece_that_nobody_has_yet_promises_no_more_than_its_least()
    {
        const int sword = 1103;
        TipsManager.Instance.ShowTips((int)EnumBID.Equip, sword, EnumItemViewType.Gift);
        game.Pass(.3);
        Assert.StartsWith($"{EquipPrototype.Of(sword)!.Value[(int)MinPhysicalAttack][0]} ~ ", PieceTip!.Says("Container/View/lines/prop/prop/num"));
    }

    [Theory]
    [InlineData(bestHat)]
    [InlineData(2203)]
    public void The_server_refuses_what_level_or_profession_forbid(int piece)
    {
        Give($"5000,{piece},1");
        EquipModule.Instance.WearFromBag(InBag(piece).Pid);
        game.Pass(.5);
        Assert.Equal((wornHat, 1), (WornOn(hat)!.Sid, Bag.totalItemNum));
    }

    [Fact]
    public void A_link_shows_its_piece_and_a_forged_one_does_no_harm()
    {
        var sword = game.Rework(weapon, piece => (piece.Refined, piece.Maker, piece.Washed) = (4, "Luo", [new(Stat.Hit, 9)]));
        string fields = CommonUtils.ToEquipString(sword).Split(':')[^1].TrimEnd(']');
        Assert.Equal(CommonUtils.ToEquipString(sword), CommonUtils.ToEquipString(EquipModule.ParseFromString(fields)));

        Assert.Null(EquipModule.ParseFromString("5000|1103|x|0|0|0|0|0|0"));
        Assert.Null(EquipModule.ParseFromString("5000|1103"));
        Assert.Null(ShowTip(EquipModule.ParseFromString("5000|77|0|0|0|0|0|0|0"), EnumItemViewType.Chat));
        var tip = ShowTip(EquipModule.ParseFromString("5000|1103|99|-4|7#31337|5|8#31337=3005#10|1|[ff0000]Luo"), EnumItemViewType.Chat);
        Assert.True(TestGame.Reads("ff0000]Luo", tip) && !TestGame.Reads("31337", tip));
    }

    [Theory]
    [InlineData(60, 72, "up")]
    [InlineData(50, 79, null)]
    [InlineData(58, 70, "down")]
    public void Attacks_are_compared_by_their_middles(int least, int most, string? arrow)
    {
        var sword = new EquipInfo { Sid = 1103 };
        sword.AddCharAttr(new() { Key = (int)MinPhysicalAttack, Value = least });
        sword.AddCharAttr(new() { Key = (int)MaxPhysicalAttack, Value = most });
        var line = Children.Find(ShowTip(sword, EnumItemViewType.Gift)!.Node, "Container/View/lines/prop/prop")!;
        Assert.Equal(arrow, line.Children.SingleOrDefault(mark => mark is { Name: "up" or "down", Active: true })?.Name);
    }
}
