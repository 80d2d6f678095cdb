/// <summary>What something costs in money.</summary>
public sealed partial class CostMoneyHelper
{
    public List<CostMoney> costMoneyList { get; } = [];

    /// <summary>Adds costs like "2003,50|2004,200".</summary>
    public void Parse(string str)
    {
        foreach (string piece in XmlUtil.ParseString(str, XmlUtil.Bar)) costMoneyList.Add(CostMoney.Read(piece));
    }

    /// <summary>So much of one kind of money.</summary>
    public sealed partial class CostMoney
    {
        public EnumAttributeType moneyType { get; private set; }
        public int money { get; private set; }

        /// <summary>Reads "kind,amount"; anything else leaves the cost empty.</summary>
        public void Parse(string strCost)
        {
            if (XmlUtil.ParseString<int>(strCost, XmlUtil.Commas) is [var type, var amount])
                (moneyType, money) = ((EnumAttributeType)type, amount);
        }

        public static CostMoney Read(string strCost)
        {
            var cost = new CostMoney();
            cost.Parse(strCost);
            return cost;
        }
    }
}
