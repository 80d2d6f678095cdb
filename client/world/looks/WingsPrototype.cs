/// <summary>A pair of wings, or a single one.</summary>
public sealed class WingsPrototype : AppearancePrototype
{
    /// <summary>The bone for each model.</summary>
    [Model] public Dictionary<string, int> Hangings { get; } = [];

    [Row<ParticelPrototype>] public int leftEffect { get; private set; }
    [Row<ParticelPrototype>] public int rightEffect { get; private set; }

    /// <summary>1: they belong to a transformation, and the wardrobe leaves them out.</summary>
    public int transformWing { get; private set; }

    // For the servers and the tables' authors.
    public string des { get; private set; } = "";
    public int effectId { get; private set; }
    public int attachBoneId { get; private set; }

    protected override void OnLoadData(XmlRow element)
    {
        base.OnLoadData(element);
        des = XmlUtil.GetAttribute<string>(element, "des");
        effectId = XmlUtil.GetAttribute<int>(element, "effectId");
        attachBoneId = XmlUtil.GetAttribute<int>(element, "attachBoneId");
        transformWing = XmlUtil.GetAttribute<int>(element, "transformWing");
        leftEffect = XmlUtil.GetAttribute<int>(element, "effectWingsLeft");
        rightEffect = XmlUtil.GetAttribute<int>(element, "effectWingsRight");
        foreach (string side in (string[])["Left", "Right"])
        {
            string model = XmlUtil.GetAttribute<string>(element, "modelWings" + side);
            int bone = XmlUtil.GetAttribute<int>(element, "attachBoneId" + side);
            if (model != "" && bone > 0 && !Hangings.TryAdd(model, bone)) throw new FormatException("Each side needs a model of its own.");
        }
    }
}
