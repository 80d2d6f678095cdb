/*
 * Lets the player inlay gems, with nowSlotId and nowHoleId as the state that all drawing starts
 * from. Redrawing runs downwards: refreshSlotContent draws the part and its holes,
 * refreshHoleContent marks the chosen hole, and loadGemList lists the gems that fit it. Clicks
 * change the two ids or send a request to the server. The gems themselves are kept in GemModule,
 * and its notifications start the redraw after an answer.
 */
using Engine.UI;

/// <summary>The page on which the player chooses a part, one of its holes, and a gem for it.</summary>
[Control("GemOperate_Inlay")]
public sealed class GemOperateInlayUI : ShownPage
{
    /// <summary>
    /// How many strings ShopUI is given; a hole whose JumpDataList has fewer opens no shop.
    /// </summary>
    const int shopParameters = 6;

    [Child("left/sv_slotList")] readonly CellList svSlots = null!;
    [Child("slotBg/sv_holeList")] readonly CellList svHoles = null!;
    [Child("slotBg/pos_equipIcon")] readonly CommonIcon equipIcon = null!;
    [Child("slotBg/lbl_equipName")] readonly Label lblEquipName = null!;
    [Child("slotBg/lbl_equipScore")] readonly Label lblEquipScore = null!;
    [Child("gemBg/sv_gemList")] readonly CellList svGems = null!;
    [Child("gemBg/btn_jumpShop")] readonly Button btnJumpShop = null!;
    [Child("gemBg/tog_onlyShowBind")] readonly Toggle togOnlyShowBind = null!;
    [Child("lbl_syntonyLevel")] readonly Label lblSyntonyLevel = null!;
    [Child("btn_syntony")] readonly Button btnSyntony = null!;
    [Child("btn_tips")] readonly Button btnTips = null!;

    /// <summary>
    /// The two belong together: the hole must be one of the part's, or refreshHoleContent would not
    /// find it in the part's list.
    /// </summary>
    int nowSlotId = (int)EnumEquipPartType.Part_Weapon, nowHoleId = 1;

    static GemModule Module => GemModule.Instance;

    GemHoleData? NowHole => Module.GetHoleDataById(nowHoleId);

    protected override void OnWake()
    {
        var window = Node.GetAbove<GemOperateUI>();
        // A wanted gem goes before a wanted part. HoleFor counts an empty hole as level 0, so of
        // two open holes with nothing and a level 4 gem it picks the empty one. If no hole is
        // found, the ids keep their initial values.
        var wanted = window?.WantedGem is { } gem ? Module.HoleFor(gem) : Module.HolesOf((int)(window?.WantedPart ?? 0)).FirstOrDefault();
        if (wanted is { Hole: var hole }) (nowSlotId, nowHoleId) = (hole.HoleEquipType, hole.PrototypeId);
        btnSyntony.OnClick(onBtnGainClick);
        btnTips.OnClick(GemOperateUI.onBtnTipsClick);
        btnJumpShop.OnClick(onBtnJumoShopClick);
        togOnlyShowBind.OnClick(onTogOnlyShowBindClick);
        ListenWhileShown(NotificationNames.GEM_LOAD_RESULT, handleGemOperateResult);
        ListenWhileShown(NotificationNames.GEM_UNLOAD_RESULT, handleGemOperateResult);
        ListenWhileShown(NotificationNames.GEM_REFRESH_RED_POINT, handleRedPoint);
        ListenWhileShown(NotificationNames.REFRESH_PACKAGE_ALL_ITEM, _ => refreshHoleContent());
        ListenWhileShown(NotificationNames.PLAYER_ATTRIBUTE_LEVEL_CHANGE, _ => refreshSlotContent());
    }

    protected override void OnShown() => loadSlotList();

    void loadSlotList()
    {
        // A part without holes has no row to select, so nothing is drawn.
        if (!Module.AllSlotDict.ContainsKey(nowSlotId)) return;
        svSlots.Show(Module.AllSlotDict.Keys, onGemSlotItemClick);
        svSlots.Select(Module.AllSlotDict.IndexOf(nowSlotId));
        refreshSlotContent();
    }

    /// <summary>The answer doesn't name its hole, and the player may have chosen another: each is drawn from its own data.</summary>
    void handleGemOperateResult(Notification result)
    {
        refreshSlotContent();
        Intent.Renewed(svGems.Node);      // what lies there now would take the place of the new gem
    }

