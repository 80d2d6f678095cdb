/*
 * Checks gems from the bag to their holes and back, fusing, resonance and the lists and red points
 * that go with them. A test either clicks through the gem window or sends the request itself with
 * GemModule, lets game time pass for the answer and then compares holes, bag counts and
 * attributes. The client's view is read through Gems, while OnServer reaches what the server
 * keeps. Changing only the server's side and then cutting the line shows whether an open window
 * catches up.
 */
using com.quarn.common.message;
using Server;
using static EnumGemOperateType;

namespace Tests.ClientRoom.Features.Equipment;

public sealed class GemTests() : SmithyGame(level: 25)
{
    /// <summary>
    /// The hundreds tell the kind and the last digit the level, as in 20103 for the third ruby.
    /// Adding free to an id gives its unbound variant; the grit is an ordinary material.
    /// </summary>
    const int ruby1 = 20101, ruby2 = 20102, ruby3 = 20103, ruby4 = 20104, ruby5 = 20105, emerald1 = 20301, amber1 = 20401, grit = 26001;
    const string firstGem = "sv_gemList/View/Cells/0", holes = "sv_holeList/View/Cells";

    static GemModule Gems => GemModule.Instance;

    static long Attack => Owned(EnumAttributeType.MinPhysicalAttack);

    static CombineMsgBoxUI? Question => Smithy.Screen<CombineMsgBoxUI>(EnumUIType.Panel_CombineMsgBoxUI);

    /// <summary>
    /// Null means an empty hole. The hole itself must exist.
    /// </summary>
    static int? GemIn(int hole) => Gems.GetHoleDataById(hole)!.Gem?.PrototypeId;

    [Fact]
    public void A_gem_goes_in_is_swapped_for_an_unbound_one_after_a_question_and_comes_out_bound()
    {
        Give($"{ruby1},1");
        long bare = Attack;
        OpenBag();
        Choose(ruby1, "usebtn");
        var window = game.Shown<GemOperateUI>(EnumUIType.GemOperateUI);
        game.Pass(.5);
        Assert.True(window.HasRedPointAt("tog_Inlay") && window.HasRedPointAt($"{holes}/0"));
        Press(window, firstGem);
        Assert.Equal((ruby1, 0, bare + 3), (GemIn(1), Count(ruby1), Attack));
        Assert.False(window.HasRedPointAt("tog_Inlay"));

        // A better gem, but unbound: it lights no red point, because setting it would bind it.
        Give($"{ruby2 + free},1");
        Assert.False(HasRedPoint(EnumSystemOpen.GemOperate));
        Press(window, firstGem);
        // The click has only raised the question, so the old gem is still in place until it is
        // answered.
        Assert.Equal(ruby1, GemIn(1));
        Press(Question!, "btnOK");
        // The attack is 6 over the bare value and not 9, since the second gem replaces the first,
        // which goes back to the bag.
        Assert.Equal((ruby2, 1, bare + 6), (GemIn(1), Count(ruby1), Attack));

        Press(window, $"{holes}/0/open/unload");
        // The gem was given as unbound and is now counted under the bound id.
        Assert.Equal((null, 1, bare), (GemIn(1), Count(ruby2), Attack));
    }

    /// <summary>
    /// One gap is short and one leaves time for the answer to the first click, so the list has been
    /// redrawn between the clicks in one case and perhaps not in the other.
    /// </summary>
    [Theory]
    [InlineData(.1)]
    [InlineData(.6)]
    public void A_second_click_on_a_better_gem_does_not_put_the_old_one_back(double apart)
    {
        // Once the second ruby is in the hole, the first returns to the bag and takes the same
        // cell of the list. A second click there must not swap them back.
        Give($"{ruby1},1|{ruby2},1");
        GemModule.sendCGSetGem(1, ruby1);
        game.Until(() => GemIn(1) == ruby1);
        game.DoubleClick(Open(Inlay), firstGem, apart);
        Assert.Equal((ruby2, 1), (GemIn(1), Count(ruby1)));
    }

