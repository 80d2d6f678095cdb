/// <summary>A fashion: a body that is worn over the clothes.</summary>
public sealed class ExteriorPrototype : AppearancePrototype
{
    [Model] public string model { get; private set; } = "";

    public int sexLimit { get; private set; }

    protected override void OnLoadData(XmlRow element)
    {
        base.OnLoadData(element);
        sexLimit = element.Int("sexLimit");
        model = element.Text("model");
    }
}
