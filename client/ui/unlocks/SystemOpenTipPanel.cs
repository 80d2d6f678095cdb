using Engine.UI;

/// <summary>Says what a function is for and what opens it. Parameter: the function's row id.</summary>
public sealed class SystemOpenTipPanel : WindowUI
{
    [Child("openLevel")] readonly Label _lbOpenLevel = null!;
    [Child("systemName")] readonly Label _lbSytemName = null!;
    [Child("desc")] readonly Label _lbDesc = null!;
    [Child("systemIcon")] readonly Sprite _spIcon = null!;

    protected override bool ClosesOnClickBeside => true;

    public override void SetUI(object?[] uiParams)
    {
        if (SystemOpenLimitPrototype.Of(Param(0, 0)) is not { } row) return;
        (_lbSytemName.Text, _lbDesc.Text) = (row.Name, row.Desc);
        _lbOpenLevel.Text = SystemOpenLimitManager.Instance.GetLimitText(row);
        UIAtlasManager.SetSpriteName(_spIcon, row.Icon);
    }
}