    [Fact]
    public void A_gem_in_the_bag_leads_to_the_hole_that_gains_most_from_it()
    {
        Give($"{ruby1},1|{amber1},2");
        GemModule.sendCGSetGem(2, amber1);
        game.Until(() => GemIn(2) == amber1);
        OpenBag();
        Choose(amber1, "usebtn");
        var window = game.Shown<GemOperateUI>(EnumUIType.GemOperateUI);
        Press(window, firstGem);
        // Range(3, 24) covers holes 3 to 26, and Single fails unless exactly one of them is
        // filled. Hole 2 already has the same gem and gains nothing, so the second amber must go
        // elsewhere.
        Assert.Equal((amber1, amber1, 0), (GemIn(2), Enumerable.Range(3, 24).Select(GemIn).Single(gem => gem is not null), Count(amber1)));
    }

    [Fact]
    public void The_tip_of_a_worn_piece_leads_to_its_own_holes()
    {
        Press(ShowTip(Smithy.WornOn(hat), EnumItemViewType.Self)!, "btnGem");
        Assert.Contains("helm", game.Shown<GemOperateUI>(EnumUIType.GemOperateUI).Says("slotBg/lbl_equipName"));
    }

    [Fact]
    public void An_answer_fills_its_own_hole_though_another_was_chosen_and_a_locked_hole_takes_no_click()
    {
        Give($"{ruby1},2|{amber1},1");
        var window = Open(Inlay);
        Press(window, $"{holes}/1");
        // The answer concerns hole 1 while hole 2 is the chosen one; cells count from 0, holes
        // from 1. Filling the chosen hole instead would put a ruby under the amber socket.
        GemModule.sendCGSetGem(1, ruby1);
        game.Pass(.3);
        Assert.Contains("Ruby 1", window.Says($"{holes}/0/name"));
        Assert.Equal("Socket (Amber)", window.Says($"{holes}/1/name"));

        // Clicks at the place on the screen, as the hole is locked. The message names its level
        // and the gem list still belongs to the hole chosen before.
        game.ClickAt(Engine.Children.Find(window.Node, $"{holes}/2")!.ToWorld(default));
        Assert.True(TestGame.Reads("level 43", window));
        Assert.Contains("Amber", window.Says($"{firstGem}/name"));
    }

    [Theory]
    [InlineData(3, ruby1, true)]        // locked
    [InlineData(2, ruby1, false)]       // another kind
    [InlineData(1, ruby2, true)]        // not in the bag
    [InlineData(1, grit, false)]
    public void The_server_refuses_what_does_not_fit(int hole, int gem, bool byClicks)
    {
        // Rows that no click could produce are announced as such before the request is sent.
        if (!byClicks) game.Expect(TestGame.NoClickAsks);
        Give($"{ruby1},1|{grit},1");
        GemModule.sendCGSetGem(hole, gem);
        game.Pass(.3);
        // The hole stays empty and both items stay in the bag, so a refusal takes nothing.
        Assert.Equal((null, 1, 1), (GemIn(hole), Count(ruby1), Count(grit)));
    }

    [Fact]
    public void A_hole_takes_its_gem_from_the_very_level_that_opens_it()
    {
        const int hole = 11, sapphire = 20201;
        // The game starts at 25, one below the hole's limit of 26, so this tests the limit itself:
        // a level equal to it is enough.
        game.OnServer(me => game.Server.Features.Get<Levels>().Raise(me, 26));
        Give($"{sapphire},1");
        GemModule.sendCGSetGem(hole, sapphire);
        game.Pass(.3);
        Assert.Equal((26, sapphire), (Gems.GetHoleDataById(hole)!.Hole.LimitValue, GemIn(hole)));
    }

    [Fact]
    public void Three_gems_resonate_and_stay_with_their_holes()
    {
        Give($"{ruby1},1|{amber1},1|{emerald1},1");
        long health = Owned(EnumAttributeType.MaxHP);
        foreach (var (hole, gem) in ((int, int)[])[(1, ruby1), (2, amber1), (4, emerald1)]) GemModule.sendCGSetGem(hole, gem);
        game.Pass(.3);
        // After the return the client has to be told everything anew, so holes, resonance and
        // health are shown to be kept by the server.
        game.LeaveAndReturn();
        Assert.Equal((1, ruby1, health + 40 + 50), (Gems.WorkingSyntonyId, GemIn(1), Owned(EnumAttributeType.MaxHP)));

        Press(Open(Inlay), "btn_syntony");
        var levels = game.Shown<GemSyntonyUI>(EnumUIType.Panel_GemSyntonyUI);
        Assert.True(TestGame.Reads("In force", levels));
        Press(levels, "btn_next");
        Assert.True(TestGame.Reads("9 gems", levels) && !TestGame.Reads("In force", levels));
    }

