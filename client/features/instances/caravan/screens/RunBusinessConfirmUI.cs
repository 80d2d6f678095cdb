using Engine.UI;

/// <summary>The last question before the goods are loaded. It stays until the server has agreed.</summary>
public sealed class RunBusinessConfirmUI : WindowUI
{
    [Child("btnOK")] readonly Button _btnOK = null!;
    [Child("btnModify")] readonly Button _btnModify = null!;

    protected override bool ClosesOnClickBeside => true;

    public override void OnLoad()
    {
        _btnOK.OnClick(RunBusinessCommodityManager.Instance.ConfirmCommodity);
        _btnModify.OnClick(Close);
    }
}
