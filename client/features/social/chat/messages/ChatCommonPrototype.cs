/// <summary>A chat channel: how its lines look, and who may speak how often.</summary>
public sealed class ChatCommonPrototype : BasePrototype
{
    /// <summary>With "{0}" for the text.</summary>
    public string Color { get; private set; } = "";
    public int YPos { get; private set; }
    public int SLv { get; private set; }

    /// <summary>Seconds.</summary>
    public int Cooldown { get; private set; }

    public static ChatCommonPrototype? Of(EnumChatChannel channel) => ChatCommonPrototype.Of((int)channel);

    public string Tint(string text) => Color.Replace("{0}", text);

    protected override void OnLoadData(XmlRow element)
    {
        Color = element.Text("color") ?? "{0}";
        YPos = element.Int("yPos");
        SLv = element.Int("Slv");
        Cooldown = element.Int("interval");
    }
}
