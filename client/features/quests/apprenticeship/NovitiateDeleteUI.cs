using Engine.UI;

/// <summary>Lets a master choose an apprentice to dismiss.</summary>
public sealed class NovitiateDeleteUI : WindowUI
{
    [Child("Content/view")] readonly CellList disciples = null!;
    [Child("Content/btnOK")] readonly Button _btnOK = null!;
    [Child("Content/btnCancel")] readonly Button _btnCancel = null!;
    NovitiateInfo? _currentSelect;

    protected override bool ClosesOnClickBeside => true;

    static NovitiateManager Manager => NovitiateManager.Instance;

    public override void OnLoad()
    {
        _btnCancel.OnClick(Close);
        _btnOK.OnClick(() => Manager.DeleteDisciple(_currentSelect, isSent =>
        {
            if (isSent) Close();
        }));
        _btnOK.Interactive = false;     // until he has chosen one
        bool isMaster = Manager.GetCurrentType() == EnumNovitiateLevelType.Teacher;
        disciples.Show<UIItemNormalScr, NovitiateInfo>(isMaster ? Manager.GetRealDatas(EnumNovitiateLevelType.Teacher) : [],
            UIItemFreshUtility.RefreshNovitiate, chosen => (_currentSelect, _btnOK.Interactive) = (chosen, true));
    }
}
