using com.quarn.common.message;
using Server;
using static EnumEquipOperateUIType;
using static Tests.ClientRoom.Features.Equipment.Smithy;

namespace Tests.ClientRoom.Features.Equipment;

/// <summary>Washing and rebuilding, on a sword of the second rank.</summary>
public sealed class WashTests() : SmithyGame(level: 30)
{
    const int water = 25101, coal = 25103;

    static EquipInfo Sword => WornOn(weapon)!;

    [Fact]
    public void New_lines_count_once_they_are_saved_and_locked_ones_stay_at_a_price()
    {
        Give($"{water},2|{water + free},2");
        long power = Owned(EnumAttributeType.Fighting);
        Press(OpenSmithy(Wash), "BtnWash");
        Assert.Equal((4, 0, power),
            (Sword.lastWashInfoListList.Count, Sword.saveWashInfoListList.Count, Owned(EnumAttributeType.Fighting)));
        Press(Window!, "BtnChange");
        Assert.Equal(power + Sword.saveWashInfoListList[^1].AttrVal, Owned(EnumAttributeType.Fighting));

        for (int line = 2; line >= 0; line--) Press(Window!, $"ScrollViewCurrent/Grid/{line}/lock");
        Assert.True(TestGame.Reads("at most 2 lines"));
        Assert.EndsWith("/3", Window!.Says("GridCost/0/num"));
        Press(Window!, "BtnWash");
        Assert.Equal(0, Count(water) + Count(water + free));
        Assert.Equal([0, 1, 1, 0], Sword.saveWashInfoListList.Select(line => line.IsLock));
        Assert.Equal(Lines(Sword.saveWashInfoListList)[1..3], Lines(Sword.lastWashInfoListList)[1..3]);

        var waiting = Lines(Sword.lastWashInfoListList);
        game.LeaveAndReturn();
        Assert.Equal(waiting, Lines(Sword.lastWashInfoListList));
        Assert.EndsWith("/3", OpenSmithy(Wash).Says("GridCost/0/num"));

        static List<(int, int)> Lines(IEnumerable<EquipWashInfo> lines) => [.. lines.Select(line => (line.AttrId, line.AttrVal))];
    }

    [Fact]
    public void A_mended_line_leaves_the_locks_on()
    {
        game.Rework(weapon, piece => piece.Washed = [new(Stat.MaxHP, 9), new(Stat.MinMagicAttack, 5), new(Stat.MaxMagicAttack, 7), new(Stat.Fighting, 9)]);
        Press(OpenSmithy(Wash), "ScrollViewCurrent/Grid/1/lock");
        game.CutLine();
        game.Pass(1);
        Assert.True(Window!.Part("ScrollViewCurrent/Grid/1/lock").Get<Engine.UI.Toggle>()!.Value);
        Assert.EndsWith("/2", Window!.Says("GridCost/0/num"));
    }

    [Theory]
    [InlineData(20, "BtnWash", "was better")]
    [InlineData(20, "BtnChange", null)]
    [InlineData(5, "BtnChange", "are weaker")]
    [InlineData(10, "BtnWash", null)]
    public void The_better_set_is_not_lost_unasked(int fresh, string button, string? question)
    {
        Give($"{water},1");
        var before = game.Rework(weapon, piece => (piece.Washed, piece.LastWash) = (Health(10), Health(fresh)));
        Press(OpenSmithy(Wash), button);
        if (question is not null)
        {
            Assert.Contains(question, game.Box);
            Assert.Same(before, Sword);
            game.Answer(ok: true);
            game.Pass(.3);
        }
        Assert.NotSame(before, Sword);

        static List<WashLine> Health(int value) => [new(Stat.MaxHP, value), new(Stat.Fighting, value)];
    }

    [Theory]
    [InlineData(Wash, "BtnWash", water, 1)]
    [InlineData(Rebuild, "BtnRebuild", coal, 2)]
    public void A_double_click_pays_once(EnumEquipOperateUIType page, string button, int cost, int price)
    {
        Give($"{cost},9");
        game.DoubleClick(OpenSmithy(page), button);
        Assert.Equal(9 - price, Count(cost));
    }

    [Fact]
    public void The_least_attack_is_never_rolled_above_the_most()
    {
        var ranges = new Dictionary<Stat, int[]> { [Stat.MinMagicAttack] = [30, 40], [Stat.MaxMagicAttack] = [20, 25] };
        var piece = new Piece();
        game.OnServer(me => piece.Roll(me.Server.Dice, ranges));
        Assert.Equal(piece.Values[Stat.MinMagicAttack], piece.Values[Stat.MaxMagicAttack]);
    }

    [Fact]
    public void Rebuilding_shows_what_rose_and_stops_at_the_best_values()
    {
        Give($"{coal},4");
        game.OnServer(me => me.Server.Dice.Seed(1));
        Press(OpenSmithy(Rebuild), "BtnRebuild");
        var ranges = Sword.Row()!.Value;
        Assert.All(EquipEx.GetEquipValue(Sword), value => Assert.InRange(value.Value, ranges[value.Key][0], ranges[value.Key][1]));
        Assert.Equal("22", Window!.Says("ScrollViewCurrent/Grid/2/normal"));
        Assert.StartsWith("[7BE08A]", Window!.Says("ScrollViewNew/Grid/2/normal"));

        game.Rework(weapon, piece => piece.Values = ranges.ToDictionary(range => (Stat)range.Key, range => range.Value[1]));
        Press(Window!, "BtnRebuild");
        Assert.True(TestGame.Reads("at their best") && Count(coal) == 2);
        Assert.EndsWith(EquipRebuildCell.AtMost, OpenSmithy(Rebuild).Says("ScrollViewCurrent/Grid/2/normal"));
    }
}
