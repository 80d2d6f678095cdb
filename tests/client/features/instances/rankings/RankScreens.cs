using Tests.Screens;

namespace Tests.ClientRoom.Features.Instances;

public sealed class RankScreens : Samples
{
    public override IEnumerable<Sample> All =>
        [new(EnumUIType.RankUI), new(EnumUIType.RankUI, 3), new(EnumUIType.RankUI, 10), new(EnumUIType.RankUI, 17)];
}
