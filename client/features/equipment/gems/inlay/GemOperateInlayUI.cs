using Engine.UI;

/// <summary>The page on which the player chooses a part, one of its holes, and a gem for it.</summary>
[Control("GemOperate_Inlay")]
public sealed class GemOperateInlayUI : ShownPage
{
    const int shopParameters = 6;

    [Child("left/sv_slotList")] readonly CellList slots = null!;
    [Child("slotBg/sv_holeList")] readonly CellList holes = null!;
    [Child("slotBg/pos_equipIcon")] readonly CommonIcon equipIcon = null!;
    [Child("slotBg/lbl_equipName")] readonly Label lblEquipName = null!;
    [Child("slotBg/lbl_equipScore")] readonly Label lblEquipScore = null!;
    [Child("gemBg/sv_gemList")] readonly CellList gems = null!;
    [Child("gemBg/btn_jumpShop")] readonly Button btnJumpShop = null!;
    [Child("gemBg/tog_onlyShowBind")] readonly Toggle togOnlyShowBind = null!;
    [Child("lbl_syntonyLevel")] readonly Label lblSyntonyLevel = null!;
    [Child("btn_syntony")] readonly Button btnSyntony = null!;
    [Child("btn_tips")] readonly Button btnTips = null!;

    int nowSlotId = (int)EnumEquipPartType.Part_Weapon, nowHoleId = 1;

    static GemModule Module => GemModule.Instance;

    GemHoleData? NowHole => Module.GetHoleDataById(nowHoleId);

    protected override void OnWake()
    {
        btnSyntony.OnClick(() => UIControlCenter.UIManager.OpenMutexUI(EnumUIType.Panel_GemSyntonyUI));
        btnTips.OnClick(GemOperateUI.ShowHelp);
        btnJumpShop.OnClick(onBtnJumoShopClick);
        togOnlyShowBind.OnClick(onTogOnlyShowBindClick);

        // It follows every inlay, take-off and change of the bag; each hole is drawn from its own data.
        ListenWhileShown(NotificationNames.GEM_REFRESH_RED_POINT, _ => OnShown());
    }

    protected override void OnShown()
    {
        if (!Module.AllSlotDict.ContainsKey(nowSlotId)) return;
        slots.Show(Module.AllSlotDict.Keys, onGemSlotItemClick);
        slots.Select(Module.AllSlotDict.IndexOf(nowSlotId));
        refreshSlotContent();
    }

    void onGemSlotItemClick(int part)
    {
        if (part == nowSlotId) return;
        (nowSlotId, nowHoleId) = (part, Module.AllSlotDict[part].HoleIdList[0]);
        refreshSlotContent();
        gems.ScrollTo(0);
    }

    void onGemHoleItemClick(GemHoleData hole)
    {
        if (hole == NowHole) return;
        nowHoleId = hole.Hole.PrototypeId;
        refreshHoleContent();
        gems.ScrollTo(0);
    }

    void onGemItemClick(PackageItem stack)
    {
        var (hole, gem) = (nowHoleId, stack.prototypeId);
        if (stack.bind) Inlay();
        else CombineMsgBoxUI.Warn(EnumBoundTipsType.GemInlay, Inlay);

        void Inlay() => GemModule.sendCGSetGem(hole, gem);
    }

    void onBtnUnloadClick(GemHoleData hole)
    {
        nowHoleId = hole.Hole.PrototypeId;
        refreshHoleContent();
        GemModule.sendCGOffGem(nowHoleId);
    }

    void onTogOnlyShowBindClick()
    {
        Module.SwitchGemListShowState();
        refreshHoleContent();
    }

    void onBtnJumoShopClick()
    {
        if (NowHole?.Hole.JumpDataList is { Count: >= shopParameters } jump)
            UIControlCenter.UIManager.OpenMutexUI(EnumUIType.ShopUI, [.. jump.Take(shopParameters)]);
    }

    void refreshSlotContent()
    {
        lblSyntonyLevel.Text = LangStringDefine.GetString(LangStringDefine.Gem_Syntony_Level, Module.WorkingSyntonyId);
        lblEquipName.Text = GemSlotItem.NameOf(nowSlotId);
        if (GemSlotItem.WornOn(nowSlotId) is { } piece)
        {
            lblEquipScore.Text = LangStringDefine.GetString(LangStringDefine.Equip_Score_In_Gem, piece.EquipScore);
            equipIcon.Init((int)EnumBID.Equip, piece.PrototypeId);
        }
        else
        {
            lblEquipScore.Text = LangStringDefine.GetString(LangStringDefine.Null);
            equipIcon.Init(AssetBundleManager.Instance.GetEquipEmptyTexName(nowSlotId), quality: 1);
        }
        holes.Show(Module.HolesOf(nowSlotId),
            (GemHoleItem cell, GemHoleData hole) => cell.Refresh(hole, onBtnUnloadClick), onGemHoleItemClick);
        refreshHoleContent();
    }

    void refreshHoleContent()
    {
        if (NowHole is not { } hole) return;
        holes.Select(Module.AllSlotDict[nowSlotId].HoleIdList.IndexOf(nowHoleId));
        var fitting = ModuleHelper.packageModule!.GetPackageItemsByTypeDetail(hole.Hole.HoleGemType, Module.OnlyShowBand);
        gems.Show(GemSorts.sortInlayGems(fitting).Where(stack => stack.prototypeId != hole.Gem?.PrototypeId), onGemItemClick);
        btnJumpShop.Node.Active = gems.Count == 0;

        // While it is ticked it stays, or a player with only unbound gems could never see them again.
        togOnlyShowBind.Node.Active = gems.Count > 0 || Module.OnlyShowBand;
        togOnlyShowBind.Value = Module.OnlyShowBand;
        NoviceGuideManager.Instance.AddEffectComplete(Button_SystemType.Button_GemInLay);
    }
}
