using static NotificationNames;

/// <summary>The wait for an opponent.</summary>
public sealed partial class ArenaModule
{
    const float secondsToAccept = 20;

    /// <summary>What waits until the server has taken him out of the queue.</summary>
    Action? cancelCallback;

    /// <summary>Whether he wants to leave the queue, or to fight whom it has found. It goes with what it is about.</summary>
    MessageBox? question;

    public bool IsMatching { get; private set; }

    /// <summary>Since when, in milliseconds of the server's clock.</summary>
    public long MatchingTime { get; private set; }

    public ActivityQueue? Queue => IsMatching ? new(MatchingTime, SendCGArenaCancelMatch) : null;

    public static void SendCGArenaMatch() => Send(new CGArenaMatch());

    public static void SendCGArenaCancelMatch() => Send(new CGArenaCancelMatch());

    public static void SendCGEnterArena() => Send(new CGEnterArena());

    /// <summary>For whatever would take him elsewhere: runs it at once, or once he has agreed to leave the queue and is out.</summary>
    public void CheckIsMatching(Action? callback)
    {
        if (!IsMatching) callback?.Invoke();
        else AskToCancel(LangStringDefine.Arena_LeaveQueueFirst, callback);
    }

    /// <param name="callback">Runs once he has agreed and is out of the queue.</param>
    public void AskToCancel(int text, Action? callback = null) =>
        question = Question.Ask(text, () =>
        {
            cancelCallback = callback;
            SendCGArenaCancelMatch();
        });

    void handleGCArenaMatchResult(GCArenaMatchResult reply)
    {
        if (reply.Result == refused) return;
        (IsMatching, MatchingTime) = (true, TimeManager.GetTimeStamp());
        ActivityManager.Instance.ListForQueue((int)EnumActivityType.Arena);
        Post(ARENA_REFRESH_UI);
        MessageTipsManager.ShowMessage(LangStringDefine.Arena_Matching);
        ActivityManager.TellOpenState();
    }

    void handleGCArenaCancelMatchResult(GCArenaCancelMatchResult reply)
    {
        const int opponentDeclined = 2;
        var postponed = cancelCallback;
        cancelCallback = null;
        if (reply.Result == refused) return;
        EndMatching();
        if (reply.Operate == opponentDeclined)
        {
            MessageTipsManager.ShowMessage(LangStringDefine.Arena_OpponentDeclined);
            SendCGArenaMatch();
        }
        postponed?.Invoke();
        MessageTipsManager.ShowMessage(LangStringDefine.Arena_MatchingEnded);
    }

    void handleGCArenaMatchSuccess(GCArenaMatchSuccess found)
    {
        EndMatching();
        question = Question.AskBriefly(Lang.Arena_Found, SendCGEnterArena, SendCGArenaCancelMatch, secondsToAccept);
    }

    void EndMatching()
    {
        IsMatching = false;
        if (question != null) question.CloseMySelf();
        ActivityManager.Instance.ClearActivityById((int)EnumActivityType.Arena);
        Post(ARENA_REFRESH_UI);
        ActivityManager.TellOpenState();
    }
}
