/// <summary>Shows developers who is placed in a scene: a figure at each birthplace or path point, with numbers and lines.</summary>
public sealed class EditorNPCScenePath : EffectSource
{
    readonly List<EditorNPCScenePathData> _listData = [];
    IReadOnlyDictionary<int, SceneNPCPrototype> _mapDatas = new Dictionary<int, SceneNPCPrototype>();

    public int ShowSceneId { get; set; } = 300001;

    public bool ShowSceneModel
    {
        get;
        set
        {
            field = value;
            if (value) Refresh();
            else ClearData();
        }
    }

    /// <summary>Shows the placements of the scene that the player is in, or takes them away.</summary>
    public static void Toggle(int sceneId)
    {
        var view = Node.FindComponent<EditorNPCScenePath>() ?? new Node(nameof(EditorNPCScenePath)).Add<EditorNPCScenePath>();
        view.Initial(SceneNPCPrototype.All.ToDictionary(row => row.PrototypeId));
        view.ShowSceneId = sceneId;
        view.ShowSceneModel = !view.ShowSceneModel;
    }

    public void Initial(IReadOnlyDictionary<int, SceneNPCPrototype> placements) => _mapDatas = placements;

    public void Refresh()
    {
        ClearData();
        foreach (var row in _mapDatas.Values.Where(row => row.SceneID == ShowSceneId))
        {
            var dice = Chance.Dice;
            var shown = new EditorNPCScenePathData { LineColor = new(dice.NextSingle(), dice.NextSingle(), dice.NextSingle()) };
            shown.Initial(row, Node);
            _listData.Add(shown);
        }
    }

    public void ClearData()
    {
        foreach (var point in _listData.SelectMany(shown => shown.ModelObjects)) point.Obj?.DestroyNow();
        _listData.Clear();
    }

    public override void Draw(EffectBuffer buffer)
    {
        const float radius = 1.5f;
        if (!ShowSceneModel) return;
        foreach (var shown in _listData)
            for (int i = 0; i < shown.ModelObjects.Count; i++)
            {
                var place = shown.ModelObjects[i].Position;
                PathMarks.Ball(buffer, place, radius, shown.LineColor);
                if (shown.ModelObjects.Count > 1)
                    PathMarks.Point(buffer, i, place, i > 0 ? shown.ModelObjects[i - 1].Position : null, shown.LineColor);
            }
    }
}
