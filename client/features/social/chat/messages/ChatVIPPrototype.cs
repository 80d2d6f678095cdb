/// <summary>The badge before the name of a sender of one VIP level.</summary>
public sealed class ChatVIPPrototype : BasePrototype
{
    /// <summary>"atlas|sprite,width".</summary>
    public string AtlasName { get; private set; } = "";
    public int VipLevel { get; private set; }
    public int Width { get; private set; }

    protected override void OnLoadData(XmlRow element)
    {
        AtlasName = element.Text("atlasName") ?? "";
        VipLevel = element.Int("vipLevel");
        Width = element.Int("width");
    }
}
