using Engine.UI;

/// <summary>What the fence gives for a robber's loot.</summary>
public sealed class RunBusinessRobSaleUI : RunBusinessSheetUI
{
    [Child("labLimit")] readonly Label _labLimit = null!;
    [Child("Content/btnOK")] readonly Button _btnOK = null!;

    public override void OnLoad()
    {
        _btnOK.OnClick(EventClickbtnOK);
        Screens.CloseMutexUI(EnumUIType.Panel_RunBusinessRobInfoUI);      // it led him here, and shows the same
        InitialDatas();
    }

    protected override void ShowMore(CommodityCarData car) => _labLimit.Text = $"{IdentityManager.Instance.ProfitSpace}";

    void EventClickbtnOK()
    {
        RunBusinessManager.Instance.SendRunBusinessEnd(RunBusinessManager.NoPath);
        Close();
    }
}
