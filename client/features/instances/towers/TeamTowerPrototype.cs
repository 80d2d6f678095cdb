/// <summary>A floor of the tower for teams.</summary>
public sealed partial class TeamTowerPrototype : BasePrototype, ITowerFloor
{
    public int Layer { get; private set; }
    [Row<TeamTowerPrototype>] public int NextId { get; private set; }
    [Column("sceneID"), Row<SceneMapPrototype>] public int SceneId { get; private set; }

    /// <summary>Where it stands on its page, "x,y".</summary>
    public string IconPos { get; private set; } = "";

    /// <summary>The power that it asks of the whole team.</summary>
    public int Fighting { get; private set; }

    public string RewardDisposable { get; private set; } = "";
    public int Reward { get; private set; }
    public int Level { get; private set; }

    public string LayerName => Name + Layer;
}
