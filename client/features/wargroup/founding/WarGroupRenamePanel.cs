using Engine.UI;

/// <summary>Asks for the war group's new name; the server's yes closes it.</summary>
public sealed class WarGroupRenamePanel : WindowUI
{
    [Child("input")] readonly TextInput _inputName = null!;
    [Child("okBtn")] readonly Button _btnRename = null!;
    [Child("addBtn")] readonly Button _btnBuyItem = null!;
    [Child("costItem")] readonly UIItemNormalScr _uiCostItem = null!;

    protected override bool ClosesOnClickBeside => true;

    static WarGroupManager Group => WarGroupManager.Instance;

    public override void OnLoad()
    {
        _btnRename.OnClick(Rename);
        _inputName.Submitted += _ => Rename();
        _btnBuyItem.OnClick(GoToSource);
        this.Follow(ShowPrice, NotificationNames.REFRESH_PACKAGE_ALL_ITEM);
    }

    static void GoToSource()
    {
        int item = Group.renameCost.unboundItemId;
        if (ItemPrototype.Of(item)?.itemObtain is [var first, ..])
            ItemHelper.JumpToOrigin(first, item);
    }

    void ShowPrice() => UIItemFreshUtility.FreshUICostItem(_uiCostItem, (int)EnumBID.Item, Group.renameCost, EFreshCountType.CostOnly);

    void Rename()
    {
        if (!Group.renameCost.IsCostEnough(showTip: true)) return;
        string name = _inputName.Value;
        if (name == "") MessageTipsManager.ShowMessage(LangStringDefine.WARGROUP_NAME_NAME_LENGTH);
        else Question.Ask(
            Lang.WARGROUP_CONFIRM_RENAME.With(Markup.Literal(Group.warGroupname), Markup.Literal(name)),
            () => WarGroupModule.SendRenameWarGroupName(name));
    }
}
