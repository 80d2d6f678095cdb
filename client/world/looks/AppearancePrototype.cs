/// <summary>What the rows of fashion, mounts, wings and transformations have in common.</summary>
public abstract class AppearancePrototype : BasePrototype
{
    /// <summary>The rows of a group share a model, and differ in colour or in how long they last.</summary>
    public int modelGroupId { get; private set; }

    /// <summary>Red, green and blue up to 255; empty leaves it as it is painted.</summary>
    public string color { get; private set; } = "";

    protected override void OnLoadData(XmlRow element)
    {
        modelGroupId = XmlUtil.GetAttribute<int>(element, "modelGroupId");
        color = XmlUtil.GetAttribute<string>(element, "color");
    }

    protected static int[] Effects(XmlRow element, string column) =>
        XmlUtil.ParseString<int>(XmlUtil.GetAttribute<string>(element, column), XmlUtil.Bar);
}
