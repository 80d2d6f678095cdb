/// <summary>Asks the way into and out of dungeons, and knows which one the player is in.</summary>
public sealed partial class DungeonModule : BaseObject, IServerMessage
{
    public const int Enter = 1, Leave = 2;
    const int putOut = 9;

    /// <summary>Above 0 while he is in one.</summary>
    public int CurrentDungeonId { get; private set; } = -1;

    /// <summary>The dungeon that his team is being asked about.</summary>
    public int TeamDungeonId { get; set; }

    public List<InstancingData>? dungeonList { get; private set; }

    /// <summary>The bones at which the script has given the player something; it stays in the dungeon however he leaves.</summary>
    public HashSet<int> CarriedAt { get; } = [];

    public void RegisterMessageHandler()
    {
        var net = NetManager.Instance;
        net.Register<GCEnterInstancingResult>(handleGCEnterInstancingResult);
        net.Register<GCInstancingData>(handleGCInstancingData);
        net.Register<GCChangeSchedule>(handleGCChangeSchedule);
    }

    /// <param name="t"><see cref="Enter"/> or <see cref="Leave"/>.</param>
    public static void SendDungeonEnter(int id, int t) => ArenaModule.Instance.CheckIsMatching(() =>
    {
        if (t == Leave) HangUpManager.Instance.Stop();
        LogCtrl.Debug("SendDungeonEnter {0} {1}", id, t);
        Send(new CGEnterInstancing { Id = id, Type = t });
    });

    /// <summary>Tells the player what keeps him out, or asks him when he seems too weak.</summary>
    public static void CheckEnterDungeon(int id, Action<bool> callback)
    {
        if (DungeonPrototype.Of(id) is not { } row || EntityManager.User is not { } user) callback(false);
        else if (row.IsTeam) CheckTeam(row, callback);
        else if (TeamSize > 1) Refuse(callback, LangStringDefine.Dungeon_OnlyAlone);
        else if (user.level < row.Level) Refuse(callback, LangStringDefine.Dungeon_LevelTooLow, row.Level);
        else if (user.level > row.levelMax) Refuse(callback, LangStringDefine.Dungeon_LevelTooHigh, row.levelMax);
        else if (user.GetIntAttribute((int)EnumAttributeType.Fighting) >= row.Fighting) callback(true);
        else Warn(callback, Lang.Dungeon_IsWeak.With(row.Name, row.Fighting));
    }

    /// <summary>Who was put out while his line was broken has heard no result.</summary>
    public void EnterScene(int sceneId)
    {
        if (CurrentDungeonId > 0 && DungeonPrototype.Of(CurrentDungeonId)?.SceneId != sceneId) MoveTo(0, 0);
    }

    static void Refuse(Action<bool> callback, int tip, params object?[] words)
    {
        callback(false);
        MessageTipsManager.ShowMessage(tip, words);
    }

    static void Warn(Action<bool> callback, string text) => Question.Ask(text, () => callback(true), () => callback(false));

    void handleGCEnterInstancingResult(GCEnterInstancingResult result)
    {
        LogCtrl.Debug("handleGCEnterInstancingResult: Result " + result.Result);
        if (result.Result == 0)
        {
            if (result.Id == CurrentDungeonId) return;      // he has asked twice
            MissionManager.Instance.StayOutOf(result.Id);
            MapTransferManager.Instance.StayOutside();
            return;
        }
        if (result.Type == Enter)
        {
            MoveTo(result.Id, result.Schedule);
            Tell(NotificationNames.DUNGEON_RESET_UI);
        }
        else if (result.Type is Leave or putOut) MoveTo(0, 0);
        if (result.HasSchedule) SetCurrentEventID(result.Schedule);
    }

    void handleGCInstancingData(GCInstancingData data) => dungeonList = [.. data.instancingsList];

    void MoveTo(int dungeonId, int progress)
    {
        if (dungeonId < 1) MissionManager.Instance.StayOutOf(CurrentDungeonId);
        SignalManager.Instance.onRelease();
        foreach (int bone in CarriedAt) EntityManager.User?.characterInstance?.UnAttchingSth(bone);
        CarriedAt.Clear();
        (CurrentDungeonId, arrFinish) = (dungeonId, null);
        UserDungeonGuideManager.Instance.SetCurDungeonId(dungeonId, progress);
    }
}
