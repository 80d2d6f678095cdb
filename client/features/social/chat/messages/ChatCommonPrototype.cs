/// <summary>A chat channel: how its lines look, and who may speak how often.</summary>
public sealed partial class ChatCommonPrototype : BasePrototype
{
    /// <summary>With "{0}" for the text.</summary>
    public string Color { get; private set; } = "";
    public int YPos { get; private set; }
    [Column("Slv")] public int SLv { get; private set; }

    /// <summary>Seconds.</summary>
    [Column("interval")] public int Cooldown { get; private set; }

    public static ChatCommonPrototype? Of(EnumChatChannel channel) => ChatCommonPrototype.Of((int)channel);

    public string Tint(string text) => Color.Replace("{0}", text);
}
