using Engine.UI;

/// <summary>The forge's page that makes better materials of lesser ones.</summary>
public sealed class ItemCombineUI : Component
{
    const int mostTyped = 999;

    /// <summary>Over the picker, so that the shares can be watched while typing.</summary>
    static readonly Vector3 keysAt = new(310, -100, 0);

    [Child("objectBagNode")] readonly MarketStallSimpleBag _marketSimpleBag = null!;
    [Child("Left/NotSelect_Node")] readonly Node _objNotSelect = null!;
    [Child("Left/Recipe")] readonly Node recipe = null!;
    [Child("Left/Input/Add_Button")] readonly Button _btnAdd = null!;
    [Child("Left/Input/Sub_Button")] readonly Button _btnSub = null!;
    [Child("Left/Input/Max_Button")] readonly Button _btnMax = null!;
    [Child("Left/Input/Field")] readonly Button field = null!;
    [Child("labCount")] readonly Label _labCount = null!;
    [Child("Left/Combine_Button")] readonly Button _btnCombine = null!;
    [Child("Left/Consume")] readonly MoneyTemplateUI fee = null!;
    [Child("Source")] readonly CombineSide source = null!;
    [Child("Target")] readonly CombineSide target = null!;
    [Child("Left/Effect")] readonly Node effect = null!;

    /// <summary>The material that the player has chosen, also while the bag has none of it.</summary>
    int _defaultItemId;

    ItemPrototype? _tempSource, _tempTarget;
    int own, twin, currentCombieNum = 1;
    bool started;

    /// <summary>Results that the chosen material makes alone, and with its twin.</summary>
    int _combineMaxNum => Results(own);
    int _combineMaxNumAll => Results(own + twin);

    static PackageModule Bag => ModuleHelper.packageModule!;

    /// <summary>Chooses a material by its row.</summary>
    public void Select(int itemId)
    {
        _defaultItemId = itemId;
        refreshAllPackageItem();
    }

    protected override void OnStart()
    {
        if (ModuleHelper.packageModule is null) return;
        started = true;
        _btnAdd.OnClick(() => ChooseCount(currentCombieNum + 1));
        _btnSub.OnClick(() => ChooseCount(currentCombieNum - 1));
        _btnMax.OnClick(() => ChooseCount(_combineMaxNumAll));
        field.OnClick(OpenKeys);
        _btnCombine.OnClick(onBtnCombineClick);
        this.Listen(NotificationNames.REFRESH_USER_MONEY, refreshCombineNum);
        this.Listen(NotificationNames.PACKAGE_COMBINE_RESULT, OnResult);
        _marketSimpleBag.ActionRefreshBag = refreshAllPackageItem;
        _defaultItemId = (int)(Node.GetAbove<EquipOperateUI>()?.DefaultPid ?? 0);
        refreshAllPackageItem();
    }

    protected override void OnEnabled() => refreshAllPackageItem();

    protected override void OnDisabled() => TipsManager.Instance.HideTips();

    void refreshAllPackageItem()
    {
        if (!started) return;
        var first = Bag.GetPackItemBySid(_defaultItemId);
        refreshSelectCombine(first);
        _marketSimpleBag.InitialBagList(Materials, Pick, first?.pid ?? -1);
    }

    /// <summary>Gems have a page of their own.</summary>
    static List<PackageItem> Materials() =>
        Bag.GetAllDatas().FindAll(item => item.GetItemPrototype() is { newSid: > 0, type: not EnumItemType.Gem });

    void Pick(PackageItem item)
    {
        _marketSimpleBag.DefaultId = item.pid;      // or the next refill would go back to the one before
        _defaultItemId = item.prototypeId;
        refreshSelectCombine(item);
    }

    void refreshSelectCombine(PackageItem? item)
    {
        var (before, material) = (_tempSource, item?.GetItemPrototype());
        _tempTarget = ItemPrototype.Of(material?.newSid ?? 0);
        _tempSource = _tempTarget is null ? null : material;
        own = Bag.GetItemNum((int)EnumBID.Item, _tempSource?.PrototypeId ?? 0);
        twin = Bag.GetItemNum((int)EnumBID.Item, _tempSource?.itemComplement ?? 0);
        (recipe.Active, _objNotSelect.Active) = (_tempSource is not null, _tempSource is null);
        SetCount(_tempSource == before ? currentCombieNum : 1);     // loot may come in while he chooses
    }

    int Results(int pieces) => _tempSource is { costNum: > 0 } ? pieces / _tempSource.costNum : 0;

    bool CheckSelected()
    {
        if (_tempSource is null) MessageTipsManager.ShowMessage(LangStringDefine.Item_Combine_Not_Select);
        return _tempSource is not null;
    }

    void OpenKeys() => NumberkeyboardManager.OpenNumberKeyboard(keysAt, currentCombieNum, 1, mostTyped, (_, typed) => SetCount(typed));

    void ChooseCount(int count)
    {
        if (CheckSelected()) SetCount(count);
    }

    void SetCount(int count)
    {
        currentCombieNum = Math.Max(1, Math.Min(count, _combineMaxNumAll));
        refreshCombineNum();
    }

    void refreshCombineNum()
    {
        int count = _tempSource is null ? 0 : currentCombieNum;
        _labCount.Text = $"{count}";
        fee.Show(EnumAttributeType.Coin, (long)count * (_tempSource?.costSum ?? 0));
        if (_tempSource is not { } material || _tempTarget is not { } result) return;
        var shares = CombineShares.Of(material.bindingWay == 1, own, twin, material.costNum, count);
        int need = material.costNum * count;
        source.Show(material, UIUtility.GetConditionStr($"{own + twin}/{need}", own + twin >= need));
        source.ShowShares(shares.BoundPieces, shares.FreePieces, shares.BoundShort, shares.FreeShort);
        target.Show(WithBinding(result, bound: shares.BoundPieces > 0), $"{count}");
        target.ShowShares(shares.BoundResults, shares.FreeResults);
    }

    static ItemPrototype WithBinding(ItemPrototype row, bool bound) =>
        row.bindingWay == 1 == bound ? row : ItemPrototype.Of(row.itemComplement) ?? row;

    void onBtnCombineClick()
    {
        if (!CheckSelected()) return;
        var (material, count) = (_tempSource!, currentCombieNum);
        if (count > _combineMaxNumAll) CostItemHelper.ShowNotEnoughTip(material.PrototypeId);
        else if (count > _combineMaxNum) CombineMsgBoxUI.Warn(EnumBoundTipsType.NormalCombine, Pay);
        else Pay();

        void Pay() => CostMoneyHelper.Pay(EnumAttributeType.Coin, (long)count * material.costSum,
            () => PackageModule.SendCombineItem(material.PrototypeId, count));
    }

    void OnResult(Notification result)
    {
        if (result.Content is not 1 || !Node.ActiveInTree) return;
        UIParticleController.PlaySetting(effect, (int)EnumSystemIntParam.CombineSucceed);
        SetCount(1);
    }
}
