/// <summary>A kind of red packet: what it is paid and handed out in, and how large it may be.</summary>
public sealed partial class RedPacketPrototype : BasePrototype
{
    public const int YuanbaoPacket = 10000, GoldPacket = 10001;

    /// <summary>A title brings it, or a player pays for it.</summary>
    public enum EnumType { None, System, Player }

    public enum SendType { None, World, Wargroup }

    public EnumType type { get; private set; }

    /// <summary>The fewest shares.</summary>
    public int num { get; private set; }

    [Column("numMax")] public int maxNum { get; private set; }
    [Column("moneyType")] public EnumAttributeType sendMoneyType { get; private set; }
    [Column("exMoneyType")] public EnumAttributeType receiveMoneyType { get; private set; }

    /// <summary>The smallest amount.</summary>
    [Column("money")] public int moneyNum { get; private set; }

    [Column("moneyMax")] public int maxMoneyNum { get; private set; }

    /// <summary>What a click adds to the shares, and to the amount.</summary>
    public int numStage { get; private set; }

    public int moneyStage { get; private set; }

    /// <summary>Ranking points for each coin.</summary>
    public int rankNumBase { get; private set; }
}
