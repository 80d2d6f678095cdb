using Engine.UI;

/// <summary>The tab of a timed offer: its name, and the time that is left.</summary>
public sealed class LevelPowerPurchaseItem : Component, ICell<BuyLevelPower>
{
    [Child("labName")] readonly Label labName = null!;

    public void Show(BuyLevelPower levelPower)
    {
        string? name = LevelPowerPurchaseLimitPrototype.Of(levelPower.Id)?.Name;
        Countdown.Begin(labName, levelPower.LimitTime, left => $"{name}\n{Utilities.GetTimeHourString(left)}");
    }
}
