namespace Server;

/// <summary>An attribute that washing has brought. The line of <see cref="Stat.Fighting"/> is the power of the others.</summary>
public sealed record WashLine(Stat Stat, int Value, bool Locked = false)
{
    public EquipWashInfo Record() => new() { AttrId = (int)Stat, AttrVal = Value, IsLock = Locked ? 1 : 0 };
}

/// <summary>One piece of equipment with all that was done to it, worn or in a stack. After a change, <see cref="Rate"/> it.</summary>
public sealed class Piece
{
    static readonly (Stat Low, Stat High)[] attackEnds =
        [(Stat.MinPhysicalAttack, Stat.MaxPhysicalAttack), (Stat.MinMagicAttack, Stat.MaxMagicAttack)];

    public long Pid;
    public int Id;
    public int Strengthened, Refined;

    /// <summary>Without strengthening and refining, which clients add themselves.</summary>
    public Dictionary<Stat, int> Values = [];

    /// <summary>The lines in force, and those of the last wash that aren't saved yet.</summary>
    public List<WashLine> Washed = [], LastWash = [];

    public int Skill;
    public string Maker = "";
    public int MakeType;

    /// <summary>With all upgrades.</summary>
    public int Power;

    public int WashedPower() => Washed.Find(line => line.Stat == Stat.Fighting)?.Value ?? 0;

    /// <summary>A piece with the least of each attribute.</summary>
    public static Piece Plain(Tables tables, int id, long pid)
    {
        var row = tables.Get<PieceRow>(id);
        var piece = new Piece { Pid = pid, Id = id, Values = row.Ranges.ToDictionary(range => range.Key, range => range.Value[0]) };
        piece.Rate(tables);
        return piece;
    }

    /// <summary>A new piece, with as much of each attribute as its row allows and chance decides.</summary>
    public static Piece Rolled(GameServer server, int id, long pid)
    {
        var piece = new Piece { Pid = pid, Id = id };
        piece.Roll(server.Dice, server.Tables.Get<PieceRow>(id).Ranges);
        piece.Rate(server.Tables);
        return piece;
    }

    /// <summary>Rolls its values anew. The ranges of an attack's two ends overlap, but the ends never cross.</summary>
    public void Roll(Dice dice, Dictionary<Stat, int[]> ranges)
    {
        Values = ranges.ToDictionary(range => range.Key, range => dice.Roll(range.Value[0], range.Value[1]));
        foreach (var (low, high) in attackEnds)
            if (Values.TryGetValue(high, out int most)) Values[high] = Math.Max(most, Values.GetValueOrDefault(low));
    }

    /// <summary>Works out what follows from its row, values and upgrades.</summary>
    public void Rate(Tables tables)
    {
        var row = tables.Get<PieceRow>(Id);
        Power = Upgraded(tables).Sum(value => (int)value.Value * row.Weight(value.Key)) + WashedPower();
        Skill = row.Skill;
    }

    /// <summary>What it gives its wearer.</summary>
    public void AddTo(Sums sums, Tables tables)
    {
        sums.Add(Upgraded(tables));
        sums.Add(tables.Get<PieceRow>(Id).SkillAttributes);
        foreach (var line in Washed.Where(line => line.Stat != Stat.Fighting)) sums.Add(line.Stat, line.Value);
    }

    public EquipInfo Record(bool bound = true, bool worn = false)
    {
        var record = new EquipInfo
        {
            Pid = Pid, Sid = Id, IsBinding = bound ? 1 : 0, IsWear = worn ? 1 : 0, Slevel = Strengthened, Rlevel = Refined, SkillID = Skill,
        };
        if (Maker != "") (record.MakerName, record.MakeType) = (Maker, MakeType);
        foreach (var (stat, value) in Values) record.AddCharAttr(new() { Key = (int)stat, Value = value });
        record.AddCharAttr(new() { Key = (int)Stat.Fighting, Value = Power });
        foreach (var line in Washed) record.AddSaveWashInfoList(line.Record());
        foreach (var line in LastWash) record.AddLastWashInfoList(line.Record());
        return record;
    }

    IEnumerable<KeyValuePair<Stat, long>> Upgraded(Tables tables)
    {
        var strengthening = tables.Find<StrengthenRow>(Strengthened);
        var refining = Refined > 0 ? tables.Find<RefineRow>(tables.Get<PieceRow>(Id).RefineGroup + Refined) : null;
        foreach (var (stat, value) in Values)
            yield return new(stat, (strengthening?.Raise(value) ?? value) + (refining?.Attribute.GetValueOrDefault(stat) ?? 0));
    }
}
