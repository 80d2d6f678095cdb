using static DungeonSignalAffectType;

/// <summary>Plays the events that the server names, and reports each when all its functions are done.</summary>
public sealed partial class DungeonModule
{
    /// <summary>One for each function of the current event.</summary>
    bool[]? arrFinish;

    public int CurrentEventId { get; private set; } = -1;
    public int LastEventId { get; private set; } = -1;
    public int NextEventId { get; private set; } = -1;

    /// <summary>Milliseconds spent in the dungeon, as last told.</summary>
    public long CurrentDurationTime { get; private set; }

    /// <summary>Empty for a type that no class plays.</summary>
    public static string GetDungeonSignalClassName(int type) => (DungeonSignalAffectType)type switch
    {
        DSAT_SEQUENCE_FRAME => nameof(DungeonSignalSequenceFrameAffect),
        DSAT_NPC_TALK => nameof(DungeonSignalNPCTalkAffect),
        DSAT_NPC_SOUND => nameof(DungeonSignalNPCSoundAffect),
        DSAT_PLAYERWALK => nameof(DungeonSignalPlayerWalkAffect),
        DSAT_NPC_MOVE => nameof(DungeonSignalNPCMoveAffect),
        DSAT_PLAY_EFFECT_ON_POSITION => nameof(DungeonSignalPlayEffectOnPositionAffect),
        DSAT_OPEN_DOOR_ACTION => nameof(DungeonSignalOpenDoorAffect),
        DSAT_NPC_DO_ACTION => nameof(DungeonSignalNPCDoActionAffect),
        DSAT_PLAY_CUTSCENE => nameof(DungeonSignalPlayCutSceneAffect),
        DSAT_DUNGEON_COMPLETE => nameof(DungeonSignalDungeonComplete),
        DSAT_PLAY_EFFECT_ON_HANGPOINT => nameof(DungeonSignalPlayEffectOnHangPointAffect),
        DSAT_DUNGEON_TIPSTIME => nameof(DungeonSignalDungeonTipsTime),
        DSAT_CAMERA_SHARK => nameof(DungeonSignalCameraShakeAffect),
        DSAT_PLAYER_NAVMESH_WALKABLE => nameof(DungeonSignalPlayerNavmeshWalkableAffect),
        DSAT_DUNGEON_TIPSGRUIDE => nameof(DungeonSignalDungeonTipsGruide),
        DSAT_NPC_DIALOG => nameof(DungeonSignalNPCDialogEffect),
        DSAT_DUNGEON_COUNTDOWN => nameof(DungeonSignalMissionComplete),
        DSAT_IMAGE => nameof(DungeonSignalImage),
        DSAT_ATTACH_SOMETHING => nameof(DungeonSignalAttachSomething),
        _ => "",
    };

    public static void SendDungeonEventMessage(int eventId) => Send(new CGChangeSchedule { Schedule = eventId });

    public int GetCurrentEventID() => CurrentEventId;

    public void SetCurrentEventID(int eventId) => (LastEventId, CurrentEventId) = (CurrentEventId, eventId);

    /// <summary>Only looks the event up: its guide step is the server's to begin.</summary>
    public void SetDungeonGuideId()
    {
        if (CurrentEventId >= 0) _ = DungeonEventPrototype.Of(CurrentEventId);
    }

    public void SetFuncComplete(int index)
    {
        if (arrFinish is null || (uint)index >= arrFinish.Length) return;
        arrFinish[index] = true;
        if (CheckAllFuncComplete()) SendDungeonEventMessage(CurrentEventId);
    }

    public bool CheckAllFuncComplete() => arrFinish?.Contains(false) != true;

    void handleGCChangeSchedule(GCChangeSchedule change)
    {
        LogCtrl.Debug($"当前进度：{change.Schedule} ChangeTime(ms):{change.ChangeTime}");
        if (change.Schedule == CurrentEventId) SignalManager.Instance.onRelease();      // told again after a broken line
        SetCurrentEventID(change.Schedule);
        CreateCurrentDungeonSignal();
        if (!change.HasChangeTime) return;
        CurrentDurationTime = change.ChangeTime;
        Post(NotificationNames.DUNGEON_SYNC_TIME);
    }

    void CreateCurrentDungeonSignal()
    {
        const int over = 108, newClock = 112;
        if (DungeonEventPrototype.Of(CurrentEventId) is not { } row) return;
        NextEventId = row.NextId;
        if (!row.IsRunByServer)
        {
            arrFinish = new bool[row.Func.Length];
            foreach (var (index, id) in row.Func.Index()) CreateDungeonEffect(id, index, row);
            return;
        }
        var first = FunctionOf(row.ServerFunc.FirstOrDefault());
        if (first is { Type: over }) Tell(NotificationNames.DUNGEON_OVER);
        else if (first is { Type: newClock } && DungeonPrototype.Of(CurrentDungeonId) is { IsShowTime: true })
            Tell(NotificationNames.DUNGEON_RESET_TIME, first.Delay);
    }

    static void CreateDungeonEffect(string id, int index, DungeonEventPrototype row)
    {
        if (FunctionOf(id) is not { } function) return;
        LogCtrl.Debug("创建客户端事件ID:" + function.Type);
        string className = GetDungeonSignalClassName(function.Type);
        if (className == "") LogCtrl.Error("不存在的事件ID：" + function.Type);
        else SignalManager.Instance.HandleSignal(className,
            [row.PrototypeId, function.Type, function.Delay / 1000f, index, .. function.Params]);
    }

    static DungeonEventFuncPrototype? FunctionOf(string? id) =>
        int.TryParse(id, out int number) ? DungeonEventFuncPrototype.Of(number) : null;
}
