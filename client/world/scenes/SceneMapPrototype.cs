/// <summary>A scene, as travellers and maps see it.</summary>
public sealed partial class SceneMapPrototype : BasePrototype
{
    /// <summary>1 for a place of its own inside another scene.</summary>
    public int isPlane { get; private set; }

    /// <summary>The scene in which the way into such a place begins.</summary>
    [Row<SceneMapPrototype>] public int transitSceneId { get; private set; }

    /// <summary>The way in begins within a circle around this point of that scene.</summary>
    public Vector3 planeCenter { get; private set; }

    public float planeRadius { get; private set; }

    /// <summary>The scene to load; rows with the same one are the same place.</summary>
    public string loadResouce { get; private set; } = "";

    /// <summary>Where one can walk.</summary>
    public string mapFile { get; private set; } = "";

    public bool isArea { get; private set; }

    /// <summary>Loads its objects around the player.</summary>
    [Column("dynamicLoading")] public bool isDynamicLoad { get; private set; }

    [Column("type")] public EnumSceneType SceneType { get; private set; }
    [Column("sceneArea")] public int[] sceneAreaList { get; private set; } = [];

    /// <summary>1 when there is no map.</summary>
    public int cancelMap { get; private set; }

    [Row<AudioPrototype>] public int AudioId { get; private set; }
    [Column("allowRevive")] public bool allowLocalRevive { get; private set; }

    /// <summary>Seconds.</summary>
    [Column("reviveTime")] public int reviveLimitTime { get; private set; }

    /// <summary>0 when nobody can travel here.</summary>
    public int transmit { get; private set; }

    public int openLv { get; private set; }

    /// <summary>How much the map's picture shows, in metres.</summary>
    public List<int> mapPicSize { get; private set; } = [];

    /// <summary>The place in the middle of the map's picture.</summary>
    public List<int> mapCenterPos { get; private set; } = [];

    public string mapPic { get; private set; } = "";
    [Column("assetbundleName")] public string AssetBundleName { get; private set; } = "";

    /// <summary>The package with the scene.</summary>
    public string SceneFileName { get; private set; } = "";

    /// <summary>The only direction that the camera looks in; -1 for any.</summary>
    public float CameraLock { get; private set; }

    public float SceneCamera { get; private set; }
    [Column("ifusesceneCamera")] public bool isUseSceneCamera { get; private set; }
    public string ColorCorrectionCurves { get; private set; } = "";
    [Column("isOpenColor")] public bool isUseColorCorrection { get; private set; }
    public string Bloom { get; private set; } = "";

    /// <summary>1 when attack modes can't be changed.</summary>
    public int pkMenu { get; private set; }

    /// <summary>1 on the caravans' ways.</summary>
    public int runBusinessUi { get; private set; }

    /// <summary>Asked before a team member leaves.</summary>
    [Text] public int IfMessageId { get; private set; }

    public bool CanFollow { get; private set; }

    /// <summary>1 when the scene has lines to choose from.</summary>
    public int changeLine { get; private set; }

    public bool levelOpen { get; private set; }
    public bool usehorse { get; private set; }
    [Column("createTeam")] public bool CanCreateTeam { get; private set; }

    /// <summary>Where the part that loads around the player begins, and how large it is; x and z.</summary>
    public Vector2 beginPos { get; private set; }
    public Vector2 mapSize { get; private set; }

    /// <summary>Where the besiegers of a fort can rise again.</summary>
    public List<Vector3> fortressUIRelivePoint { get; } = [];

    /// <summary>Screens (EnumUIType) that stay open on the way in.</summary>
    public List<int> holdUi { get; private set; } = [];

    public string ifMessage => GetString(IfMessageId);

    public EnumUIType[] GetDontCloseUI() => [.. holdUi.Select(static ui => (EnumUIType)ui)];

    protected override void OnLoadData(XmlRow element)
    {
        beginPos = Pair(element, "mapBeginPos", XmlUtil.Commas);
        mapSize = Pair(element, "mapSize", [',', '，', '*']);
        foreach (string place in element.Texts("attRelive", XmlUtil.Bar))
            fortressUIRelivePoint.Add(GetVector3(place, ','));
    }

    static Vector2 Pair(XmlRow element, string column, char[] separators)
    {
        var pair = Vector2.Zero;
        XmlUtil.ParseString(element.Text(column), separators, ref pair);
        return pair;
    }
}
