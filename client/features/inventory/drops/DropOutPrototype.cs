/// <summary>A list of what may be found. The server rolls it; screens only show its items.</summary>
public sealed class DropOutPrototype : BasePrototype
{
    public int dropType { get; private set; }
    public string dropLevel { get; private set; } = "";
    public string rollTime { get; private set; } = "";
    public int sameItem { get; private set; }
    public int profession { get; private set; }
    public string dropGold { get; private set; } = "";
    public string dropStack { get; private set; } = "";

    /// <summary>For <see cref="GameReward.ConvertRewards"/>.</summary>
    public string items { get; private set; } = "";

    protected override void OnLoadData(XmlRow element)
    {
        dropType = XmlUtil.GetAttribute<int>(element, "dropType");
        dropLevel = XmlUtil.GetAttribute<string>(element, "dropLevel");
        rollTime = XmlUtil.GetAttribute<string>(element, "rollTime");
        sameItem = XmlUtil.GetAttribute<int>(element, "sameItem");
        profession = XmlUtil.GetAttribute<int>(element, "profession");
        dropGold = XmlUtil.GetAttribute<string>(element, "dropGold");
        dropStack = XmlUtil.GetAttribute<string>(element, "dropStack");
        items = XmlUtil.GetAttribute<string>(element, "items");
    }
}
