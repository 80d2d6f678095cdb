/// <summary>Something that players agree to.</summary>
public sealed partial class UserProtocolPrototype : BasePrototype
{
    /// <summary>Players are asked again when it rises.</summary>
    public int Version { get; private set; }

    public string Link { get; private set; } = "";
    public string Link2 { get; private set; } = "";
    public string Link3 { get; private set; } = "";
    [Text] public int Desc1Id { get; private set; }
    [Text] public int Desc2Id { get; private set; }

    public string desc1 => Desc1Id < 1 ? "" : GetString(Desc1Id);
    public string desc2 => Desc2Id < 1 ? "" : GetString(Desc2Id);
}
