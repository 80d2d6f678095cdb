/// <summary>A kind of red packet: what it is paid and handed out in, and how large it may be.</summary>
public sealed class RedPacketPrototype : BasePrototype
{
    public const int YuanbaoPacket = 10000, GoldPacket = 10001;

    /// <summary>A title brings it, or a player pays for it.</summary>
    public enum EnumType { None, System, Player }

    public enum SendType { None, World, Wargroup }

    public EnumType type { get; private set; }

    /// <summary>The fewest shares.</summary>
    public int num { get; private set; }

    public int maxNum { get; private set; }
    public EnumAttributeType sendMoneyType { get; private set; }
    public EnumAttributeType receiveMoneyType { get; private set; }

    /// <summary>The smallest amount.</summary>
    public int moneyNum { get; private set; }

    public int maxMoneyNum { get; private set; }

    /// <summary>What a click adds to the shares, and to the amount.</summary>
    public int numStage { get; private set; }

    public int moneyStage { get; private set; }

    /// <summary>Ranking points for each coin.</summary>
    public int rankNumBase { get; private set; }

    protected override void OnLoadData(XmlRow element)
    {
        type = (EnumType)element.Int("type");
        num = element.Int("num");
        maxNum = element.Int("numMax");
        sendMoneyType = (EnumAttributeType)element.Int("moneyType");
        receiveMoneyType = (EnumAttributeType)element.Int("exMoneyType");
        moneyNum = element.Int("money");
        maxMoneyNum = element.Int("moneyMax");
        numStage = element.Int("numStage");
        moneyStage = element.Int("moneyStage");
        rankNumBase = element.Int("rankNumBase");
    }
}
