/// <summary>A button has to be clicked.</summary>
public sealed class Guide_ButtonMaskLogic(GuideClientPrototype row) : NoviceGuideBaseLogic(row)
{
    protected override void Prepare()
    {
        DialogueManager.Instance.CloseDialogueUI();
        UIControlCenter.UIManager.CloseMutexUI(EnumUIType.Panel_NPCDialogueUI);
        if (Row.dynamicButton == 1 && (Row.IsInBar || Group == Button_SystemType.Button_MainMission)) AskForGroup();
    }

    protected override void SendNoviceGuideContinue()
    {
        if (Row.stopMission == 1) StopQuests();
        base.SendNoviceGuideContinue();
    }
}

/// <summary>A button has to be held.</summary>
public sealed class Guide_LongPressLogic(GuideClientPrototype row) : NoviceGuideBaseLogic(row)
{
    const string longPressContinue = "longPressContinue";

    protected override void Prepare()
    {
        if (Row.dynamicButton == 1 && Row.IsInBar) AskForGroup();
    }

    protected override void SendNoviceGuideContinue()
    {
        if (Row.stopMission == 1) StopQuests();
        MessageController.Instance.SendNotification(longPressContinue, this);
        base.SendNoviceGuideContinue();
    }
}

/// <summary>An item's button has to be clicked, wherever it turns up.</summary>
public sealed class Guide_UsePropLogic(GuideClientPrototype row) : NoviceGuideBaseLogic(row)
{
    protected override bool IsReady => base.IsReady || HasButton;
}

/// <summary>An NPC's option has to be picked, once somebody offers it.</summary>
public sealed class Guide_DialogueLogic(GuideClientPrototype row) : NoviceGuideBaseLogic(row)
{
    bool isInteract;

    protected override bool IsReady => isInteract && base.IsReady;

    public override void NpcInteract(int interactID) => isInteract |= interactID == Row.interactionID;

    /// <summary>A button that stands in an open group already needs no offer.</summary>
    protected override void Prepare() => isInteract |= HasButton && IsGroupOpen;
}

/// <summary>A quest has to be clicked: at once, or when it has come.</summary>
public sealed class Guide_TaskLogic(GuideClientPrototype row) : NoviceGuideBaseLogic(row)
{
    const int atOnce = 1, whenItComes = 2;

    bool isHaveButton;

    protected override NoviceGuideState Waiting => Row.taskState == atOnce ? base.Waiting : NoviceGuideState.NoviceGuideState_TaskWait;

    bool MayLook => Row.dynamicButton != 1 || IsGroupOpen;

    /// <summary>The quest screens are asked to refresh until one of them has the button.</summary>
    public override void OnUpdate()
    {
        if (!isHaveButton && MayLook)
        {
            isHaveButton = HasButton;
            Prepare();
        }
        base.OnUpdate();
    }

    public override void DeliverMission(int missionId)
    {
        if (Row.taskState == whenItComes && MayLook) isHaveButton = HasButton;
    }

    protected override void Prepare() => MessageController.Instance.SendNotification(NotificationNames.MISSION_NOTIFY, this);

    protected override void SendNoviceGuideContinue()
    {
        if (Row.taskState == atOnce) StopQuests();
        base.SendNoviceGuideContinue();
    }
}

/// <summary>Announces a function, once its quest is done.</summary>
public sealed class Guide_NewFeatureOpenLogic(GuideClientPrototype row) : NoviceGuideBaseLogic(row)
{
    bool IsQuestDone => Row.taskId == 0 || ModuleHelper.missionModule?.IsCompleteMission(Row.taskId) == true;

    protected override bool IsReady => IsQuestDone && (Row.IsInBar ? IsGroupOpen : HasButton);

    public override void MissionComplete() => Prepare();

    protected override void Prepare()
    {
        if (IsQuestDone && Row.IsInBar) AskForGroup();
    }

    protected override void SendNoviceGuideContinue()
    {
        if (Row.stopMission == 1) StopQuests();
        Post(NoviceGuideState.NoviceGuideState_FeatureOpen);
    }
}
