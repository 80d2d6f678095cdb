/// <summary>Pieces of names.</summary>
public sealed class RandomNamePrototype : BasePrototype
{
    public string familyName { get; private set; } = "";
    public string maleName { get; private set; } = "";
    public string femaleName { get; private set; } = "";

    protected override void OnLoadData(XmlRow element)
    {
        familyName = element.Text("surname");
        maleName = element.Text("manName");
        femaleName = element.Text("womanName");
    }
}
