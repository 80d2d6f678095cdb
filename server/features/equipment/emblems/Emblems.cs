/*
 * Keeps a player's emblems and the stones set in them. Requests activate an emblem group or a
 * stone in one of its sockets, then move the emblem, the stone's stage or its strength one row
 * along a chain in the tables. Each handler finds the entry, refuses what doesn't fit, changes the
 * kept entry in place, answers with its new state and takes the payment last. AddTo reads the same
 * entries, so a raised emblem or stone counts at the next summing.
 */
namespace Server;

/// <summary>Activates and raises emblems and their stones, and gives their owner the attributes of both.</summary>
/// <remarks>Each result leaves before the payment, for the bag's pushes make the client work out its red points.</remarks>
sealed class Emblems : Feature
{
    /// <summary>
    /// Done is the Result of every answer sent here; a refusal leaves the handler before any answer
    /// is built.
    /// </summary>
    const int function = 215, done = 1;

    /// <param name="Sockets">Index, first stage, first step of strengthening, and where it is drawn.</param>
    [Table("Emblem")]
    sealed record EmblemRow(int Id, int GroupId, int NextId, Goods CostItem, Goods UnlockItem, Dictionary<Stat, long> Attribute,
        [Column("stone1")] double[][] Sockets);

    /// <summary>
    /// A stage is opened with UnlockItem when the stone is activated, while CostItem pays for the
    /// step from this stage to NextId.
    /// </summary>
    [Table("StoneStage")]
    sealed record StageRow(int Level, int NextId, Goods CostItem, Goods UnlockItem, Dictionary<Stat, long> Attribute);

    /// <summary>
    /// StageLevel is the stage that a stone must have reached before it may leave this row.
    /// </summary>
    [Table("StoneStrengthen")]
    sealed record StrengthRow(int NextId, int StageLevel, Goods CostItem, Dictionary<Stat, long> Attribute);

    public sealed class Stone { public int Index, Stage, Strength; }

    public sealed class Emblem
    {
        /// <summary>
        /// Group is what requests name and stays fixed; Row is the table row reached so far and
        /// moves along NextId.
        /// </summary>
        public int Group, Row;
        public List<Stone> Stones = [];
    }

    public sealed class ActiveEmblems { public List<Emblem> All = []; }

    /// <summary>
    /// Only the rows reached now are added, not those passed on the way, so a row's attributes
    /// replace those of the row before.
    /// </summary>
    protected internal override void AddTo(Sums sums, Figure figure)
    {
        if (figure is not Player player) return;
        foreach (var emblem in Of(player))
        {
            sums.Add(Tables.Get<EmblemRow>(emblem.Row).Attribute);
            foreach (var stone in emblem.Stones)
                sums.Add([.. Tables.Get<StageRow>(stone.Stage).Attribute, .. Tables.Get<StrengthRow>(stone.Strength).Attribute]);
        }
    }

    /// <summary>Most editions don't know the message, so only who has an emblem gets it.</summary>
    [Tells(Arrival.Emblems)]
    static void Tell(Player player)
    {
        if (Of(player).Count == 0) return;
        var push = new GCLoginPushEmbleData();
        foreach (var emblem in Of(player)) push.AddEmblemInfos(Record(emblem));
        player.Send(push);
    }

    [On]
    void Activate(Player player, CGEmblemActive wish)
    {
        Get<Functions>().RequireOpen(player, function);
        // The first row of the group in table order is where an emblem starts, so the order of the
        // table's rows matters here.
        var first = Need(Tables.All<EmblemRow>().FirstOrDefault(row => row.GroupId == wish.GroupId), Refusal.NoClick);
        Require(!Of(player).Exists(emblem => emblem.Group == wish.GroupId), Texts.EmblemIsAwake);
        var woken = new Emblem { Group = first.GroupId, Row = first.Id };
        Of(player).Add(woken);
        player.Send(new GCEmblemActiveResult { Result = done, EmblemInfo = Record(woken) });
        player.Trade(pay: first.UnlockItem);
    }

