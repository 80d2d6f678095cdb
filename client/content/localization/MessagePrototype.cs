/// <summary>Something that the game tells the player: its text, and where it shows.</summary>
public sealed partial class MessagePrototype : BasePrototype
{
    [Column("ChineseId"), Text] public int ChineseId { get; private set; }

    /// <summary>The chat channels that also get it.</summary>
    public int[] channelId { get; private set; } = [];

    /// <summary>Where it shows (EnumMessageTipsChannel), in this order.</summary>
    public int[] type { get; private set; } = [];

    public string Chinese => GetString(ChineseId);
}
