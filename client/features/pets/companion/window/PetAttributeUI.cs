/*
 * Fills the header, buttons, level, experience bar and model from the shared PetManager on each
 * showing and again on the refresh notification. The sheet gets the pet and the click handler when
 * the page is shown; a refresh only redraws it. State, death and name notifications redraw just
 * their own part. Clicks change nothing here directly: they open a dialog, switch the tab or send
 * a request, and the page follows when a notification comes.
 */
using Engine.UI;
using static NotificationNames;
using static PetManager;

/// <summary>The page on which the player looks at his pet, feeds and names it, and calls it out.</summary>
public sealed class PetAttributeUI : PetPageBase
{
    [Child("header")] readonly PetHeader header = null!;
    [Child("sheet")] readonly PetSheet sheet = null!;
    [Child("btnRename")] readonly Button btnRename = null!;
    [Child("btnChuzhan")] readonly Button btnFight = null!;
    [Child("btnXiuxi")] readonly Button btnRest = null!;
    [Child("petLv")] readonly Label lblLv = null!;
    [Child("petExpProgress")] readonly ProgressBar pbExp = null!;
    [Child("btnAdd")] readonly Button btnExp = null!;

    protected override void OnWake()
    {
        btnRename.OnClick(static () => Screens.OpenMutexUI(EnumUIType.PetRenameUI));
        btnExp.OnClick(OpenFeeding);
        btnFight.OnClick(btnFight_Click);
        // Both buttons share one handler, which reads the pet's state itself; ShowButtons leaves
        // only one of them active.
        btnRest.OnClick(btnFight_Click);
        ListenWhileShown(PET_STATE_CHANGE, handlePetState);
        ListenWhileShown(PET_DEAD, ShowButtons);
        ListenWhileShown(PET_NAME_CHANGE, handlePetName);
        ListenWhileShown(PET_REFRESH_RED_POINT, Refresh);       // follows every change of the pet
    }

    protected override void OnShown()
    {
        ShowPet();
        sheet.Show(Manager.Pet, skillItem_Click);
        showTypeDetail();
    }

    static void OpenFeeding() => Screens.OpenMutexUI(EnumUIType.PetLevelUpUI);

    static void btnFight_Click()
    {
        var state = Manager.GetPetState();
        if (state == EnumPetFightState.Dead) Manager.ShowDeadMessage();
        else PetModule.SendCallPet(state == EnumPetFightState.Fight ? EnumPetFightState.Rest : EnumPetFightState.Fight);
    }

    void Refresh()
    {
        ShowPet();
        // Not Show, which would put the player back on the first tab at each change of the pet.
        sheet.Refresh();
    }

    void ShowPet()
    {
        handlePetName();
        ShowButtons();
        lblLv.Text = LevelText(Manager.Level);
        pbExp.ShowShare(Manager.Exp, Manager.NeededExp);
        btnExp.ShowRedPoint(Manager.PetRedPointDict.ContainsKey(PetPage.Attributes));
        Window.ShowPetModel(Manager.Pet.Form);
    }

    void handlePetName() => header.Show(Manager.Pet);

    void showTypeDetail()
    {
        if (Window.TypeDetail == PetItems.Food) OpenFeeding();
        // Used up on the first showing, so that coming back to this page doesn't open the feeding
        // dialog again.
        Window.TypeDetail = 0;
    }

    void ShowButtons()
    {
        btnRest.Node.Active = Manager.GetPetState() == EnumPetFightState.Fight;
        btnFight.Node.Active = !btnRest.Node.Active;
    }

    /// <summary>Tells of it, unless it is what the page shows already.</summary>
    void handlePetState()
    {
        // The rest button doubles as the memory of what was shown, so it must be read before
        // ShowButtons overwrites it.
        bool wasOut = btnRest.Node.Active;
        ShowButtons();
        if (btnRest.Node.Active == wasOut) return;
        if (Manager.GetPetState() == EnumPetFightState.Rest) MessageTipsManager.ShowMessage(LangStringDefine.PetRests);
        if (Manager.GetPetState() == EnumPetFightState.Fight) MessageTipsManager.ShowMessage(LangStringDefine.PetGoesOut);
    }

    void skillItem_Click(int grid)
    {
        if (!Manager.Pet.IsOpen(grid))
        {
            PetSkillItem.TellClosed(grid);
            return;
        }
        // Set before the tab changes, so that it is in place when the skills page comes up.
        Window.OpenSkillIndex = grid;
        Window.OpenToggle(PetPage.Skills);
    }
}
