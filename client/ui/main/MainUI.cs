using Engine.UI;

/// <summary>
/// The main screen: open as long as the player is in the world. Its panels look after themselves; this class switches the
/// lower right corner between skills and functions, and keeps everything in sight in any window.
/// </summary>
public sealed partial class MainUI : BaseUI
{
    const float wideWindow = 2;             // width to height
    const float wideMargin = 100;           // in pixels, that the sides of such a window are left free
    const float nearlyDead = .2f;

    static readonly Vector3 horizontalShown = new(-90, 64, 0), horizontalHidden = new(400, -270, 0);
    static readonly Vector3 verticalShown = new(0, -15, 0), verticalHidden = new(0, -500, 0);

    /// <summary>So far to the right the skills stand while the functions have their place.</summary>
    public const float skillsHidden = 450;

    [Child("Main_Function_Item")] readonly MainBagFunctionItem _bagFunction = null!;
    [Child("Main_Skill_Item")] readonly Node _skillUI = null!;
    [Child("Main_MissionAndTeam_Control")] readonly Node _missionAndTeam = null!;
    [Child("Hide_Button")] readonly Toggle _missionAndTeamControlBtn = null!;
    [Child("ChatStrip")] readonly Node chat = null!;
    [Child("NewMail")] readonly Node mail = null!;
    [Child("NewPacket")] readonly Node packet = null!;
    [Child("HudPanel")] readonly HudUI _hudUI = null!;
    [Child("objectHit")] readonly Node _objectHit = null!;
    [Child("LeftAnchor")] readonly Anchor leftUIAnchor = null!;
    [Child("RightAnchor")] readonly Anchor rightUIAnchor = null!;

    bool _isShowSkill;

    /// <summary>The lower right corner shows the skills, not the functions.</summary>
    public bool IsShowSkill => _isShowSkill;

    /// <summary>Folds the strip with quests and team.</summary>
    public Toggle MissionAndTeamControlBtn => _missionAndTeamControlBtn;

    public override void OnLoad()
    {
        _bagFunction.ParentUI = this;
        this.Listen(NotificationNames.SYSTEM_OPEN_FUNCTION, EventOpenUI);
        this.Listen(NotificationNames.REFRESH_USER_ATTRIBUTE, RefreshCharacterAttribute);
        this.Listen(NotificationNames.CHANGE_SCENE, EventOpenUI);
        UIAdapte();
        EventOpenUI();
        ShowHealth();
        lastLevel = EntityManager.User?.level ?? 0;
        RightControllerPlayTween(true, true);
        OpenUIManager.Instance.OnMainUILoadFinish();
    }

    /// <summary>The window may have another shape than a moment ago.</summary>
    public override void OnUpdate(float deltaTime) => UIAdapte();

    public void PlayTweenTrue() => RightControllerPlayTween(true, false);

    public void PlayTweenFalse() => RightControllerPlayTween(false, false);

    /// <param name="showSkill">The skills, or else the functions.</param>
    /// <param name="isForce">Also when they are there already.</param>
    public void RightControllerPlayTween(bool showSkill, bool isForce)
    {
        if (showSkill == _isShowSkill && !isForce) return;
        _isShowSkill = showSkill;
        _bagFunction.RightControllerPlayTween(showSkill);
        _bagFunction.HorizontalGrid.LocalPosition = showSkill ? horizontalHidden : horizontalShown;
        _bagFunction.VerticalGrid.LocalPosition = showSkill ? verticalHidden : verticalShown;
        _skillUI.LocalPosition = new(showSkill ? 0 : skillsHidden, 0, 0);
    }

    /// <summary>Plays an effect in the middle of the screen, if that is open.</summary>
    public static void PlayEffect(int id)
    {
        if (Screens.GetUIObject(EnumUIType.MainUI) is { } screen)
            ParticelAttachManager.Instance.AddAttachFxByEffectID(id, 0, screen);
    }

    /// <summary>What an item flies to when the player gets it.</summary>
    public Button GetBagButton() => _bagFunction.GetBagButton();

    /// <summary>Numbers over heads would show through a screen that covers the window.</summary>
    public void HideHudPanel() => Utilities.SetModelsInLayer(_hudUI.Node, Layers.None);

    public void ShowHudPanel() => Utilities.SetModelsInLayer(_hudUI.Node, GameLayer.UI);

    void UIAdapte()
    {
        if (UIRoot.Current is not { } root) return;
        float margin = root.PixelWidth > root.PixelHeight * wideWindow ? wideMargin * root.UnitsPerPixel : 0;
        (leftUIAnchor.Offset, rightUIAnchor.Offset) = (new(margin, 0), new(-margin, 0));
    }

    /// <summary>Nothing of the world outside calls a new player away from his first battle, or covers his foe in the arena.</summary>
    void EventOpenUI()
    {
        bool isOutside = !UserDungeonGuideManager.Instance.IsInGuideDungeon();
        bool quests = isOutside && ModuleHelper.sceneModule?.sceneMapPrototype?.SceneType != EnumSceneType.Arena
            && SystemOpenLimitManager.Instance.IsAlreadyOpen(EnumSystemOpen.Mission);
        chat.Active = mail.Active = packet.Active = isOutside;
        Utilities.SetActive(_missionAndTeamControlBtn, quests);
        _missionAndTeam.Active = quests;
    }

    void RefreshCharacterAttribute(Notification notification)
    {
        ShowHealth();
        ShowGains();
    }

    void ShowHealth() =>
        _objectHit.Active = EntityManager.User is { EntityAttribute: not null } user
            && CharacterHelp.GetUserValueRate(user, EnumAttributeType.HP, EnumAttributeType.MaxHP) < nearlyDead;
}
