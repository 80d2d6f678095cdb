/// <summary>A form that a companion can take.</summary>
public sealed partial class PetBasisPrototype : BasePrototype
{
    [Column("petModel"), Model] public string Model { get; private set; } = "";
    [Column("name")] public string cnName { get; private set; } = "";
    [Column("attType")] public int AttackType { get; private set; }
    [Row<SkillLogicPrototype>] public int BornSkill { get; private set; }
    [Row<SkillLogicPrototype>] public int NormalSkill { get; private set; }
    [Column("explain")] public string PetDesc { get; private set; } = "";

    /// <summary>How high it stands in its window.</summary>
    public float Height { get; private set; }

    /// <summary>How large it is there, in per cent of the size that fills it.</summary>
    public int Scale { get; private set; }

    /// <summary>Item, its other variant, and how many unlock the form.</summary>
    [Column("lllusionItem")] public List<int> HuanhuaItem { get; private set; } = [];

    public int ActLevel { get; private set; }
    [Icon] public string headIcon { get; private set; } = "";
    [Column("basePrototype")] public int AttributeId { get; private set; }
    [Column("birthEffect"), Row<ParticelPrototype>] public int[] birthEffectList { get; private set; } = [];

    public BodyCapsule Body { get; private set; } = BodyCapsule.Default;
    public Vector3 controllerPos => Body.Centre;
    public float controllerRadius => Body.Radius;
    public float controllerHeight => Body.Height;

    protected override void OnLoadData(XmlRow element) => Body = BodyCapsule.Read(element);
}
