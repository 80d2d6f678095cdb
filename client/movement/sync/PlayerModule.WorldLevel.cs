public sealed partial class PlayerModule
{
    /// <summary>When the world's level rises next, in milliseconds since 1970; 0 or less for never.</summary>
    long serverNexTime;
    int maxLevel;

    public int ServerLevel { get; private set; }

    /// <summary>The part by which experience grows for those below the world's level.</summary>
    public float AddExp { get; private set; }

    public bool IsMaxLevel(int level) => level >= GetMax();

    /// <summary>The highest level there is; -1 without the table.</summary>
    public int GetMax()
    {
        if (maxLevel != 0) return maxLevel;
        if (WorldLevelPrototype.All is { Count: > 0 } rows)
            return maxLevel = rows.Max(row => row.maxLevel);
        LogCtrl.Error(" WorldLevelPrototype Error ");
        return -1;
    }

    /// <summary>How long until the world's level rises, in words; never less than a minute.</summary>
    public string GetLeftTime() =>
        serverNexTime - TimeManager.GetTimeStamp() >= TimeSpan.MillisecondsPerMinute
            ? TimeManager.Instance.GetLeftTime(serverNexTime, showMinutes: true, hasSeconds: false)
            : "1" + TimeManager.Unit(LangStringDefine.Minute);

    void HandleGCPushServerLevelMsg(GCPushServerLevelMsg message)
    {
        const float percent = .01f;
        (ServerLevel, serverNexTime) = (message.ServerLevel, message.NextTime);
        if (message.HasExpAdd) AddExp = message.ExpAdd * percent;
        LogCtrl.Debug("World level {0} until {1}, experience +{2}", ServerLevel, serverNexTime, AddExp);
    }
}
