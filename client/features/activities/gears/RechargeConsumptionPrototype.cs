/// <summary>A gear as a row of a table, its texts in all languages. It is loaded, but the gears that run come from the server.</summary>
public sealed class RechargeConsumptionPrototype : BasePrototype, IGearRow
{
    public int Id { get; private set; }
    public int Type { get; private set; }
    public int GearType { get; private set; }
    public int GearParam { get; private set; }
    public int Times { get; private set; }
    public int backNum { get; private set; }
    public int BannerButtonType { get; private set; }
    public int State3ButtonType { get; private set; }
    public int State3ButtonParam { get; private set; }
    [Icon] public string Banner { get; private set; } = "";
    public string BannerButton { get; private set; } = "";
    public string BannerButtonParam { get; private set; } = "";
    public string BannerMessage1 { get; private set; } = "";
    public string Message1 { get; private set; } = "";
    public string Message2 { get; private set; } = "";
    public string Message3 { get; private set; } = "";
    public string Reward { get; private set; } = "";
    public string backReward { get; private set; } = "";
    public string State1 { get; private set; } = "";
    public string State3 { get; private set; } = "";
    public string Button2 { get; private set; } = "";
    public string Button3 { get; private set; } = "";
    public string Info { get; private set; } = "";
    public string VipLimit { get; private set; } = "";

    protected override void OnLoadData(XmlRow element)
    {
        Id = XmlUtil.GetAttribute<int>(element, "id");
        Type = XmlUtil.GetAttribute<int>(element, "type");
        GearType = XmlUtil.GetAttribute<int>(element, "gearType");
        GearParam = XmlUtil.GetAttribute<int>(element, "gearParam");
        Times = XmlUtil.GetAttribute<int>(element, "times");
        backNum = XmlUtil.GetAttribute<int>(element, "backNum");
        BannerButtonType = XmlUtil.GetAttribute<int>(element, "bannerButtonType");
        State3ButtonType = XmlUtil.GetAttribute<int>(element, "state3ButtonType");
        State3ButtonParam = XmlUtil.GetAttribute<int>(element, "state3ButtonParam");
        Banner = XmlUtil.GetAttribute<string>(element, "banner");
        BannerButton = XmlUtil.GetAttribute<string>(element, "bannerButton");
        BannerButtonParam = XmlUtil.GetAttribute<string>(element, "bannerButtonParam");
        BannerMessage1 = XmlUtil.GetAttribute<string>(element, "bannerMessage1");
        Message1 = XmlUtil.GetAttribute<string>(element, "message1");
        Message2 = XmlUtil.GetAttribute<string>(element, "message2");
        Message3 = XmlUtil.GetAttribute<string>(element, "message3");
        Reward = XmlUtil.GetAttribute<string>(element, "reward");
        backReward = XmlUtil.GetAttribute<string>(element, "backReward");
        State1 = XmlUtil.GetAttribute<string>(element, "state1");
        State3 = XmlUtil.GetAttribute<string>(element, "state3");
        Button2 = XmlUtil.GetAttribute<string>(element, "button2");
        Button3 = XmlUtil.GetAttribute<string>(element, "button3");
        Info = XmlUtil.GetAttribute<string>(element, "info");
        VipLimit = XmlUtil.GetAttribute<string>(element, "vipLimit");
    }
}
