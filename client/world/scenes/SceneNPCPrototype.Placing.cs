/*
 * Shows a placement row as figures, lets a tool move them and turns the row back into XML.
 * ShowPreview builds one figure, or a parent with a figure for each path point when HasPath() is
 * true, and Release destroys them. Path points live in mapPathParams: InitialPathMap fills it from
 * PatrolParams and CreateXmlNode writes it out. A path row therefore needs InitialPathMap before
 * it is shown or written, or it has no points.
 */
using System.Globalization;
using System.Xml.Linq;

/// <summary>For the developers' placement tool: a row is shown, moved and written back. The game calls none of this.</summary>
public sealed partial class SceneNPCPrototype
{
    bool editorShowPreview;

    /// <summary>
    /// GetPreviewModel takes the model's name from here, so without it a row can't be previewed.
    /// </summary>
    public NPCPrototype? NPCData { get; private set; }
    public string NPCName => NPCData?.NPCName ?? "";

    /// <summary>The figure, or the parent of a path's figures, while the row is shown.</summary>
    public Node? TempObject { get; private set; }

    /// <summary>By their keys, which count from 0.</summary>
    public SortedDictionary<int, EditorNPCPathParam> mapPathParams { get; } = [];

    public void SetID(int id) => PrototypeId = id;

    /// <summary>
    /// Sets both together, since the preview uses NPCData while the written row uses NPCID.
    /// </summary>
    public void ChangeNpcInfo(NPCPrototype npc) => (NPCData, NPCID) = (npc, npc.PrototypeId);

    /// <summary>
    /// Points aren't copied, only the PatrolParams text; the copy's mapPathParams starts empty.
    /// </summary>
    public SceneNPCPrototype CopyToNew(int key) => new()
    {
        PrototypeId = key, NPCData = NPCData, NPCID = NPCID, NPCGroupID = NPCGroupID, SceneID = SceneID, BirthPositon = BirthPositon,
        StayTime = StayTime, PatrolParams = PatrolParams, PatrolType = PatrolType, EditorRadiusParam = EditorRadiusParam,
    };

    /// <summary>
    /// Without force, a call that changes nothing returns early; with it, the figures are built
    /// anew.
    /// </summary>
    public void ShowPreview(bool show, bool force = false)
    {
        if (show == editorShowPreview && !force) return;
        Release();
        if (show) LoadPreview();
        // Has to come after Release, which resets the flag to false.
        editorShowPreview = show;
    }

    /// <summary>
    /// The points themselves stay in mapPathParams, so a later preview can be built from them.
    /// </summary>
    public void Release()
    {
        foreach (var point in mapPathParams.Values) point.Release();
        TempObject?.Destroy();
        (TempObject, editorShowPreview) = (null, false);
    }

    public void SetPatrolType(EnumPatrolType kind, bool build)
    {
        if (kind == PatrolType) return;
        PatrolType = kind;
        // Forced, because a preview that is already shown would otherwise keep the figures of the
        // former patrol type.
        ShowPreview(build, force: true);
    }

    /// <summary>Not for rows with a path; nor is <see cref="SetToDirection"/>.</summary>
    public void SetBirthPosition(Vector3 position)
    {
        if (HasPath()) return;
        BirthPositon = position;
        TempObject?.Position = position;
    }

    public void SetToDirection(Vector3 direction)
    {
        if (HasPath()) return;
        ToDirection = direction;
        // A zero vector gives no direction to face, so the figure keeps its own while the row
        // still stores zero.
        if (direction != Vector3.Zero) TempObject?.Forward = direction;
    }

    /// <summary>Takes over where the shown figures were moved to.</summary>
    public void RefreshPosition()
    {
        if (TempObject == null) return;
        if (!HasPath()) (BirthPositon, ToDirection) = (TempObject.Position, Vector3.Normalize(TempObject.Forward));
        else foreach (var point in mapPathParams.Values) point.PathObjPoint = point.PathObjPoint;
    }

    /// <summary>Adds points at the birthplace, or deletes the last ones.</summary>
    public void RefreshPathCount(int count)
    {
        while (mapPathParams.Count > Math.Max(count, 0)) DeletePathParam(mapPathParams.Keys.Max());
        // Keys are tried upwards from 0, so gaps are filled first: with keys 0 and 2 and a count
        // of 4, points 1 and 3 are added.
        for (int key = 0; mapPathParams.Count < count; key++)
        {
            var point = new EditorNPCPathParam(key, BirthPositon);
            if (mapPathParams.TryAdd(key, point) && TempObject != null) CreateEditorPathObject(point);
        }
    }

    public void AddPathToMap(EditorNPCPathParam point)
    {
        // On a duplicate key the point already there is kept and the new one is only logged.
        if (!mapPathParams.TryAdd(point.Key, point)) Log.Error($" Add Error  Key {point.Key}  {PrototypeId}");
    }