    [Fact]
    public void Who_is_looked_at_shows_his_gems_apart_from_the_own()
    {
        // Written on the server alone, so the client knows nothing of this gem yet. The player
        // then looks at himself: the answer must fill the other player's holes and leave his own
        // view empty.
        game.OnServer(me => me.Kept<InlaidGems>().ByHole[1] = ruby3);
        NetManager.Instance.Send(new CGViewOtherPlayerMsg { PlayerID = game.Me.Role.Id });
        game.Until(() => Gems.GetOtherHoleDataById(1)!.Gem?.PrototypeId == ruby3);
        Assert.Null(GemIn(1));
    }

    [Fact]
    public void Fusing_counts_all_stacks_asks_before_binding_and_is_limited_by_the_extra_material()
    {
        Give($"{ruby3},2");
        var window = Open(Fuse, Bag.GetPackItemBySid(ruby3));
        // Given while the window is open, so the labels must follow the bag. One fusing takes
        // three gems, bound ones first: 2 bound and 1 unbound.
        Give($"{ruby3 + free},110|{grit},36");
        Assert.Equal(("Bound: 2", "Unbound: 1"), (Plain("source/labBind"), Plain("source/labFree")));
        Press(window, "most");
        Press(window, "btn_fuse");
        Press(Question!, "btnOK");
        // 112 gems would do for 37 fusings, but 36 grit allow only 36. These take 108 gems, the 2
        // bound and 106 of the 110 unbound, which leaves 4. The products are bound.
        Assert.Equal((36, 0, 4, 0), (Count(ruby4), Count(ruby4 + free), Count(ruby3 + free), Count(grit)));

        // Four gems would be enough for one more, but the grit is gone. The lack is reported
        // before a question is asked.
        Press(window, "btn_fuse");
        Assert.True(TestGame.Reads("grit") && Question is null && Count(ruby4) == 36);

        // Strips the colour marks in square brackets, so that the labels can be compared as plain
        // text.
        string Plain(string path) => System.Text.RegularExpressions.Regex.Replace(window.Says(path), @"\[.*?\]", "");
    }

    [Fact]
    public void Another_kind_keeps_the_chosen_level_and_the_kinds_fold_up_again()
    {
        Give($"{ruby3},1");
        var window = Open(Fuse, Bag.GetPackItemBySid(ruby3));
        Press(window, "selection");
        var kinds = Engine.Children.Find(window.Node, "selection/List")!;
        // The row is found by its text among the active ones. The target was the fourth ruby, so
        // the kind changes and the 4 stays.
        game.Click(kinds.Children.Single(row => row.Active && row.GetBelow<Engine.UI.Label>()?.Text == "Amber"));
        game.Pass(.3);
        Assert.Contains("Amber 4", window.Says("target/itemName"));
        Assert.False(kinds.Active);
    }

    [Fact]
    public void Who_lacks_a_gem_for_fusing_is_led_to_where_that_one_is_fused()
    {
        Give($"{ruby3},1");
        var fuseGems = SystemOpenLimitPrototype.Of((int)EnumSystemOpen.GemOperate);
        Assert.Contains("Ruby 4", Open(Fuse, Bag.GetPackItemBySid(ruby3)).Says("target/itemName"));
        // Fusing the third ruby shows the fourth as its target. Being led to the origin of the
        // third must instead show that one as the target.
        ItemHelper.JumpToOrigin(fuseGems, ruby3);
        game.Pass(.5);
        Assert.Contains("Ruby 3", game.Shown<GemOperateUI>(EnumUIType.GemOperateUI).Says("target/itemName"));
    }

