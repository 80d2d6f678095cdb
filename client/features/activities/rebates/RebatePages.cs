using Engine.UI;

/// <summary>A rebate's page: its head, a second line, and its rows.</summary>
public abstract class RebatePage : PreferencePage<PreferenceLogicRebate>
{
    [Child("labReset")] readonly Label _labTitleDes2 = null!;
    [Child("viewContent/table")] readonly Table _table = null!;

    protected override void Show(PreferenceLogicRebate logic)
    {
        var head = logic.Head!;
        ShowHead(head.Message1, head.Banner);
        if (logic is PreferenceLogicFosterRebate) _labTitleDes2.Text = head.Message3;
        _table.Show(logic.Claims);
    }
}

/// <summary>The page of the rebate for growth.</summary>
[Control("Preference_FosterRebate")]
public sealed class PreferenceFosterRebate : RebatePage;

/// <summary>The page of the platform's rebate.</summary>
[Control("Preference_ChannelRebate")]
public sealed class PreferenceChannelRebate : RebatePage;

/// <summary>The page of a day's recharges or spending.</summary>
[Control("Preference_DailyRebate")]
public sealed class PreferenceDailyRebate : RebatePage;

/// <summary>The page of a day's single recharges.</summary>
[Control("Preference_DailySingleRecharge")]
public sealed class PreferenceDailySingleRecharge : RebatePage;
