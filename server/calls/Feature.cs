namespace Server;

/// <summary>A set of rules. It joins by being there: the server makes one of each, and calls its marked methods.</summary>
public abstract class Feature
{
    public GameServer Server { get; internal set; } = null!;

    protected ServerClock Clock => Server.Clock;
    protected Dice Dice => Server.Dice;
    protected Tables Tables => Server.Tables;
    protected DocumentStore Store => Server.Store;
    protected Call Call => Server.Call;
    protected Places Places => Server.Places;
    protected World World => Server.World;

    /// <summary>Called once, when all features are there: the place to set timers.</summary>
    protected internal virtual void Start() { }

    /// <summary>Ten times a second for each place in which a real player stands.</summary>
    protected internal virtual void Tick(Place place) { }

    /// <summary>Adds this feature's share to a figure's attributes. It only reads.</summary>
    protected internal virtual void AddTo(Sums sums, Figure figure) { }

    /// <summary>Says what a player wears, as far as this feature decides it. It only reads.</summary>
    protected internal virtual void Dress(ChangeEquipInfo looks, Player player) { }

    /// <summary>Adds to the first record that a viewer gets of a figure, which may be the viewer himself. It only reads.</summary>
    protected internal virtual void Describe(PBCharacterInfo record, Figure figure, Player viewer) { }

    /// <summary>Another feature.</summary>
    protected T Get<T>() where T : Feature => Server.Features.Get<T>();
}

/// <summary>Marks a method that answers a request, (Player, CGBuyGoods), or listens to a deed, (Player, Levelled).</summary>
[AttributeUsage(AttributeTargets.Method)]
public sealed class OnAttribute : Attribute;

/// <summary>Marks a method that tells an arriving player how things stand, (Player).</summary>
[AttributeUsage(AttributeTargets.Method)]
public sealed class TellsAttribute(Arrival turn) : Attribute
{
    public Arrival Turn => turn;
}

/// <summary>Marks what a resident does about a message that it gets, (Player, GCInvitation).</summary>
[AttributeUsage(AttributeTargets.Method)]
public sealed class HabitAttribute : Attribute;
