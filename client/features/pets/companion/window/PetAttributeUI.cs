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
        btnRest.OnClick(btnFight_Click);
        ListenWhileShown(PET_STATE_CHANGE, handlePetState);
        ListenWhileShown(PET_DEAD, ShowButtons);
        ListenWhileShown(PET_NAME_CHANGE, handlePetName);
        ListenWhileShown(PET_LEVEL_UP, handlePetLevelUp);
        ListenWhileShown(PET_HUANHUA, handleHuanhua);
        ListenWhileShown(PET_REFRESH_RED_POINT, handleRedPoint);
    }

    protected override void OnShown()
    {
        handleHuanhua();
        showTypeDetail();
        handleRedPoint();
    }

    static void OpenFeeding() => Screens.OpenMutexUI(EnumUIType.PetLevelUpUI);

    static void btnFight_Click()
    {
        var state = Manager.GetPetState();
        if (state == EnumPetFightState.Dead) Manager.ShowDeadMessage();
        else PetModule.SendCallPet(state == EnumPetFightState.Fight ? EnumPetFightState.Rest : EnumPetFightState.Fight);
    }

    /// <summary>Another form changes all that the page shows.</summary>
    void handleHuanhua()
    {
        sheet.Show(Manager.Pet, skillItem_Click);
        handlePetName();
        ShowButtons();
        handlePetLevelUp();
        Window.ShowPetModel(Manager.Pet.Form);
    }

    void handlePetName() => header.Show(Manager.Pet);

    void showTypeDetail()
    {
        if (Window.TypeDetail == PetItems.Food) OpenFeeding();
        Window.TypeDetail = 0;
    }

    void ShowButtons()
    {
        btnRest.Node.Active = Manager.GetPetState() == EnumPetFightState.Fight;
        btnFight.Node.Active = !btnRest.Node.Active;
    }

    void handlePetState()
    {
        ShowButtons();
        if (Manager.GetPetState() == EnumPetFightState.Rest) MessageTipsManager.ShowMessage(LangStringDefine.PetRests);
        if (Manager.GetPetState() == EnumPetFightState.Fight) MessageTipsManager.ShowMessage(LangStringDefine.PetGoesOut);
    }

    void handlePetLevelUp()
    {
        lblLv.Text = LevelText(Manager.Level);
        pbExp.ShowShare(Manager.Exp, Manager.NeededExp);
        sheet.Refresh();
    }

    void handleRedPoint() => btnExp.ShowRedPoint(Manager.PetRedPointDict.ContainsKey(PetPage.Attributes));

    void skillItem_Click(int grid)
    {
        if (!Manager.Pet.IsOpen(grid))
        {
            PetSkillItem.TellClosed(grid);
            return;
        }
        Window.OpenSkillIndex = grid;
        Window.OpenToggle(PetPage.Skills);
    }
}
