/*
 * Checks the tip of an item and what its buttons lead to: using, selling, storing, and finding a
 * source. Most tests put goods into the bag by Give, open a tip by a click or through TipsManager,
 * and follow the windows that come up until the stacks and money agree. Some change the bag on the
 * server while a window is open, since tips and sale windows have to follow their stack. Others
 * try the rules of use, such as expiry, stronger effects and progress bars.
 */
using com.quarn.common.message;
using Engine.UI;
using Server;
using static EnumAttributeType;
using static EnumItemViewType;

namespace Tests.ClientRoom.Features.Inventory;

public sealed class ItemTipTests : BagGame
{
    const int wine = 11022, oldWine = 11023, chest = 11201, treasureMap = 11203, amulet = 11105, brocade = 11111;

    /// <summary>
    /// Joins the names of the tip's buttons in the order of the grid, so a single comparison covers
    /// which there are and how they are sorted. A tip without buttons gives an empty text.
    /// </summary>
    static string Buttons =>
        string.Join(' ', ObjectCommon.GetChild(Tip!.Node, "Node_Grid")!.Get<Grid>()!.Cells.Select(button => button.Name));

    [Fact]
    public void The_tip_offers_what_fits_the_item_and_the_place()
    {
        Give($"{salve},1|{stone},1");
        foreach (var (item, view, buttons, closesBeside) in new[]
        {
            (salve, EnumItemViewType.Bag, "usebtn sellbtn", false), (stone, EnumItemViewType.Bag, "combinebtn sellbtn", false),
            (stone, Other, "approachBtn", true), (stone, EnumItemViewType.Chat, "sendBtn approachBtn", true), (stone, Gift, "", false),
            (stone, BagToStorage, "toStorageBtn", false), (stone, StorageToBag, "toPackageBtn", false), (stone, Operate, "", true),
        })
        {
            TipsManager.Instance.ShowTips(Bag.GetPackItemBySid(item), view);
            // The second value says whether the block behind the tip is active, which is what
            // catches a click beside it.
            Assert.Equal((buttons, closesBeside), (Buttons, Tip!.Node.Get<UIMessageBlock>()!.MessageBlockObj!.Active));
        }
    }

    [Fact]
    public void A_level_that_he_lacks_is_red()
    {
        const int caravanChest = 11202;
        Give($"{chest},1|{caravanChest},1");
        foreach (int item in (int[])[chest, caravanChest])
        {
            TipsManager.Instance.ShowTips(Bag.GetPackItemBySid(item), EnumItemViewType.Bag);
            // A coloured text begins with a markup bracket, so a level that he has reached must
            // begin with none.
            Assert.Equal(item == caravanChest, Tip!.Says("tipsInfo/level").StartsWith('['));
        }
    }

    [Fact]
    public void Rewards_that_are_no_items_say_what_they_are()
    {
        Assert.All(InitPrototype.All.Where(row => row.Icon != ""), row => Assert.True(row.TypeNameId > 0 && row.Desc != "", row.Name));
    }

    [Fact]
    public void Pills_are_offered_as_the_wound_needs_them_and_a_part_of_the_rest_is_sold()
    {
        Give($"{pill},20");
        OpenBag();
        game.OnServer(me => me.Sheet[Stat.HP] -= 700);
        // The wound is made on the server; the tip must not be opened before the client knows of
        // it, or the offer would be reckoned from full health.
        game.Until(() => Owned(HP) < Owned(MaxHP));
        Choose(pill, "usebtn");
        var use = game.Shown<BatchUseItemUI>(EnumUIType.BatchUseItemUI);
        Assert.Equal("5/20", use.Says("number"));
        game.Click(use, "confirmbtn");
        // Five pills are offered for a wound of 700, and at most 100 may be left after them.
        game.Until(() => Count(pill) == 15 && Owned(MaxHP) - Owned(HP) <= 100);

        game.Pass(.3);
        Choose(pill, "sellbtn");
        var sale = game.Shown<BatchSellItemUI>(EnumUIType.BatchSellItemUI);
        game.Click(sale, "more");
        // One click on more raises the number from 1 to 2, and 6 for two means 3 for a pill. Of
        // the 15 pills 13 stay.
        Assert.Equal("6", sale.Says("moneyNum"));
        game.Click(sale, "confirmbtn");
        game.Until(() => Count(pill) == 13 && Owned(Coin) == 6);
    }

