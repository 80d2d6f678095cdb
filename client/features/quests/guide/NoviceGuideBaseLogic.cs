using static NoviceGuideLogicEnum;
using static NoviceGuideState;

/// <summary>
/// Decides when a step of the guide can be shown. None is before the overlay, its group and its button are there: the overlay
/// would block the screen with nothing to click.
/// </summary>
public abstract class NoviceGuideBaseLogic(GuideClientPrototype table_GuideInfo)
{
    bool isComplete, groupHasOpened;

    public Button_SystemType Group => Row.Group;

    protected GuideClientPrototype Row => table_GuideInfo;

    protected static NoviceGuideManager Manager => NoviceGuideManager.Instance;

    /// <summary>Lifted out of a window that still grows, it would stand beside its place.</summary>
    protected bool HasButton => UIControlCenter.UIManager.GetButtonScript(Row.buttonId) is { } button
        && button.Node.GetAbove<SubPanelScalEffect>()?.Node.LocalScale.X is null or 1;

    /// <summary>The main screen's groups report their opening only once, and don't stay listed.</summary>
    protected bool IsGroupOpen => groupHasOpened || Manager.IsButtonEffectComplete(Group);

    /// <summary>What the step waits for besides the overlay.</summary>
    protected virtual bool IsReady => (Row.dynamicButton != 1 || IsGroupOpen) && (Row.EndsByAnyClick || HasButton);

    protected virtual NoviceGuideState Waiting => NoviceGuideState_ButtonWait;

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

    public void OnExcute()
    {
        Post(Waiting);
        Prepare();
        OnUpdate();
    }

    public virtual void OnUpdate()
    {
        bool isHindered = CinemaManager.HasScreen || EntityManager.User is { IsDeath: true };
        if (isComplete && isHindered)
        {
            // The overlay would lie over the cut-scene or the way to rise; the step comes again afterwards.
            isComplete = false;
            Post(Waiting);
        }
        if (isComplete || isHindered || !Manager.IsLoadUIComplete || !IsReady) return;
        isComplete = true;
        ShowCenterUI();
        SendNoviceGuideContinue();
    }

    /// <summary>Nobody has heard what it asked for before there was a main screen.</summary>
    public void NoviceUIIsLoadComplete() => Prepare();

    public void ButtonEffectComplete() => groupHasOpened = true;

    public virtual void MissionComplete() { }

    public virtual void DeliverMission(int missionId) { }

    public virtual void NpcInteract(int interactID) { }

    /// <summary>Asks for what has to be open.</summary>
    protected virtual void Prepare() { }

    /// <summary>Just before the step is shown; no kind of step has anything to add there.</summary>
    protected virtual void ShowCenterUI() { }

    protected virtual void SendNoviceGuideContinue() => Post(NoviceGuideState_Continue);

    protected void Post(NoviceGuideState state) => new NoviceGuideUpdate(state, Row).Post(this);

    protected void AskForGroup() =>
        MessageController.Instance.SendNotification(NotificationNames.MAINUI_SHOWBUTTONGROUP, this, Row.buttonSystemId);

    protected static void StopQuests()
    {
        MissionManager.Instance.StopAllMissionLogic(isPause: false);
        DialogueManager.Instance.CloseDialogueUI();
    }
}
