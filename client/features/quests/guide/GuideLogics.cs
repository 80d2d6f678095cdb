using static NoviceGuideState;

/// <summary>A button has to be clicked.</summary>
public sealed class Guide_ButtonMaskLogic(GuideClientPrototype row) : NoviceGuideBaseLogic(row)
{
    public override void OnExcute()
    {
        DialogueManager.Instance.CloseDialogueUI();
        Screens.CloseMutexUI(EnumUIType.Panel_NPCDialogueUI);
        if (IsDynamic && Group == Button_SystemType.Button_MainMission) WaitForGroup(asks: true);     // it may be folded away
        else if (IsInReach) ShowOrWait();
        else WaitForGroup(asks: Row.IsInBar);
    }
}

/// <summary>A button has to be held.</summary>
public sealed class Guide_LongPressLogic(GuideClientPrototype row) : NoviceGuideBaseLogic(row)
{
    const string longPressContinue = "longPressContinue";

    public override void OnExcute()
    {
        if (IsInReach) ShowOrWait();
        else WaitForGroup(asks: Row.IsInBar);
    }

    protected override void SendNoviceGuideContinue()
    {
        MessageController.Instance.SendNotification(longPressContinue, this);
        base.SendNoviceGuideContinue();
    }
}

/// <summary>An item's button has to be clicked, wherever it turns up.</summary>
public sealed class Guide_UsePropLogic(GuideClientPrototype row) : NoviceGuideBaseLogic(row)
{
    public override void OnExcute()
    {
        if (IsInReach || HasButton) ShowOrWait();
    }
}

/// <summary>An NPC's option has to be picked, once somebody offers it.</summary>
public sealed class Guide_DialogueLogic(GuideClientPrototype row) : NoviceGuideBaseLogic(row)
{
    bool isInteract;

    /// <summary>A button that stands in an open group already needs no offer.</summary>
    public override void OnExcute()
    {
        if (!HasButton) Post(Waiting);
        else if (IsGroupOpen) ShowOrWait();
    }

    public override void NpcInteract(int interactID)
    {
        if (interactID != Row.interactionID) return;
        isInteract = true;
        if (!IsDynamic) ShowSoon();
    }

    public override void ButtonEffectComplete()
    {
        if (isInteract && IsDynamic) ShowSoon();
    }
}

/// <summary>A quest has to be clicked: at once, or when it has come.</summary>
public sealed class Guide_TaskLogic(GuideClientPrototype row) : NoviceGuideBaseLogic(row)
{
    const int atOnce = 1, whenItComes = 2;

    bool isHaveButton, isdynamicCmoplete;

    protected override bool StopsQuests => Row.taskState == atOnce;

    protected override NoviceGuideState Waiting => Row.taskState == whenItComes ? NoviceGuideState_TaskWait : base.Waiting;

    public override void OnExcute()
    {
        if (Row.taskState == atOnce && IsInReach)
        {
            RefreshQuests();
            ShowOrWait();
        }
        else if (Row.taskState is atOnce or whenItComes) Post(Waiting);
    }

    /// <summary>The quest screens are asked to refresh until one of them has the button.</summary>
    public override void OnUpdate()
    {
        if (!isHaveButton && (!IsDynamic || isdynamicCmoplete))
        {
            isHaveButton = HasButton;
            RefreshQuests();
            if (isHaveButton) ShowSoon();
        }
        base.OnUpdate();
    }

    /// <summary>The update does the rest: a refresh from here would report the list again, without end.</summary>
    public override void ButtonEffectComplete() => isdynamicCmoplete = true;

    public override void DeliverMission(int missionId)
    {
        if (Row.taskState == whenItComes && IsInReach) isHaveButton = HasButton;
    }

    void RefreshQuests() => MessageController.Instance.SendNotification(NotificationNames.MISSION_NOTIFY, this);
}

/// <summary>Announces a function, once its quest is done.</summary>
public sealed class Guide_NewFeatureOpenLogic(GuideClientPrototype row) : NoviceGuideBaseLogic(row)
{
    bool isWaitTaskComplete, isPutOff, isButtonEffectComplete;

    bool IsQuestDone => Row.taskId == 0 || ModuleHelper.missionModule?.IsCompleteMission(Row.taskId) == true;

    /// <summary>Its panel ends by itself, also when the open group hasn't the button.</summary>
    protected override bool NeedsButton => isButtonEffectComplete;

    protected override bool IsWelcome => HasTimeToRead;

    /// <summary>They run on while an icon flies to its button.</summary>
    protected override bool StopsQuests => base.StopsQuests && !isButtonEffectComplete;

    public override void OnExcute()
    {
        isWaitTaskComplete = !IsQuestDone;
        isPutOff = !isWaitTaskComplete && !IsWelcome;
        if (isWaitTaskComplete || isPutOff) Post(Waiting);
        else if (Row.IsInBar) WaitForGroup(asks: true);
        else
        {
            isButtonEffectComplete = true;
            ShowSoon();
        }
    }

    /// <summary>In a fight the group that it asks for would take the place of his skills.</summary>
    public override void OnUpdate()
    {
        if (isPutOff && IsWelcome) OnExcute();
        base.OnUpdate();
    }

    public override void MissionComplete()
    {
        if (isWaitTaskComplete && IsQuestDone && Row.IsInBar) OnExcute();
    }

    public override void ButtonEffectComplete()
    {
        if (!IsQuestDone) return;
        isButtonEffectComplete = HasButton;
        ShowSoon();
    }

    protected override void SendNoviceGuideContinue() => Post(NoviceGuideState_FeatureOpen);
}
