/*
 * Checks refining by single steps, by runs of ten and by the automatic button. Sand is given, the
 * button pressed and the level read from the worn pieces. A run makes its first step at once and
 * the others a second apart, so these tests let game time pass and then look again to see that it
 * has really stopped.
 */
using Server;
using static EnumEquipOperateUIType;
using static Tests.ClientRoom.Features.Equipment.Smithy;

namespace Tests.ClientRoom.Features.Equipment;

public sealed class RefineTests() : SmithyGame(level: 15)
{
    static int Level => WornOn(weapon)!.Rlevel;

    [Fact]
    public void A_step_uses_the_last_sand_and_all_red_points_go_out()
    {
        // A single sand makes the step possible and is then gone, so the red points are lit before
        // it and out after it.
        Give($"{Sand},1");
        var window = OpenSmithy(Refine);
        Assert.Equal([true, true, true], RedPoints());
        long attack = Owned(EnumAttributeType.MinPhysicalAttack);
        Press(window, "BtnRefine1");
        Assert.Equal(("+1", attack + 2), (window.Says("Cells/0/level"), Owned(EnumAttributeType.MinPhysicalAttack)));
        Assert.Equal([false, false, false], RedPoints());

        // Reads the menu, the page's tab and the piece's cell afresh at each call.
        bool[] RedPoints() =>
            [HasRedPoint(EnumSystemOpen.IntensifyButton), window.HasRedPointAt("Refine_Toggle"),
                window.HasRedPointAt("Cells/0")];
    }

    /// <summary>
    /// The three ends of a run: ten steps are done, the sand is used up (3 sand, level 3), or the
    /// piece reaches its last level, 20, after two steps from 18.
    /// </summary>
    [Theory]
    [InlineData(0, 99, 10, null)]
    [InlineData(0, 3, 3, "Not enough")]
    [InlineData(18, 99, 20, "can't be refined")]
    public void A_run_takes_a_step_each_second_until_ten_or_until_it_cannot(int from, int sand, int reached, string? why)
    {
        game.Rework(weapon, piece => piece.Refined = from);
        Give($"{Sand},{sand}");
        Press(OpenSmithy(Refine), "BtnRefine10");
        Assert.Equal(from + 1, Level);
        game.Until(() => Level == reached, seconds: .1f);
        game.Pass(.3);
        Assert.True(why is null || TestGame.Reads(why));
        // Long enough for a run that was still waiting to take more steps or to complain, so
        // neither may happen after its end.
        game.Pass(11);
        Assert.True(Level == reached && !TestGame.Reads("took too long"));
    }

    [Fact]
    public void A_run_blocks_the_page_and_ends_with_it()
    {
        Give($"{Sand},99");
        var window = OpenSmithy(Refine, hat);
        Press(window, "BtnRefine10");
        // Clicks on the sword's cell while the run goes on. The helm stays chosen, so later steps
        // can't land on another piece.
        game.ClickAt(Engine.Children.Find(window.Node, "Cells/0")!.ToWorld(default));
        Assert.Contains("helm", window.Says("Steps/name"));
        Press(window, "Strengthen_Toggle");
        Press(window, "Refine_Toggle");
        game.Pass(12);
        // Only the first step was made. Leaving the page ended the run, and coming back did not
        // resume it.
        Assert.Equal((0, 1), (Level, WornOn(hat)!.Rlevel));
    }

    [Fact]
    public void A_run_without_an_answer_gives_up()
    {
        Give($"{Sand},99");
        var window = OpenSmithy(Refine);
        // The server has the sword at its last level while the client still believes it can be
        // refined. The step therefore never shows up and the run must end by its own time limit.
        game.OnServer(me => me.Kept<Worn>().Pieces[weapon].Refined = 20);
        Press(window, "BtnRefine10");
        game.Pass(10);
        Assert.True(TestGame.Reads("took too long"));
    }

    [Fact]
    public void Auto_spends_everything_on_the_lowest_pieces()
    {
        game.Rework(weapon, piece => piece.Refined = 2);
        Give($"{Sand},10|{Sand + free},8");
        Press(OpenSmithy(Refine), "BtnRefineAuto");
        // 18 sand for nine pieces, of which the sword has 2: sixteen bring the other eight to 2,
        // and the last two raise the first two pieces to 3. Bound and unbound sand are spent
        // alike.
        Assert.Equal([3, 3, 2, 2, 2, 2, 2, 2, 2], EquipModule.Instance.GetAllEquips(Refine).Select(piece => piece.Rlevel));
        Assert.Equal(18, GiftJourneyModule.Instance.GetProgress(Enum_Journey_Type.EquipAlchemy));
    }

    [Fact]
    public void Auto_refines_the_others_when_the_chosen_piece_is_at_its_best()
    {
        // The page opens on the sword, which can take no more. The button must not stop at that
        // but go on to the others.
        game.Rework(weapon, piece => piece.Refined = 20);
        Give($"{Sand},2");
        Press(OpenSmithy(Refine), "BtnRefineAuto");
        Assert.True(WornOn(hat)!.Rlevel > 0);
    }

    [Fact]
    public void A_locked_page_says_when_it_opens_and_the_shown_one_stays()
    {
        var window = OpenSmithy(Refine);
        EquipOperateUI.Open(Rebuild);
        game.Pass(.3);
        // Level 15 is below the 28 that the other page needs, so the request gives a message and
        // the refining page is still there.
        Assert.True(TestGame.Reads("28") && TestGame.Reads("Ten times", window));
    }
}
