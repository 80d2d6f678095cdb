/*
 * Plays through the emblem window: waking and raising an emblem, waking its stones and
 * strengthening them. The base class supplies the game, and Open and OpenAwake bring a test to its
 * starting point. Tests then click, or send requests directly where the server's own refusal
 * matters, and compare the window with EmblemModule, the goods left and the health.
 */
using com.quarn.common.message;
using Engine;
using Engine.UI;
using static EnumEmblemUIType;

namespace Tests.ClientRoom.Features.Equipment;

public sealed class EmblemTests() : SmithyGame(level: 30, EnumLanguageType.DEV)
{
    const int lamp = 1, bell = 2, water = 25101, jade = 25102, jadeStone = 2;
    /// <summary>
    /// Pairs of item and count, one pair for each stone in order; the second is the jade for
    /// jadeStone.
    /// </summary>
    const string forAllStones = "25001,4|25102,1|20101,1|25002,1|25103,2";

    static long Health => Owned(EnumAttributeType.MaxHP);

    static EmblemDetailUI? Detail => Smithy.Screen<EmblemDetailUI>(EnumUIType.EmblemDetailUI);

    /// <summary>
    /// Stones count from 1 in requests and paths but from 0 in this list, so stone 2 is at index 1.
    /// It is read anew on each use.
    /// </summary>
    static EmblemStone Jade => EmblemModule.Instance.StonesOf(lamp)[jadeStone - 1];

    [Fact]
    public void An_emblem_wakes_and_rises_until_the_sand_ends_and_is_there_the_next_time()
    {
        long before = Health;
        // Six pieces of sand pay for waking (5) and one raise (1), so the third click must fail
        // with "Not enough" and the level stays at 2.
        Give($"{Smithy.Sand},6");
        var window = Open();
        Assert.Equal([true, true, false], RedPoints());
        Assert.Equal(CanvasLook.Grey, Face().Look);
        foreach (string button in (string[])["BtnActivate", "BtnStrength", "BtnStrength"]) Press(window, button);
        Assert.Equal(CanvasLook.Plain, Face().Look);
        Assert.True(TestGame.Reads("Not enough"));
        Assert.Equal([false, false, false], RedPoints());
        game.LeaveAndReturn();
        Assert.Equal((2, before + 90), (EmblemModule.Instance.CurrentRow(lamp)!.Level, Health));

        Picture Face() => window.Part("middle/emblem").Get<Picture>()!;
        bool[] RedPoints() => [HasRedPoint(EnumSystemOpen.Emblem),
            window.HasRedPointAt("sv/View/Cells/0"), window.HasRedPointAt("sv/View/Cells/1")];
    }

    [Fact]
    public void The_line_joins_the_stones_when_the_last_one_wakes()
    {
        var window = OpenAwake(forAllStones);
        var line = window.Node.GetBelow<Line>()!;
        for (int stone = 1; stone <= 5; stone++)
        {
            // Checked before each waking, so with none to four stones awake the line has no
            // points; only the fifth gives it all five.
            Assert.Equal(0, line.PointCount);
            Press(window, $"stones/{stone}");
            Assert.False(line.Node.Active);
            Press(Detail!, "BtnUpdate");
            game.Until(() => Detail is null);
        }
        Assert.Equal((5, true), (line.PointCount, line.Node.Active));
    }

    [Fact]
    public void Strengthening_waits_for_the_stage()
    {
        var window = OpenAwake($"{jade},3|{water},3");
        // Read after the emblem woke, so that only what the stone adds is counted below.
        long before = Health;
        Press(window, $"stones/{jadeStone}");
        Press(Detail!, "BtnUpdate");
        Strengthen(window, times: 2);
        Assert.True(TestGame.Reads("It needs stage 2") && !window.HasRedPointAt("Stone_Toggle"));
        // The same request without the button must be refused too: the level stays at 2, and of
        // three water only the one for the first step is gone.
        NetManager.Instance.Send(new CGStoneStrength { GroupId = lamp, StonePos = jadeStone });
        game.Pass(.3);
        Assert.Equal((2, 2), (Jade.Strength.Level, Count(water)));

        Press(window, "Update_Toggle");
        Press(window.Node.GetBelow<EmblemUpdateUI>()!, $"stones/{jadeStone}");
        Press(Detail!, "BtnUpdate");
        Assert.EndsWith("+2", Detail!.Says("lblName"));
        Press(Detail!, "closeButton");
        Assert.True(window.HasRedPointAt("Stone_Toggle"));
        Strengthen(window, times: 1);
        Assert.Equal((3, before + 120 + 60), (Jade.Strength.Level, Health));
    }