    [Fact]
    public void A_second_click_on_fusing_unbound_gems_leaves_the_bound_ones_alone()
    {
        Give($"{ruby1},3|{ruby1 + free},3");
        // The first request uses up the three unbound rubies. The second finds none and must not
        // fall back on the bound ones, which would leave 0 and 1 instead of 3 and 0.
        for (int click = 0; click < 2; click++) PackageModule.SendCombineItem(ruby1 + free, 1);
        game.Pass(.3);
        Assert.Equal((3, 0, 1), (Count(ruby1), Count(ruby2), Count(ruby2 + free)));
    }

    [Fact]
    public void A_gem_stays_in_its_hole_while_the_bag_has_no_room_for_it()
    {
        Give($"{ruby1},1|{ruby2},2");
        GemModule.sendCGSetGem(1, ruby1);
        game.Pass(.3);
        long attack = Attack;
        // Fills every slot but the one that holds the two spare rubies, at 999 grit a slot.
        Give($"{grit},{999 * (game.OnServer(me => me.Kept<Bag>().Slots(me.Server.Tables)) - 1)}");
        GemModule.sendCGOffGem(1);
        // A swap needs a slot as well: of the two rubies one would stay behind, so their slot
        // isn't freed for the old gem.
        GemModule.sendCGSetGem(1, ruby2);
        game.Pass(.3);
        game.LeaveAndReturn();
        Assert.Equal((ruby1, 2, attack), (GemIn(1), Count(ruby2), Attack));
    }

    [Fact]
    public void A_gem_taken_out_just_as_the_line_broke_is_not_in_its_hole_after_the_return()
    {
        Give($"{ruby1},1");
        GemModule.sendCGSetGem(1, ruby1);
        game.Until(() => GemIn(1) == ruby1);
        var window = Open(Inlay);
        // Empties the holes on the server without a word to the client, as if the answer had been
        // lost with the line.
        game.OnServer(me => me.Kept<InlaidGems>().ByHole.Clear());
        game.CutLine();
        game.Until(() => GemIn(1) is null);
        Assert.Equal("Socket (Ruby)", window.Says($"{holes}/0/name"));
    }

    [Fact]
    public void The_bound_filter_can_be_unticked_when_it_hides_every_gem()
    {
        Give($"{ruby1 + free},1");
        var window = Open(Inlay);
        Press(window, "tog_onlyShowBind");
        Assert.False(TestGame.Reads("Ruby 1", window));
        // The list is empty at this point, and the tick must still answer a click to bring the gem
        // back.
        Press(window, "tog_onlyShowBind");
        Assert.True(TestGame.Reads("Ruby 1", window));
    }

    [Fact]
    public void A_hole_without_gems_leads_to_its_gem_in_the_shop()
    {
        var window = Open(Inlay);
        Press(window, $"{holes}/1");
        Press(window, "btn_jumpShop");
        Assert.True(TestGame.Reads("Amber 1", game.Shown<ShopUI>(EnumUIType.ShopUI).Node.GetBelow<ShopDetail>()));
    }

    [Fact]
    public void The_inlay_list_has_the_last_stack_of_each_level_and_binding_from_the_top()
    {
        Give($"{ruby3},100|{ruby5 + free},1|{ruby3 + free},1");
        var listed = GemSorts.sortInlayGems(Bag.GetPackageItemsByTypeDetail(801));
        // Highest level first, and bound before unbound within a level. The hundred third rubies
        // appear as a single entry.
        Assert.Equal([ruby5 + free, ruby3, ruby3 + free], listed.Select(stack => stack.prototypeId));
    }

    [Fact]
    public void An_ordinary_edition_has_no_emblems() =>
        Assert.DoesNotContain(SystemOpenLimitPrototype.All, function => function.uiId == (int)EnumSystemOpen.Emblem);

    /// <summary>
    /// The parameters go to the window as they are: the page first, then the stack to start with if
    /// there is one. The pause lets it finish opening.
    /// </summary>
    GemOperateUI Open(params object?[] parameters)
    {
        UIControlCenter.UIManager.OpenMutexUI(EnumUIType.GemOperateUI, parameters);
        game.Pass(.5);
        return game.Shown<GemOperateUI>(EnumUIType.GemOperateUI);
    }
}
