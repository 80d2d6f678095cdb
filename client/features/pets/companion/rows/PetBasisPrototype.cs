/// <summary>A form that a companion can take.</summary>
public sealed class PetBasisPrototype : BasePrototype
{
    [Model] public string Model { get; private set; } = "";
    public string cnName { get; private set; } = "";
    public int AttackType { get; private set; }
    [Row<SkillLogicPrototype>] public int BornSkill { get; private set; }
    [Row<SkillLogicPrototype>] public int NormalSkill { get; private set; }
    public string PetDesc { get; private set; } = "";

    /// <summary>How it stands in its window,</summary>
    public float Height { get; private set; }

    /// <summary>and how large it is there, in per cent of the size that fills it.</summary>
    public int Scale { get; private set; }

    /// <summary>Item, its other variant, and how many unlock the form.</summary>
    public List<int> HuanhuaItem { get; private set; } = [];

    public int ActLevel { get; private set; }
    [Icon] public string headIcon { get; private set; } = "";
    public int AttributeId { get; private set; }
    [Row<ParticelPrototype>] public int[] birthEffectList { get; private set; } = [];

    public BodyCapsule Body { get; private set; } = BodyCapsule.Default;
    public Vector3 controllerPos => Body.Centre;
    public float controllerRadius => Body.Radius;
    public float controllerHeight => Body.Height;

    protected override void OnLoadData(XmlRow element)
    {
        Model = element.Text("petModel");
        cnName = element.Text("name");
        AttackType = element.Int("attType");
        BornSkill = element.Int("bornSkill");
        NormalSkill = element.Int("normalSkill");
        PetDesc = element.Text("explain");
        Height = element.Float("height");
        Scale = element.Int("scale");
        HuanhuaItem = GetPrototypeListInt(element, "lllusionItem");
        ActLevel = element.Int("actLevel");
        headIcon = element.Text("headIcon");
        AttributeId = element.Int("basePrototype");
        birthEffectList = element.Ints("birthEffect", XmlUtil.Commas);
        Body = BodyCapsule.Read(element);
    }
}
