using Engine.UI;

/// <summary>The page on which a player founds a war group.</summary>
public sealed class WarGroupCreateUI : ShownPage
{
    const int usualLevel = 20;

    [Child("nameInput")] readonly TextInput _inputName = null!;
    [Child("DecalarationInput")] readonly CountedInput _inputDeclaration = null!;
    [Child("levelCondition")] readonly Label _lbLevel = null!;
    [Child("levelCheck")] readonly Node _txLevelCheck = null!;
    [Child("moneyCondition")] readonly MoneyTemplateUI price = null!;
    [Child("moneyCheck")] readonly Node _txMoneyCheck = null!;
    [Child("icon")] readonly Picture _icon = null!;
    [Child("IconGrid")] readonly CellList _iconGrid = null!;
    [Child("autoJoin")] readonly Toggle _toggleAutoJoin = null!;
    [Child("createBtn")] readonly Button _btnCreate = null!;
    [Child("helpBtn")] readonly Button _btnHelp = null!;

    int _iconId;

    static int CreateLevel => SystemPrototype.GetIntParam(SystemPrototype.WarGroupCreateLevel) is > 0 and var level ? level : usualLevel;

    static CostMoneyHelper.CostMoney CreateCost =>
        CostMoneyHelper.CostMoney.Read(SystemPrototype.GetStringParam(SystemPrototype.WarGroupCreateCostMoney));

    static bool HasLevel => EntityManager.User?.level >= CreateLevel;

    public static void ShowHelp() =>
        CharacterHelp.ShowHelpNote(LangStringDefine.WARGROUP_CREATE_TITLE, LangStringDefine.WARGROUP_CREATE_CONTEXT);

    protected override void OnWake()
    {
        _inputName.KeepToOneLine();
        _btnCreate.OnClick(() => CostMoneyHelper.Pay(CreateCost.moneyType, CreateCost.money, Found));
        _btnHelp.OnClick(ShowHelp);
    }

    protected override void OnShown()
    {
        price.Refresh(CreateCost);
        _txMoneyCheck.Active = CostMoneyHelper.MoneyEnough(CreateCost.moneyType, CreateCost.money, exange: false);
        UIUtility.SetLabelText(_lbLevel, $"{CreateLevel}", HasLevel);
        _txLevelCheck.Active = HasLevel;
        _inputName.Placeholder = Lang.EnterName;
        _inputDeclaration.Value = Lang.WARGROUP_CREATE_DECLARATION;
        _iconGrid.Show(WarGroupFlagPrototype.All, row => SetIconById(row.PrototypeId));
        _iconGrid.Choose(0);
    }

    void SetIconById(int id)
    {
        _iconId = id;
        WarGroupFlagPrototype.Show(_icon, _iconId);
    }

    void Found()
    {
        if (!HasLevel) MessageTipsManager.ShowMessage(LangStringDefine.WARGROUP_CREATE_LEVEL_NOT_ENOUGH, CreateLevel);
        else if (_inputName.Value == "") MessageTipsManager.ShowMessage(LangStringDefine.WARGROUP_NAME_NAME_LENGTH);
        else if (_inputDeclaration.Value == "") MessageTipsManager.ShowMessage(LangStringDefine.WARGROUP_DECLARATION_LENGTH);
        else WarGroupModule.SendWarGroupCreateRequest(_inputName.Value, _inputDeclaration.Value, _iconId, _toggleAutoJoin.Value);
    }
}
