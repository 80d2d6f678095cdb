/*
 * Lists event screens for sampling, each given as a UI type with its arguments or as a named page
 * that a function opens. InFruit prepares the tree first.
 */
using Tests.Screens;

namespace Tests.ClientRoom.Features.Welfare;

/// <summary>The share draw, the journey and the wishing tree.</summary>
public sealed class EventScreens : Samples
{
    protected override bool HasResidents => true;

    public override IEnumerable<Sample> All =>
    [
        new(EnumUIType.PreferenceLootingUI),
        new Sample(EnumUIType.PreferenceLootingUI).After("tanhao"),
        new(EnumUIType.LootingAwardRecord, _ => [LootingModule.Instance.GetLootingData(group: 1)]),
        new("Journey", game => game.Page(EnumSystemOpen.Welfare_Journey)) { KeepsToPage = true },
        new("WishingTree", InFruit) { KeepsToPage = true },
        new(EnumUIType.WishTreeDetailUI, _ => [PrototypeManager.Instance.GetTableList<WishTreePrototype>()]),
    ];

    static void InFruit(TestGame game)
    {
        FirstDaysTests.SkipTo(game, DayOfWeek.Saturday);
        // Starting at 1 waters the tree Max_Time - 1 times, so it bears fruit and has one watering
        // left. Saturday comes first because the tree takes water at the weekend.
        for (int i = 1; i < GiftNodeWishingTreeModule.Max_Time; i++) GiftNodeWishingTreeModule.SendMsgCGWaterWishTree();
        game.Page(EnumSystemOpen.Welfare_WishingTree);
    }
}
