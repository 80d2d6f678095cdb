using com.quarn.common.message;
using System.Numerics;
using Tests.Screens;

namespace Tests.ClientRoom.Features.Instances;

/// <summary>What boxes and treasure maps show.</summary>
public sealed class TreasureScreens : Samples
{
    const int gildedMap = 55001, firstMaterial = 11101;

    public override IEnumerable<Sample> All =>
    [
        new(EnumUIType.TreasureBoxPanel, _ => [Found(2)]),
        new(EnumUIType.TreasureBoxPanel, _ => [Found(9)]) { Name = "TreasureBoxPanel-Many" },
        new(EnumUIType.Panel_TreasureMonsterUI, gildedMap, new Vector3(135.5f, 0, 120), 180, null),
    ];

    static List<BackpackInfo> Found(int kinds) =>
        [.. Enumerable.Range(firstMaterial, kinds).Select(item => new BackpackInfo { Bid = (int)EnumBID.Item, Sid = item, Num = 3 })];
}