    [On]
    void Raise(Player player, CGEmblemAddLevel wish)
    {
        var emblem = Active(player, wish.GroupId);
        var row = Tables.Get<EmblemRow>(emblem.Row);
        // Next refuses at the end of the chain before anything changes. The variable row still
        // holds the level being left, and its CostItem is what gets paid below.
        emblem.Row = Next(row.NextId);
        player.Send(new GCEmblemAddLevelResult { Result = done, EmblemInfo = Record(emblem) });
        player.Trade(pay: row.CostItem);
    }

    [On]
    void ActivateStone(Player player, CGStoneActive wish)
    {
        var emblem = Active(player, wish.GroupId);
        // Sockets are read from the emblem's present row. With a socket that begins 2, 10, 20, a
        // wish for position 2 makes a stone of stage row 10 and strength row 20.
        double[] socket = Need(Array.Find(Tables.Get<EmblemRow>(emblem.Row).Sockets, socket => (int)socket[0] == wish.StonePos),
            Refusal.NoClick);
        // One stone per socket: a second activation would reset nothing but add a duplicate, and
        // lookups would only find the first.
        Require(!emblem.Stones.Exists(stone => stone.Index == wish.StonePos), Texts.EmblemIsAwake);
        var woken = new Stone { Index = wish.StonePos, Stage = (int)socket[1], Strength = (int)socket[2] };
        emblem.Stones.Add(woken);
        player.Send(new GCStoneActiveResult { Result = done, GroupId = wish.GroupId, StoneInfo = Record(woken) });
        player.Trade(pay: Tables.Get<StageRow>(woken.Stage).UnlockItem);
    }

    [On]
    void Advance(Player player, CGStoneStage wish)
    {
        // Stage and strength are separate chains; this moves the stage only and leaves the
        // strength row as it is.
        var stone = Active(player, wish.GroupId, wish.StonePos);
        var row = Tables.Get<StageRow>(stone.Stage);
        stone.Stage = Next(row.NextId);
        player.Send(new GCStoneStageResult { Result = done, GroupId = wish.GroupId, StoneInfo = Record(stone) });
        player.Trade(pay: row.CostItem);
    }

    [On]
    void Strengthen(Player player, CGStoneStrength wish)
    {
        var stone = Active(player, wish.GroupId, wish.StonePos);
        var row = Tables.Get<StrengthRow>(stone.Strength);
        // The condition stands on the row being left, not on the one being reached. If the present
        // strength row has StageLevel 3, a stone whose stage has Level 2 is refused until it has
        // been advanced.
        Require(Tables.Get<StageRow>(stone.Stage).Level >= row.StageLevel, Texts.StoneStageTooLow, row.StageLevel);
        stone.Strength = Next(row.NextId);
        player.Send(new GCStoneStrengthResult { Result = done, GroupId = wish.GroupId, StoneInfo = Record(stone) });
        player.Trade(pay: row.CostItem);
    }

    /// <summary>
    /// This is the player's kept list itself, so adding to it or changing an entry is all the
    /// storing that the handlers do.
    /// </summary>
    static List<Emblem> Of(Player player) => player.Kept<ActiveEmblems>().All;

    static Emblem Active(Player player, int group) => Need(Of(player).Find(emblem => emblem.Group == group), Refusal.NoClick);

    /// <summary>
    /// Refuses if either the emblem or the stone in it is not active, so callers need no null
    /// check.
    /// </summary>
    static Stone Active(Player player, int group, int index) => Need(Active(player, group).Stones.Find(stone => stone.Index == index),
        Refusal.NoClick);

    /// <summary>
    /// A NextId of 0 marks the end of a chain; any other value is passed through as the row to move
    /// to.
    /// </summary>
    static int Next(int row)
    {
        Require(row != 0, Texts.GrowthAtTop);
        return row;
    }

    static StoneInfo Record(Stone stone) => new() { Pos = stone.Index, StageId = stone.Stage, StrengthId = stone.Strength };

    static EmblemInfo Record(Emblem emblem)
    {
        var record = new EmblemInfo { GroupId = emblem.Group, EmblemId = emblem.Row };
        foreach (var stone in emblem.Stones) record.AddStoneInfos(Record(stone));
        return record;
    }
}
