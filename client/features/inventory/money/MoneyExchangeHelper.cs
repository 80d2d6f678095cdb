/// <summary>The rates at which one currency buys another.</summary>
public static class MoneyExchangeHelper
{
    static readonly FromTables<List<Exchange>> _exchangList = new(InitPrototype);

    /// <summary>One of the source buys <see cref="num"/> of the destination.</summary>
    public sealed record Exchange(EnumAttributeType srcMoneyType, EnumAttributeType destMoneyType, int num)
    {
        /// <summary>Reads "paid,got,rate"; anything else is a rate that fits no currency.</summary>
        public static Exchange Parse(string str) => XmlUtil.ParseString<int>(str, XmlUtil.Commas) is [var paid, var got, > 0 and var rate]
            ? new((EnumAttributeType)paid, (EnumAttributeType)got, rate)
            : new(0, 0, 0);

        /// <summary>What so much costs, rounded up.</summary>
        public long GetExchage(long exchange) => num > 0 ? (exchange + num - 1) / num : 0;

        public long GetBuyMoney(long buy) => buy * num;
    }

    /// <summary>The currency that makes up for a lack of this one.</summary>
    public static EnumAttributeType? PayerOf(EnumAttributeType wanted) => wanted switch
    {
        EnumAttributeType.LockYuanBao or EnumAttributeType.Gold => EnumAttributeType.YuanBao,
        EnumAttributeType.Coin => EnumAttributeType.Gold,
        _ => null,
    };

    /// <summary>How much of <paramref name="destType"/> buys so much of <paramref name="srcType"/>; 0 without a rate.</summary>
    public static long GetExchange(EnumAttributeType srcType, EnumAttributeType destType, long exchangeMoney) =>
        _exchangList.Value.Find(rate => rate.srcMoneyType == destType && rate.destMoneyType == srcType)?.GetExchage(exchangeMoney) ?? 0;

    /// <summary>The first rate that brings this currency.</summary>
    public static Exchange? GetExchange(EnumAttributeType srcType) => _exchangList.Value.Find(rate => rate.destMoneyType == srcType);

    static List<Exchange> InitPrototype() =>
        [.. SystemPrototype.GetStringParam(SystemPrototype.MoneyExchange).Split('|').Select(Exchange.Parse)];
}
