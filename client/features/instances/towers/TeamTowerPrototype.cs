/// <summary>A floor of the tower for teams.</summary>
public sealed class TeamTowerPrototype : BasePrototype, ITowerFloor
{
    public int Layer { get; private set; }
    [Row<TeamTowerPrototype>] public int NextId { get; private set; }
    [Row<SceneMapPrototype>] public int SceneId { get; private set; }

    /// <summary>Where it stands on its page, "x,y".</summary>
    public string IconPos { get; private set; } = "";

    /// <summary>The power that it asks of the whole team.</summary>
    public int Fighting { get; private set; }

    public string RewardDisposable { get; private set; } = "";
    public int Reward { get; private set; }
    public int Level { get; private set; }

    public string LayerName => Name + Layer;

    protected override void OnLoadData(XmlRow element)
    {
        Layer = XmlUtil.GetAttribute<int>(element, "layer");
        NextId = XmlUtil.GetAttribute<int>(element, "nextId");
        SceneId = XmlUtil.GetAttribute<int>(element, "sceneID");
        IconPos = XmlUtil.GetAttribute<string>(element, "iconPos");
        Fighting = XmlUtil.GetAttribute<int>(element, "fighting");
        RewardDisposable = XmlUtil.GetAttribute<string>(element, "rewardDisposable");
        Reward = XmlUtil.GetAttribute<int>(element, "reward");
        Level = XmlUtil.GetAttribute<int>(element, "level");
    }
}
