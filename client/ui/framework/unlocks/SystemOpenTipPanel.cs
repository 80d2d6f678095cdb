using Engine.UI;

/// <summary>Says what a function is for and what opens it. Parameter: the function's row id.</summary>
public sealed class SystemOpenTipPanel : BaseUI
{
    [Child("openLevel")] readonly Label _lbOpenLevel = null!;
    [Child("systemName")] readonly Label _lbSytemName = null!;
    [Child("desc")] readonly Label _lbDesc = null!;
    [Child("systemIcon")] readonly Sprite _spIcon = null!;
    [Child("closeBtn")] readonly Button _closeBtn = null!;

    public override void OnAwake()
    {
        UIControlCenter.UIManager.Set2Top(Node);
        UIExtraManager.SetUIToMessageBlock(Node, _ => Close());
        UIExtraManager.SetButtonEventHandler(_closeBtn, EnumButtonEvent.OnClick, (_, _, _, _) => Close());
    }

    public override void SetUI(object?[] uiParams)
    {
        base.SetUI(uiParams);
        if (uiParams is not [int id, ..] || PrototypeManager.Instance.GetPrototype<SystemOpenLimitPrototype>(id) is not { } row) return;
        (_lbSytemName.Text, _lbDesc.Text) = (row.Name, row.Desc);
        _lbOpenLevel.Text = SystemOpenLimitManager.Instance.GetLimitText(row);
        UIAtlasManager.SetSpriteName(_spIcon, row.Icon);
    }
}
