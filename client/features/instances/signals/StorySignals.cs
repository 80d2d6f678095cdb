// The functions that last as long as the player watches or reads. Each summary names the parameters of its row.

/// <summary>"cut-scene".</summary>
public sealed class DungeonSignalPlayCutSceneAffect : DungeonSignalAffectHandle
{
    int cutSceneID => Int(0);

    protected override bool IsDone => false;

    protected override void Act()
    {
        MissionManager.Instance.PlayMovie(true);
        MessageTipsManager.Instance.SetStatus(EnumMessageTipsChannel.Middle, false);
        CinemaManager.Instance.PlayCutscene(cutSceneID, _ => SetComplete(), null);
    }

    protected override void Restore()
    {
        MissionManager.Instance.PlayMovie(false);
        MessageTipsManager.Instance.SetStatus(EnumMessageTipsChannel.Middle, true);
        LogCtrl.Debug("小电影播放完拉");
    }
}

/// <summary>A talk: "object|line,line|seconds a line, or 0 to wait for clicks".</summary>
public sealed class DungeonSignalNPCDialogEffect : DungeonSignalAffectHandle
{
    protected override bool IsDone => false;

    protected override void Act()
    {
        var dialogIdArr = BasePrototype.GetPrototypeListInt(Text(1));
        if (dialogIdArr is []) throw new FormatException($"\"{Text(1)}\" names no line.");
        DialogueManager.Instance.ShowDialogueUI(dialogIdArr, _ => SetComplete(), Float(2));
    }
}

/// <summary>The opening story: "1" lets it dissolve into the battle, "2" shows its last picture.</summary>
public sealed class DungeonSignalImage : DungeonSignalAffectHandle
{
    const int dissolve = 1, lastStory = 2;

    int signalType => Int(0);

    protected override string Description => $"=====================:{signalType}";

    protected override bool IsDone => false;

    protected override void Act()
    {
        if (signalType == dissolve) CreatePlayerStoryProcess.Here.Dissolve(SetComplete);
        else if (signalType == lastStory) CreatePlayerStoryProcess.Here.ShowLastStory(SetComplete);
        else throw new FormatException($"The story has no step \"{Text(0)}\".");
    }
}
