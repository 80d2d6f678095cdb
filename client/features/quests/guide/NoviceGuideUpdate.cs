/// <summary>The kinds of steps.</summary>
public enum NoviceGuideLogicEnum
{
    Guide_LogicNone, Guide_LogicButtonMask, Guide_LogicTask, Guide_LogicNewFeatureOpen, Guide_LogicUseProps, Guide_LogicDialogue,
    Guide_LogicLongPress,
}

/// <summary>What a step asks of the screen.</summary>
public enum NoviceGuideState
{
    NoviceGuideState_None, NoviceGuideState_Continue, NoviceGuideState_ButtonWait, NoviceGuideState_TaskWait,
    NoviceGuideState_FeatureOpen, NoviceGuideState_End,
}

/// <summary>Groups of buttons that have to be opened before the guide can point at one of them.</summary>
public enum Button_SystemType
{
    Button_SystemNone, Button_MainUI, Button_MainUIRight, Button_MainTopRightType, Button_MainMission, Button_MainSkill, Button_GemInLay,
}

/// <summary>Tells the main screen what to show of the guide.</summary>
public sealed record NoviceGuideUpdate(NoviceGuideState guideState, GuideClientPrototype? table_GuideInfo = null)
{
    public void Post(object sender) => MessageController.Instance.SendNotification(NotificationNames.UPDATE_NOVICEGUIDE, sender, this);
}
