/// <summary>One placement as <see cref="EditorNPCScenePath"/> shows it.</summary>
public sealed class EditorNPCScenePathData
{
    /// <summary>One shown point, and the figure that stands there.</summary>
    public sealed class GizmosData(Vector3 position, Vector3 facing)
    {
        public Vector3 Position => position;
        public Vector3 Rotate => facing;
        public Node? Obj { get; private set; }

        public void InitialObject(Node figure, string name, Node parent)
        {
            figure.SetParent(parent, keepWorld: false);
            (figure.Position, figure.Forward, figure.Name) = (Position, Rotate, name);
            Obj = figure;
        }
    }

    public SceneNPCPrototype? Data { get; private set; }
    public List<GizmosData> ModelObjects { get; } = [];
    public Colour LineColor { get; init; }

    public void Initial(SceneNPCPrototype row, Node parent)
    {
        Data = row;
        if (row.NPCData is null && NPCPrototype.Of(row.NPCID) is { } npc) row.ChangeNpcInfo(npc);
        var model = row.GetPreviewModel();
        string name = $"{row.PrototypeId}__{row.NPCName}";
        if (!row.HasPath())
        {
            Add(row.BirthPositon, row.ToDirection, name);
            return;
        }
        if (row.mapPathParams.Count == 0) row.InitialPathMap();
        foreach (var point in row.mapPathParams.Values) Add(point.PathObjPoint, Vector3.UnitZ, $"{name}_{point.Key}");

        // Rows leave the height to the ground.
        void Add(Vector3 place, Vector3 facing, string called)
        {
            ModelObjects.Add(new(place with { Y = CameraTools.Instance.ComputePosHeight(place) }, facing));
            if (model is not null) ModelObjects[^1].InitialObject(model.Copy(), called, parent);
        }
    }
}
