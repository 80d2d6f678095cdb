/*
 * Checks that the server turns down requests it can't grant, with the right text code or without
 * an answer. One table holds, under a readable name, a step that prepares the player on the
 * server, the request to send, and the expected reason. The theory receives only the names and
 * looks each row up again. The helpers at the end build the preparing steps, either by writing the
 * player's kept data directly or by raising deeds and calling features. Each row runs on a fresh
 * TestServer, so no player state passes from one row to the next.
 */
using com.quarn.common.message;
using Server;

namespace Tests.ServerRoom;

/// <summary>What a button asks only until it is grey or gone: a second click or a slow line asks it all the same.</summary>
public sealed class RefusalTests
{
    /// <summary>
    /// The ids must exist in the server's tables. fort and fortRuns share the number 11 but are
    /// different things: fort is the Id in the request to enter, fortRuns the activity whose runs
    /// DidActivity counts.
    /// </summary>
    const int lastStage = 5, hunt = 106, jerky = 35001, lair = 1001, muster = 21, fort = 11, fortRuns = 11;
    /// <summary>
    /// book is no item id: it is the Pid that TeachPet gives to the stack, so that a request can
    /// name it as ItemGuid. The others are product ids, which Bought looks up among the ChargeRows
    /// and the requests send as Sid.
    /// </summary>
    const int book = 1, monthCard = 1, honourCard = 2, dayPack = 16, novicePack = 110;

