/*
 * Wires the clicks of the bag button and the two toggles, and turns a function's id into the
 * screen or manager call that belongs to it. OnWake calls Wire; the buttons filled from the
 * function table get the same EventClickBtn from RefreshSingleButton, with their row's id. The
 * value of the top toggle is the state of the menu on top, true for folded, and its Changed
 * handler moves the menu. FoldInBattle and EventRefreshTopMenu therefore only set that value.
 */
using Function = EnumSystemOpen;

/// <summary>What the buttons do.</summary>
public sealed partial class MainBagFunctionItem
{
    const int firstShop = 3031;         // the system parameter that names it
    /// <summary>
    /// OpenFunction hands these to the screens: bagPage to CharacterUI, refinePage to
    /// EquipOperateUI, inlayPage to GemOperateUI, giftRanks to RankUI. Each number has a meaning
    /// only for its own screen.
    /// </summary>
    const int bagPage = 2, refinePage = 2, inlayPage = 1, giftRanks = 18;

    void Wire()
    {
        UIExtraManager.SetButtonEventHandler(_bagButton, EnumButtonEvent.OnClick, EventClickBtn, (int)Function.PackageButton);
        _rightController.OnSingleClick(EventClickRightController);
        _togTopController.OnSingleClick(OnTopControllerClicked);
        // The movement hangs on the toggle's value and not on the click; true plays the tween
        // forward, to the folded state.
        _togTopController.Changed += toggle =>
        {
            if (toggle.Value) topControllerNode.PlayForward();
            else topControllerNode.PlayBackward();
        };
    }

    /// <summary>
    /// The next state is the opposite of what ParentUI shows, not of the toggle's own value, which
    /// RightControllerPlayTween sets from outside.
    /// </summary>
    void EventClickRightController() => ParentUI.RightControllerPlayTween(!ParentUI.IsShowSkill, false);

    /// <summary>
    /// Sent for a click only. When FoldInBattle or EventRefreshTopMenu sets the toggle, this method
    /// does not run.
    /// </summary>
    void OnTopControllerClicked() =>
        MessageController.Instance.SendNotification(NotificationNames.MAIN_TOP_MENU_STATECHANGE, this, _togTopController.Value);

    /// <summary>The town's buttons don't cover a fight. In the open they are again as the player has left them.</summary>
    void FoldInBattle()
    {
        // foldedOutside has a value just while the battle's fold is in force. When that already
        // agrees with the scene there is nothing to do, so repeated calls don't overwrite the
        // state that was kept.
        if (SceneParamManager.Instance.IsBattleground == foldedOutside.HasValue) return;
        bool isFolded = _togTopController.Value;
        // Entering a battle with the menu open sets the toggle to true and keeps false; leaving
        // sets it back to false and clears the field. The toggle must be set before foldedOutside
        // changes, and isFolded must be read before both.
        _togTopController.Value = foldedOutside ?? true;
        foldedOutside = foldedOutside is null ? isFolded : null;
    }

    /// <summary>The content says whether the menu on top is folded.</summary>
    void EventRefreshTopMenu(Notification notification)
    {
        // Were the request applied first, a later FoldInBattle would keep the requested state as
        // the player's own and bring that back after the battle.
        FoldInBattle();     // the battle's own screen may ask before the change of the scene is told
        if (notification.Content is not bool folded || folded == _togTopController.Value) return;
        LogCtrl.Debug("The menu on top is to be folded: {0}, and was: {1}", folded, _togTopController.Value);
        _togTopController.Value = folded;
    }

    /// <summary>
    /// The id must arrive as a boxed int. A boxed Function would not match the pattern and the
    /// click would do nothing, hence the cast in Wire.
    /// </summary>
    static void EventClickBtn(ButtonScript button, object? args, object? function, object? param2)
    {
        if (function is int id) OpenFunction((Function)id);
    }

    /// <summary>Functions that open more than a screen have their line where they are built.</summary>
    static void OpenFunction(Function function)
    {
        switch (function)
        {
            case Function.ShoppingMallButton: OpenAlone(EnumUIType.ShopUI, SystemPrototype.GetStringParam(firstShop)); break;
            case Function.PitchButton: MarketStallManager.Instance.OpenMarketPanel(EnumMarketUIType.Buy, 0); break;
            case Function.ActivityButton: OpenAlone(EnumUIType.ActivityPanel); break;
            case Function.WelfareButton: GiftManager.OpenGiftUI(Function.Welfare_Level); break;
            case Function.RankButton: OpenAlone(EnumUIType.RankUI); break;
            case Function.FirstPayButton: Open(EnumUIType.FirstChargeUI); break;
            case Function.PackageButton: OpenAlone(EnumUIType.CharacterUI, bagPage); break;
            // Has a line so that a click does nothing quietly instead of ending in the error
            // below.
            case Function.BigMapButton: break;
            case Function.Preference: Open(EnumUIType.Panel_PreferenceUI); break;
            case Function.BossHome: Open(EnumUIType.BossHomeUI); break;
            case Function.CharacterButton: OpenAlone(EnumUIType.CharacterUI); break;
            case Function.SkillButton: OpenAlone(EnumUIType.Panel_SkillLearnUI); break;
            case Function.IntensifyButton: OpenAlone(EnumUIType.EquipOperateUI, refinePage); break;
            case Function.WarGroupButton: WarGroupFinder.Instance.ShowWarGroupUI(); break;
            case Function.SettingButton: OpenAlone(EnumUIType.theSettingUI); break;
            case Function.IdentityButton: OpenAlone(IdentityManager.Instance.Screen); break;
            case Function.ApperanceButton: SurfaceManager.OpenSurfaceUI(); break;
            case Function.GodWeapon: Open(EnumUIType.GodWeaponUI); break;
            case Function.FancyDress: Open(EnumUIType.FancyDressUI); break;
            case Function.Emblem: Open(EnumUIType.EmblemUI); break;
            case Function.GemOperate: OpenAlone(EnumUIType.GemOperateUI, inlayPage); break;
            case Function.Achievement or Function.RenownButton: Open(EnumUIType.TitleUI); break;
            case Function.GroupFight: Open(EnumUIType.WarGroupFightUI); break;
            case Function.LevelPowerPurchase: Open(EnumUIType.LevelPowerPurchaseUI); break;
            case Function.BuyLevelPowerPurchase: Open(EnumUIType.BuyLevelPowerPurchaseUI); break;
            case Function.Preference_Looting: Open(EnumUIType.PreferenceLootingUI); break;
            case Function.NoviceGiftUI: Open(EnumUIType.NoviceGiftUI); break;
            case Function.SendGiftsRankUI: OpenAlone(EnumUIType.RankUI, giftRanks); break;
            case Function.LimitDungeon: Open(EnumUIType.LimitDungeonPanel); break;
            // A row of the function table whose id has no case above gets a button all the same,
            // but its click only logs this error. A new function needs its case here.
            default: LogCtrl.Error("没有注册的系统类型：" + function); break;
        }
    }

    static void Open(EnumUIType screen) => Screens.OpenMutexUI(screen);

    static void OpenAlone(EnumUIType screen, params object?[] parameters) =>
        Screens.OpenMutexUI(true, screen, parameters);
}
