/*
 * Yields one sample of the rank screen for each of six list types, among residents.
 */
using Tests.Screens;

namespace Tests.ClientRoom.Features.Instances;

public sealed class RankScreens : Samples
{
    protected override bool HasResidents => true;

    public override IEnumerable<Sample> All =>
        [.. new[] { 1, 2, 3, 10, 17, 18 }.Select(type => new Sample(EnumUIType.RankUI, type) { Name = $"RankUI-{type}" })];
}
