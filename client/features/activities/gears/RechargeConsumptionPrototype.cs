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
        Id = element.Int("id");
        Type = element.Int("type");
        GearType = element.Int("gearType");
        GearParam = element.Int("gearParam");
        Times = element.Int("times");
        backNum = element.Int("backNum");
        BannerButtonType = element.Int("bannerButtonType");
        State3ButtonType = element.Int("state3ButtonType");
        State3ButtonParam = element.Int("state3ButtonParam");
        Banner = element.Text("banner");
        BannerButton = element.Text("bannerButton");
        BannerButtonParam = element.Text("bannerButtonParam");
        BannerMessage1 = element.Text("bannerMessage1");
        Message1 = element.Text("message1");
        Message2 = element.Text("message2");
        Message3 = element.Text("message3");
        Reward = element.Text("reward");
        backReward = element.Text("backReward");
        State1 = element.Text("state1");
        State3 = element.Text("state3");
        Button2 = element.Text("button2");
        Button3 = element.Text("button3");
        Info = element.Text("info");
        VipLimit = element.Text("vipLimit");
    }
}
