/// <summary>An identity that a character can choose; the id is the camp's.</summary>
public sealed class IdentityPrototype : BasePrototype
{
    [Icon] public string Picture { get; private set; } = "";

    protected override void OnLoadData(XmlRow element)
    {
        Picture = element.Text("picture");
    }
}
