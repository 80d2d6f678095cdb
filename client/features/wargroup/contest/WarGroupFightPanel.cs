using Engine.UI;
using static LangStringDefine;

/// <summary>The lobby's first page: what is left of the day as the boss's health, the rankings, and the way in.</summary>
public sealed class WarGroupFightPanel : ShownPage
{
    const float wholeTime = 19 * TimeSpan.MillisecondsPerHour;
    const int refreshInterval = 10;     // seconds

    [Child("hp")] readonly ProgressBar health = null!;
    [Child("hp/p")] readonly Label percent = null!;
    [Child("switch")] readonly RankingSwitch ranking = null!;
    [Child("nameTitle")] readonly Label nameTitle = null!;
    [Child("countTitle")] readonly Node countTitle = null!;
    [Child("sv")] readonly CellList rankList = null!;
    [Child("rankSelf")] readonly WarGroupFightRankItem selfRank = null!;
    [Child("entries")] readonly Label entries = null!;
    [Child("fight")] readonly Button fight = null!;

    long lastRefreshTime;

    public static ActivityInfo? Activity => ActivityManager.Instance.GetActivityInfo((int)EnumActivityType.GroupFight);

    static WarGroupModule Module => WarGroupModule.Instance;
    static long TimeLeft => (ActivityPrototype.Of(EnumActivityType.GroupFight)?.GetEndTime() ?? 0) - TimeManager.GetTimeStamp();

    int curViewRank => ranking.View;
    bool ShowsGroups => curViewRank == WarGroupModule.GroupRanking;

    protected override void OnWake()
    {
        fight.OnClick(btnFight_Click);
        ListenWhileShown(NotificationNames.WARGROUP_REFRESH_FIGHT_RANK, handleRank);
        ListenWhileShown(NotificationNames.GIFT_DAY_TURNED, _ =>
        {
            ShowToday();
            AskForRanking();
        });
    }

    protected override void OnShown()
    {
        ranking.Begin(AskForRanking);
        ShowToday();
    }

    protected override void OnStep()
    {
        if (TimeManager.GetTimeStamp() - lastRefreshTime >= refreshInterval * TimeSpan.MillisecondsPerSecond) ShowToday();
    }

    void ShowToday()
    {
        lastRefreshTime = TimeManager.GetTimeStamp();
        entries.Text = Activity?.GetNumString() ?? "0";
        Node.GetAbove<WarGroupFightUI>()?.LoadBoss(WarGroupFightUI.TodaysBoss);
        float share = Math.Max(0, TimeLeft / wholeTime);
        (health.Value, percent.Text) = (share, $"{share * 100:F1}%");
    }

    void AskForRanking()
    {
        (nameTitle.Text, countTitle.Active) = ((ShowsGroups ? Lang.ActivityType_Wargroup : Lang.ContestPlayer), ShowsGroups);
        ShowRanks([]);
        showSelf(null);
        Module.SendCGGetGroupFightRank(curViewRank);
    }

    void handleRank(Notification notification)
    {
        if (notification.Content is int type && type == curViewRank) ShowRanks(Module.GetWargroupFightRank(type));
        showSelf(ShowsGroups ? Module.SelfWargroupRank : Module.SelfRank);
    }

    void showSelf(FightRank? own)
    {
        selfRank.Node.Active = own is { Guid: not 0 };
        if (selfRank.Node.Active) selfRank.Init(own!, own!.Rank, ShowsGroups, striped: true);
    }

    void ShowRanks(List<FightRank> ranks) => rankList.Show(ranks.Index(), (WarGroupFightRankItem row, (int Index, FightRank Entry) line) =>
        row.Init(line.Entry, line.Index + 1, ShowsGroups, striped: line.Index % 2 == 0));

    static void btnFight_Click()
    {
        if (TimeLeft <= 0) MessageTipsManager.ShowMessage(ContestIsOver);
        else if (Activity?.GetRemainNum() is null or 0) MessageTipsManager.ShowMessage(NoAttemptsLeft);
        else if (EntityManager.User is { warGroupId: > 0 }) WarGroupModule.SendEnterGroupFight();
        else MessageTipsManager.ShowMessage(NoWarGroupYet);
    }
}
