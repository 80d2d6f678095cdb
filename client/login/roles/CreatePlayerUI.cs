/*
 * Lets the player put together a new character and sends it to the server. SetUI builds the
 * profession buttons and draws a profession; SelectProfession then leads through RefreshSexButton
 * to SelectSex, which settles the table row and refreshes texts, outfits and name from it. The
 * fields _profession and _sex hold the choice, and GetProfessionPrototype turns them back into a
 * row whenever one is needed. Made-up names come from the login module's stock, or from the server
 * when that is empty, and SET_RANDOM_NAME brings the answer.
 */
using Engine.UI;
using ProfessionRows = System.Linq.IGrouping<EnumProfession, ProfessionChoicePrototype>;

/// <summary>Makes a new character: profession, sex and name, with a figure that shows what it will be like.</summary>
public sealed partial class CreatePlayerUI : WindowUI
{
    [Child("name")] readonly TextInput _inputName = null!;
    [Child("enterGame")] readonly Node _btnEnterGame = null!;
    [Child("random")] readonly Node _btnRandom = null!;
    [Child("backBtn")] readonly Node _btnBack = null!;
    [Child("title")] readonly Label _lbTitle = null!;
    [Child("professionIcon")] readonly Picture _professionIcon = null!;
    [Child("sv")] readonly ScrollView _sv = null!;
    [Child("sv/desc")] readonly Label _lbDesc = null!;
    [Child("sexList")] readonly Grid _sexGrid = null!;
    [Child("sexList/male")] readonly Node male = null!;
    [Child("sexList/female")] readonly Node female = null!;
    [Child("jobList")] readonly Grid _jobGrid = null!;

    /// <summary>The table's rows by profession, both in the table's order.</summary>
    readonly List<ProfessionRows> _professionConfigList =
        [.. ProfessionChoicePrototype.All.GroupBy(row => row.profession)];

    /// <summary>
    /// Filled by CreateJobButtons; SelectProfession takes a key in here as proof that the
    /// profession is offered.
    /// </summary>
    readonly Dictionary<EnumProfession, CreateProfessionButton> _jobButtons = [];
    CreateSexButton _btnSexMale = null!, _btnSexFemale = null!;
    LoginModule _LoginModule = null!;
    EnumProfession _profession = EnumProfession.JianDun;
    EnumSex _sex = EnumSex.Male;
    /// <summary>
    /// The last name that was filled in by the code. While the input still equals it, the player
    /// hasn't written his own, and it may be replaced.
    /// </summary>
    string madeUpName = "";

    /// <summary>Only the Chinese editions make up names.</summary>
    static bool MakesNames => Game.Instance.languageType is EnumLanguageType.CN or EnumLanguageType.DROVIK;

    protected override Backdrop Backdrop => Backdrop.None;

    public override void OnAwake()
    {
        _LoginModule = ModuleHelper.loginModule!;
        (_btnSexMale, _btnSexFemale) = (male.Need<CreateSexButton>(), female.Need<CreateSexButton>());
        male.OnClick(() => SelectSex(EnumSex.Male));
        female.OnClick(() => SelectSex(EnumSex.Female));
        _btnEnterGame.OnClick(OnEnterGameClick);
        _btnRandom.OnClick(SetRandomName);
        _btnBack.OnClick(OnBackButtonClick);
        _btnRandom.Active = MakesNames;
        _inputName.Placeholder = Lang.EnterName;
        _inputName.KeepToOneLine();
        _inputName.Submitted += _ => OnEnterGameClick();
        // Calls TakeRandomName and not SetRandomName, which would send a new request after an
        // answer without names.
        this.Listen(NotificationNames.SET_RANDOM_NAME, () => TakeRandomName());
    }

    public override void SetUI(object?[] uiParams)
    {
        // Must come before SelectProfession, which looks the drawn profession up among the
        // buttons.
        CreateJobButtons();
        // The + 1 lets ChangGong itself be drawn, as Next leaves out its upper bound. A drawn
        // value without a button is replaced in SelectProfession.
        SelectProfession((EnumProfession)Chance.Dice.Next((int)EnumProfession.JianDun, (int)EnumProfession.ChangGong + 1));
        // SelectSex has filled in a name already if the sex had to change; a name that is there is
        // kept.
        if (_inputName.Value.Length == 0) SetRandomName();
    }

    public override void OnRelease() => ReleaseFigures();

    void CreateJobButtons() => _jobGrid.Show(_professionConfigList, (CreateProfessionButton button, ProfessionRows rows) =>
    {
        // The first row gives the button its name and icons, and one open row of either sex is
        // enough to open the profession.
        button.Refresh(rows.First(), rows.Any(row => row.openFlag));
        _jobButtons[rows.Key] = button;
    }, OnJobButtonClick);

    void OnJobButtonClick(ProfessionRows rows)
    {
        if (_jobButtons[rows.Key].Open) SelectProfession(rows.Key);
        else MessageTipsManager.ShowMessage(LangStringDefine.JobNotOpen);
    }

