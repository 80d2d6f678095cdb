/*
 * Plays the smithy window on a running client and server to check forging, inheriting and
 * advancing. A test stocks the bag with Give, opens a page through OpenSmithy or through an item's
 * use button, presses buttons by their path and then reads bag, purse and worn pieces back. Give
 * takes stacks separated by a bar: an id and a count, with 2004 as the id for coin, or 5000, a
 * piece's id and a count for equipment. Rework and PutInBag set up a piece's levels before the
 * window is opened or the request is sent. Where no click is involved, the test waits with Until
 * for the answer before it asserts.
 */
using Engine;
using Server;
using static EnumEquipOperateUIType;
using static Tests.ClientRoom.Features.Equipment.Smithy;

namespace Tests.ClientRoom.Features.Equipment;

/// <summary>Forging, inheriting and advancing. The sword is of the second rank, the helm of the first.</summary>
public sealed class ForgeTests() : SmithyGame(level: 30)
{
    const int billet = 25104, flame = 25105, thread = 11110, jade = 25102, forgedCharm = 209802;

    /// <summary>
    /// Without a flame the plain button makes kind 1 with a value of 65 to 78. With one flame the
    /// other button makes kind 2, whose range starts at 78, where the plain one ends.
    /// </summary>
    [Theory]
    [InlineData(0, "btnNormal", 1, 65, 78)]
    [InlineData(1, "btnPlus", 2, 78, 91)]
    public void A_billet_leads_to_the_forge_which_makes_a_signed_piece(int flames, string button, int kind, int least, int most)
    {
        // One forging takes three billets, so two of one binding and one of the other only suffice
        // if both stacks are counted together.
        Give($"{billet},2|{billet + free},1|{stone},2|{thread},2|{flame},{flames}|2004,5000");
        long silver = Owned(EnumAttributeType.Coin);
        OpenBag();
        Choose(billet, "usebtn");
        game.Pass(.5);
        Press(Window!, button);
        Assert.True(TestGame.Reads("Forged"));
        var made = InBag(forgedCharm);
        Assert.Equal((TestGame.Name, kind), (made.MakerName, made.MakeType));
        Assert.InRange(EquipEx.GetEquipValue(made)[3004], least, most);
        // The three counts are added up because none can be below zero: a sum of 0 means both
        // billet stacks and the flame are gone. The silver was read after Give, so the difference
        // of 1000 is the price alone.
        Assert.Equal((0, silver - 1000), (Count(billet) + Count(billet + free) + Count(flame), Owned(EnumAttributeType.Coin)));

        // The billets are used up now, so the same button has to name the missing material.
        Press(Window!, button);
        Assert.True(TestGame.Reads("Iron billet"));
    }

    [Fact]
    public void Each_level_begins_with_what_everybody_can_wear()
    {
        // GroupBy keeps the table's order, so First is the recipe that stands first for its level.
        // A piece bound to a profession or race in that place fails the test, and the message
        // gives the level.
        foreach (var level in EquipForgePrototype.All.GroupBy(recipe => recipe.Level))
            Assert.True(EquipPrototype.Of(level.First().EquipId) is { Profession: 0, Race: 0 }, $"level {level.Key}");
    }

    [Fact]
    public void A_full_bag_costs_the_smith_nothing()
    {
        Give($"{billet},9|{stone},9|{thread},9|2004,5000");
        // The three materials take a slot each and every charm takes one, so slots minus 3 charms
        // fill the bag exactly. Taking some of the nine billets would not empty their slot, so
        // there is no room for the product.
        Give($"5000,{forgedCharm},{game.OnServer(me => me.Kept<Bag>().Slots(me.Server.Tables)) - 3}");
        Press(OpenSmithy(Forge), "btnNormal");
        Assert.True(TestGame.Reads("full"));
        // Materials and coin are both compared with what was given, so a forging that pays first
        // and then finds the bag full would fail here.
        Assert.Equal((9, 5000), (Count(billet), Owned(EnumAttributeType.Coin)));
    }

    [Fact]
    public void The_drop_down_changes_the_recipes_until_the_page_is_left()
    {
        EquipOperateUI.Open(Forge);
        game.Pass(.5);
        Press(Window!, "forgeGroup");
        // Inactive rows of the list are passed over, since they can't be clicked; the last active
        // one is a group other than the one shown at first.
        game.Click(Children.Find(Window!.Node, "forgeGroup/List")!.Children.Last(row => row.Active));
        game.Pass(.3);
        Assert.Contains("Lamplit charm", Window.Says("ProductName"));
        // Going to another page and back drops the chosen group, so the first recipe is shown
        // again.
        Press(Window, "Refine_Toggle");
        Press(Window, "Forge_Toggle");
        Assert.Contains("Caravan charm", Window.Says("ProductName"));
    }

