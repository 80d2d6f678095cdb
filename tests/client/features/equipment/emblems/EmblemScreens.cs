/*
 * Lists samples of the emblem screens in the DEV edition: one emblem asleep, one with its stones,
 * and the detail window.
 */
using com.quarn.common.message;
using Tests.Screens;

namespace Tests.ClientRoom.Features.Equipment;

public sealed class EmblemScreens : Samples
{
    const int lamp = 1, gate = 3;

    protected override EnumLanguageType Edition => EnumLanguageType.DEV;

    public override IEnumerable<Sample> All =>
    [
        new Sample(EnumUIType.EmblemUI, EnumEmblemUIType.EmblemUpdate, gate) { Name = "EmblemUI-asleep" },
        new(EnumUIType.EmblemUI, WithAllStones),
        new(EnumUIType.EmblemDetailUI, _ => [EmblemModule.Instance.GetEmblemInfoByGroupId(lamp), 2]),
    ];

    /// <summary>
    /// The order matters: the emblem is woken first, then raised by ten requests, then its stones
    /// are woken, and only then is stone 1 strengthened.
    /// </summary>
    static object?[] WithAllStones(TestGame game)
    {
        var net = NetManager.Instance;
        net.Send(new CGEmblemActive { GroupId = lamp });
        for (int level = 1; level < 11; level++) net.Send(new CGEmblemAddLevel { GroupId = lamp });
        for (int stone = 1; stone <= 5; stone++) net.Send(new CGStoneActive { GroupId = lamp, StonePos = stone });
        net.Send(new CGStoneStrength { GroupId = lamp, StonePos = 1 });
        game.Pass(1);
        return [];
    }
}