    /// <summary>By what is wanted: what there is before the request, the request, and the refusal's text.</summary>
    static readonly Dictionary<string, (Action<Player> Before, PacketDistributed Request, int Reason)> wishes = new()
    {
        ["a pet's stage after the last"] = (me => me.Kept<KeptPet>().Stage = lastStage, new CGUpStageMsg(), Texts.GrowthAtTop),
        ["a pet's stage that it hasn't grown into"] = (me => me.Kept<KeptPet>().Level = 1, new CGUpStageMsg(), Texts.PetStageUnmet),
        ["food for a pet that can't grow before its master"] =
            (me => me.Kept<KeptPet>().Level = me.Level, new CGPetAddExp { ItemSid = jerky }, Texts.PetAtMastersLevel),
        ["a skill that his pet knows"] = (TeachPet, new CGPetLearnSkillMsg { Grid = 1, ItemGuid = book }, Texts.PetKnowsSkill),
        ["a skill that his pet knows, in another place"] =
            (TeachPet, new CGPetLearnSkillMsg { Grid = 2, ItemGuid = book }, Texts.PetKnowsSkill),
        ["an identity, twice"] = Twice(new CGSelectidentity { Type = Camps.Merchant }, Refusal.Silent),
        ["training for an outfit that can't gain by it"] =
            (WearFirstOutfit(trained: 200), new CGIdentityEquipAddExp { Type = (int)Stat.MaxHP }, Texts.IdentitySingleTrainMax),
        ["the next outfit before this one is trained"] =
            (WearFirstOutfit(trained: 0), new CGIdentityEquipUp(), Texts.IdentityUseItemMustTrain),
        ["the end of a quest whose foes still stand"] =
            (Hunt(isOver: false), new CGFinishTask { TaskID = hunt }, Texts.QuestNotDone),
        ["a quest's reward from afar"] = (Hunt(isOver: true), new CGDeliverTask { TaskID = hunt }, Texts.QuestTooFar),
        ["another round of quests on the same day"] =
            (me => me.Kept<QuestBook>().Taken[QuestKind.Ghost] = 99, new CGReciveTask { Type = (int)QuestKind.Ghost }, Texts.RoundOver),
        ["an apprentice's reward, twice"] =
            Twice(new CGGetNovitiateReward { Id = 1, Type = 1 }, Texts.VipGiftTaken, before: ReachFirstGoal),
        ["peace in the middle of a fight"] =
            (me => me.Sheet[Stat.FightState] = 1, new CGChangeAttackState { State = 1 }, Texts.AttackMode_InFight_NotChange),
        ["a journey away from his own body"] = (Fall, new CGEnterScene { SceneId = 1001 }, Texts.RiseFirst),
        ["the start of the place for who lies dead"] = (Fall, new CGRebornThere { Type = 2 }, Refusal.Silent),
        ["another rise for who stands"] =
            (me => me.Kept<Revivals.Counts>().Free = 9, new CGRebornThere { Type = 1 }, Refusal.Silent),
        ["a great form without the spirit for it"] =
            (me => me.Sheet[Stat.SP] = 0, new CGTransformers { TransId = 1 }, Texts.Transform_Not_Enough_Sp),
        ["wings, twice"] = Twice(new CGWingsUnlockMsg { WingsId = 1 }, Refusal.Silent),

        ["a VIP level's gift before that level"] = (_ => { }, new CGRecvGift { VipId = 1 }, Texts.VipTooLowToBuy),
        ["a VIP level's gift, twice"] = Twice(new CGRecvGift(), Texts.VipGiftTaken),
        ["the prize for a first payment before it"] = (_ => { }, new CGGetFirstChargeMsg { ChargeId = 1 }, Texts.Claim_NotReached),
        ["the prize for a first payment, twice"] =
            Twice(new CGGetFirstChargeMsg { ChargeId = 1 }, Texts.VipGiftTaken, before: Bought(dayPack)),
        ["a welcome for who was never away"] = (_ => { }, new CGGetReturnRewardMsg { RewardId = 1 }, Texts.Operation_Over),
        ["a returner's gift, twice"] = Twice(new CGGetReturnRewardMsg { RewardId = 1 }, Texts.Claim_Taken, before: ComeBack),
        ["more runs of a missed day than it had"] =
            (me => me.Did(new DayTurned(DaysPassed: 2)), new CGGetRewardMsg { RewardId = 1, FindNum = 99 }, Texts.Recovery_NoneLeft),

        ["the honour card without a month card"] = (_ => { }, new CGCreateOrder { Sid = honourCard }, Texts.Card_NeedsMonth),
        ["the honour card, twice"] = (Bought(monthCard, honourCard), new CGCreateOrder { Sid = honourCard }, Texts.Card_Held),
        ["a day's pack, twice"] = (Bought(dayPack), new CGCreateOrder { Sid = dayPack }, Texts.Card_Held),
        ["the novice's pack, twice"] = (Bought(novicePack), new CGCreateOrder { Sid = novicePack }, Texts.ShopSoldOut),
        ["a trade that opens at a higher level"] = (me => me.Role.Level = 10, new CGBuyCommodityOK(), Texts.LevelTooLow),
        ["another load for a caravan on the road"] = (SetOut, new CGBuyCommodityOK(), Texts.RunBusiness_Purchased),
        ["room in a full warehouse"] = (FillWarehouse, new CGToStore { Gid = 1, Pid = 1 }, Texts.Storage_ToStorage_Full),

        ["a duel after the day's last"] = (me => me.Kept<ArenaRecord>().Used = 99, new CGArenaMatch(), Texts.Arena_NoFightsLeft),
        ["a duel's ticket while he has duels left"] = (_ => { }, new CGArenaAddNum(), Refusal.Silent),
        ["a lair's attempt while he has them all"] = (_ => { }, new CGExchangeNum { TemplateId = lair }, Texts.Boss_AllAttempts),
        ["a fort's treasure once more than the day allows"] =
            (me => me.Did(new DidActivity(fortRuns, Times: 9)), new CGEnterInstancing { Id = fort, Type = 1 }, Texts.Dungeon_NoRunsLeft),
        ["a dungeon to which his team hasn't agreed"] =
            (FoundTeam, new CGEnterInstancing { Id = muster, Type = 1 }, Texts.Team_NotAgreed),
        ["a war group of his own beside his group"] = (JoinGroup, new CGCreatWarGroupMsg(), Texts.AlreadyInWarGroup),
        ["a place in another war group"] = (JoinGroup, new CGApplyJoinMsg(), Texts.AlreadyInWarGroup),
        ["a building's next level, twice"] = Twice(new CGLevelUpBuildMsg { Type = 1 }, Refusal.Silent, before: JoinGroup),
        ["the way out of a siege that he has left"] = (_ => { }, new CGExitFortWarMsg(), Refusal.Silent),
        ["the captain's place for the captain"] = (FoundTeam, new CGApplyCaptain(), Refusal.Silent),
    };

    /// <summary>
    /// Only the names go to the test runner, because it can list and show strings as separate
    /// cases, which it can't do with delegates and messages. A new row in the table is a new case
    /// without further work.
    /// </summary>
    public static TheoryData<string> Wishes => [.. wishes.Keys];

    /// <summary>
    /// A spoken refusal may come with other messages but needs exactly one GCPushErrorMsg, since
    /// Single throws on none and on two. A silent one allows no message of any kind.
    /// </summary>
    [Theory, MemberData(nameof(Wishes))]
    public void What_cant_be_had_is_refused_with_its_reason_or_in_silence(string wish)
    {
        var (before, request, reason) = wishes[wish];
        // Level 35 is the start for all rows. A row that needs another level, such as the trade at
        // level 10, lowers it in its own preparation.
        using var test = new TestServer(new() { Level = 35 });
        var lin = test.Join();
        test.Do(lin, before);
        // Throws away what the preparation made the server say, such as the answer to the first
        // request in Twice. Without this it would count as an answer to the request under test.
        lin.Hear();
        var heard = lin.Hear(request);
        if (reason == Refusal.Silent) Assert.Empty(heard);
        else Assert.Equal(reason, heard.OfType<GCPushErrorMsg>().Single().ErrorCode);
    }

