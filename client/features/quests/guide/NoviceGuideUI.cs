using Engine.UI;

/// <summary>Shows a step of the guide above all screens. Only what the step asks for can be clicked.</summary>
[Control("XinShouYinDaoItem")]
public sealed class NoviceGuideUI : Component
{
    const float opaque = 255;
    const int faintMask = 10;

    [Child("Mask")] readonly Widget texture_Mask = null!;
    [Child("Block")] readonly Node messageBlock = null!;
    [Child("Lifted")] readonly Node button_Parent = null!;
    [Child("Skip")] readonly Node button_Skip = null!;
    [Child("Hints")] readonly GuideHints hints = null!;
    [Child("Finger")] readonly NoviceJoystickGuide joystickGuide = null!;
    [Child("Light")] readonly ButtonCircleEffect button_Effect = null!;

    LiftedButton? lifted;

    /// <summary>The overlay while it shows a step.</summary>
    public static NoviceGuideUI? Shown { get; private set; }

    public GuideClientPrototype? Step { get; private set; }

    /// <summary>What leads on without doing what the step asks; not every step has it.</summary>
    public Node? SkipButton => button_Skip.Active ? button_Skip : Step?.EndsByAnyClick == true ? messageBlock : null;

    /// <summary>For a list that fills or moves its cells: one that is lifted is in its place meanwhile.</summary>
    public static void WithButtonInPlace(Node list, Action change)
    {
        var overlay = Shown?.lifted?.CameFrom(list) == true ? Shown : null;
        var button = overlay?.lifted?.Button;
        overlay?.Lower();
        change();
        overlay?.SetGuideButtonInfo(otherwise: button is { Running: true } ? button : null);
    }

    public void SetNoviceGuideInfo(GuideClientPrototype guideInfo)
    {
        (Step, Shown) = (guideInfo, this);
        SetButtonSkip(guideInfo);
        hints.Show(guideInfo);
        PlayGameSound(guideInfo.soundID);
        SetMaskAlpha(guideInfo.maskAlpha);
        if (guideInfo.isFullScreen == 1) SetFullScreenGuideUI(guideInfo);
        else if (guideInfo.isJoystick == 1) NoviceGuideJoystick();
        else SetGuideButtonInfo();
    }

    /// <summary>It has no button, and a dark mask stops the steering.</summary>
    static void SetFullScreenGuideUI(GuideClientPrototype guideInfo)
    {
        if (guideInfo.maskAlpha > faintMask) CustomManager.Instance.SetActiveState(EInputState.Disable);
    }

    /// <summary>Gives back the button and the steering.</summary>
    public void Restore()
    {
        if (Step is not { } row) return;
        Lower();
        (Step, Shown, joystickGuide.Node.Active) = (null, null, false);
        CustomManager.Instance.SetActiveState(EInputState.Enable);
        Intent.Uncovered(row.isJoystick == 1 ? Change.Known : Change.Unexpected);      // there he steers on at once
    }

    protected override void OnWake()
    {
        button_Skip.OnClick(ButtonOnClick_Skip);
        messageBlock.OnClick(OnResponseClickUI);
    }

    protected override void OnDestroyed()
    {
        if (ReferenceEquals(Shown, this)) Shown = null;
    }

    static void PlayGameSound(int sound)
    {
        if (sound != 0) AudioManager.Instance.PlayAudio(sound);
    }

    /// <summary>It comes where a window has its X: whoever was about to close that, or clicks twice, doesn't mean the lesson.</summary>
    void SetButtonSkip(GuideClientPrototype row)
    {
        button_Skip.Active = row.skipID != 0;
        Intent.Renewed(button_Skip);
        Intent.Renewed(messageBlock);
    }

    void SetMaskAlpha(int alpha) => texture_Mask.Alpha = alpha / opaque;

    void NoviceGuideJoystick()
    {
        SetMaskAlpha(0);
        joystickGuide.PlayMove(Report);
    }

    /// <summary>
    /// Any click also ends a step whose button has gone with its screen: there would be no other way on. One on the X of a window
    /// beneath closes that, too.
    /// </summary>
    void OnResponseClickUI()
    {
        if (Step is not { } row || !row.EndsByAnyClick && (row.isJoystick == 1 || lifted?.Button != null)) return;
        Report();
        if (Pointers.NodeAt(Input.Pointer) is { } under && under.Get<CloseButton>() is not null) Pointers.Click(under);
    }

    /// <param name="otherwise">A cell that was just filled may get its sign only afterwards.</param>
    void SetGuideButtonInfo(ButtonScript? otherwise = null)
    {
        if (Step is not { } row || (Screens.GetButtonScript(row.buttonId) ?? otherwise) is not { } button) return;
        lifted = new(button, button_Parent);
        if (row.Kind == NoviceGuideLogicEnum.Guide_LogicLongPress) button.onLongPressAction = Report;
        else button.onClickAction = Report;
        button_Effect.PlayButtonEffect(button.Node, row.effectPos);
        CustomManager.Instance.SetActiveState(EInputState.Disable);
        hints.FollowCorner(button.Node);
        if (row.arrowsPos == "") hints.AimArrow(button.Node);
    }

    void Lower()
    {
        lifted?.PutBack();
        lifted = null;
        button_Effect.StopButtonEffect();
    }

    void Report()
    {
        if (Step is not { } row) return;
        ModuleHelper.noviceGuideModule?.SendNoviceGuideFinish(row.PrototypeId, row.continueTask == 1, isRefreshButtonGroup: true);
    }

    void ButtonOnClick_Skip()
    {
        if (Step is not { skipID: not 0 } row || ModuleHelper.noviceGuideModule is not { } module) return;
        module.isNovideComplete = true;
        bool leadsBack = GuideClientPrototype.Of(row.skipID)?.continueTask == 1;
        module.SendNoviceGuideFinish(row.skipID, leadsBack || row.continueTask == 1, isRefreshButtonGroup: true);
        module.isNovideComplete = false;
        // Its last step would show the quests.
        if (leadsBack) MessageController.Instance.SendNotification(NotificationNames.MISSION_GETOTHER);
    }
}
