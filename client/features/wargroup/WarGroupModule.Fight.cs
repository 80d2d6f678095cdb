/*
 * Sends the requests of the group fight and keeps its rankings by type, with the time at which two
 * of them arrived. SendCGGetGroupFightRank either asks the server or posts the refresh
 * notification at once for what is stored; an arriving ranking posts the same notification, so
 * windows need one path for both. Leaving, ending or continuing a fight expires the stored times.
 */
using static NotificationNames;

/// <summary>The groups' fight against the day's boss, and its rankings.</summary>
public sealed partial class WarGroupModule
{
    public const int PersonalRanking = 1, GroupRanking = 2, OwnRanks = 3;

    /// <summary>
    /// Compared with differences of TimeManager.GetTimeStamp, so it must be in the same unit.
    /// </summary>
    const long freshFor = 30_000;

    readonly Dictionary<int, List<FightRank>> dictWargroupFight = [];

    long lastSelfTime, lastWargroupTime;

    public FightRank? SelfRank { get; private set; }
    public FightRank? SelfWargroupRank { get; private set; }
    public long BattleEndTime { get; private set; }

    public static void SendEnterGroupFight() => Send(new CGEnterGroupFight());

    public static void SendGoOnGroupFight() => Send(new CGGoOnGroupFight());

    public static void SendExitGroupFight() => Send(new CGExitGroupFight());

    /// <summary>
    /// A type that hasn't come yet gives a new empty list, not null.
    /// </summary>
    public List<FightRank> GetWargroupFightRank(int t) => dictWargroupFight.GetValueOrDefault(t) ?? [];

    /// <summary>A ranking that has just come is shown again without asking.</summary>
    public void SendCGGetGroupFightRank(int t)
    {
        // The player's own ranks have no stored time; 0 makes them count as long outdated.
        long came = t switch { PersonalRanking => lastSelfTime, GroupRanking => lastWargroupTime, _ => 0 };
        // A ranking that came at 100000 is reused at 120000, as 20000 isn't above freshFor; at
        // 131000 it is asked for again.
        if (TimeManager.GetTimeStamp() - came > freshFor) Send(new CGGetGroupFightRank { Type = t });
        else Post(WARGROUP_REFRESH_FIGHT_RANK, t);
    }

    void HearFight()
    {
        Net.Register<GCPushGroupFightRank>(handleGCPushGroupFightRank);
        Net.Register<GCPushSelfFightRank>(handleGCPushSelfFightRank);
        Net.Register<GCEnterGroupFightResult>(handleGCEnterGroupFightResult);
        Net.Register<GCExitGroupFightResult>(handleGCExitGroupFightResult);
        Net.Register<GCGroupFightEnd>(handleGCGroupFightEnd);
        Net.Register<GCGoOnGroupFightResult>(handleGCGoOnGroupFightResult);
    }

    void handleGCPushGroupFightRank(GCPushGroupFightRank msg)
    {
        dictWargroupFight[msg.Type] = [.. msg.fightRanksList];
        // The time is noted on arrival, not on sending, so a lost answer doesn't pass for a fresh
        // ranking.
        if (msg.Type == PersonalRanking) lastSelfTime = TimeManager.GetTimeStamp();
        if (msg.Type == GroupRanking) lastWargroupTime = TimeManager.GetTimeStamp();
        Post(WARGROUP_REFRESH_FIGHT_RANK, msg.Type);
    }

    void handleGCPushSelfFightRank(GCPushSelfFightRank msg)
    {
        (SelfRank, SelfWargroupRank) = (msg.SelfPersonRank, msg.SelfGroupRank);
        // OwnRanks tells listeners that the two own ranks have changed and not a list in the
        // dictionary.
        Post(WARGROUP_REFRESH_FIGHT_RANK, OwnRanks);
    }

    void handleGCEnterGroupFightResult(GCEnterGroupFightResult msg)
    {
        // A result of 0 keeps the former end time.
        if (msg.Result != 0) BattleEndTime = msg.EndTime;
    }

    void handleGCExitGroupFightResult(GCExitGroupFightResult msg)
    {
        ExpireRankings();
        Screens.CloseUI(EnumUIType.WargroupBattleUI);
    }

    void handleGCGroupFightEnd(GCGroupFightEnd msg)
    {
        ExpireRankings();
        Screens.OpenMutexUI(true, EnumUIType.WargroupBattleEndUI, [msg]);
    }

    void handleGCGoOnGroupFightResult(GCGoOnGroupFightResult msg)
    {
        ExpireRankings();
        Screens.CloseMutexUI(EnumUIType.WargroupBattleEndUI);
    }

    /// <summary>
    /// Sets back just the times, so the next request goes to the server while the old lists remain
    /// readable until the answer comes.
    /// </summary>
    void ExpireRankings() => lastSelfTime = lastWargroupTime = 0;
}