    [Fact]
    public void The_worn_piece_inherits_the_higher_levels_and_the_giver_is_cleared()
    {
        game.Rework(weapon, piece => piece.Refined = 9);
        // The giver is ahead in strengthening (5 against 0) and behind in refining (3 against 9).
        // Each level is compared by itself, so the sword ends with 5 and 9, and it takes the two
        // washed lines because it has none.
        game.PutInBag(1101, piece =>
            (piece.Strengthened, piece.Refined, piece.Washed) = (5, 3, [new(Stat.MaxHP, 9), new(Stat.Fighting, 9)]));
        // No giver is chosen yet, so this press may only ask for one.
        Press(OpenSmithy(Inherit), "cost/btn");
        Assert.True(TestGame.Reads("Choose a piece"));
        Press(Window!, "Pick");
        Press(Window!, "candidates/ScrollView/View/Cells/0");
        Press(Window!, "cost/btn");
        var sword = WornOn(weapon)!;
        Assert.Equal((5, 9, 2), (sword.Slevel, sword.Rlevel, sword.saveWashInfoListList.Count));
        // The cleared giver stays in the bag but no longer counts as a source, which is why the
        // next Pick finds nothing to offer.
        Assert.False(EquipModule.IsCanInherit(InBag(1101)));
        Press(Window!, "Pick");
        Assert.True(TestGame.Reads("no upgraded piece"));
    }

    [Fact]
    public void Inheriting_levels_does_not_replace_better_washed_lines()
    {
        // The sword's lines of 900 are better than the giver's 9, while the giver's level 5 is
        // better than the sword's. Only the level may pass over.
        game.Rework(weapon, piece => piece.Washed = [new(Stat.MaxHP, 900), new(Stat.Fighting, 900)]);
        game.PutInBag(1101, piece => (piece.Strengthened, piece.Washed) = (5, [new(Stat.MaxHP, 9), new(Stat.Fighting, 9)]));
        EquipModule.InheritEquip(weapon, WornOn(weapon)!.Pid, Bag.GetPackItemBySid(1101)!.pos, InBag(1101).Pid);
        // Waiting for the level proves that the exchange took place. Without it the 900 below
        // would also be found if nothing had happened.
        game.Until(() => WornOn(weapon)!.Slevel == 5);
        Assert.Equal(900, WornOn(weapon)!.saveWashInfoListList[0].AttrVal);
    }

    [Fact]
    public void A_giver_that_has_nothing_better_costs_nothing_and_keeps_what_it_has()
    {
        // Refining is equal at 9 and strengthening is lower, 5 against 6. Equal is not better, so
        // the request is turned down and the giver keeps its 5.
        game.Rework(weapon, piece => (piece.Strengthened, piece.Refined) = (6, 9));
        game.PutInBag(1101, piece => (piece.Strengthened, piece.Refined) = (5, 9));
        EquipModule.InheritEquip(weapon, WornOn(weapon)!.Pid, Bag.GetPackItemBySid(1101)!.pos, InBag(1101).Pid);
        game.Until(() => TestGame.Reads("nothing to inherit"));
        Assert.Equal(5, InBag(1101).Slevel);
    }

    [Fact]
    public void A_giver_that_has_lost_its_upgrades_since_it_was_chosen_is_refused()
    {
        game.PutInBag(1101, piece => piece.Strengthened = 5);
        Press(OpenSmithy(Inherit), "Pick");
        Press(Window!, "candidates/ScrollView/View/Cells/0");
        var stack = Bag.GetPackItemBySid(1101)!;
        // Swaps the client's data for a bare piece with the same Pid after the choice was made, so
        // the window still holds a giver that now has nothing to give. The check has to be made
        // again at the press and not only when the list is built.
        stack.info!.EquipInfo = new() { Pid = stack.pid, Sid = 1101 };
        Press(Window!, "cost/btn");
        Assert.True(TestGame.Reads(Lang.Equip_Extra_Not_Have_Prop));
        Assert.Equal(0, WornOn(weapon)!.Slevel);
    }

