namespace Server;

/// <summary>A character in the world: somebody's, or a resident.</summary>
public sealed partial class Player : Figure
{
    byte[] looksTold = [];

    internal Player(GameServer server, Realm realm, long id) : base(server, id) => (Realm, View) = (realm, new(this));

    public Realm Realm { get; }
    public View View { get; }

    /// <summary>The server plays it.</summary>
    public bool IsResident { get; internal init; }

    /// <summary>The line to the client; none for a resident, and for somebody who is away.</summary>
    public Session? Session { get; internal set; }

    /// <summary>
    /// His line is gone. From the open world he is then, too; in a private copy he stands for a moment, and may come back.
    /// </summary>
    public bool IsAway => !IsResident && Session is null;

    public override EnumBID Kind => EnumBID.Player;

    public Role Role => Kept<Role>();
    public string Name => Role.Name;
    public int Level => Role.Level;

    /// <summary>His document of a feature: change it, and it is saved with the call. Ask anew in each call.</summary>
    public T Kept<T>() where T : class, new() => Server.Call.IsRunning ? Server.Store.Get<T>(Id) : Server.Ask(Kept<T>);

    public void Send(PacketDistributed message)
    {
        if (IsResident) Server.Features.Deliver(this, message);
        else Session?.Send(message);
    }

    /// <summary>Shows him a row of the message table.</summary>
    public void Tip(int text, params ReadOnlySpan<object> words) => Send(Refusal.Tip(text, words));

    /// <summary>Makes a request as his client would, in a call of its own after this one: how residents act.</summary>
    public void Ask(PacketDistributed request) => Server.Call.Then(() =>
    {
        if (Server.World.Find(Id) == this) Server.Answer(this, request);
    });

    /// <summary>A newer version of the game may have given him what the tables of this one lack.</summary>
    internal bool IsKnown()
    {
        try { return Sheet[Stat.MaxHP] > 0; }
        catch (Refusal) { return false; }
    }

    /// <summary>What he is seen in, as the features say.</summary>
    public ChangeEquipInfo Looks()
    {
        var looks = new ChangeEquipInfo();
        foreach (var feature in Server.Features.All) feature.Dress(looks, this);
        return looks;
    }

    /// <summary>The next <see cref="Redress"/> shows them in any case.</summary>
    internal void ForgetLooks() => looksTold = [];

    /// <summary>Shows his looks if they have changed.</summary>
    internal void Redress(bool quietly = false)
    {
        if (!quietly && (Place is null || IsLoading)) return;
        var looks = Server.Store.Reading(Looks);
        byte[] before = looksTold, now = looks.ToSparseByteArray();
        if (now.AsSpan().SequenceEqual(before)) return;
        Server.Call.Undo(() => looksTold = before);
        looksTold = now;
        if (!quietly) Show(new GCPushChangeEquip { Guid = Id, EquipInfo = looks });
    }

    protected override void Introduce(PBCharacterInfo record) =>
        (record.Sid, record.CharName, record.ChangeEquipInfo) = ((int)Kind, Name, Looks());
}
