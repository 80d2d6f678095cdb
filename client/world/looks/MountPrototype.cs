/// <summary>Something to ride.</summary>
public sealed partial class MountPrototype : AppearancePrototype
{
    [Model] public string modelMount { get; private set; } = "";

    /// <summary>The mount's place for the rider.</summary>
    public EStickBone attachBoneId { get; private set; }

    public EStickBone playerBoneId { get; private set; }

    /// <summary>Plays once, when somebody mounts.</summary>
    [Row<ParticelPrototype>] public int effectId { get; private set; }

    /// <summary>Play while he rides.</summary>
    [Row<ParticelPrototype>] public int[] mountEffect { get; private set; } = [];

    /// <summary>What the rider does while it runs.</summary>
    public string actRun { get; private set; } = "";

    /// <summary>What he does at all other times.</summary>
    public string actIdle { get; private set; } = "";

    /// <summary>The rider keeps his weapon in his hand.</summary>
    [Column("weapon")] public bool takeWeapon { get; private set; }

    public BodyCapsule Body { get; private set; } = BodyCapsule.Default;

    // For the servers and the tables' authors.
    public string ack { get; private set; } = "";
    public int moveSpeed { get; private set; }

    protected override void OnLoadData(XmlRow element) => Body = BodyCapsule.Read(element);
}
