/*
 * Shows one row of the function table as icon, name, red point and effect, with a countdown below
 * the name while a timed function is open. Refresh sets the whole state and may be called again
 * with another row. OnStep then works from that state until the time is up, and closes the
 * function through SystemOpenLimitManager.
 */
using Engine.UI;

/// <summary>The main screen's button of one function.</summary>
public sealed class MainUIButtonTemplate : Component
{
    [Child("icon")] readonly Sprite _icon = null!;
    [Child("name")] readonly Label _name = null!;
    [Child("redPoint")] readonly Sprite _spRedPoint = null!;

    SystemOpenLimitPrototype? data;
    string caption = "";
    /// <summary>
    /// endTime is in milliseconds, shownSeconds in whole seconds; -1 there makes the next step
    /// write the text.
    /// </summary>
    long endTime, shownSeconds;
    bool isUpdate;

    public EnumSystemOpen systemOpen { get; private set; }

    public void Refresh(SystemOpenLimitPrototype row)
    {
        (data, systemOpen) = (row, (EnumSystemOpen)row.uiId);
        UIAtlasManager.SetSpriteName(_icon, row.Icon);
        _icon.Size = row.buttonSize;
        endTime = row.ShowType == EnumShowType.CoutDown ? EndTimeOf(row) : 0;
        // A row without a countdown has the end time 0 and one that is over lies in the past, so
        // both keep their plain name and OnStep leaves them alone.
        isUpdate = endTime >= TimeManager.GetTimeStamp();
        caption = (isUpdate ? ModuleManager.Instance.GetModule<DailyGiftModule>()?.OfferOf(systemOpen)?.Name : null) ?? row.Name;
        (_name.Text, shownSeconds) = (isUpdate ? "" : row.Name, -1);
        Node.Name = $"{row.positionIndex:D10}";        // the grids sort by name
        ShowRedPoint(MainUIRedPointListioner.GetRedPointState(systemOpen));
        UIParticleController.KeepAt(Node, SystemOpenLimitManager.Instance.IsOpen(row) ? row.effect : 0);
    }

    static long EndTimeOf(SystemOpenLimitPrototype row) => row.uiId == (int)EnumSystemOpen.GroupFight
        ? ActivityPrototype.Of(EnumActivityType.GroupFight)?.GetEndTime() ?? 0
        : SystemOpenLimitManager.Instance.GetEndTime(row.uiId);

    public void ShowRedPoint(bool show) => _spRedPoint.Node.Active = show;

    /// <summary>Counts down to the end of a function that is open for a time, and closes it then.</summary>
    protected override void OnStep()
    {
        if (!isUpdate || data is not { } row) return;
        long left = endTime - TimeManager.GetTimeStamp();
        // The text is written once a second, not at each step: from 4999 down to 4000 the quotient
        // stays 4.
        if (left / 1000 != shownSeconds) ShowTime(left);
        if (left >= 0) return;
        // Cleared before Close, so that Close is called once, and a Refresh that it may set off
        // has the last word on this field.
        isUpdate = false;
        SystemOpenLimitManager.Instance.Close(row.uiId);
    }

    void ShowTime(long left)
    {
        shownSeconds = left / 1000;
        bool inHours = systemOpen == EnumSystemOpen.BuyLevelPowerPurchase;
        _name.Text = $"{caption}\n{(inHours ? Utilities.GetTimeHourString(left) : Utilities.GetTimeColddownString(left))}";
    }
}
