/// <summary>The badge before the name of a sender of one VIP level.</summary>
public sealed partial class ChatVIPPrototype : BasePrototype
{
    /// <summary>"atlas|sprite,width".</summary>
    public string AtlasName { get; private set; } = "";
    public int VipLevel { get; private set; }
    public int Width { get; private set; }
}
