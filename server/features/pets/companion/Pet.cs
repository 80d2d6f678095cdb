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

    public void WriteNames(PBCharacterInfo record) => (record.CharName, record.MasterName, record.WarGroupUid) =
        (master.Kept<KeptPet>().Name, master.Name, master.Kept<Membership>().Group);

    protected override void Introduce(PBCharacterInfo record)
    {
        (record.Sid, record.MasterUid) = (master.Kept<KeptPet>().Form, master.Id);
        WriteNames(record);
    }
}
