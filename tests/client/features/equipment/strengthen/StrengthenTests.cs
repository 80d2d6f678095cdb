/*
 * Checks strengthening with whetstones, wards and charms, and the suit bonus that depends on the
 * nine levels together. The outcome of an attempt is left to luck, so Fix settles it beforehand;
 * Attempt joins this with the press and returns the helm's new level. Where a question comes
 * first, the attempt is made only after Answer, so the luck is fixed between the two. Levels are
 * set with Rework, or on the server alone where a lost answer is played.
 */
using Server;
using static EnumAttributeType;
using static EnumEquipOperateUIType;
using static Tests.ClientRoom.Features.Equipment.Smithy;

namespace Tests.ClientRoom.Features.Equipment;

public sealed class StrengthenTests() : SmithyGame(level: 20)
{
    [Fact]
    public void A_whetstone_leads_to_a_piece_that_takes_it_which_rises_falls_and_is_warded()
    {
        // At 9 the sword is too high for this whetstone, so using one must open the page on the
        // helm.
        game.Rework(weapon, piece => piece.Strengthened = 9);
        game.Rework(hat, piece => piece.Strengthened = 4);
        Give($"{Whetstone},5|{Whetstone + free},20|2004,10000");
        OpenBag();
        Choose(Whetstone, "usebtn");
        game.Pass(.3);
        Assert.Contains("helm", Window!.Says("Steps/name"));
        long health = Owned(MaxHP);

        Assert.Equal(5, Attempt(luck: true));
        Assert.True(Owned(MaxHP) > health);
        // An attempt costs three whetstones and 1500 coin: 5 - 3 = 2 and 10000 - 1500 = 8500.
        Assert.Equal((2, 8500), (Count(Whetstone), Owned(Coin)));
        Assert.Equal(4, Attempt(luck: false));
        // The failure costs three as well, the 2 bound ones first and then 1 unbound. The helm is
        // back at 4, and so is the health.
        Assert.Equal((0, 19, health), (Count(Whetstone), Count(Whetstone + free), Owned(MaxHP)));

        Give($"{Ward},1");
        Press(Window!, "cb");
        // With the ward the same failure leaves the level at 4. The ward is spent, and three more
        // whetstones with it.
        Assert.Equal(4, Attempt(luck: false));
        Assert.True(Count(Ward) == 0 && TestGame.Reads("The ward held"));
        // The ward is still ticked but there is none left. The attempt is refused even though luck
        // would have it succeed, and the whetstones stay at 19 - 3 = 16.
        Assert.Equal(4, Attempt(luck: true));
        Assert.True(TestGame.Reads("Smith's ward") && Count(Whetstone + free) == 16);
    }

    [Fact]
    public void An_open_page_shows_after_the_return_what_was_done_as_the_line_broke()
    {
        OpenSmithy(Strengthen, hat);
        // Changed on the server only, so the page can show level 3 only from the data sent after
        // the line is restored.
        game.OnServer(me => me.Kept<Worn>().Pieces[hat].Strengthened = 3);
        game.CutLine();
        game.Until(() => Window!.Says("Steps/Step/curLv") == "Level 3");
        Assert.Contains("helm", Window!.Says("Steps/name"));
    }

    [Fact]
    public void Unused_wards_are_asked_about_and_the_last_level_ends_the_page()
    {
        game.Rework(hat, piece => piece.Strengthened = 5);
        Give($"{Whetstone},5|{Ward},1|2004,10000");
        // After this click the ward in the bag will not be used, and that is what the question is
        // about.
        Press(OpenSmithy(Strengthen, hat), "cb");
        Press(Window!, "BtnStrengthen");
        Fix(luck: true);
        game.Answer(ok: true);
        game.Until(() => WornOn(hat)!.Slevel == 6);
        Assert.True(Count(Ward) == 1 && TestGame.Reads("any further", Window) && !TestGame.Reads("Chance", Window));

        // Goes past the page, which offers no attempt at the last level, so the refusal itself is
        // tested.
        EquipModule.Instance.StrengthenEquip(WornOn(hat)!.Pid, hat, false);
        game.Until(() => TestGame.Reads("can go no higher"));
    }

    [Fact]
    public void The_ward_that_he_keeps_is_not_spent_by_the_next_attempt()
    {
        game.Rework(hat, piece => piece.Strengthened = 5);
        Give($"{Whetstone},30|{Ward},3|2004,20000");
        Press(OpenSmithy(Strengthen, hat), "cb");
        // The helm goes from 5 to 4, to 3, up to 4 and back to 3. At level 3 no question comes,
        // hence the check for a box. The choice to keep the wards must hold through all four, so 3
        // are left.
        foreach (bool luck in (bool[])[false, false, true, false])       // the third takes no ward
        {
            Fix(luck);
            Press(Window!, "BtnStrengthen");
            if (game.Box is null) continue;
            Fix(luck);
            game.Answer(ok: true);
        }
        game.Pass(.3);
        Assert.Equal((3, 3), (Count(Ward), WornOn(hat)!.Slevel));
    }