    [Fact]
    public void Of_a_stack_that_shrinks_no_more_is_offered_than_there_is()
    {
        Give($"{pill},20");
        OpenBag();
        Choose(pill, "sellbtn");
        var sale = game.Shown<BatchSellItemUI>(EnumUIType.BatchSellItemUI);
        game.Click(sale, "maxBtn");
        Assert.Equal("20/20", sale.Says("number"));
        game.OnServer(me => me.Trade(pay: Goods.Item(pill, 15)));
        game.Until(() => sale.Says("number") == "5/5");
        // The stack vanishes as an amulet arrives in the same trade. The window must close and not
        // go over to the new stack.
        game.OnServer(me => me.Trade(pay: Goods.Item(pill, 5), get: Goods.Item(amulet)));
        game.Until(() => !IsOpen(EnumUIType.BatchSellItemUI));
    }

    [Fact]
    public void Precious_things_are_sold_only_after_a_question()
    {
        Give($"{brocade},2");
        OpenBag();
        Choose(brocade, "sellbtn");
        game.Click(game.Shown<BatchSellItemUI>(EnumUIType.BatchSellItemUI), "confirmbtn");
        game.Pass(.3);
        // Still 2 after the pause, so the confirmation alone has sold nothing; that waits for the
        // answer to the question.
        Assert.Equal(2, Count(brocade));
        game.Answer(ok: true);
        game.Until(() => Count(brocade) == 1);
    }

    [Fact]
    public void What_has_expired_can_only_be_thrown_away()
    {
        Give($"{melon},1");
        // Eleven minutes are longer than the melon lasts.
        game.Skip(TimeSpan.FromMinutes(11));
        OpenBag();
        Choose(melon, "usebtn");
        Assert.Contains("expired", game.Box);
        game.Answer(ok: true);
        game.Until(() => Count(melon) == 0);
        // Throwing away pays nothing, which tells it apart from a sale.
        Assert.Equal(0, Owned(Coin));
    }

    [Fact]
    public void What_has_expired_is_for_the_servers_clock_to_say()
    {
        Give($"{melon},1");
        Assert.False(Bag.GetPackItemBySid(melon)!.HasExpired);
        // Moves the server's time on the client 11 minutes ahead of the local clock. If expiry
        // went by the local clock, the melon would still count as good.
        TimeManager.setServerTime(TimeManager.GetLocalTime() + (long)TimeSpan.FromMinutes(11).TotalMilliseconds, "0");
        Assert.True(Bag.GetPackItemBySid(melon)!.HasExpired);
        // TimeManager is static, so the shifted clock is put back for the tests that follow.
        TimeManager.setServerTime(0, "");
    }

    [Fact]
    public void A_stronger_tonic_asks_before_it_replaces_and_a_weaker_is_refused()
    {
        Give($"{wine},2|{oldWine},1");
        OpenBag();
        Choose(wine, "usebtn");
        // Gives the use time to finish, so that the effect of the wine is there when the next
        // tonic is tried.
        game.Pass(2.5);
        Choose(oldWine, "usebtn");
        game.Answer(ok: true);
        game.Pass(2.5);
        Choose(wine, "usebtn");
        Assert.True(TestGame.Reads("You already have a stronger effect of this kind"));
        // Sends the request past the client's own check. One wine must still be left, so the
        // server has to refuse the weaker tonic as well.
        PackageModule.SendUseItem(Bag.GetPackItemBySid(wine)!.info!, 1);
        game.Pass(1);
        Assert.Equal((1, 0), (Count(wine), Count(oldWine)));
    }

    [Fact]
    public void A_tip_goes_when_its_slot_is_scrolled_away()
    {
        Give($"{stone},1|{salve},1");
        OpenBag();
        game.Click(Cell(1));
        Assert.NotNull(Tip);
        game.Mouse.Next.Wheel = -1;
        game.Pass(.5);
        Assert.Null(Tip);
    }

