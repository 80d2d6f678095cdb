/*
 * Shows the dead player who killed him, what rising on the spot costs and a countdown, and sends
 * his choice to the server. OnLoad reads the scene and wires the buttons; from then on OnUpdate
 * drives the countdown, while the cost follows changes of the bag. The clock, the free revivals
 * and the prices belong to ReviveManager, which also closes the screen when time runs out. The
 * buttons only send, they don't close anything themselves.
 */
using Engine.UI;
using static ReviveManager;

/// <summary>Lets the dead player choose where to rise, and points him to what makes him stronger.</summary>
public sealed class ReviveUI : WindowUI
{
    const int aboveAllOthers = 200;

    [Child("FuncyusaGrid")] readonly Grid shortcuts = null!;
    [Child("deathInfo")] readonly Label killer = null!;
    [Child("labDeathInfoDes")] readonly Label description = null!;
    [Child("localReviveBtn")] readonly Button here = null!;
    [Child("localReviveBtn/reviveCost")] readonly Label cost = null!;
    [Child("localReviveBtn/costIcon")] readonly Picture costIcon = null!;
    [Child("safeReviveBtn")] readonly Button safe = null!;
    [Child("safeReviveBtn/reviveTime")] readonly Label time = null!;
    [Child("buyItemBtn")] readonly Button buy = null!;

    SceneMapPrototype? scene;
    /// <summary>
    /// The elapsed time starts at 0, so -1 makes the first RefreshWaitTime fill in the text and the
    /// buttons.
    /// </summary>
    int shownSecond = -1;

    static ReviveManager Manager => ReviveManager.Instance;

    /// <summary>Seconds until the scene lets him rise.</summary>
    float Wait => (scene?.reviveLimitTime ?? 0) - Manager.GetCurTime();

    public override void OnLoad()
    {
        Screens.SetDepthToTop(Node, aboveAllOthers);
        scene = SceneMapPrototype.Of(ModuleHelper.sceneModule?.sceneId ?? 0);
        killer.Text = Manager.GetKillName();
        description.Text = Lang.Revive_Kill_Des;
        here.OnClick(OnLocalReviveButtonClick);
        safe.OnClick(OnSafeReviveButtonClick);
        costIcon.OnClick(OnCostItemClick);
        buy.OnClick(OnBuyItemButtonClick);
        this.Follow(RefreshCostItem, NotificationNames.REFRESH_PACKAGE_ALL_ITEM);
        ShowSystemOpenIcon();
        RefreshWaitTime();
    }

    public override void OnUpdate(float deltaTime) => RefreshWaitTime();

    static void OnLocalReviveButtonClick()
    {
        // Free revivals are tested first because IsCostEnough shows a message when items are
        // lacking.
        if (Manager.GetLeftFreeCount() > 0 || Manager.IsCostEnough()) PlayerModule.SendReborn(EnumReviveType.LocalRevive);
    }

    static void OnSafeReviveButtonClick() => PlayerModule.SendReborn(EnumReviveType.SafeRevive);

    static void OnCostItemClick() => ItemHelper.ShowSources(Manager.reviveBindItemId);

    static void OnBuyItemButtonClick()
    {
        // Leads to the first source in the row; an item without sources does nothing.
        if (ItemPrototype.Of(Manager.reviveBindItemId) is { itemObtain: [var source, ..] } item)
            ItemHelper.JumpToOrigin(source, item.PrototypeId);
    }

    /// <summary>What rising here costs him now, if the place allows it.</summary>
    public void RefreshCostItem()
    {
        int free = Manager.GetLeftFreeCount();
        bool isAllowed = scene is { allowLocalRevive: true };
        cost.Text = !isAllowed ? Lang.Revive_NotHere : free > 0 ? Lang.Revive_LeftCount.With(free) : Manager.GetCostString();
        // Price icon and purchase matter only once the free revivals are used up.
        costIcon.Node.Active = buy.Node.Active = isAllowed && free < 1;
        if (free < 1) Utilities.SetItemIcon(costIcon, Manager.GetCostItemIcon(), makePix: false);
    }

    /// <summary>Counts down the wait, during which both buttons are grey, and then the time until the screen closes.</summary>
    void RefreshWaitTime()
    {
        int second = (int)MathF.Ceiling(Manager.GetCurTime());
        bool waits = Wait > 0;
        // Lets work through once a second, and also in the frame when the wait ends: with a limit
        // of 2.5 seconds the second is still 3, but the button is grey although nothing waits any
        // more.
        if (second == shownSecond && safe.Interactive != waits) return;
        shownSecond = second;
        // The button still being grey marks the end of the wait, so this has to come before the
        // next line, which enables it; afterwards the request isn't repeated each second.
        if (!waits && !safe.Interactive && RevivesByItself) PlayerModule.SendReborn(EnumReviveType.SafeRevive);
        safe.Interactive = !waits;
        here.Interactive = !waits && scene is { allowLocalRevive: true };
        // With a limit of 10 and a waiting time of 30, 12 seconds after opening this shows 28.
        time.Text = waits ? GetWaitTime() : Manager.GetLastTime();
    }

    /// <summary>
    /// The cast cuts off the fraction, so 0.9 seconds show as 0.
    /// </summary>
    string GetWaitTime() => Lang.WaitReviveTime.With((int)Wait);

    void ShowSystemOpenIcon()
    {
        var open = XmlUtil.ParseString<int>(SystemPrototype.GetStringParam(SystemPrototype.ReviveSytemOpenId), XmlUtil.Commas)
            .Where(static key => SystemOpenLimitManager.Instance.IsOpen((EnumSystemOpen)key, false))
            .Select(static key => SystemOpenLimitPrototype.GetPrototypeByUI(key)).OfType<SystemOpenLimitPrototype>().ToList();
        // Shifts the row left by half a cell for each icon after the first, to keep it centred:
        // three cells of width 100 start at -100, a single one at 0.
        shortcuts.Node.LocalPosition = shortcuts.Node.LocalPosition with { X = (1 - open.Count) * shortcuts.CellWidth / 2 };
        shortcuts.Show<MainUIButtonTemplate, SystemOpenLimitPrototype>(open, RefreshSystemOpenButton, OnSystemOpenUIButtonClick);
    }

    static void RefreshSystemOpenButton(MainUIButtonTemplate button, SystemOpenLimitPrototype row) => button.Refresh(row);

    static void OnSystemOpenUIButtonClick(SystemOpenLimitPrototype row) => ItemHelper.JumpToOrigin(row, 0);
}
