namespace Server;

/// <summary>
/// A figure's attributes: the sum of what each feature adds, and states like health that rules set. A player's are worked
/// out anew when one of his documents changes. What has changed is pushed when the call ends.
/// </summary>
public sealed class Sheet
{
    /// <summary>A player's first record has all of them: a client counts what it first sees later from -1.</summary>
    static readonly Stat[] playerStats = [.. Enum.GetValues<Stat>().Where(stat => stat is > Stat.None and < Stat.PetTalentPP)];

    static readonly Stat[] leastStats =
        [Stat.HP, Stat.MaxHP, Stat.Speed, Stat.Camp, Stat.CanMove, Stat.CanTurn, Stat.CanUseSkill, Stat.FightState];

    readonly Figure figure;
    readonly Dictionary<Stat, long> states = [];

    /// <summary>All that it has ever had: one that is gone is told as 0.</summary>
    readonly HashSet<Stat> stats;

    Dictionary<Stat, long>? sums;

    /// <summary>What the viewers know, and the player himself.</summary>
    Dictionary<Stat, long> told = [];

    bool stirred;

    internal Sheet(Figure figure) => (this.figure, stats) = (figure, [.. figure is Player ? playerStats : leastStats]);

    /// <summary>Setting makes it a state, which sums no longer change. Health and mana stay between 0 and their most.</summary>
    public long this[Stat stat]
    {
        get => stat switch
        {
            Stat.HP => Math.Min(states.GetValueOrDefault(stat, long.MaxValue), this[Stat.MaxHP]),
            Stat.MP => Math.Min(states.GetValueOrDefault(stat, long.MaxValue), this[Stat.MaxMP]),
            _ => states.TryGetValue(stat, out long state) ? state : (sums ??= Add()).GetValueOrDefault(stat),
        };
        set
        {
            if (stat is Stat.HP or Stat.MP) value = Math.Clamp(value, 0, this[stat == Stat.HP ? Stat.MaxHP : Stat.MaxMP]);
            bool was = states.TryGetValue(stat, out long before);
            if (was && before == value) return;
            Call.Undo(was ? () => states[stat] = before : () => states.Remove(stat));
            states[stat] = value;
            stats.Add(stat);
            Stir();
        }
    }

    Call Call => figure.Server.Call;

    /// <summary>Works the sums out now: after a change that lies in no document, or to read the new ones within the call.</summary>
    public void Rework()
    {
        var before = sums;
        Call.Undo(() => sums = before);
        sums = Add();
        Stir();
        if (figure is Player player) player.Redress();
    }

    public void Refill() => (this[Stat.HP], this[Stat.MP]) = (this[Stat.MaxHP], this[Stat.MaxMP]);

    /// <summary>Tells what has changed now, for a message that has to come after it.</summary>
    public void Push()
    {
        if (!stirred) return;
        stirred = false;
        if (figure.Place is null || figure is Player { IsLoading: true }) return;       // he hears of it when he has loaded
        var known = told;
        List<Stat> changed = [];
        foreach (var stat in Stats())
            if (this[stat] != known.GetValueOrDefault(stat)) changed.Add(stat);
        if (changed.Count == 0) return;
        foreach (var stat in changed)
        {
            long before = known.GetValueOrDefault(stat);
            Call.Undo(() => known[stat] = before);
            known[stat] = this[stat];
        }
        if (changed.Contains(Stat.Speed)) figure.ChangePace();
        (figure as Player)?.Send(Refresh(changed));
        if (changed.Exists(IsPublic)) figure.ShowOthers(Refresh(changed.Where(IsPublic)));
    }

    /// <summary>The most that a message can carry of it.</summary>
    internal static long Most(Stat stat) => IsLong(stat) ? long.MaxValue : int.MaxValue;

    internal void Stir()
    {
        if (stirred) return;
        Call.Undo(() => stirred = false);
        stirred = true;
        Call.Stirred.Add(figure);
    }

    internal void MarkTold()
    {
        var before = told;
        Call.Undo(() => told = before);
        told = Stats().ToDictionary(stat => stat, stat => this[stat]);
    }

    /// <summary>The next push has everything: the client may have missed some.</summary>
    internal void Forget()
    {
        MarkTold();
        foreach (var stat in told.Keys.ToArray()) told[stat] = ~told[stat];
    }

    internal void WriteAll(PBCharacterInfo record, bool own) => Write(record, Stats().Where(stat => own || IsPublic(stat)));

    HashSet<Stat> Stats()
    {
        sums ??= Add();
        return stats;
    }

    Dictionary<Stat, long> Add() => figure.Server.Store.Reading(AddShares);

    Dictionary<Stat, long> AddShares()
    {
        var shares = new Sums();
        foreach (var stat in (ReadOnlySpan<Stat>)[Stat.CanMove, Stat.CanTurn, Stat.CanUseSkill]) shares.Add(stat, 1);
        foreach (var feature in figure.Server.Features.All) feature.AddTo(shares, figure);
        var total = shares.Total();
        stats.UnionWith(total.Keys);
        return total;
    }

    GCFreashPlayerAttr Refresh(IEnumerable<Stat> which)
    {
        var record = new PBCharacterInfo { ObjId = figure.Id };
        Write(record, which);
        return new() { CharInfo = record };
    }

    void Write(PBCharacterInfo record, IEnumerable<Stat> which)
    {
        foreach (var stat in which)
        {
            if (IsLong(stat)) record.AddPbAttr(new() { Key = (int)stat, Value = this[stat] });
            else record.AddCharAttr(new() { Key = (int)stat, Value = int.CreateSaturating(this[stat]) });
        }
    }

    static bool IsLong(Stat stat) => stat is Stat.HP or Stat.MaxHP or Stat.Exp or Stat.SkillExp or Stat.PeakExp;

    /// <summary>Others see neither a purse nor the numbers of a fight.</summary>
    static bool IsPublic(Stat stat) => !Purse.Holds(stat) && stat is not (>= Stat.MinPhysicalAttack and <= Stat.DamageResist);
}
