namespace Server;

/// <summary>A character's day in the calendar.</summary>
public sealed class ActivityDay
{
    /// <summary>By activity.</summary>
    public Dictionary<int, int> Joins = [];

    /// <summary>What he has claimed: activities' boxes, and awards of the bar.</summary>
    public HashSet<int> Boxes = [], Awards = [];
}

/// <summary>Counts what a character does of the calendar each day, and gives the boxes and awards that it earns.</summary>
public sealed class Liveness : Feature
{
    [Table("ActivityReward")]
    sealed record AwardRow(int Id, int Liveness, Goods Reward);

    public int Of(Player player) =>
        player.Kept<ActivityDay>().Joins.Sum(joins => Tables.Find<ActivityRow>(joins.Key)?.LivenessFor(joins.Value) ?? 0);

    public static int Joins(Player player, int id) => player.Kept<ActivityDay>().Joins.GetValueOrDefault(id);

    /// <summary>Counts a quest of a round, also for who only helped with it.</summary>
    public void CountRound(Player player, QuestKind round)
    {
        foreach (var row in Tables.All<ActivityRow>().Where(row => row.Round > 0 && row.Round == (int)round))
            player.Did(new DidActivity(row.Id));
    }

    [On]
    void Count(Player player, DidActivity deed)
    {
        if (Tables.Find<ActivityRow>(deed.Id) is not { } row) return;
        int before = Joins(player, row.Id), joins = Math.Min(before + deed.Times, row.Number > 0 ? row.Number : int.MaxValue);
        if (joins <= before) return;
        player.Kept<ActivityDay>().Joins[row.Id] = joins;
        Tell(player, [row]);
    }

    [On] void CountQuest(Player player, FinishedQuest deed) => CountRound(player, deed.Quest.Kind);

    [On]
    void CountHunt(Player player, Killed deed)
    {
        if (deed.Victim is not Npc) return;
        foreach (var hunter in Get<Teams>().Hunters(player)) CountHunt(hunter);
    }

    void CountHunt(Player player)
    {
        foreach (var row in HuntsOf(player))
        {
            player.Did(new DidActivity(row.Id));
            if (Joins(player, row.Id) < row.Number) TellHunt(player, row, Texts.Hunt_Counts);
            else player.Tip(Texts.Hunt_Done);
        }
    }

    /// <summary>He reads on the spot what to do there, once the place's name has gone.</summary>
    [On]
    void TellHunts(Player player, Entered deed)
    {
        const float nameIsGone = 4;     // seconds
        if (!Server.Settings.Announces || player.IsResident) return;
        var place = player.Place;       // who travels on at once reads it where he comes to
        Clock.After(nameIsGone, () =>
        {
            if (player.Place != place) return;
            foreach (var row in HuntsOf(player)) TellHunt(player, row, Texts.Hunt_Begun);
        });
    }

    /// <summary>Who stands there already isn't asked to come.</summary>
    protected internal override void Start()
    {
        foreach (var row in Tables.All<ActivityRow>().Where(row => row.Hunt > 0))
            Get<Timetable>().Watch(row.Id, opened: _ =>
            {
                foreach (var player in World.Players.Where(player => player is { IsResident: false, IsLoading: false }))
                    if (HuntsOf(player).Contains(row)) TellHunt(player, row, Texts.Hunt_Begun);
            });
    }

    static void TellHunt(Player player, ActivityRow row, int text) => player.Tip(text, Joins(player, row.Id), row.Number);

    /// <summary>The open ones in his scene that still bring him something today.</summary>
    List<ActivityRow> HuntsOf(Player player) =>
    [
        .. Tables.All<ActivityRow>().Where(row => row.Hunt > 0 && row.Hunt == player.Place?.Scene.Id && row.IsFor(player)
            && Joins(player, row.Id) < row.Number && Get<Timetable>().IsOpen(row.Id)),
    ];

    [On]
    void OpenBox(Player player, CGGetActBoxMsg wish)
    {
        Call.IfRefused(new GCGetActBoxResult { Result = 0, ActId = wish.ActId });
        var row = Tables.Get<ActivityRow>(wish.ActId);
        Require(HasEarnedBox(player, row), Texts.Claim_NotReached);
        Require(player.Kept<ActivityDay>().Boxes.Add(row.Id), Texts.Claim_Taken);
        player.Trade(get: Goods.Item(row.Box), source: GoodsSource.Award);
        Tell(player, [row]);        // first, because only the result redraws the calendar
        player.Send(new GCGetActBoxResult { Result = 1, ActId = row.Id });
    }

    static bool HasEarnedBox(Player player, ActivityRow row) => row is { Box: > 0, Number: > 0 } && Joins(player, row.Id) >= row.Number;

    [On]
    void TakeAward(Player player, CGGetActivenessAwardMsg wish)
    {
        Call.IfRefused(new GCActivenessAwardResult { Result = 0, AwardId = wish.AwardId });
        var award = Tables.Get<AwardRow>(wish.AwardId);
        Require(Of(player) >= award.Liveness, Texts.Claim_NotReached);
        Require(player.Kept<ActivityDay>().Awards.Add(award.Id), Texts.Claim_Taken);
        player.Trade(get: award.Reward, source: GoodsSource.Award);
        player.Send(new GCActivenessAwardResult { Result = 1, AwardId = award.Id });
        Tell(player, []);           // afterwards, because only this puts the red point out
    }

    [On]
    void Renew(Player player, DayTurned deed)
    {
        var day = player.Kept<ActivityDay>();
        int liveness = Of(player);
        var awards = Tables.All<AwardRow>().Where(award => liveness >= award.Liveness && !day.Awards.Contains(award.Id));
        var boxes = Tables.All<ActivityRow>().Where(row => HasEarnedBox(player, row) && !day.Boxes.Contains(row.Id));
        Get<Mail>().SendUnfetched(player, [.. awards.SelectMany(award => award.Reward), .. boxes.SelectMany(row => Goods.Item(row.Box))]);
        (day.Joins, day.Boxes, day.Awards) = ([], [], []);
        if (player.IsArriving) return;
        TellAll(player);
        Get<Timetable>().Tell(player);      // what he had done enough of yesterday calls him again
    }

    [Tells(Arrival.Welfare)]
    void TellAll(Player player) => Tell(player, Tables.All<ActivityRow>());

    void Tell(Player player, IEnumerable<ActivityRow> rows)
    {
        var (day, result) = (player.Kept<ActivityDay>(), new GCActivityDataResult { Activeness = Of(player) });
        foreach (int id in day.Awards) result.AddHadGetAwardId(id);
        foreach (var row in rows.Where(row => row.IsListed))
        {
            int joins = day.Joins.GetValueOrDefault(row.Id), box = day.Boxes.Contains(row.Id) ? 1 : 0;
            result.AddActData(new() { ActId = row.Id, JoinCount = joins, Activeness = row.LivenessFor(joins), ActBoxState = box });
        }
        player.Send(result);
    }
}
