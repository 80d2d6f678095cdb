/// <summary>A pair of wings, or a single one.</summary>
public sealed partial class WingsPrototype : AppearancePrototype
{
    [Column("modelWingsLeft"), Model] public string leftModel { get; private set; } = "";
    [Column("modelWingsRight"), Model] public string rightModel { get; private set; } = "";
    [Column("attachBoneIdLeft")] public int leftBone { get; private set; }
    [Column("attachBoneIdRight")] public int rightBone { get; private set; }

    /// <summary>The bone for each model; a side that lacks either has none.</summary>
    public Dictionary<string, int> Hangings { get; } = [];

    [Column("effectWingsLeft"), Row<ParticelPrototype>] public int leftEffect { get; private set; }
    [Column("effectWingsRight"), Row<ParticelPrototype>] public int rightEffect { get; private set; }

    /// <summary>1: they belong to a transformation, and the wardrobe leaves them out.</summary>
    public int transformWing { get; private set; }

    // For the servers and the tables' authors.
    public string des { get; private set; } = "";
    public int effectId { get; private set; }
    public int attachBoneId { get; private set; }

    protected override void OnLoadData(XmlRow element)
    {
        foreach (var (model, bone) in new[] { (leftModel, leftBone), (rightModel, rightBone) })
            if (model != "" && bone > 0 && !Hangings.TryAdd(model, bone)) throw new FormatException("Each side needs a model of its own.");
    }
}