    [Fact]
    public void A_tip_goes_with_its_stack_and_its_buttons_never_act_on_another()
    {
        Give($"{stone},1");
        OpenBag();
        game.Click(Cell(0));
        // Swaps the stack for another in one trade, so the slot isn't empty afterwards. The tip
        // must close all the same.
        game.OnServer(me => me.Trade(pay: Goods.Item(stone), get: Goods.Item(amulet)));
        game.Until(() => Count(amulet) == 1);
        Assert.Null(Tip);

        game.Click(Cell(0));
        // Shows a salve by its id, with no stack behind it, right after the amulet's tip. A sell
        // button that still held the amulet would open the sale window.
        TipsManager.Instance.ShowTips((int)EnumBID.Item, salve, Self);
        game.Click(Tip!, "sellbtn");
        Assert.False(IsOpen(EnumUIType.BatchSellItemUI));
    }

    [Fact]
    public void A_source_of_a_missing_item_leads_to_its_screen()
    {
        // He owns no stone, so instead of a plain tip the one with the ways to get it appears, and
        // its first entry leads to the map.
        CostRewardHelper.ApproachOfAchieving([new GameReward((int)EnumBID.Item, stone, 1)]);
        game.Click(game.Shown<ItemTipsWithApproachPanel>(EnumUIType.ItemTipsWithApproachPanel), "Grid/0");
        Assert.NotNull(game.Shown<MapUI>(EnumUIType.Panel_MapUI));
        Assert.False(IsOpen(EnumUIType.ItemTipsWithApproachPanel));
    }

    [Fact]
    public void Who_lacks_money_for_something_conditional_reads_what_it_is()
    {
        // No purse meets int.MaxValue, so the condition surely fails and the tip has to name the
        // money inside the wrapped reward.
        CostRewardHelper.ApproachOfAchieving([new LimitGameReward(new((int)EnumBID.Money, (int)Honor, int.MaxValue))]);
        game.Pass(.5);
        Assert.True(TestGame.Reads(CharacterHelp.RowOf((int)Honor)!.Name, Tip));
    }

    [Fact]
    public void A_direct_use_runs_the_items_bar_first_and_asks_how_many_of_a_stack()
    {
        Give($"{treasureMap},1|{chest},2|{melon},1");
        Assert.False(Bag.GetPackItemBySid(melon)!.UseItem());
        Assert.True(Bag.GetPackItemBySid(treasureMap)!.UseItem());
        game.Pass(2.5);
        // The map's bar is still running after 2.5 seconds, so no request may have been sent; a
        // second later it must have been. A request sent at the start would fail here.
        Assert.Null(game.Server.Received<CGUseItem>());
        game.Pass(1);
        Assert.NotNull(game.Server.Received<CGUseItem>());

        // Two chests make UseItem return false and ask for the number instead. Confirming uses
        // one, which leaves one.
        Assert.False(Bag.GetPackItemBySid(chest)!.UseItem());
        game.Click(game.Shown<BatchUseItemUI>(EnumUIType.BatchUseItemUI), "confirmbtn");
        game.Until(() => Count(chest) == 1 && Owned(Coin) >= 100);
    }

    [Theory]
    [InlineData("btnUse", true)]
    [InlineData("btnClose", false)]
    public void The_offer_of_the_next_map_ends_only_its_own_count_down(string button, bool used)
    {
        Give($"{treasureMap},1");
        bool dug = false;
        var dig = new ActionQueue();
        dig.QueueAction(() => { dug = true; });
        var progress = SmallProgressManager.Instance;
        // A second, longer countdown under its own window type. It has to survive whatever is done
        // with the offer.
        progress.ShowSmallProgress(60, new("", ""), null, null, EnumUIType.Panel_SmallProgress, hideAll: false, isReplace: true);
        var map = new SmallProgressTreasure { PackItem = Bag.GetPackItemBySid(treasureMap) };
        progress.ShowSmallProgress(5, map, dig, null, EnumUIType.Panel_AutoUseItemTipsUI, hideAll: false, isReplace: true);
        var offer = game.Shown<AutoUseItemTipsUI>(EnumUIType.Panel_AutoUseItemTipsUI);
        Assert.Equal("Use (5)", offer.Says("labTime"));
        game.Click(offer, button);
        // Use runs the queued action and closing doesn't, while the other countdown is still there
        // in both cases.
        Assert.Equal((used, true), (dug, progress.ContainKey(EnumUIType.Panel_SmallProgress)));
    }
}
