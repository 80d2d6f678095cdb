/// <summary>A potion at hand: a click drinks it, a long press lets the player choose another one.</summary>
public sealed class MainDrugButton : Component
{
    const float longPress = 1;

    bool coolsDown;

    /// <summary>Which of the two it is.</summary>
    [Setting] public int Kind { get; set; } = UseDrugManager.Single;

    static UseDrugManager Potions => UseDrugManager.Instance;

    DrugPrototype? Chosen => Kind == UseDrugManager.Single ? Potions.config : Potions.configGroup;

    protected override void OnWake()
    {
        UIExtraManager.SetButtonEventHandler(Node, EnumButtonEvent.OnClick, OnUseDrugClicked);
        Node.On(EnumButtonEvent.OnLongPress, OpenList);
        this.Listen(NotificationNames.MAINUI_REFRESH_USEDRUG, Refresh);
        this.Listen(NotificationNames.SYSTEM_OPEN_FUNCTION, Refresh);
    }

    protected override void OnStart() => Refresh();

    protected override void OnStep()
    {
        bool now = Kind == UseDrugManager.Single ? Potions.IsCD() : Potions.IsGroupCD();
        if (!now && !coolsDown) return;
        coolsDown = now;
        Node.Get<UIItemNormalScr>()!.SetCDProgress(EItemInfoType.CD, now, Kind == UseDrugManager.Single ? Potions.GetCDProgress() : Potions.GetGroupCDProgress());
    }

    void Refresh()
    {
        Node.Active = SystemOpenLimitManager.Instance.IsAlreadyOpen(EnumSystemOpen.Drug);
        var slot = Node.Get<UIItemNormalScr>()!;
        if (Chosen is { } row) UIItemFreshUtility.FreshUICostItem(slot, (int)EnumBID.Item, row.itemId, row.bindItemId, 1, EFreshCountType.OwnNum);
        else
        {
            slot.Reset();
            slot.SetScrMemberInfo(EItemInfoType.Black, true);
        }
        coolsDown = true;       // the slot has forgotten it
    }

    /// <summary>The click that ends a long press has done its work already.</summary>
    void OnUseDrugClicked(ButtonScript button, object? args, object? param1, object? param2)
    {
        if (button.releaseTime - button.pressTime >= longPress) return;
        if (Chosen is { } row && ModuleHelper.packageModule?.GetItemNum((int)EnumBID.Item, [row.itemId, row.bindItemId]) < 1) OpenList();
        else Potions.SendUseItem(Kind);
    }

    void OpenList() => UIControlCenter.UIManager.OpenMutexUI(EnumUIType.MainDrugListPanel, [Kind]);
}
