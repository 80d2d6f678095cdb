/// <summary>A small picture for chat lines, still or moving. Its icon is "atlas|sprite".</summary>
public sealed partial class ChatEmojiPrototype : BasePrototype
{
    string icon = "";

    /// <summary>The kind of its tag.</summary>
    public int IconType { get; private set; }

    /// <summary>What the names of its frames begin with; they end in 1, 2 and so on.</summary>
    [Column("aniName")] public string AnimationName { get; private set; } = "";

    public string SpriteName => Icon.Split('|')[^1];
    public string Tag => $"[msg:{IconType}:{PrototypeId}]";

    protected override string GetIcon() => icon;

    protected override void OnLoadData(XmlRow element)
    {
        (icon, IconNan) = (IconNan, "");        // it names a sprite, where other rows name a picture
    }
}