    /// <summary>It also follows the list of all gems, which may bring what he has missed while his line was broken.</summary>
    void handleRedPoint(Notification notification)
    {
        // Renews the points on the existing rows without rebuilding the list; those of the holes
        // follow through refreshSlotContent.
        foreach (var slot in svSlots.Node.GetAllBelow<GemSlotItem>()) slot.SetSlotRedPoint();
        refreshSlotContent();
    }

    static void onBtnGainClick() => Screens.OpenMutexUI(EnumUIType.Panel_GemSyntonyUI);

    void onGemSlotItemClick(int part)
    {
        if (part == nowSlotId) return;
        (nowSlotId, nowHoleId) = (part, Module.AllSlotDict[part].HoleIdList[0]);
        refreshSlotContent();
        svGems.ScrollTo(0);
    }

    void onGemHoleItemClick(GemHoleData hole)
    {
        // Comparing references works because HolesOf and GetHoleDataById hand out the same
        // objects.
        if (hole == NowHole) return;
        setNowHoleId(hole.Hole.PrototypeId);
        svGems.ScrollTo(0);
    }

    void onGemItemClick(PackageItem stack)
    {
        // Taken at the click, because the player may be asked first and the current hole could
        // have changed by the time Inlay runs.
        var (hole, gem) = (nowHoleId, stack.prototypeId);
        if (stack.bind) Inlay();
        else CombineMsgBoxUI.Warn(EnumBoundTipsType.GemInlay, Inlay);

        void Inlay()
        {
            Intent.ActOnce();     // the gem that comes out takes this one's place, and a second click would put it back
            GemModule.sendCGSetGem(hole, gem);
        }
    }

    void setNowHoleId(int holeId)
    {
        // Also reached from a hole's unload button, through the callback given in loadHoleList.
        nowHoleId = holeId;
        refreshHoleContent();
    }

    void onTogOnlyShowBindClick()
    {
        // The choice is kept in the module, so it outlasts this page; loadGemList sets the toggle
        // to match.
        Module.SwitchGemListShowState();
        refreshHoleContent();
    }

    void onBtnJumoShopClick()
    {
        if (NowHole?.Hole.JumpDataList is { Count: >= shopParameters } jump)
            Screens.OpenMutexUI(EnumUIType.ShopUI, [.. jump.Take(shopParameters)]);
    }

    void refreshSlotContent()
    {
        lblSyntonyLevel.Text = Lang.Gem_Syntony_Level.With(Module.WorkingSyntonyId);
        lblEquipName.Text = GemSlotItem.NameOf(nowSlotId);
        // With no piece worn, the part's empty picture is shown, and its holes can still be used.
        if (GemSlotItem.WornOn(nowSlotId) is { } piece)
        {
            lblEquipScore.Text = Lang.Equip_Score_In_Gem.With(piece.EquipScore);
            equipIcon.Init((int)EnumBID.Equip, piece.PrototypeId);
        }
        else
        {
            lblEquipScore.Text = Lang.Null;
            equipIcon.Init(AssetBundleManager.Instance.GetEquipEmptyTexName(nowSlotId), quality: 1);
        }
        loadHoleList();
    }

    void loadHoleList()
    {
        svHoles.Show(Module.HolesOf(nowSlotId),
            (GemHoleItem cell, GemHoleData hole) => cell.Refresh(hole, setNowHoleId), onGemHoleItemClick);
        refreshHoleContent();
    }

    void refreshHoleContent()
    {
        if (NowHole is not { } hole) return;
        // The row is the hole's place in its part's list: with ids 4, 5 and 6, hole 5 selects row
        // 1.
        svHoles.Select(Module.AllSlotDict[nowSlotId].HoleIdList.IndexOf(nowHoleId));
        loadGemList(hole);
    }

    void loadGemList(GemHoleData hole)
    {
        var fitting = ModuleHelper.packageModule!.GetPackageItemsByTypeDetail(hole.Hole.HoleGemType, Module.OnlyShowBand);
        // The gem already in the hole is left out, as inlaying it again would change nothing.
        // Stacks alike in level and binding were already reduced to one by the sort.
        svGems.Show(GemSorts.sortInlayGems(fitting).Where(stack => stack.prototypeId != hole.Gem?.PrototypeId), onGemItemClick);
        // Depends on the list after filtering, so the shop is also offered when only unbound gems
        // are left and they are hidden.
        btnJumpShop.Node.Active = svGems.Count == 0;

        // While it is ticked it stays, or a player with only unbound gems could never see them again.
        togOnlyShowBind.Node.Active = svGems.Count > 0 || Module.OnlyShowBand;
        togOnlyShowBind.Value = Module.OnlyShowBand;
        NoviceGuideManager.Instance.AddEffectComplete(Button_SystemType.Button_GemInLay);
    }
}