    public void DeletePathParam(int key)
    {
        if (mapPathParams.Remove(key, out var point)) point.Release();
        else Log.Error("  Delete Key  Error  " + key);
    }

    public EditorNPCPathParam? GetEditorNPCPathParam(Node shown) => mapPathParams.Values.FirstOrDefault(point => point.TempObject == shown);

    public bool ContainPreview(Node shown) => TryGetContainPreview(shown, out _);

    /// <summary>
    /// True with a null point means that the node is the row's own TempObject and not a path
    /// figure.
    /// </summary>
    public bool TryGetContainPreview(Node shown, out EditorNPCPathParam? point)
    {
        point = HasPath() ? GetEditorNPCPathParam(shown) : null;
        return point is not null || shown == TempObject;
    }

    /// <summary>Reads the points from <see cref="PatrolParams"/>.</summary>
    public void InitialPathMap()
    {
        // Releases the old points first, so that reading again doesn't meet their keys.
        RefreshPathCount(0);
        // Keys follow the order in the text: "1,2,3|4,5" gives point 0 at (1, 2, 3) and point 1,
        // which lacks a third number, at (0, 0, -1).
        foreach (var (key, text) in XmlUtil.ParseString(PatrolParams, XmlUtil.Bar).Index())
            AddPathToMap(new(key, text.Split(',') is [var x, var y, var z] ? new(Number(x), Number(y), Number(z)) : new(0, 0, -1)));

        static float Number(string text) => float.TryParse(text, CultureInfo.InvariantCulture, out float number) ? number : 0;
    }

    /// <summary>The row as its table has it.</summary>
    public XElement CreateXmlNode()
    {
        // The dictionary is sorted, so points are written in the order of their keys.
        string path = string.Join('|', mapPathParams.Values.Select(point => Written(point.PathObjPoint)));
        (string Name, object Value)[] columns =
        [
            ("id", PrototypeId), ("sceneId", SceneID), ("npcId", NPCID), ("npcGroupId", NPCGroupID),
            ("BirthPos", Written(BirthPositon)), ("toDirection", Written(ToDirection)), ("patrolTypeId", (int)PatrolType),
            ("patrolId", PatrolType == EnumPatrolType.Radius ? EditorRadiusParam : path), ("stayTime", StayTime),
        ];
        return new("SceneNpc", columns.Select(column => new XAttribute(column.Name, column.Value)));

        // The invariant culture keeps decimal commas out of a text that commas separate. G7 keeps
        // seven significant digits, so 1234.5678 becomes 1234.568.
        static string Written(Vector3 v) => FormattableString.Invariant($"{v.X:G7},{v.Y:G7},{v.Z:G7}");
    }

    /// <summary>
    /// Gives the loaded model itself, not a copy: callers copy it before they name, move or turn
    /// it. Null, after an error is logged, when there is no NPCData or no such model.
    /// </summary>
    public Node? GetPreviewModel()
    {
        if (NPCData is null)
        {
            Log.Error("NPCData Is Null   ID :" + PrototypeId);
            return null;
        }
        var batch = AssetBundleManager.Instance.GetRoleBatch(NPCData.ModelName);
        AssetBundleManager.Instance.LoadAssetBundle(batch.AssetBundleName);
        if (ResourcesManager.Instance.Load(batch.AssetBundleName, batch.AssetName) is Node model) return model;
        Log.Error($"NPC Table Error  ,Not Find Object :{NPCID} Path {NPCData.ModelName}");
        return null;
    }

    void LoadPreview()
    {
        if (GetPreviewModel() is { } model) InitialPreview(model);
    }

    void InitialPreview(Node model)
    {
        if (HasPath()) InitialPath();
        else InitialNoPath(model);
    }

    void InitialNoPath(Node model)
    {
        TempObject = model.Copy();
        TempObject.Name = $"{PrototypeId}__{NPCName}";
        // Passing the row its own values looks idle, but the setters also move and turn the new
        // figure.
        SetBirthPosition(BirthPositon);
        SetToDirection(ToDirection);
    }

    void InitialPath()
    {
        // The parent must exist before the loop, which attaches each point's figure to it.
        TempObject = new($"{PrototypeId}__{NPCName}___Node_{mapPathParams.Count}");
        foreach (var point in mapPathParams.Values) CreateEditorPathObject(point);
        TempObject.Add<EditorNPCPathNode>().Initial(this);
    }

    void CreateEditorPathObject(EditorNPCPathParam point)
    {
        // Without a model the point stays in the path and merely has no figure.
        if (GetPreviewModel()?.Copy(TempObject) is not { } figure) return;
        (figure.Name, point.TempObject) = ($"Path_{point.Key}", figure);
        if (ToDirection != Vector3.Zero) figure.Forward = ToDirection;
    }
}
