/// <summary>A prize of a rush, of which a realm has only so many; see <see cref="RechargeOperateInfoClient"/> for the columns.</summary>
public sealed class UpgradeLimitPrototype : BasePrototype
{
    int message1Id, message2Id, message3Id, message4Id, state1Id, state3Id, state4Id, button2Id;

    public int type { get; private set; }
    public int gearType { get; private set; }
    public int paramType { get; private set; }
    public int gearParam { get; private set; }
    public int rewardNum { get; private set; }
    public int times { get; private set; }
    public int bannerButtonType { get; private set; }
    public int state3ButtonType { get; private set; }
    public int state3ButtonParam { get; private set; }
    [Icon] public string banner { get; private set; } = "";
    public string bannerButton { get; private set; } = "";
    public string bannerButtonParam { get; private set; } = "";
    public string bannerMessage1 { get; private set; } = "";
    public string reward { get; private set; } = "";
    public string button3 { get; private set; } = "";
    public string info { get; private set; } = "";
    public string vipLimit { get; private set; } = "";
    public string nextId { get; private set; } = "";
    public string reset { get; private set; } = "";
    public string cycle { get; private set; } = "";
    public string message1 => TextOf(message1Id);
    public string message2 => TextOf(message2Id);
    public string message3 => TextOf(message3Id);
    public string message4 => TextOf(message4Id);
    public string state1 => TextOf(state1Id);
    public string state3 => TextOf(state3Id);
    public string state4 => TextOf(state4Id);
    public string button2 => TextOf(button2Id);

    protected override void OnLoadData(XmlRow element)
    {
        type = XmlUtil.GetAttribute<int>(element, "type");
        gearType = XmlUtil.GetAttribute<int>(element, "gearType");
        paramType = XmlUtil.GetAttribute<int>(element, "paramType");
        gearParam = XmlUtil.GetAttribute<int>(element, "gearParam");
        rewardNum = XmlUtil.GetAttribute<int>(element, "rewardNum");
        times = XmlUtil.GetAttribute<int>(element, "times");
        bannerButtonType = XmlUtil.GetAttribute<int>(element, "bannerButtonType");
        state3ButtonType = XmlUtil.GetAttribute<int>(element, "state3ButtonType");
        state3ButtonParam = XmlUtil.GetAttribute<int>(element, "state3ButtonParam");
        banner = XmlUtil.GetAttribute<string>(element, "banner");
        bannerButton = XmlUtil.GetAttribute<string>(element, "bannerButton");
        bannerButtonParam = XmlUtil.GetAttribute<string>(element, "bannerButtonParam");
        bannerMessage1 = XmlUtil.GetAttribute<string>(element, "bannerMessage1");
        reward = XmlUtil.GetAttribute<string>(element, "reward");
        button3 = XmlUtil.GetAttribute<string>(element, "button3");
        info = XmlUtil.GetAttribute<string>(element, "info");
        vipLimit = XmlUtil.GetAttribute<string>(element, "vipLimit");
        nextId = XmlUtil.GetAttribute<string>(element, "nextId");
        reset = XmlUtil.GetAttribute<string>(element, "reset");
        cycle = XmlUtil.GetAttribute<string>(element, "cycle");
        message1Id = XmlUtil.GetAttribute<int>(element, "message1Id");
        message2Id = XmlUtil.GetAttribute<int>(element, "message2Id");
        message3Id = XmlUtil.GetAttribute<int>(element, "message3Id");
        message4Id = XmlUtil.GetAttribute<int>(element, "message4Id");
        state1Id = XmlUtil.GetAttribute<int>(element, "state1Id");
        state3Id = XmlUtil.GetAttribute<int>(element, "state3Id");
        state4Id = XmlUtil.GetAttribute<int>(element, "state4Id");
        button2Id = XmlUtil.GetAttribute<int>(element, "button2Id");
    }

    static string TextOf(int id) => id > 0 ? GetString(id) : "";
}
