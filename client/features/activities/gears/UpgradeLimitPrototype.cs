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
        type = element.Int("type");
        gearType = element.Int("gearType");
        paramType = element.Int("paramType");
        gearParam = element.Int("gearParam");
        rewardNum = element.Int("rewardNum");
        times = element.Int("times");
        bannerButtonType = element.Int("bannerButtonType");
        state3ButtonType = element.Int("state3ButtonType");
        state3ButtonParam = element.Int("state3ButtonParam");
        banner = element.Text("banner");
        bannerButton = element.Text("bannerButton");
        bannerButtonParam = element.Text("bannerButtonParam");
        bannerMessage1 = element.Text("bannerMessage1");
        reward = element.Text("reward");
        button3 = element.Text("button3");
        info = element.Text("info");
        vipLimit = element.Text("vipLimit");
        nextId = element.Text("nextId");
        reset = element.Text("reset");
        cycle = element.Text("cycle");
        message1Id = element.Int("message1Id");
        message2Id = element.Int("message2Id");
        message3Id = element.Int("message3Id");
        message4Id = element.Int("message4Id");
        state1Id = element.Int("state1Id");
        state3Id = element.Int("state3Id");
        state4Id = element.Int("state4Id");
        button2Id = element.Int("button2Id");
    }

    static string TextOf(int id) => id > 0 ? GetString(id) : "";
}
