/*
 * Keeps the player's portrait, name, level, power and bars in step with EntityManager.User. OnWake
 * subscribes to the notifications and then calls ShowUser, in case the user is there already; if
 * not, USER_BUILD_END fills the display later. Attributes and buffs are read anew from the user
 * each time, whereas the shield's numbers come with the notification itself. Without a user or his
 * attributes the earlier display stays as it is.
 */
using Engine.UI;
using static EnumAttributeType;

/// <summary>Who the player is and how he fares: portrait, name, level, power, and his bars.</summary>
public sealed class MainCharacterItem : Component
{
    [Child("Icon_Button")] readonly Button _btnCharacter = null!;
    [Child("profession_Texture")] readonly Picture _txProfession = null!;
    [Child("Name_Label")] readonly Label _labelName = null!;
    [Child("LV_Label")] readonly Label _labLevel = null!;
    [Child("BattlePower_Sprite")] readonly Node power = null!;
    [Child("BattlePower_Label")] readonly Label _lbBattlePower = null!;
    [Child("HP_Slider")] readonly UIProgressTween _sliderHP = null!;
    [Child("HP_Label")] readonly Label _lblHP = null!;
    [Child("MP_Slider")] readonly ProgressBar _sliderMP = null!;
    [Child("MP_Label")] readonly Label _lblMP = null!;
    [Child("Shield_Slider")] readonly UIProgressTween _sliderShield = null!;
    [Child("BuffButton")] readonly Button buffButton = null!;
    [Child("BuffButton/icon")] readonly Picture _buffBtnTex = null!;
    [Child("vt18")] readonly Node _goVT18 = null!;

    protected override void OnWake()
    {
        _goVT18.Active = Game.Instance.languageType == EnumLanguageType.VT;
        _btnCharacter.OnClick(() => Screens.OpenMutexUI(EnumUIType.CharacterUI));
        this.Listen(NotificationNames.REFRESH_USER_ATTRIBUTE, EventRefreshAttribute);
        this.Listen(NotificationNames.USER_BUILD_END, ShowUser);
        this.Listen(NotificationNames.PLAYER_SHIELD_HP_CHANGE, EventRefreshShield);
        buffButton.OnClick(static () => Screens.OpenUI(EnumUIType.BuffPanel));
        this.Follow(EventBuffChanged, NotificationNames.USER_BUFF_CHANGED);
        ShowUser();
    }

    void EventBuffChanged()
    {
        // Only the first buff to be shown lends its icon to the button. A missing user, manager or
        // list gives null just as an empty list does, and hides the button.
        var first = EntityManager.User?.buffManager?.GetShowBuffs()?.FirstOrDefault();
        buffButton.Node.Active = first is not null;
        if (first is not null) Utilities.SetItemIcon(_buffBtnTex, first.config?.Icon, makePix: false);
    }

    /// <summary>
    /// What the notification carries is not looked at; all values are read again, and the health
    /// bar plays its way to the new one.
    /// </summary>
    void EventRefreshAttribute(Notification notification) => RefreshAttribute(EntityManager.User, isInit: false);

    /// <summary>
    /// The portrait is set only here, so a change of attributes alone does not renew it.
    /// </summary>
    void ShowUser()
    {
        RefreshAttribute(EntityManager.User, isInit: true);
        RefreshStaticUI();
    }

    /// <param name="isInit">Nothing has changed; the bars jump to their values.</param>
    void RefreshAttribute(UserEntity? user, bool isInit)
    {
        if (user?.EntityAttribute is not { } attributes) return;
        // Health goes through a tween that can play the change; the mana bar below is a plain
        // ProgressBar and takes its value at once.
        _sliderHP.SetSpriteValue(CharacterHelp.GetUserValueRate(user, HP, MaxHP), isPlay: !isInit);
        _sliderMP.Value = CharacterHelp.GetUserValueRate(user, MP, MaxMP);
        _lblHP.Text = $"{user.curHp}/{user.maxHp}";
        _lblMP.Text = $"{user.curMp}";
        _labLevel.Text = attributes.GetStringValue((int)Level);
        _lbBattlePower.Text = Lang.Fighting.With(attributes.GetStringValue((int)Fighting));
        // With a fighting value of 0 or less this node is hidden, though the label's text is set
        // all the same.
        power.Active = attributes.GetValue((int)Fighting) > 0;
        _labelName.Text = user.entityName;
    }

    void RefreshStaticUI()
    {
        if (EntityManager.User is { EntityAttribute: not null } user) Utilities.SetItemIcon(_txProfession, user.HeadIcon, makePix: false);
    }

    /// <summary>Parameters: the shield, the most it can be, whether there is one, and whose it is.</summary>
    void EventRefreshShield(Notification notification)
    {
        // The length is checked first, since the fourth parameter is read in the same condition.
        // Shields of other entities are ignored.
        if (notification.ParamLength < 4 || !EntityManager.IsUser(notification.GetParam<long>(3))) return;
        int value = notification.GetParam<int>(0), max = notification.GetParam<int>(1);
        // The cast comes before the division: 30 of 120 gives 0.25, where whole numbers would give
        // 0. A maximum of 0 gives an empty bar. Active still tells of the time before this
        // message, so a shield that has just appeared jumps to its value and one already seen
        // plays the change; setting Active first would lose that difference.
        _sliderShield.SetSpriteValue(max > 0 ? (float)value / max : 0, isPlay: _sliderShield.Node.Active);
        _sliderShield.Node.Active = notification.GetParam<bool>(2);
    }
}
