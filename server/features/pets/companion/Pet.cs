namespace Server;

/// <summary>A pet in the world. It is in no place while it rests.</summary>
public sealed class Pet(Player master) : Figure(master.Server, master.Server.Places.NextId())
{
    public Player Master => master;

    public override Figure Answerable => master;

    public override EnumBID Kind => EnumBID.Pet;

    /// <summary>It is made at the first question, and keeps its id until its master logs out.</summary>
    public static Pet Of(Player master) => (Pet)(master.Note<Companion>().Pet ??= new Pet(master)
    {
        IsSeenBy = viewer => viewer == master || master.Viewers.Contains(viewer),
    });

    protected override void Introduce(PBCharacterInfo record)
    {
        var kept = master.Kept<KeptPet>();
        (record.Sid, record.CharName, record.MasterUid, record.MasterName) = (kept.Form, kept.Name, master.Id, master.Name);
        if (master.Record(master) is { HasWarGroupUid: true } own) record.WarGroupUid = own.WarGroupUid;
    }
}