    [Fact]
    public void A_charm_raises_a_piece_below_its_bound_and_its_panel_closes_itself()
    {
        game.Rework(weapon, piece => piece.Strengthened = 9);
        Give($"{Charm},2");
        OpenBag();
        Choose(Charm, "usebtn");
        game.Pass(.3);
        var panel = Screen<EquipStrengthenPanelUI>(EnumUIType.EquipStrengthenPanelUI)!;
        // The sword at 9 is above the charm's bound and isn't offered.
        Assert.False(TestGame.Reads("sword", panel));
        Press(panel, "BtnStrengthen");
        Assert.Equal((1, 1), (WornOn(hat)!.Slevel, Count(Charm)));
        game.Pass(2.6);
        Assert.Null(Screen<EquipStrengthenPanelUI>(EnumUIType.EquipStrengthenPanelUI));
    }

    [Fact]
    public void The_ninth_piece_at_the_first_level_makes_a_suit()
    {
        // The sword is one level behind the other eight, so level 3 counts 8 of 9 and the next
        // level isn't listed yet.
        for (int part = 1; part <= PieceRow.LastPart; part++) game.Rework(part, piece => piece.Strengthened = part == weapon ? 2 : 3);
        var overview = game.Open<EquipStrengthenSuitUI>(EnumUIType.EquipStrengthenSuitUI);
        Assert.True(TestGame.Reads("level 3 (8/9)", overview) && !TestGame.Reads("level 4", overview));
        overview.Close();

        Give($"{Whetstone},9|2004,10000");
        long health = Owned(MaxHP);
        Press(OpenSmithy(Strengthen), "BtnStrengthen");
        var popup = Screen<EquipSuitActiveUI>(EnumUIType.EquipSuitActiveUI)!;
        // The sword's step to 3 completes the suit: the bonus goes from 0 to 120, and the health
        // rises by just that.
        Assert.Equal(("0", "120", health + 120), (popup.Says("0/now"), popup.Says("0/next"), Owned(MaxHP)));
        game.Pass(4.2);
        Assert.Null(Screen<EquipSuitActiveUI>(EnumUIType.EquipSuitActiveUI));
        overview = game.Open<EquipStrengthenSuitUI>(EnumUIType.EquipStrengthenSuitUI);
        Assert.True(TestGame.Reads("level 3 (9/9)", overview) && TestGame.Reads("level 4 (0/9)", overview));

        // Taking one piece off breaks the suit, and the health returns to what it was before the
        // bonus.
        EquipModule.UnWearEquip(weapon, WornOn(weapon)!.Pid);
        game.Until(() => Owned(MaxHP) == health && !EquipModule.Instance.IsActiveSuitProp());
    }

    [Fact]
    public void A_suit_that_falls_is_shown_as_a_loss()
    {
        for (int part = 1; part <= PieceRow.LastPart; part++) game.Rework(part, piece => piece.Strengthened = 5);
        Give($"{Whetstone},9|2004,10000");
        OpenSmithy(Strengthen, hat);
        Assert.Equal(4, Attempt(luck: false));
        var popup = Screen<EquipSuitActiveUI>(EnumUIType.EquipSuitActiveUI)!;
        // The helm falls from 5 to 4 and takes the suit with it, from 360 to 240. The lower value
        // carries the marks that GetConditionStr gives an unmet condition.
        Assert.Equal(("360", UIUtility.GetConditionStr("240", false)), (popup.Says("0/now"), popup.Says("0/next")));
        Assert.Equal("8", popup.Says("3/now"));
    }

    /// <summary>
    /// The number in brackets is the last step only: at level 2 it is 112 - 106 = 6 and not the 12
    /// gained since level 0, which has no brackets.
    /// </summary>
    [Theory]
    [InlineData(0, "100")]
    [InlineData(1, "106 (+6)")]
    [InlineData(2, "112 (+6)")]
    public void A_value_is_shown_with_its_rise_over_the_level_below(int level, string text) =>
        Assert.Equal(text, EquipModule.CalculateStrengthenString(100, level, isShowAdd: true));

    /// <summary>
    /// The page must already show the helm, since the level returned is the helm's whichever piece
    /// is chosen. Luck has to be fixed before the press.
    /// </summary>
    int Attempt(bool luck)
    {
        Fix(luck);
        Press(Window!, "BtnStrengthen");
        return WornOn(hat)!.Slevel;
    }
}