    /// <summary>
    /// Sets the profession and passes it on to the sexes, and through them to texts, figure and
    /// name.
    /// </summary>
    void SelectProfession(EnumProfession wanted)
    {
        // A profession without a button gives way to the first in the table; with an empty table
        // the wanted one stays, and RefreshSexButton then finds no rows and stops.
        _profession = _jobButtons.ContainsKey(wanted) ? wanted : _professionConfigList.FirstOrDefault()?.Key ?? wanted;
        RefreshSexButton();
        foreach (var (key, button) in _jobButtons) button.SetSelect(key == _profession);
    }

    /// <summary>Offers the sexes of the profession, and keeps the chosen one where it is open.</summary>
    void RefreshSexButton()
    {
        if (_professionConfigList.Find(rows => rows.Key == _profession) is not { } rows) return;
        // Shown when the table has a row for the sex, open or not. A closed one can still be
        // clicked, and SelectSex then says that it isn't open.
        _btnSexMale.SetOpenState(rows.Any(row => row.sex == EnumSex.Male));
        _btnSexFemale.SetOpenState(rows.Any(row => row.sex == EnumSex.Female));
        _sexGrid.Reposition();
        // The current sex is tried first, then any open row. With Male chosen and only a female
        // row open, this ends in SelectSex(Female); with no open row the error is logged and the
        // old sex and figure remain.
        if ((rows.LastOrDefault(row => row.openFlag && row.sex == _sex) ?? rows.LastOrDefault(row => row.openFlag)) is { } open)
            SelectSex(open.sex);
        else LogCtrl.Error("{0} 职业找不到开放的性别配置", _profession);
    }

    /// <summary>
    /// The row for the current profession and the given sex, whether open or not; null when the
    /// table has none, so callers must check.
    /// </summary>
    ProfessionChoicePrototype? GetProfessionPrototype(EnumSex wanted) =>
        _professionConfigList.Find(rows => rows.Key == _profession)?.FirstOrDefault(row => row.sex == wanted);

    void SelectSex(EnumSex wanted)
    {
        if (GetProfessionPrototype(wanted) is not { } row) return;
        if (!row.openFlag)
        {
            MessageTipsManager.ShowMessage(LangStringDefine.JobNotOpen);
            return;
        }
        // Compared before _sex is overwritten. SelectProfession also comes through here with the
        // same sex, and then the name should stay.
        bool changed = _sex != wanted;
        // Has to be set before SetRandomName, which draws a name for the sex in this field.
        _sex = wanted;
        if (changed && (_inputName.Value == "" || _inputName.Value == madeUpName)) SetRandomName();     // one that he has typed stays
        _btnSexMale.SetSelect(_sex == EnumSex.Male);
        _btnSexFemale.SetSelect(_sex == EnumSex.Female);
        RefreshInfo(row);
        RefreshPrivew(row);
        Focus.Set(_inputName);      // the name is all that the player has to write here
        if (_inputName.Value == madeUpName) _inputName.SelectAll();     // his own takes its place
    }

    void RefreshInfo(ProfessionChoicePrototype row)
    {
        _lbTitle.Text = row.Name;
        _lbDesc.Text = row.Story;
        Utilities.SetItemIcon(_professionIcon, row.professionDescIcon, false);
        _sv.ResetPosition();
    }

    /// <summary>Takes the next name, or asks the server for more.</summary>
    void SetRandomName()
    {
        // The request returns nothing here; its names arrive later through SET_RANDOM_NAME. In
        // editions that make no names this does nothing.
        if (MakesNames && !TakeRandomName()) LoginModule.SendGetRandomName();
    }

    /// <summary>False when there is none. An answer without names isn't asked for again: it would come forever.</summary>
    bool TakeRandomName()
    {
        string name = _LoginModule.GetRandomName((int)_sex);
        if (name.Length == 0) return false;
        // Both are set together, so that a later difference between them means the player has
        // typed.
        _inputName.Value = madeUpName = name;
        _inputName.SelectAll();
        return true;
    }

    /// <summary>
    /// Reached from the button and from submitting the input. Profession and sex travel only as the
    /// row's PrototypeId; an empty name is refused here, before anything is sent.
    /// </summary>
    void OnEnterGameClick()
    {
        if (GetProfessionPrototype(_sex) is not { } row) return;
        if (_inputName.Value.Length == 0)
        {
            MessageTipsManager.ShowMessage(LangStringDefine.Name_Length_12);
            Focus.Set(_inputName);
        }
        else LoginModule.SendCreatePlayer(row.PrototypeId, _inputName.Value, 1, 1, 1);
    }

    void OnBackButtonClick()
    {
        // With other characters the connection is still needed for their list, so only the state
        // changes. Without any, the list would be empty, and the way back leads to the login with
        // the connection closed.
        if (_LoginModule.PlayerInfos.Count > 0)
        {
            GameStateManager.Instance.SetActiveState(GameStateManager.SelectPlayerState);
            return;
        }
        NetManager.Instance.DisConnect();
        GameStateManager.Instance.SetActiveState(GameStateManager.LoginState);
    }
}
