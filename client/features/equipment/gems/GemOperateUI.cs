using Engine.UI;

/// <summary>
/// The window of the gems. Parameters: the tab; for fusing the stack to begin with; the gem to inlay or to make; the part to begin with.
/// </summary>
public sealed class GemOperateUI : WindowUI
{
    [Child("Pages")] readonly TabPages pages = null!;
    [Child("grid_LeftMenu/tog_Inlay")] readonly Toggle togInlay = null!;
    [Child("grid_LeftMenu/tog_Fuse")] readonly Toggle togFuse = null!;
    [Child("titleTemplate/moneyGrid")] readonly Grid gdMoney = null!;

    public PackageItem? JumpPackageGem => curType == EnumGemOperateType.Fuse ? Param<PackageItem?>(1, null) : null;

    public ItemPrototype? WantedGem => Param<ItemPrototype?>(2, null);

    public EnumEquipPartType WantedPart => Param(3, EnumEquipPartType.None);

    EnumGemOperateType curType => Param(0, EnumGemOperateType.Inlay);

    public static void onBtnTipsClick() => CharacterHelp.ShowHelpNote(LangStringDefine.Gem_Help_Title, LangStringDefine.Gem_Help_Content);

    public override void OnLoad()
    {
        // A gem's tip leads here at any level.
        if (!SystemOpenLimitManager.Instance.IsOpen(EnumSystemOpen.GemOperate, sendMsg: true))
        {
            Close();
            return;
        }
        CharacterHelp.Instance.SetMoneyItems(gdMoney, UIType);
        pages.Add<GemOperateInlayUI>(togInlay, index: (int)EnumGemOperateType.Inlay);
        pages.Add<GemOperateFuseUI>(togFuse, index: (int)EnumGemOperateType.Fuse);
        pages.Changed += toggleClick;
        pages.Show((int)curType);
        this.Follow(handleRedPoint, NotificationNames.GEM_REFRESH_RED_POINT);
    }

    public override void OnRelease() => MessageController.Instance.SendNotification(NotificationNames.GEM_OPERATEUI_CLOSE);

    protected override void OnCloseClicked()
    {
        TipsManager.Instance.HideTips();
        Close();
    }

    static void toggleClick(int index) => TipsManager.Instance.HideTips();

    void handleRedPoint() => togInlay.ShowRedPoint(GemModule.Instance.CheckAnyHoleCanInlay());
}
