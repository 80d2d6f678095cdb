/// <summary>What the managers of both towers do alike.</summary>
/// <param name="screen">Where the climb begins.</param>
/// <param name="tooWeak">The text that warns of a hard floor.</param>
/// <param name="exitQuestion">The text that asks before he leaves.</param>
public abstract class TowerManager<T>(EnumUIType screen, int tooWeak, int exitQuestion, Action sendExit) : Singleton<T>, ITower
    where T : TowerManager<T>, new()
{
    const float secondsToAnswer = 10;

    public int ClimpId { get; set; }
    public int PassMaxId { get; set; }
    public long LastTime { get; private set; }
    public abstract int Power { get; }

    public abstract ITowerFloor? Floor(int id);

    public abstract int GetShowClimpId();

    /// <param name="lastTime">Seconds; 0 leaves the time limit as it is.</param>
    public void SetlimbTowerResult(int climpId, int lastTime)
    {
        ClimpId = climpId;
        if (lastTime == 0) return;
        LastTime = TimeManager.GetTimeStamp() + lastTime * TimeSpan.MillisecondsPerSecond;
        Screens.CloseMutexUI(screen);
    }

    public bool WarnOfFloor(Action? goOn, Action? giveUp)
    {
        if (EntityManager.User is null || Floor(ClimpId) is not { } floor || Power >= floor.Fighting) return false;
        int scene = SceneParamManager.Instance.SceneId;
        var question = Question.AskBriefly(
            LangStringDefine.GetString(tooWeak, floor.Fighting, Power), () => goOn?.Invoke(), giveUp, secondsToAnswer);
        PopUps.Withdraw(question, () => SceneParamManager.Instance.SceneId != scene);
        return true;
    }

    public void SendMsgClimbTowerExit(bool showTip, Action<bool>? tipRes) => AskToLeave(showTip, sendExit, tipRes);

    protected void AskToLeave(bool showTip, Action leave, Action<bool>? outside) =>
        MapTransferManager.Instance.AskToLeave(LangStringDefine.GetString(exitQuestion), showTip, leave, outside);
}
