/// <summary>A step of the guide for new players.</summary>
public sealed partial class GuideClientPrototype : BasePrototype
{
    public int guideFragment { get; private set; }

    /// <summary>NoviceGuideLogicEnum.</summary>
    public int guideType { get; private set; }

    /// <summary>The quest that it waits for.</summary>
    [Row<MissionPrototype>] public int taskId { get; private set; }

    public int taskState { get; private set; }
    public int buttonSystemId { get; private set; }

    /// <summary>The button that it points at; "0" for none.</summary>
    public string buttonId { get; private set; } = "";

    public int interactionID { get; private set; }

    /// <summary>1 when the button's group must open first.</summary>
    public int dynamicButton { get; private set; }

    public int showBox { get; private set; }
    public string boxPos { get; private set; } = "";

    /// <summary>The guide stands 1 left, 2 right, 0 nowhere.</summary>
    public int isLeft { get; private set; }

    public float boxHeight { get; private set; }
    [Text] public int DialogueContentId { get; private set; }
    [Row<AudioPrototype>] public int soundID { get; private set; }
    public int isNeedarrow { get; private set; }
    public string arrowsPos { get; private set; } = "";
    public string arrowsRotate { get; private set; } = "";

    /// <summary>Up to 255.</summary>
    public int maskAlpha { get; private set; }

    public int isJoystick { get; private set; }

    /// <summary>1 when any tap ends it.</summary>
    public int isFullScreen { get; private set; }

    [Text] public int OpenIconId { get; private set; }
    [Row<GuideClientPrototype>] public int skipID { get; private set; }
    [Row<GuideClientPrototype>] public int nextID { get; private set; }
    public int stopMission { get; private set; }
    public int closeUI { get; private set; }
    public int continueTask { get; private set; }
    public string dialogueContenttaiwan { get; private set; } = "";
    [Column("effectPosition")] public float[] effectPos { get; private set; } = [];

    public NoviceGuideLogicEnum Kind => (NoviceGuideLogicEnum)guideType;
    public Button_SystemType Group => (Button_SystemType)buttonSystemId;
    public bool EndsByAnyClick => isFullScreen == 1 || buttonId == "0" && isJoystick != 1;

    /// <summary>Its button is in one of the groups that the main screen opens when asked.</summary>
    public bool IsInBar => Group is Button_SystemType.Button_MainUI or Button_SystemType.Button_MainUIRight
        or Button_SystemType.Button_MainTopRightType or Button_SystemType.Button_MainSkill;

    public string dialogueContent => GetString(DialogueContentId);
    public string openIcon => GetString(OpenIconId);
}
