/// <summary>A quest: what it asks, where, who takes it back, and what it pays.</summary>
public sealed partial class MissionPrototype : BasePrototype
{
    /// <summary>The values of <see cref="triggerType"/>.</summary>
    public const int OnReceiving = 1, OnCompleting = 2;

    readonly Dictionary<EnumProfession, List<GameReward>?> listExclusiveRewards = [];
    [Text] int desId { get; set; }

    [Text] public int TypeNameId { get; private set; }
    [Text] public int NotCompleteTargetId { get; private set; }
    [Text] public int CompleteTargetId { get; private set; }
    [Text] public int NotCompleteTalkId { get; private set; }
    public string logicName { get; private set; } = "";
    public EnumMissionType type { get; private set; }

    /// <summary>1 for a lesson, which never runs by itself.</summary>
    public int teach { get; private set; }

    public int levelLimit { get; private set; }

    /// <summary>The scene, then "x,y,z".</summary>
    public string[] notCompletePosition { get; private set; } = [];

    public string[] completePosition { get; private set; } = [];
    public int fuBenId { get; private set; }
    public int completeFubenId { get; private set; }
    [Row<NPCPrototype>] public int completeNpcId { get; private set; }

    /// <summary>Whom an item quest points to while the items are missing.</summary>
    [Row<NPCPrototype>] public int underwayNpcId { get; private set; }

    public int canFly { get; private set; }

    /// <summary>1 when the run stops after the change of scene.</summary>
    public int sceneAutotask { get; private set; }

    /// <summary>1 when the run ends with this quest.</summary>
    public int ifAutotask { get; private set; }

    /// <summary>Which counter the target line shows.</summary>
    public int completeType { get; private set; }

    /// <summary>The target, in the form that the logic reads.</summary>
    public string[] completeParams { get; private set; } = [];

    /// <summary>The function that brings an item quest's item.</summary>
    public string taskItem { get; private set; } = "";

    [Row<MissionPrototype>] public int nextId { get; private set; }
    public int rewardExp { get; private set; }
    public int skillExp { get; private set; }

    /// <summary>Currency and amount.</summary>
    public List<int> rewardMoney { get; private set; } = [];

    public string exclusiveRewards { get; private set; } = "";
    public string rewardList { get; private set; } = "";
    [Row<MissionTalkPrototype>] public List<int> completeTalk { get; private set; } = [];

    /// <summary>"kind,id" of each figure that is seen only while the quest is held.</summary>
    public string[] showInfos { get; private set; } = [];

    public int isAutoDialogue { get; private set; }

    /// <summary>Seconds for each line of a talk that goes on by itself.</summary>
    public float waitTime { get; private set; }

    /// <summary>Below 0 for none.</summary>
    public int movieId { get; private set; }

    public int triggerType { get; private set; }
    public int playType { get; private set; }
    public string playbackParameters { get; private set; } = "";
    public int playType1 { get; private set; }
    public string playbackParameters1 { get; private set; } = "";
    public bool isShowEffect { get; private set; }

    // Columns that tables may carry; no rule hangs on them.
    public int popBoard { get; private set; }
    public int playMovieType { get; private set; }
    public int showWaitUI { get; private set; }
    public int showStatus { get; private set; }
    public List<int> showUIParam { get; private set; } = [];
    public string pokedexList { get; private set; } = "";
    public string acceptEvent { get; private set; } = "";
    public string deliverEvent { get; private set; } = "";
    public string movieName { get; private set; } = "";
    public string interactId { get; private set; } = "";

    // No column fills these.
    public int showUI { get; }
    public string nametaiwan { get; } = "";
    public string destaiwan { get; } = "";
    public string notCompleteTargettaiwan { get; } = "";
    public string completeTargettaiwan { get; } = "";
    public string notCompleteTalktaiwan { get; } = "";
    public string completeTalktaiwan { get; } = "";

    public string typeName => GetString(TypeNameId);
    public string des => GetString(desId);
    public string notCompleteTarget => GetString(NotCompleteTargetId);
    public string completeTarget => GetString(CompleteTargetId);
    public string notCompleteTalk => GetString(NotCompleteTalkId);

    /// <summary>Nothing is left to do between reaching the target and handing in.</summary>
    public bool HasOneTarget => NotCompleteTargetId == CompleteTargetId || notCompleteTarget == completeTarget;

    /// <summary>The numbers of one group of <see cref="completeParams"/>.</summary>
    public List<int> Numbers(int group = 0) => GetPrototypeListInt(completeParams.ElementAtOrDefault(group)?.Replace('，', ',') ?? "");

    public IEnumerable<(EnumBID Bid, int Sid)> ShownFigures =>
        showInfos.Select(GetPrototypeListInt).Where(pair => pair.Count == 2).Select(pair => ((EnumBID)pair[0], pair[1]));

    /// <summary>For the profession that the player has now. An empty entry ends the list, as a broken one does.</summary>
    public List<GameReward>? GetExclusiveRewards()
    {
        if (EntityManager.User?.professionData is not { profession: var profession }) return null;
        if (!listExclusiveRewards.TryGetValue(profession, out var rewards))
            listExclusiveRewards[profession] = rewards = GameReward.ConvertRewards(
                string.Join('|', exclusiveRewards.Split('|').TakeWhile(static entry => entry != "")), (int)profession);
        return rewards;
    }

    /// <summary>For the player's people.</summary>
    public List<GameReward>? GetRaceRewards() =>
        EntityManager.User?.professionData is { } row ? GameReward.ConvertRewardListRace(rewardList, (int)row.race) : null;

    public override string ToString() => $"{PrototypeId} {Name} ({type}, {logicName} {string.Join('|', completeParams)}) then {nextId}";

    protected override void OnLoadData(XmlRow element)
    {
        notCompletePosition = Texts("notCompletePosition");
        completePosition = Texts("completePosition");
        showInfos = Texts("showInfos");
        completeParams = Texts("completeParams");
        isShowEffect = element.Int("isShowEff") == 1;

        string[] Texts(string column) => element.Text(column).Split('|', StringSplitOptions.RemoveEmptyEntries);
    }
}
