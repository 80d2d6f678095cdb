/// <summary>A fashion: a body that is worn over the clothes.</summary>
public sealed class ExteriorPrototype : AppearancePrototype
{
    [Model] public string model { get; private set; } = "";

    protected override void OnLoadData(XmlRow element)
    {
        base.OnLoadData(element);
        model = XmlUtil.GetAttribute<string>(element, "model");
    }
}
