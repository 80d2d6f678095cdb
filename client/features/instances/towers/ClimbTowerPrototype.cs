/// <summary>A floor of the tower.</summary>
public sealed partial class ClimbTowerPrototype : BasePrototype, ITowerFloor
{
    public string floor { get; private set; } = "";
    public int group { get; private set; }

    /// <summary>The floors of a level show together.</summary>
    public int level { get; private set; }

    [Row<ClimbTowerPrototype>] public int nextId { get; private set; }
    [Row<SceneMapPrototype>] public int sceneID { get; private set; }

    /// <summary>Where it stands on its page, "x,y".</summary>
    public string iconPos { get; private set; } = "";

    /// <summary>The power that it asks for.</summary>
    public int fighting { get; private set; }

    /// <summary>The reward for the first time.</summary>
    public string rewardDisposable { get; private set; } = "";

    [Row<DropOutPrototype>] public int reward { get; private set; }

    string ITowerFloor.LayerName => Name;
    string ITowerFloor.IconPos => iconPos;
    int ITowerFloor.Fighting => fighting;
    string ITowerFloor.RewardDisposable => rewardDisposable;
}
