/// <summary>A potion at hand: a click drinks it, a long press lets the player choose another one.</summary>
public sealed class MainDrugButton : Component
{
    bool coolsDown;

    /// <summary>Which of the two it is.</summary>
    [Setting] public int Kind { get; set; } = UseDrugManager.Single;

    static UseDrugManager Potions => UseDrugManager.Instance;

    DrugPrototype? Chosen => Kind == UseDrugManager.Single ? Potions.config : Potions.configGroup;

    protected override void OnWake()
    {
        Node.OnClickOrHold(OnUseDrugClicked, OnUseDrugLongPress);
        this.Listen(RefreshUseDrug, NotificationNames.MAINUI_REFRESH_USEDRUG, NotificationNames.SYSTEM_OPEN_FUNCTION);
    }

    protected override void OnStart() => RefreshUseDrug();

    protected override void OnStep()
    {
        bool now = Kind == UseDrugManager.Single ? Potions.IsCD() : Potions.IsGroupCD();
        if (!now && !coolsDown) return;
        coolsDown = now;
        float left = Kind == UseDrugManager.Single ? Potions.GetCDProgress() : Potions.GetGroupCDProgress();
        Node.Get<UIItemNormalScr>()!.SetCDProgress(EItemInfoType.CD, now, left);
    }

    void RefreshUseDrug()
    {
        Node.Active = SystemOpenLimitManager.Instance.IsAlreadyOpen(EnumSystemOpen.Drug);
        var slot = Node.Get<UIItemNormalScr>()!;
        if (Chosen is { } row)
            UIItemFreshUtility.FreshUICostItem(slot, (int)EnumBID.Item, row.itemId, row.bindItemId, 1, EFreshCountType.OwnNum);
        else
        {
            slot.Reset();
            slot.SetScrMemberInfo(EItemInfoType.Black, true);
        }
        coolsDown = true;       // the slot has forgotten it
    }

    /// <summary>With nothing to drink it is as good as a long press, for the guide, too.</summary>
    void OnUseDrugClicked()
    {
        if (Chosen is { Owned: > 0 })
        {
            Potions.SendUseItem(Kind);
            return;
        }
        OnUseDrugLongPress();
        Node.Get<ButtonScript>()?.onLongPressAction?.Invoke();
    }

    void OnUseDrugLongPress() => Screens.OpenMutexUI(EnumUIType.MainDrugListPanel, [Kind]);
}
