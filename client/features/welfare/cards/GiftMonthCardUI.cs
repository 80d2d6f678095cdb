using Engine.UI;

/// <summary>The page of the two cards.</summary>
[Control("Gift_MonthCard")]
public sealed class GiftMonthCardUI() : WelfarePage(NotificationNames.CARD_STATE, NotificationNames.GIFT_CARD)
{
    [Child("Grid")] readonly Grid _grid = null!;

    protected override void Refresh() => _grid.Show([EnumPrefrenceType.Month, EnumPrefrenceType.Ferlow]);
}
