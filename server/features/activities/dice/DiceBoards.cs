namespace Server;

/// <summary>The dice boards: spent jade earns points, points or money buy rolls, and the cell where a roll ends pays its prize.</summary>
public sealed class DiceBoards : Feature
{
    const int faces = 6;

    enum Payment { Points = 0, Money = 1, Free = 3 }

    public sealed class Marker
    {
        /// <summary>Cells from the start, over all laps.</summary>
        public int Walked;

        public int Points, Pips;
    }

    public sealed class DiceMarkers : PerRun<Marker>;

    static Marker MarkerOf(Player player, OperationRun run) => player.Kept<DiceMarkers>().In(run);

    IEnumerable<DiceBoardRow> Boards => Tables.All<DiceBoardRow>().Where(row => row.Points > 0);

    DiceBoardRow? BoardOf(int activity) => Boards.FirstOrDefault(row => row.Activity == activity);

    List<DiceCellRow> Track(int board) => [.. Tables.All<DiceCellRow>().Where(cell => cell.Board == board).OrderBy(cell => cell.Grid)];

    IEnumerable<OperationRun> Counting(Player player) =>
        Boards.Select(row => Get<Operations>().Counting(player, row.Activity)).OfType<OperationRun>();

    [On]
    void Open(Player player, OperationOpened deed)
    {
        int id = deed.Run.Id;
        if (player.IsResident || BoardOf(id) is null) return;
        var (track, texts) = (new GCPushMonopolyGrid { Sid = id }, new GCPushMonopolyConfig { Sid = id });
        foreach (var cell in Tables.Pushed<MonopolyGrid>("DiceCell").Where(cell => cell.ActivityType == id)) track.AddGridInfos(cell);
        foreach (var row in Tables.Pushed<MonopolyConfig>("DiceBoard").Where(row => row.Type == id)) texts.AddConfigInfos(row);
        texts.configInfosList[0].ConditionParam = Tables.Get<ContestRow>(id).Least;
        player.Send(track);
        player.Send(texts);
        player.Send(new GCLoginPushRollInfo { Sid = id, RollInfo = Record(player, deed.Run) });
    }

    [On]
    void Earn(Player player, Spent deed)
    {
        int jade = Jade.Of(deed.Good);
        if (jade == 0) return;
        foreach (var run in Counting(player))
        {
            var marker = MarkerOf(player, run);
            marker.Points = Jade.Sum(marker.Points, jade);
            player.Send(new GCUpdateMonopolyPoint { Sid = run.Id, Point = marker.Points });
        }
    }

    [On]
    void Season(Player player, Seasoned deed)
    {
        foreach (var run in Counting(player)) MarkerOf(player, run).Points = BoardOf(run.Id)!.Seasoned;
    }

    [On]
    void Roll(Player player, CGRollDice wish)
    {
        Call.IfRefused(new GCRollDiceResult { Result = 0, Sid = wish.Sid });
        var (board, run) = (Need(BoardOf(wish.Sid), Refusal.NoClick), Get<Operations>().Running(player, wish.Sid));
        Require(run.CountsAt(Clock.Now), Texts.Operation_Over);
        bool isForAll = wish.Type == board.Few || wish.Type == board.Many;
        Require(isForAll || wish.Type == board.ForVips, Refusal.NoClick);
        Require(isForAll || Get<Vips>().LevelOf(player) >= board.VipLevel, Texts.VipTooLowToBuy);
        var (marker, track) = (MarkerOf(player, run), Track(run.Id));

        var payment = (Payment)wish.CostType;
        Require(payment is Payment.Points or Payment.Money || payment == Payment.Free && IsOnFreeCell(marker, track), Refusal.Silent);
        if (payment == Payment.Money) player.Trade(pay: board.Cost * wish.Type);
        if (payment == Payment.Points) marker.Points -= board.Points * wish.Type;
        Require(marker.Points >= 0, Texts.Dice_PointsShort);

        var (won, rolls) = Throw(player, marker, track, paid: payment == Payment.Free ? 0 : wish.Type);
        Get<Contests>().Count(player, run, rolls);
        if (won.Count > 0) Get<Mail>().GiveOrSend(player, won);
        var result = new GCRollDiceResult { Result = 1, Sid = run.Id, RollInfo = Record(player, run) };
        foreach (var good in won) result.AddReward(good.Record());
        player.Send(result);
    }

    /// <summary>Rolls all that his points still buy. They count in no ranking: that is closed.</summary>
    [On]
    void RollRest(Player player, OperationEnded deed)
    {
        if (player.IsResident || BoardOf(deed.Run.Id) is not { } board) return;
        var marker = MarkerOf(player, deed.Run);
        int rolls = marker.Points / board.Points;
        marker.Points -= rolls * board.Points;
        if (rolls > 0) Get<Mail>().SendUnfetched(player, Throw(player, marker, Track(deed.Run.Id), rolls).Won);
    }

    static bool IsOnFreeCell(Marker marker, List<DiceCellRow> track) => track[marker.Walked % track.Count].Kind == DiceCellKind.FreeRoll;

    /// <summary>A free cell pays for the one roll that leaves it, whichever button was pressed.</summary>
    (Goods Won, int Rolls) Throw(Player player, Marker marker, List<DiceCellRow> track, int paid)
    {
        var (won, rolls) = (Goods.None, 0);
        do
        {
            if (!IsOnFreeCell(marker, track)) paid--;
            marker.Pips = Dice.Roll(1, faces);
            won += Walk(marker, track)?.PrizeFor(player) ?? Goods.None;
            rolls++;
        } while (paid > 0);
        return (won.Merged(), rolls);
    }

    /// <summary>The cell where the marker comes to rest; none when it is sent back to where it stood.</summary>
    static DiceCellRow? Walk(Marker marker, List<DiceCellRow> track)
    {
        int steps = marker.Pips;
        for (int walks = 0; walks <= track.Count; walks++)
        {
            var cell = track[(marker.Walked + steps) % track.Count];
            if (cell.Kind == DiceCellKind.Return) return null;
            marker.Walked += steps;
            if (cell.Steps == 0) return cell;
            steps = cell.Steps;
        }
        throw new InvalidDataException($"The cells of dice board {track[0].Board} send the marker round in a circle.");
    }

    RollInfo Record(Player player, OperationRun run)
    {
        var marker = MarkerOf(player, run);
        var (laps, cell) = Math.DivRem(marker.Walked, Track(run.Id).Count);
        return new() { Sid = run.Id, Grid = cell + 1, Cycles = laps, Point = marker.Points, Num = marker.Pips };
    }
}