    /// <summary>
    /// Adding delegates runs them in order: first the extra preparation, then the request once on
    /// the server. The theory then sends the same request again over the client's line. For the
    /// first payment's prize that means: buy, claim, claim again and read VipGiftTaken. A null
    /// before leaves just the request.
    /// </summary>
    static (Action<Player>, PacketDistributed, int) Twice(PacketDistributed request, int reason, Action<Player>? before = null) =>
        (before + (me => me.Ask(request)), request, reason);

    /// <summary>
    /// Reports each product as paid by raising Recharged, without an order from the client. The
    /// products come in the order given, so in Bought(monthCard, honourCard) the month card is
    /// there before the honour card that asks for it.
    /// </summary>
    static Action<Player> Bought(params int[] products) => me =>
        Array.ForEach(products, product => me.Did(new Recharged(me.Server.Tables.Get<ChargeRow>(product), Offer: 0)));

    /// <summary>
    /// The pet already has the skill in place 1 and its master holds the book for the same skill.
    /// So the request can only fail on what the pet knows, whether it names place 1 or place 2.
    /// </summary>
    static void TeachPet(Player me)
    {
        const int pounceBook = 35101, pounce = 131001;
        (me.Kept<KeptPet>().Stage, me.Kept<KeptPet>().Skills[1]) = (lastStage, pounce);
        me.Trade(get: Goods.Item(pounceBook, 1));
        // Single also checks that the trade gave exactly one stack of the book. The Pid is
        // overwritten because the request must name the stack by a number known beforehand.
        me.Kept<Bag>().Stacks.Single(stack => stack.Id == pounceBook).Pid = book;
    }

    /// <summary>
    /// The amount trained chooses the case: at 200 more training is refused with
    /// IdentitySingleTrainMax, at 0 the next outfit is refused with IdentityUseItemMustTrain.
    /// </summary>
    static Action<Player> WearFirstOutfit(int trained) => me =>
    {
        var identity = me.Kept<Identity>();
        identity.Camp = Camps.Merchant;
        identity.Level = identity.Stage = 1;
        identity.Trained = new() { [Stat.MaxHP] = trained };
    };

    /// <summary>
    /// Replaces all held quests by this one. Unfinished, it can't be ended; finished, it gets past
    /// that check, and the delivery fails on the distance instead.
    /// </summary>
    static Action<Player> Hunt(bool isOver) => me => me.Kept<QuestBook>().Held = [new() { Id = hunt, IsComplete = isOver }];

    /// <summary>
    /// Both values are needed for the first request of Twice to be granted; only then is the second
    /// one a repeat.
    /// </summary>
    static void ReachFirstGoal(Player me) =>
        (me.Kept<Apprenticeship>().Master, me.Kept<Apprenticeship>().Counts[LessonKind.Level]) = (1, 15);

    static void SetOut(Player me)
    {
        me.Sheet[Stat.PKMode] = Camps.Merchant;
        (me.Kept<Cargo>().Bales, me.Kept<Cargo>().Leg) = ([new()], 1);
    }

    /// <summary>
    /// The end is put at the largest moment there is, so that the returner's time can't run out.
    /// The deed and the request for the bound role follow in this order, before Twice claims the
    /// gift for the first time.
    /// </summary>
    static void ComeBack(Player me)
    {
        me.Kept<Comeback>().End = long.MaxValue;
        me.Did(new CameBack());
        me.Ask(new CGGetBoundRoleMsg());
    }

    /// <summary>
    /// He is the team's only member and its captain. So his wish to be captain changes nothing, and
    /// no one has agreed to the dungeon yet.
    /// </summary>
    static void FoundTeam(Player me) => me.Server.Features.Get<Teams>().Found(me, Team.NoTarget);

    /// <summary>
    /// He founds the group rather than joining one, which makes him a member all the same.
    /// </summary>
    static void JoinGroup(Player me) => me.Server.Features.Get<WarGroups>().Found(me, "Lamps");

    /// <summary>
    /// He is his own attacker, so no second character is needed, and the blow is large enough not
    /// to depend on his health.
    /// </summary>
    static void Fall(Player me) => me.Server.Features.Get<Blows>().Hurt(me, int.MaxValue, me);

    static void FillWarehouse(Player me)
    {
        const int slots = 25;
        // Fills one page, slots 1 to 25, with stacks that have nothing but a slot. The first stack
        // of the bag then gets the numbers that the request names; this needs a new character to
        // start with something in the bag.
        me.Kept<Warehouse.Shelves>().Pages = [[.. Enumerable.Range(1, slots).Select(slot => new BagStack { Slot = slot })]];
        (me.Kept<Bag>().Stacks[0].Slot, me.Kept<Bag>().Stacks[0].Pid) = (1, 1);
    }
}
