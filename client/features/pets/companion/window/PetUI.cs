/*
 * Hosts the pet's pages as tabs numbered by PetPage, and owns the models shown beside them. OnLoad
 * reads the parameters, adds the pages with their red points and opens the first; each change of
 * page then decides which model view is active. ShowPetModel and ShowMutilModel fill those views,
 * while TypeDetail and OpenSkillIndex carry a wish to the page that is to act on it.
 */
using Engine.UI;

/// <summary>The pages of the pet's window.</summary>
public enum PetPage { Attributes = 1, Training, Stage, Skills, Forms, Books }

/// <summary>The pet's window. Parameters: the page, and the kind of item whose use has opened it.</summary>
public sealed class PetUI : WindowUI
{
    [Child("Pages")] readonly TabPages pages = null!;
    [Child("Grid_Toggle/att")] readonly Toggle tgAttr = null!;
    [Child("Grid_Toggle/train")] readonly Toggle tgTrain = null!;
    [Child("Grid_Toggle/advan")] readonly Toggle tgAdvan = null!;
    [Child("Grid_Toggle/skill")] readonly Toggle tgSkill = null!;
    [Child("Grid_Toggle/huanhua")] readonly Toggle tgHuanhua = null!;
    [Child("Grid_Toggle/auth")] readonly Toggle tgAuth = null!;
    [Child("moneyGrid")] readonly Grid gdMoney = null!;
    [Child("Models")] readonly Node models = null!;
    [Child("roleParent")] readonly PetStage stage = null!;
    [Child("3dRoleParentMutil")] readonly ModelView formsView = null!;

    PetBookPrototype? lastMutilModel;

    /// <summary>The kind of item whose use has opened the window, until a page has dealt with it.</summary>
    public int TypeDetail { get; set; }

    /// <summary>The grid that the page of skills begins with.</summary>
    public int OpenSkillIndex { get; set; }

    /// <summary>With its dialogs.</summary>
    public static void CloseAll() =>
        Screens.CloseMutexUI(EnumUIType.PetRenameUI, EnumUIType.PetLevelUpUI, EnumUIType.PetUI);

    public override void OnLoad()
    {
        // Read before any page is shown, because the attributes page looks at it in its OnShown.
        TypeDetail = Param(1, otherwise: 0);
        CharacterHelp.Instance.SetMoneyItems(gdMoney, UIType);
        Add<PetAttributeUI>(tgAttr, PetPage.Attributes);
        Add<PetTrainUI>(tgTrain, PetPage.Training);
        Add<PetRefineUI>(tgAdvan, PetPage.Stage);
        Add<PetSkillUI>(tgSkill, PetPage.Skills);
        Add<PetHuanhuaUI>(tgHuanhua, PetPage.Forms);
        tgAuth.Node.Active = SystemOpenLimitManager.Instance.IsOpen(EnumSystemOpen.PetAuth);
        // While the system is closed, the tab is hidden and neither its page nor its red point is
        // set up.
        if (tgAuth.Node.Active) Add<PetAuthUI>(tgAuth, PetPage.Books);
        // Subscribed before the first Show, so that a change raised by it is heard too.
        pages.Changed += _ => openPetUIByType();
        pages.Show(Param(0, otherwise: (int)PetPage.Attributes));
    }

    public override void OnHideFullScreenUI() => models.Active = false;

    public override void OnRestoreFullScreenUI() => models.Active = true;

    public void OpenToggle(PetPage page) => pages.Show((int)page);

    public void ShowPetModel(PetBasisPrototype? row)
    {
        // Makes the stage node fit the current page before a model goes into it, without waiting
        // for the Changed event.
        openPetUIByType();
        stage.Show(row);
    }

    /// <summary>The pets of a book, together.</summary>
    public void ShowMutilModel(PetBookPrototype row)
    {
        // Compares sorted ids, so 3, 5 and 5, 3 count as the same group and the models stay.
        // Before the first book the comparison gives null, which isn't true, and the models are
        // built.
        if (lastMutilModel?.Pets.Order().SequenceEqual(row.Pets.Order()) == true) return;
        lastMutilModel = row;
        formsView.Clear();
        // Position, rotation and scale go by the pet's place in the book. A pet without a row is
        // skipped but keeps its index, so those after it still get their own places.
        foreach (var (i, id) in row.Pets.Index())
            if (PetBasisPrototype.Of(id) is { } form)
                formsView.AddToGroup(form.Model, row.Position[i], row.Rotation[i], row.Scale[i]);
    }

    protected override void OnCloseClicked() => CloseAll();

    void Add<T>(Toggle tab, PetPage page) where T : Component, new()
    {
        pages.Add<T>(tab, index: (int)page);
        this.Follow(() => tab.ShowRedPoint(PetManager.Instance.PetRedPointDict.ContainsKey(page)), NotificationNames.PET_REFRESH_RED_POINT);
    }

    void openPetUIByType()
    {
        var page = (PetPage)pages.Current;
        // Books, for instance, shows the group view and the ground; Skills hides both views and
        // the ground with them.
        stage.Node.Active = page is PetPage.Attributes or PetPage.Training or PetPage.Forms;
        formsView.Node.Active = page is PetPage.Books;
        models.Find("Ground")!.Active = stage.Node.Active || formsView.Node.Active;
    }
}
