using Engine.UI;
using ProfessionRows = System.Linq.IGrouping<EnumProfession, ProfessionChoicePrototype>;

/// <summary>Makes a new character: profession, sex and name, with a figure that shows what it will be like.</summary>
public sealed partial class CreatePlayerUI : WindowUI
{
    [Child("name")] readonly TextInput inputName = null!;
    [Child("enterGame")] readonly Node btnEnterGame = null!;
    [Child("random")] readonly Node btnRandom = null!;
    [Child("backBtn")] readonly Node btnBack = null!;
    [Child("title")] readonly Label lbTitle = null!;
    [Child("professionIcon")] readonly Picture professionIcon = null!;
    [Child("sv")] readonly ScrollView sv = null!;
    [Child("sv/desc")] readonly Label lbDesc = null!;
    [Child("sexList")] readonly Grid sexGrid = null!;
    [Child("sexList/male")] readonly Node male = null!;
    [Child("sexList/female")] readonly Node female = null!;
    [Child("jobList")] readonly Grid jobGrid = null!;

    /// <summary>The table's rows by profession, both in the table's order.</summary>
    readonly List<ProfessionRows> professionConfigList =
        [.. PrototypeManager.Instance.GetTableList<ProfessionChoicePrototype>().GroupBy(row => row.profession)];

    readonly Dictionary<EnumProfession, CreateProfessionButton> jobBtnList = [];
    CreateSexButton btnSexMale = null!, btnSexFemale = null!;
    LoginModule loginModule = null!;
    EnumProfession profession = EnumProfession.JianDun;
    EnumSex sex = EnumSex.Male;

    /// <summary>Only the Chinese editions make up names.</summary>
    static bool MakesNames => Game.Instance.languageType is EnumLanguageType.CN or EnumLanguageType.DROVIK;

    protected override Backdrop Backdrop => Backdrop.None;

    public override void OnAwake()
    {
        loginModule = ModuleHelper.loginModule!;
        (btnSexMale, btnSexFemale) = (male.Need<CreateSexButton>(), female.Need<CreateSexButton>());
        male.OnClick(() => SelectSex(EnumSex.Male));
        female.OnClick(() => SelectSex(EnumSex.Female));
        btnEnterGame.OnClick(OnEnterGameClick);
        btnRandom.OnClick(SetRandomName);
        btnBack.OnClick(OnBackButtonClick);
        btnRandom.Active = MakesNames;
        inputName.Placeholder = LangStringDefine.GetString(LangStringDefine.EnterName);
        inputName.Changed += OnInputNameChange;
        this.Listen(NotificationNames.SET_RANDOM_NAME, SetRandomName);
    }

    public override void SetUI(object?[] uiParams)
    {
        CreateJobButtons();
        SelectProfession((EnumProfession)Chance.Dice.Next((int)EnumProfession.JianDun, (int)EnumProfession.ChangGong + 1));
        if (inputName.Value.Length == 0) SetRandomName();
    }

    public override void OnRelease() => ReleaseFigures();

    void CreateJobButtons() => jobGrid.Show(professionConfigList, (CreateProfessionButton button, ProfessionRows rows) =>
    {
        button.Refresh(rows.First(), rows.Any(row => row.openFlag));
        jobBtnList[rows.Key] = button;
    }, OnJobClick);

    void OnJobClick(ProfessionRows rows)
    {
        if (jobBtnList[rows.Key].Open) SelectProfession(rows.Key);
        else MessageTipsManager.ShowMessage(LangStringDefine.JobNotOpen);
    }

    void SelectProfession(EnumProfession wanted)
    {
        profession = jobBtnList.ContainsKey(wanted) ? wanted : professionConfigList.FirstOrDefault()?.Key ?? wanted;
        RefreshSexButton();
        foreach (var (key, button) in jobBtnList) button.SetSelect(key == profession);
    }

    /// <summary>Offers the sexes of the profession, and keeps the chosen one where it is open.</summary>
    void RefreshSexButton()
    {
        if (professionConfigList.Find(rows => rows.Key == profession) is not { } rows) return;
        btnSexMale.SetOpenState(rows.Any(row => row.sex == EnumSex.Male));
        btnSexFemale.SetOpenState(rows.Any(row => row.sex == EnumSex.Female));
        sexGrid.Reposition();
        if ((rows.LastOrDefault(row => row.openFlag && row.sex == sex) ?? rows.LastOrDefault(row => row.openFlag)) is { } open)
            SelectSex(open.sex);
        else LogCtrl.Error("{0} 职业找不到开放的性别配置", profession);
    }

    ProfessionChoicePrototype? GetProfessionPrototype(EnumSex wanted) =>
        professionConfigList.Find(rows => rows.Key == profession)?.FirstOrDefault(row => row.sex == wanted);

    void SelectSex(EnumSex wanted)
    {
        if (GetProfessionPrototype(wanted) is not { } row) return;
        if (!row.openFlag)
        {
            MessageTipsManager.ShowMessage(LangStringDefine.JobNotOpen);
            return;
        }
        bool changed = sex != wanted;
        sex = wanted;
        if (changed) SetRandomName();
        btnSexMale.SetSelect(sex == EnumSex.Male);
        btnSexFemale.SetSelect(sex == EnumSex.Female);
        RefreshInfo(row);
        RefreshPrivew(row);
    }

    void RefreshInfo(ProfessionChoicePrototype row)
    {
        lbTitle.Text = row.Name;
        lbDesc.Text = row.Story;
        Utilities.SetItemIcon(professionIcon, row.professionDescIcon, false);
        sv.ResetPosition();
    }

    void OnInputNameChange(string value)
    {
        string clean = value.Replace("\n", "").Replace("\\n", "");
        if (clean != value) inputName.Value = clean;
    }

    /// <summary>Takes the next name, or asks the server for more.</summary>
    void SetRandomName()
    {
        if (!MakesNames) return;
        string name = loginModule.GetRandomName((int)sex);
        if (name.Length > 0) inputName.Value = name;
        else LoginModule.SendGetRandomName();
    }

    void OnEnterGameClick()
    {
        if (GetProfessionPrototype(sex) is not { } row) return;
        if (inputName.Value.Length == 0) MessageTipsManager.ShowMessage(LangStringDefine.Name_Length_12);
        else LoginModule.SendCreatePlayer(row.PrototypeId, inputName.Value, 1, 1, 1);
    }

    void OnBackButtonClick()
    {
        if (loginModule.PlayerInfos.Count > 0)
        {
            GameStateManager.Instance.SetActiveState(GameStateManager.SelectPlayerState);
            return;
        }
        NetManager.Instance.DisConnect();
        GameStateManager.Instance.SetActiveState(GameStateManager.LoginState);
    }
}
