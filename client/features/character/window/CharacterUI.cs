/*
 * Binds four toggles to pages and keeps three side nodes (equipment, name, figure) in step with
 * the page shown. OnLoad adds the pages, subscribes to their Changed event and then picks the
 * first tab. After that each change runs OpenCharacterUIType, which cleans up after the old page
 * and sets the side nodes. STORAGE_OPEN_UI overrules that choice until the next change of tab.
 */
using Engine.UI;
using Tab = EnumCharacterUIType;

/// <summary>The character's own window: its tabs at the left, his figure at the right. Parameter: the first tab.</summary>
public sealed class CharacterUI : WindowUI
{
    [Child("Grid/Attribute_Toggle")] readonly Toggle _toggleAttribute = null!;
    [Child("Grid/Bag_Toggle")] readonly Toggle _toggleBag = null!;
    [Child("Grid/Title_Toggle")] readonly Toggle _toggleHonorTitle = null!;
    [Child("Grid/RedPacket_Toggle")] readonly Toggle _toggleRedPacket = null!;
    [Child("titleTemplate/moneyGrid")] readonly Grid _gridMoney = null!;
    [Child("Pages")] readonly TabPages pages = null!;
    [Child("Character_Equip")] readonly Node _characterEquip = null!;
    [Child("Character_TitleName")] readonly Node _characterTitleName = null!;
    [Child("Character_Model")] readonly Node _characterModel = null!;

    /// <summary>
    /// A negative Current is lifted to 0, which is Tab.None.
    /// </summary>
    public Tab CurUIType => (Tab)Math.Max(pages.Current, 0);

    /// <summary>
    /// Taken together, the three tests give Attribute the name and the figure, Bag the equipment
    /// and the figure, Title the figure alone, and RedPacket none of them.
    /// </summary>
    public static bool IsShowEquip(Tab type) => type == Tab.Bag;
    public static bool IsShowTitleName(Tab type) => type == Tab.Attribute;
    public static bool IsShowModel(Tab type) => type is Tab.Attribute or Tab.Bag or Tab.Title;

    public void ChangeToggleType(Tab type) => pages.Show((int)type);

    public override void OnLoad()
    {
        TitleManager.Instance.CheckRedPoint();
        // The enum value serves as the page index, so CurUIType and ChangeToggleType can simply
        // cast. The indexes have gaps: 1, 2, 3 and 6.
        pages.Add<CharacterAttributeUI>(_toggleAttribute, index: (int)Tab.Attribute);
        pages.Add<PackageUI>(_toggleBag, index: (int)Tab.Bag);
        pages.Add<CharacterHonorTitleUI>(_toggleHonorTitle, index: (int)Tab.Title);
        pages.Add<CharacterRedPacketUI>(_toggleRedPacket, index: (int)Tab.RedPacket, clicked: RedPacketModule.SendViewRedPacketList);
        _toggleBag.FollowRedPoint(EnumSystemOpen.PackageButton);
        _toggleHonorTitle.FollowRedPoint(EnumSystemOpen.Honor);
        // Subscribed before the first tab is chosen below, so that a change raised by that choice
        // sets the side nodes too.
        pages.Changed += type => OpenCharacterUIType((Tab)type);
        ChangeToggleType(Param(0, otherwise: Tab.Attribute));
        CharacterHelp.Instance.SetMoneyItems(_gridMoney, EnumUIType.CharacterUI);
        this.Listen(NotificationNames.STORAGE_OPEN_UI, OnStorageOpenUI);
    }

    public override void OnRelease() => LeavePage();

    /// <summary>
    /// Switches the child under the model node, not the node itself, so restoring it doesn't bring
    /// the figure back on a tab that hides the node.
    /// </summary>
    public override void OnHideFullScreenUI() => _characterModel.Get<CharacterUIModel>()!.ShowModel(false);

    public override void OnRestoreFullScreenUI() => _characterModel.Get<CharacterUIModel>()!.ShowModel(true);

    protected override void OnClickedBeside() => TipsManager.Instance.HideTips();

    void OpenCharacterUIType(Tab type)
    {
        LeavePage();
        ShowCharacterSubUI(IsShowEquip(type), IsShowTitleName(type), IsShowModel(type));
    }

    /// <summary>The warehouse and the workbench take the figure's place. The parameter says whether the bag is alone again.</summary>
    void OnStorageOpenUI(Notification notification)
    {
        bool alone = notification.GetParam<bool>(0);
        ShowCharacterSubUI(equip: alone, name: false, model: alone);
    }

    void ShowCharacterSubUI(bool equip, bool name, bool model) =>
        (_characterEquip.Active, _characterTitleName.Active, _characterModel.Active) = (equip, name, model);

    static void LeavePage()
    {
        TipsManager.Instance.HideTips();
        ModuleHelper.storageModule?.IsUIShow = false;
    }
}
