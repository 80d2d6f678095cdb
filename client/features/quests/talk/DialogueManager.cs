using Engine.UI;

/// <summary>Shows a talk line by line, and tells who asked for it when it is over.</summary>
public sealed class DialogueManager : Singleton<DialogueManager>
{
    const EnumUIType screen = EnumUIType.Panel_MissionDialogueUI;

    /// <summary>The player is busy with a talk, a window, a cut-scene or a lesson. What can wait comes afterwards.</summary>
    public static bool HasHisAttention =>
        Screens.HasMutexUI || MissionSubtitleUI.IsOpen || CinemaManager.IsShowing || NoviceGuideUI.Shown is not null;

    /// <param name="WaitTime">Seconds until it passes by itself; 0 for never.</param>
    /// <param name="ActionQuene">Hears true when the line was passed or skipped, false when it was dropped.</param>
    public sealed record DialogueQueneData(int TalkId, float WaitTime, Action<bool>? ActionQuene);

    readonly Queue<DialogueQueneData> _queneData = new();
    DialogueQueneData? _currentDialogueData;

    /// <summary>In game time; 0 while the line waits for the player.</summary>
    double _stopTime;

    /// <summary>A quest's talk before its target is reported, or before it is handed in. Broken off, it still does that.</summary>
    public void ShowMissionTalk(MissionInfo quest, MissionStatusType status)
    {
        const int linesGroup = 1;
        if (Screens.GetUIObject(screen) is null && MissionManager.Instance.WaitsForWindows(quest)) return;
        var row = quest.table_Mission;
        float waitTime = row.isAutoDialogue == 1 ? row.waitTime : 0;
        if (status == MissionStatusType.Complete)
        {
            if (row.completeTalk is []) LogCtrl.Error("completeTalk  Is Null.  TaskId : " + quest.missionId);
            else ShowDialogueUI(row.completeTalk, _ => quest.SendServer_DeliverMission(), waitTime);
        }
        else if (status == MissionStatusType.NotComplete)
        {
            if (row.completeParams is []) LogCtrl.Error("tableMission.completeParams  Is Null  ");
            else if (row.Numbers(linesGroup) is [_, ..] lines) ShowDialogueUI(lines, _ => quest.SendServer_MissionComplete(), waitTime);
        }
    }

    public void ShowDialogueUI(int talkId, Action<bool>? callback, float waitTime) => ShowDialogueUI([talkId], callback, waitTime);

    public void ShowDialogueUI(IReadOnlyList<int>? talkIds, Action<bool>? callback, float waitTime)
    {
        CloseDialogueUI();
        if (talkIds is null or []) return;
        foreach (var (i, id) in talkIds.Index()) _queneData.Enqueue(new(id, waitTime, i == talkIds.Count - 1 ? callback : null));
        ShowNextDialogueUI();
    }

    public void ShowNextDialogueUI()
    {
        if (!_queneData.TryDequeue(out var line))
        {
            End(passed: true);
            return;
        }
        _currentDialogueData = line;
        _stopTime = line.WaitTime == 0 ? 0 : Clock.Time + line.WaitTime;
        if (Screens.GetUI<MissionDialogueUI>(screen) is { } open) open.RefreshData(line.TalkId);
        else Screens.OpenMutexUI(screen, [line.TalkId, _queneData.Count > 0]);
    }

    public void SkipDialogueUI() => End(passed: true);

    public void CloseDialogueUI() => End(passed: false);

    public override void On_Update(float ElapsedSeconds)
    {
        if (_stopTime == 0 || Clock.Time <= _stopTime) return;
        ShowNextDialogueUI();
        Intent.Uncovered();    // a late click was to pass this line, not to send him off
    }

    public override void On_Destroy()
    {
        CloseDialogueUI();
        base.On_Destroy();
    }

    /// <summary>The callback comes last, so that it may begin the next talk.</summary>
    void End(bool passed)
    {
        if ((_queneData.LastOrDefault() ?? _currentDialogueData) is not { } last) return;
        _queneData.Clear();
        (_currentDialogueData, _stopTime) = (null, 0);
        Screens?.CloseMutexUI(screen);
        last.ActionQuene?.Invoke(passed);
    }
}
