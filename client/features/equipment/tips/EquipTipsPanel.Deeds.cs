using static EnumEquipOperateUIType;
using static EnumItemViewType;
using static EquipPage;

/// <summary>The buttons.</summary>
public sealed partial class EquipTipsPanel
{
    /// <summary>From this quality on the player is asked before he sells.</summary>
    const EnumItemQualityType precious = EnumItemQualityType.Purple;

    const float buttonsMargin = 20;

    bool IsUpgraded => EquipModule.IsUpgraded(equipInfo);

    /// <summary>Where the piece lies in the bag by now.</summary>
    PackageItem? InBag => ModuleHelper.packageModule?.GetPackItemByPid(equipInfo.Pid);

    void initUI()
    {
        bool inBag = viewType == Bag, worn = viewType == Self;
        Offer("btnWear", inBag && equip.FitsProfession && EquipModule.Instance.IsYourRace(equip.Race), btnWear_Click);
        Offer("btnSale", inBag, btnSale_Click);
        Offer("btnUpShel", inBag && packageItem?.CanOnSale() == true, EventClickbtnUpShel);
        Offer("btnUnWear", worn && equip.Part != EnumEquipPartType.Part_Avatar, btnUnWear_Click);
        foreach (var operation in (EnumEquipOperateUIType[])[Strengthen, Refine, Wash, Inherit, Advance, Rebuild])
        {
            bool fits = equip.IsCanCultivate(operation) && !(operation == Inherit && EquipModule.IsCanInherit(equipInfo));
            Offer($"btn{operation}", worn && fits && operation.IsOpen(), () => Upgrade(operation));
        }
        Offer("btnGem", worn && SystemOpenLimitManager.Instance.IsOpen(EnumSystemOpen.GemOperate), btnGem_Click);
        Offer("btnSend", viewType == Chat, btnSend_Click);
        Offer("btnToBag", viewType == StorageToBag, btnToBag_Click);
        Offer("btnToStorage", viewType == BagToStorage || inBag && ModuleHelper.storageModule?.IsUIShow == true, btnToStorage_Click);
        Offer("btnDecompose", viewType == Decompose, btnDecompose_Click);
        Offer("btnUnDecompose", viewType == UnDecompose, btnUnDecompose_Click);
        gdBtn.Reposition();
        spBtnBg.Height = gdBtn.Cells.Count * gdBtn.CellHeight + buttonsMargin;
        spBtnBg.Node.Active = gdBtn.Cells.Count > 0;
    }

    void Offer(string button, bool shown, Action deed)
    {
        var node = gdBtn.Node.Find(button)!;
        node.Active = shown;
        node.OnSingleClick(deed);
    }

    /// <summary>The tip stays until the server has answered.</summary>
    void btnWear_Click()
    {
        if (EntityManager.User?.level < equip.Level) MessageTipsManager.ShowMessage(LangStringDefine.EquipLevelTooLow, equip.Level);
        else if (!EquipModule.Instance.CanWear(equip)) MessageTipsManager.ShowMessage(LangStringDefine.EquipNotForYou);
        else AskIf(equipInfo.IsBinding == 0, LangStringDefine.EquipWearBinds, () => EquipModule.Instance.WearFromBag(equipInfo.Pid));
    }

    void btnUnWear_Click() => EquipModule.UnWearEquip((int)equip.Part, equipInfo.Pid);

    void Upgrade(EnumEquipOperateUIType operation)
    {
        if (!operation.IsOpen(tell: true)) return;
        Close();
        EquipOperateUI.Open(operation, equipInfo.Pid);
    }

    void btnGem_Click()
    {
        if (!SystemOpenLimitManager.Instance.IsOpen(EnumSystemOpen.GemOperate, sendMsg: true)) return;
        Close();
        Screens.OpenMutexUI(EnumUIType.GemOperateUI, [EnumGemOperateType.Inlay, null, null, equip.Part]);
    }

    void btnSale_Click()
    {
        string question = IsUpgraded ? EquipModule.PartingWith(equipInfo) : Lang.EquipSellPrecious.With(equip.ColouredName());
        AskIf(IsUpgraded || equip.ItemQuality >= precious, question, () =>
        {
            if (InBag?.info is { } record) PackageModule.SendSellItem(record, 1);
            Close();
        });
    }

    void EventClickbtnUpShel()
    {
        Close();
        InBag?.PutOnSale();
    }

    void btnSend_Click()
    {
        string link = CommonUtils.ToEquipString(equipInfo);
        Close();
        Screens.CloseMutexUI(EnumUIType.ChatOtherUI);
        ChatItemInfo.Offer(equipInfo?.Row()?.Name ?? "", link);
    }

    void btnToBag_Click()
    {
        if (ModuleHelper.storageModule is { } storage && packageItem is { } item)
            StorageModule.SendToPackage(storage.selectPage, item.pos, item.pid);
        Close();
    }

    void btnToStorage_Click()
    {
        if (InBag is { } item) ModuleHelper.storageModule?.Store(item);
        Close();
    }

    void btnDecompose_Click() => AskIf(IsUpgraded, EquipModule.PartingWith(equipInfo), () =>
    {
        EquipModule.Instance.DecomposeRightToLeft(equipInfo.Pid);
        Close();
    });

    void btnUnDecompose_Click()
    {
        EquipModule.Instance.DecomposeLeftToRight(equipInfo.Pid);
        Close();
    }
}
