using Engine.UI;

/// <summary>
/// The captain chooses how the caravan goes on, or sells here; after 30 seconds the marked leg is taken. Parameter: the station.
/// </summary>
public sealed class RunBusinessSelectPathUI : WindowUI
{
    const int secondsToChoose = 30;

    [Child("Content/labTime")] readonly Label _labTime = null!;
    [Child("Content/gridItems")] readonly CellList _gridItems = null!;
    [Child("Content/btnOK")] readonly Button _btnOK = null!;
    [Child("Content/btnCancel")] readonly Button _btnCancel = null!;

    List<RunBusinessPathProtytype> legs = [];
    int secondsLeft = secondsToChoose;

    protected override bool ClosesOnClickBeside => true;

    public static void Open(RunBusinessPathProtytype station) =>
        Screens.OpenMutexUI(EnumUIType.RunBusinessSelectPathUI, [station]);

    public override void OnLoad()
    {
        legs = RunBusinessManager.GetOpenChoices(Param<RunBusinessPathProtytype?>(0, null));
        if (legs is [])
        {
            Close();
            return;
        }
        _btnOK.OnClick(ClickOk);
        _btnCancel.OnClick(EventClickbtnCancel);
        _gridItems.Show(legs, (RunBusinessSelectPathItem item, RunBusinessPathProtytype leg) => item.SetContent(leg, legs[0].PrototypeId));
        _gridItems.Select(0);
        EventRefreshTime();
        Repeat(1, 1, EventRefreshTime);
    }

    void EventRefreshTime()
    {
        if (secondsLeft == 0) ClickOk();
        else _labTime.Text = Lang.SecondsLeft.With(secondsLeft--);
    }

    void ClickOk()
    {
        CancelCalls();
        if (_gridItems.SelectedIndex >= 0) RunBusinessManager.Instance.AskForContract(legs[_gridItems.SelectedIndex].PrototypeId);
        Close();
    }

    void EventClickbtnCancel()
    {
        RunBusinessManager.Instance.InteractBalance(RunBusinessManager.NoPath);
        Close();
    }
}
