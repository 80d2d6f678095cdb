using Engine.UI;

/// <summary>The window in which looks grow. Parameters: the tab, and an item whose group is chosen first.</summary>
public sealed class FancyDressUI : WindowUI
{
    [Child("Pages")] readonly TabPages pages = null!;
    [Child("Grid_Toggle")] readonly Grid gdToggle = null!;
    [Child("Appellation_Toggle")] readonly Toggle tgAppellation = null!;
    [Child("Fasion_Toggle")] readonly Toggle tgFasion = null!;
    [Child("Wings_Toggle")] readonly Toggle tgWings = null!;
    [Child("titleTemplate/moneyGrid")] readonly Grid gdMoney = null!;
    [Child("Stage")] readonly Node stage = null!;
    [Child("roleParent")] readonly ModelView RoleParent = null!;
    [Child("txIcon")] readonly Picture TxIcon = null!;
    [Child("txTitle")] readonly Label lblTitle = null!;

    readonly Dictionary<EnumFancyDressUIType, Toggle> dicRedpoint = [];
    AppearancePrototype? shownLook;
    bool itemTaken;

    /// <summary>Hands the item over, once; 0 for none.</summary>
    public int TakeItem()
    {
        int item = itemTaken ? 0 : Param(1, otherwise: 0);
        itemTaken = true;
        return item;
    }

    public override void OnLoad()
    {
        Add<FancyAppellationUI>(tgAppellation, EnumSystemOpen.Appellation, EnumFancyDressUIType.Appellation);
        Add<FancyExteriorUI>(tgFasion, EnumSystemOpen.Fashion, EnumFancyDressUIType.Fashion);
        Add<FancyWingsUI>(tgWings, EnumSystemOpen.Wings, EnumFancyDressUIType.Wings);
        gdToggle.Reposition();
        this.Listen(NotificationNames.FANCY_DRESS_REFRESH_RED_POINT, handleRedpoint);
        FancyDressModule.Instance.CheckRedPoint();
        pages.Show(Param(0, otherwise: (int)EnumFancyDressUIType.Fashion));
        CharacterHelp.Instance.SetMoneyItems(gdMoney, UIType);
    }

    public override void OnHideFullScreenUI() => stage.Active = false;

    public override void OnRestoreFullScreenUI() => stage.Active = true;

    public void ShowExterior(int id) => createModel(ExteriorModule.Instance.Row(id));

    public void ShowWings(int id) => createModel(WingsModule.Instance.Row(id));

    /// <summary>A picture in the place of the player's figure.</summary>
    public void ShowTexture(string tx, string caption)
    {
        RoleParent.Clear();
        (shownLook, TxIcon.Node.Active, lblTitle.Text) = (null, true, caption);
        Utilities.SetItemIcon(TxIcon, tx, false);
    }

    /// <summary>The look that is shown already stays as the player has turned it.</summary>
    void createModel(AppearancePrototype? look)
    {
        (TxIcon.Node.Active, lblTitle.Text) = (false, "");
        if (look is not null && look != shownLook) RoleParent.ShowUserIn(shownLook = look);
    }

    void handleRedpoint(Notification notification)
    {
        if (notification.Content is not Dictionary<EnumFancyDressUIType, List<int>> hungry) return;
        foreach (var (kind, tab) in dicRedpoint) tab.ShowRedPoint(hungry.ContainsKey(kind));
    }

    void Add<T>(Toggle tab, EnumSystemOpen function, EnumFancyDressUIType kind) where T : FancySonUI, new()
    {
        dicRedpoint[kind] = tab;
        tab.Node.Active = SystemOpenLimitManager.Instance.IsAlreadyOpen(function);
        if (tab.Node.Active) pages.Add<T>(tab, index: (int)kind);
    }
}
