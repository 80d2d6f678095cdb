using Engine.UI;

/// <summary>A rebate's page: its head and its rows.</summary>
public abstract class RebatePage : PreferencePage<PreferenceLogicRebate>
{
    [Child("viewContent/table")] protected readonly Table _table = null!;

    protected override void Show(PreferenceLogicRebate logic)
    {
        var head = logic.Head!;
        ShowHead(head.Message1, head.Banner);
        ShowRows(logic);
    }

    protected virtual void ShowRows(PreferenceLogicRebate logic) => _table.Show(logic.Claims);
}

/// <summary>The page of the platform's rebate.</summary>
[Control("Preference_ChannelRebate")]
public sealed class PreferenceChannelRebate : RebatePage;

/// <summary>The page of a day's recharges or spending.</summary>
[Control("Preference_DailyRebate")]
public sealed class PreferenceDailyRebate : RebatePage;

/// <summary>The page of a day's single recharges.</summary>
[Control("Preference_DailySingleRecharge")]
public sealed class PreferenceDailySingleRecharge : RebatePage;
