using com.quarn.common.message;
using Engine.UI;
using Server;
using static EnumAttributeType;

namespace Tests.ClientRoom.Features.Inventory;

public sealed class BagTests : BagGame
{
    [Fact]
    public void A_stack_whose_last_word_was_lost_with_the_line_is_gone_from_the_open_bag_afterwards()
    {
        Give($"{salve},1|{stone},3");
        var page = OpenBag();
        game.OnServer(me => me.Kept<Bag>().Stacks.RemoveAll(stack => stack.Id == salve));
        game.Server.DropAll();
        game.Answer(ok: true);
        game.Until(() => Count(salve) == 0);
        game.Until(() => page.Says("bagNum").StartsWith("1/", StringComparison.Ordinal));
        Assert.Equal(3, Count(stone));
    }

    [Fact]
    public void The_rehearsal_behind_the_loading_screen_leaves_nothing_behind()
    {
        const int oasis = 1002;
        WarmUp.RehearsalIsDue = true;
        game.GoTo(oasis, 136, 36);
        game.Pass(.5);
        Assert.False(WarmUp.RehearsalIsDue);
        Assert.Null(Engine.Node.FindComponent<CharacterUI>());
        Assert.NotNull(OpenBag());
    }

    [Fact]
    public void One_tap_buys_every_slot_up_to_it_and_jade_makes_up_for_bound_jade()
    {
        Give("2002,10|2001,20");
        var page = OpenBag();
        int open = Bag.openNum;
        page.Node.GetBelow<CellList>()!.ScrollTo(open);
        game.Frames();
        Assert.Equal(["Level 30", "Level 40"], new[] { open, open + 1 }.Select(gid => Cell(gid).Find("Desc")!.Get<Label>()!.Text));

        game.Click(Cell(open + 2));
        game.Answer(ok: true);
        game.Click(Engine.Node.FindComponent<MoneyExchangePanel>()!, "exchangeBtn");
        game.Until(() => page.Says("bagNum") == $"0/{open + 3}" && Owned(YuanBao) == 15 && Owned(LockYuanBao) == 0);
        Assert.Equal("Level 30", Cell(open + 3).Find("Desc")!.Get<Label>()!.Text);
    }

    [Fact]
    public void Sorting_merges_stacks_and_keeps_bound_ones_apart()
    {
        Give($"{stone},120|{salve},5|{stone + free},7");
        game.OnServer(me => me.Kept<Bag>().Use(me, me.Kept<Bag>().Stacks[0], 50));
        game.Click(OpenBag(), "clearupBtn");
        game.Until(() => Bag.totalItemNum == 3);
        Assert.Equal([(0, salve, 5), (1, stone, 70), (2, stone + free, 7)],
            Bag.GetAllDatas().Select(item => (item.pos, item.prototypeId, item.num)));
    }

    [Fact]
    public void A_potion_heals_and_cools_its_whole_group()
    {
        Give($"{salve},3|{salve + free},3|{stone},1");
        OpenBag();
        game.OnServer(me => me.Sheet[Stat.HP] = 100);
        Choose(salve, "usebtn");
        game.Until(() => Count(salve) == 2 && Owned(HP) >= 600);
        Assert.Equal([true, true, false], Enumerable.Range(0, 3).Select(gid => Cell(gid).Find("CD")!.Active));

        Choose(salve + free, "usebtn");
        Assert.True(Count(salve + free) == 3 && TestGame.Reads("You can't use that again yet"));
        game.Pass(15);
        Assert.False(Cell(1).Find("CD")!.Active);
    }

    [Fact]
    public void Who_has_fallen_reads_that_he_can_use_nothing_from_his_bag()
    {
        Give($"{salve},1");
        game.OnServer(me => me.Server.Features.Get<Blows>().Hurt(me, int.MaxValue, me));
        game.Pass(2);
        OpenBag();
        Choose(salve, "usebtn");
        Assert.True(TestGame.Reads("You can't use that now"));
    }

    [Fact]
    public void A_new_mark_lasts_for_one_look_or_until_a_tap_and_things_taken_from_the_warehouse_get_none()
    {
        Give($"{salve},1|{pill},1");
        Give($"{stone},1", GoodsSource.ToPackage);
        OpenBag();
        Assert.Equal([true, true, false], Marks());
        game.Click(Cell(0));
        Assert.Equal([false, true, false], Marks());

        UIControlCenter.UIManager.CloseMutexUI(EnumUIType.CharacterUI);
        Assert.Null(Tip);
        game.Pass(.5);
        OpenBag();
        Assert.Equal([false, false, false], Marks());

        static IEnumerable<bool> Marks() => Enumerable.Range(0, 3).Select(gid => Cell(gid).Find("New")!.Active);
    }

    [Fact]
    public void Records_outside_the_bag_are_dropped_and_the_others_applied()
    {
        const int gem = 20103;
        game.Expect("刷新背包物品格子ID越界或者为空");
        var push = new GCPushItemAdd();
        foreach (int gid in new[] { PackageModule.TotalNum, PackageModule.TotalNum - 1 })
            push.AddBackpackInfo(new() { Gid = gid, Pid = gid, Bid = (int)EnumBID.Item, Sid = gem, Num = 2 });
        game.OnServer(me => me.Send(push));
        game.Until(() => Count(gem) == 2);
        Assert.Equal(3, Bag.AllTypeBoundGemMaxLevelDict[801]);
    }
}