    [Fact]
    public void Advancing_keeps_the_upgrades_and_waits_for_the_level()
    {
        Give($"{jade},20|2004,20000");
        long pid = game.Rework(hat, piece => piece.Strengthened = 4).Pid;
        // The page opens on the sword, whose next rank needs a higher level than 30. The refusal
        // must cost nothing, or the jade counted at the end would be short.
        Press(OpenSmithy(Advance), "BtnAdvance");
        Assert.True(TestGame.Reads("You need level"));
        Window!.Close();
        Press(OpenSmithy(Advance, hat), "BtnAdvance");
        var helm = WornOn(hat)!;
        // The helm becomes 1202 but keeps its Pid and its level 4, so it is the same piece with a
        // new prototype. 20 jade less 3 leaves 17.
        Assert.Equal((1202, pid, 4, 130, 17), (helm.Sid, helm.Pid, helm.Slevel, EquipEx.GetEquipValue(helm)[3002], Count(jade)));
        Assert.Contains("Great Wall helm", Window!.Says("target/PieceName"));
    }

    [Fact]
    public void An_advanced_weapon_is_seen_in_the_hand_and_leaves_the_list_at_the_last_rank()
    {
        // Raises the level far enough that only jade and coin could still limit the advances.
        game.OnServer(me => me.Trade(get: Goods.Exp(int.MaxValue)));
        Give($"{jade},40|2004,50000");
        OpenBag();
        Choose(jade, "usebtn");
        game.Pass(.5);
        Press(Window!, "BtnAdvance");
        Press(Window!, "BtnAdvance");
        Assert.Equal(1104, EntityManager.User!.CurrentEquipInfo!.WeaponId);
        Assert.False(Window!.Part("BtnAdvance").ActiveInTree);      // the helm is the next in the list, but he hasn't chosen it
        // The sword has left the list, so the first cell is now the helm.
        Press(Window!, "Pieces/ScrollView/View/Cells/0");
        Assert.Contains("helm", Window!.Says("current/PieceName"));
    }

    [Fact]
    public void The_list_stays_where_it_is_when_a_piece_is_advanced()
    {
        const int boots = 5;
        // Together with the sword and the helm these seven fill the list, which makes it long
        // enough for a change of place to be noticed.
        int[] others = [1301, 1401, 1501, 1601, 1701, 1801, 1901];
        Give(string.Concat(others.Select(id => $"5000,{id},1|")) + $"{jade},20|2004,20000");
        foreach (int id in others)
        {
            // Only a piece that is found in the bag has to be put on. The pause after it lets the
            // answer arrive before the next one is looked up.
            if (Bag.GetPackItemBySid(id)?.info is { } waiting) EquipModule.Instance.WearFromBag(waiting.EquipInfo.Pid);
            game.Pass(.3);
        }
        var list = OpenSmithy(Advance).Node.GetBelow<WornList>()!.Node.GetBelow<CellList>()!;
        // Parts count from 1 and cells from 0, so the boots, part 5, are cell 4. That holds only
        // while the parts before them are in the list too.
        game.Click(list.CellAt(boots - 1)!);
        // Taken after the click and before the advance, so a list that is rebuilt and scrolled
        // back to its top shows up as a different Y.
        float place = list.CellAt(boots - 1)!.Position.Y;
        Press(Window!, "BtnAdvance");
        Assert.Equal((1502, boots - 1, place), (WornOn(boots)!.Sid, list.SelectedIndex, list.CellAt(boots - 1)!.Position.Y));
    }

    [Fact]
    public void The_flame_that_he_keeps_is_not_spent_by_the_next_forging()
    {
        Give($"{billet},9|{stone},9|{thread},9|{flame},2|2004,50000");
        Press(OpenSmithy(Forge), "lock");
        Press(Window!, "btnNormal");
        // Changes the stock of flames between two forgings. The lock must outlast both the first
        // forging and this change: 2 + 1 flames are still 3 at the end.
        Give($"{flame},1");
        Press(Window!, "btnNormal");
        Assert.Equal(3, Count(flame));
    }

    [Fact]
    public void A_double_click_advances_one_piece_and_not_the_next_in_the_list()
    {
        // Level, jade and coin are plentiful, so the helm could be advanced as well. Only the
        // handling of the second click keeps it at 1201.
        game.OnServer(me => me.Trade(get: Goods.Exp(int.MaxValue)));
        Give($"{jade},90|2004,90000");
        Press(OpenSmithy(Advance), "BtnAdvance");
        // The first click takes the sword to its last rank, 1104, and out of the list. The second
        // then falls on a page that has just lost its piece.
        game.DoubleClick(Window!, "BtnAdvance");
        Assert.Equal((1104, 1201), (WornOn(weapon)!.Sid, WornOn(hat)!.Sid));
    }
}