    [Fact]
    public void The_chosen_stone_is_strengthened_and_stays_chosen_and_a_sleeping_one_cannot_be_chosen()
    {
        var window = OpenAwake($"{forAllStones}|{water},3");
        foreach (int stone in (int[])[1, jadeStone]) NetManager.Instance.Send(new CGStoneActive { GroupId = lamp, StonePos = stone });
        game.Until(() => Jade.IsActive);
        Press(window, "Stone_Toggle");
        var page = window.Node.GetBelow<EmblemStoneUI>()!;
        Assert.True(page.Shows("stones/1/select"));
        // The click on stone 3, which sleeps, comes between choosing the jade and strengthening.
        // It must not move the choice, so the jade rises to 2 and stays selected.
        foreach (string path in (string[])[$"stones/{jadeStone}", "stones/3", "BtnUpdate"]) Press(page, path);
        Assert.Equal((2, true, false), (Jade.Strength.Level, page.Shows($"stones/{jadeStone}/select"), page.Shows("stones/1/select")));
    }

    [Fact]
    public void An_emblem_that_cannot_be_paid_stays_asleep_and_one_that_is_awake_is_not_paid_again()
    {
        // Of 14 sand the lamp takes 5. The second request for it costs nothing, and the 9 left do
        // not pay for the bell.
        Give($"{Smithy.Sand},14");
        foreach (int group in (int[])[lamp, lamp, bell]) NetManager.Instance.Send(new CGEmblemActive { GroupId = group });
        game.Pass(.3);
        Assert.Equal((lamp, 9), (EmblemModule.Instance.EmblemList.Keys.Single(), Count(Smithy.Sand)));
    }

    [Theory]
    [InlineData(EmblemUpdate)]
    [InlineData(StoneUpdate)]
    public void Both_tabs_show_after_the_return_what_was_raised_as_the_line_broke(EnumEmblemUIType tab)
    {
        Give($"{Smithy.Sand},5");
        NetManager.Instance.Send(new CGEmblemActive { GroupId = lamp });
        var window = Open(tab);
        // The row is raised on the server's own object, not by a request from the client, just
        // before the line is cut; the open tab has to catch up after the return.
        game.OnServer(me => me.Kept<Server.Emblems.ActiveEmblems>().All[0].Row++);
        game.CutLine();
        game.Until(() => window.Says("middle/lv") == "Level 2");
    }

    [Fact]
    public void Only_the_first_page_begins_with_the_emblem_that_was_asked_for()
    {
        // The bell is asked for on the stone tab, and the other tab must still begin with the
        // lamp.
        var window = Open(StoneUpdate, bell);
        Assert.Contains("Camel bell", window.Says("middle/name"));
        Press(window, "Update_Toggle");
        Assert.Contains("Lamp", window.Node.GetBelow<EmblemUpdateUI>()!.Says("middle/name"));
    }

    /// <summary>
    /// Leaves the window on the stone tab, so a caller that needs the other one has to switch back.
    /// </summary>
    void Strengthen(EmblemUI window, int times)
    {
        Press(window, "Stone_Toggle");
        for (int click = 0; click < times; click++) Press(window.Node.GetBelow<EmblemStoneUI>()!, "BtnUpdate");
    }

    /// <summary>
    /// The 5 sand are just the price of the lamp, so none is left for raising it.
    /// </summary>
    EmblemUI OpenAwake(string goods)
    {
        Give($"{Smithy.Sand},5|{goods}");
        var window = Open();
        Press(window, "BtnActivate");
        return window;
    }

    EmblemUI Open(params object?[] parameters)
    {
        UIControlCenter.UIManager.OpenMutexUI(EnumUIType.EmblemUI, parameters);
        game.Pass(.5);
        return game.Shown<EmblemUI>(EnumUIType.EmblemUI);
    }
}
