namespace Server;

/// <summary>A thing with attributes that can move: a player, an NPC, a monster, a pet.</summary>
public abstract partial class Figure : Thing
{
    sealed class Errand
    {
        public bool IsOn;
    }

    protected Figure(GameServer server, long id) : base(server, id) => Sheet = new(this);

    public Sheet Sheet { get; }

    public abstract EnumBID Kind { get; }

    /// <summary>While set, an NPC keeps from its round and a resident from its pastime: a rule has other plans for it.</summary>
    public bool IsBusy
    {
        get => Note<Errand>().IsOn;
        set => Note<Errand>().IsOn = value;
    }

    /// <summary>Who answers for it in a fight, and gets the credit: a pet's master, else itself.</summary>
    public virtual Figure Answerable => this;

    public bool IsAlive => Sheet[Stat.HP] > 0;

    /// <summary>All that a client needs to show it for the first time.</summary>
    public PBCharacterInfo Record(Player viewer)
    {
        var record = new PBCharacterInfo { ObjId = Id, Bid = (int)Kind, Pos = Position.ToWire(Height), Direction = Facing.ToWire() };
        Introduce(record);
        Sheet.WriteAll(record, own: viewer == this);
        foreach (var feature in Server.Features.All) feature.Describe(record, this, viewer);
        return record;
    }

    /// <summary>Adds what only its kind has.</summary>
    protected abstract void Introduce(PBCharacterInfo record);
}
