using static NoviceGuideLogicEnum;
using static NoviceGuideState;

/// <summary>
/// Decides when a step of the guide can be shown. None is before the overlay, its group and its button are there: the overlay
/// would block the screen with nothing to click.
/// </summary>
public abstract class NoviceGuideBaseLogic(GuideClientPrototype table_GuideInfo)
{
    /// <summary>The first battle's lessons teach him to fight.</summary>
    readonly bool isForQuietHours =
        GuideClientPrototype.All.Any(step => step.guideFragment == table_GuideInfo.guideFragment && step.stopMission == 1);

    /// <summary>Only the overlay and the button are still to come.</summary>
    bool isWaitLoad;

    bool isComplete;

    public Button_SystemType Group => Row.Group;

    protected GuideClientPrototype Row => table_GuideInfo;

    protected static NoviceGuideManager Manager => NoviceGuideManager.Instance;

    /// <summary>Lifted out of a window that still grows, it would stand beside its place.</summary>
    protected bool HasButton => Screens.GetButtonScript(Row.buttonId) is { } button
        && button.Node.GetAbove<SubPanelScalEffect>()?.Node.LocalScale.X is null or 1;

    protected bool IsDynamic => Row.dynamicButton == 1;

    protected bool IsGroupOpen => Manager.IsButtonEffectComplete(Group);

    /// <summary>No group has to open first.</summary>
    protected bool IsInReach => !IsDynamic || IsGroupOpen;

    protected virtual bool NeedsButton => !Row.EndsByAnyClick;

    /// <summary>Asked before it is shown, not while it is.</summary>
    protected virtual bool IsWelcome => Row.stopMission != 1 || HasTimeToRead;

    /// <summary>A lesson would shut the window in which he reads, or break off a talk.</summary>
    protected static bool HasTimeToRead =>
        !PopUps.IsReading && !PopUps.IsTalking && !PopUps.WouldCoverFight && !PopUps.IsAmongHunters;

    protected virtual bool StopsQuests => Row.stopMission == 1;

    protected virtual NoviceGuideState Waiting => NoviceGuideState_ButtonWait;

    /// <summary>The overlay would lie over a cut-scene or the way to rise, or a lesson for quiet hours over a fight.</summary>
    bool IsHindered => CinemaManager.HasScreen || EntityManager.User is { IsDeath: true } || isForQuietHours && PopUps.IsInFight
        || Row.stopMission == 1 && PopUps.WouldCoverFight;

    public static NoviceGuideBaseLogic? CreateLogic(GuideClientPrototype row)
    {
        NoviceGuideBaseLogic? logic = row.Kind switch
        {
            Guide_LogicButtonMask => new Guide_ButtonMaskLogic(row),
            Guide_LogicTask => new Guide_TaskLogic(row),
            Guide_LogicNewFeatureOpen => new Guide_NewFeatureOpenLogic(row),
            Guide_LogicUseProps => new Guide_UsePropLogic(row),
            Guide_LogicDialogue => new Guide_DialogueLogic(row),
            Guide_LogicLongPress => new Guide_LongPressLogic(row),
            _ => null,
        };
        if (logic is null) LogCtrl.Error("配置新手引导效果错误,没有该效果" + row.guideType);
        return logic;
    }

    /// <summary>The step begins: it shows itself, or asks for what has to be open and waits.</summary>
    public abstract void OnExcute();

    public virtual void OnUpdate()
    {
        if (isComplete && IsHindered)
        {
            isComplete = false;     // it comes again afterwards
            Post(Waiting);
        }
        ShowIfPossible();
    }

    /// <summary>Nobody has heard what it asked for before there was a main screen.</summary>
    public void NoviceUIIsLoadComplete()
    {
        isComplete = false;
        OnExcute();
    }

    /// <summary>Its own group has opened.</summary>
    public virtual void ButtonEffectComplete() => ShowSoon();

    public virtual void MissionComplete() { }

    public virtual void DeliverMission(int missionId) { }

    public virtual void NpcInteract(int interactID) { }

    /// <summary>Just before the step is shown; no kind of step has anything to add there.</summary>
    protected virtual void ShowCenterUI() { }

    protected virtual void SendNoviceGuideContinue() => Post(NoviceGuideState_Continue);

    protected void Post(NoviceGuideState state) => new NoviceGuideUpdate(state, Row).Post(this);

    /// <summary>With the next update, so that no button is lifted out of a list that is still being filled.</summary>
    protected void ShowSoon() => isWaitLoad = true;

    protected void ShowOrWait()
    {
        ShowSoon();
        ShowIfPossible();
        if (!isComplete) Post(Waiting);
    }

    protected void WaitForGroup(bool asks)
    {
        Post(Waiting);
        if (asks) MessageController.Instance.SendNotification(NotificationNames.MAINUI_SHOWBUTTONGROUP, this, Row.buttonSystemId);
    }

    void ShowIfPossible()
    {
        if (!isWaitLoad || isComplete || IsHindered || !IsWelcome || !Manager.IsLoadUIComplete || NeedsButton && !HasButton) return;
        isComplete = true;
        if (StopsQuests)
        {
            MissionManager.Instance.StopAllMissionLogic(isPause: false);
            DialogueManager.Instance.CloseDialogueUI();
        }
        ShowCenterUI();
        SendNoviceGuideContinue();
    }
}
