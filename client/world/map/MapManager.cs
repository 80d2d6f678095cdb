/// <summary>Keeps what the map of the scene shows: the marks that features put there, and the way that the player walks.</summary>
public sealed partial class MapManager : Singleton<MapManager>
{
    const float dotIsPassedWithin = 3;

    /// <summary>Each key has at most one point of a kind; they are sorted by kind.</summary>
    readonly Dictionary<long, List<MapPathPointData>> _mapDatas = [];

    readonly List<Vector3> _listPath = [];

    /// <summary>From the walk's end back to the player.</summary>
    public IReadOnlyList<Vector3> ListPath => _listPath;

    /// <summary>The map that is shown; it hears which kind has changed.</summary>
    public Action<EnumMapPointDataType>? CallbackRefresh { get; set; }

    /// <param name="parameters">See <see cref="MapUI.SetUI"/>.</param>
    public static void OpenWorldMapUI(params object?[] parameters)
    {
        if (SceneParamManager.Instance.CurrentPrototype is not { } row) return;
        if (row.cancelMap == 1) MessageTipsManager.ShowMessage(LangStringDefine.Map_Can_Not_Open_Tip);
        else Screens.OpenMutexUI(EnumUIType.Panel_MapUI, parameters);
    }

    /// <summary>Where a place of the world lies in the map's layer of marks.</summary>
    public static Vector3 WorldConvertToUI(SceneMapPrototype? row, Vector3 position, float texWidth, float texHeight)
    {
        if (row is { mapPicSize: [var width, var depth], mapCenterPos.Count: 2 })
            return new((position.X / width - .5f) * texWidth, (position.Z / depth - .5f) * texHeight, 0);
        if (row is null) return Vector3.Zero;
        var wrong = row.mapCenterPos.Count == 2 ? row.mapPicSize : row.mapCenterPos;
        LogCtrl.Error($"{row.PrototypeId}   mapData.mapPicSize  Error   {wrong.Count}");
        return Vector3.Zero;
    }

    /// <summary>Turns an arrow that points north the way somebody faces.</summary>
    public static Quaternion Pointing(Vector3 forward) => Quaternion.CreateFromAxisAngle(Vector3.UnitZ, -MathF.Atan2(forward.X, forward.Z));

    /// <summary>One point for each key: that of the lowest kind.</summary>
    public List<MapPathPointData> GetListPath() => [.. _mapDatas.Values.Where(points => points.Count > 0).Select(points => points[0])];

    /// <summary>Adds a point, in place of its key's point of that kind.</summary>
    public void AddIfNoExistMovePath(MapPathPointData point, bool notify = true)
    {
        _mapDatas.TryAdd(point.Key, []);
        RefreshMovePath(point, notify);
    }

    public void AddIfNoExistMovePath(IReadOnlyList<MapPathPointData> points, EnumMapPointDataType type)
    {
        foreach (var point in points) _mapDatas.TryAdd(point.Key, []);
        RefreshMovePath(points, type);
    }

    /// <summary>Moves a point. One whose key was never added is dropped.</summary>
    public void RefreshMovePath(MapPathPointData point, bool notify = true)
    {
        if (!_mapDatas.TryGetValue(point.Key, out var points)) return;
        points.RemoveAll(other => other.Type == point.Type);
        points.Add(point);
        points.Sort(static (a, b) => a.Type.CompareTo(b.Type));
        if (notify) CallbackRefresh?.Invoke(point.Type);
    }

    public void RefreshMovePath(IReadOnlyList<MapPathPointData> points, EnumMapPointDataType type)
    {
        foreach (var point in points) RefreshMovePath(point, notify: false);
        if (points.Count > 0) CallbackRefresh?.Invoke(type);
    }

    public void ClearData(long key, EnumMapPointDataType type)
    {
        if (_mapDatas.GetValueOrDefault(key)?.RemoveAll(point => point.Type == type) > 0) TellOfRemoval();
    }

    public void ClearData(EnumMapPointDataType type)
    {
        foreach (var (key, points) in _mapDatas)
        {
            points.RemoveAll(point => point.Type == type);
            if (points.Count == 0) _mapDatas.Remove(key);
        }
        TellOfRemoval();
    }

    public void ClearData(long key)
    {
        if (_mapDatas.Remove(key)) TellOfRemoval();
    }

    /// <summary>Tells nobody.</summary>
    public void ClearAllData()
    {
        _mapDatas.Clear();
        _listPath.Clear();
    }

    public void ClearPathList() => RefreshUserPathList([]);

    /// <summary>A new way takes the place of the old, also one too short for dots.</summary>
    public void RefreshUserPathList(IReadOnlyList<Vector3> points)
    {
        _listPath.Clear();
        _listPath.AddRange(points);
        CallbackRefresh?.Invoke(EnumMapPointDataType.Path);
    }

    /// <summary>The player has come here: the dots around him go, and those that he has run past between two reports.</summary>
    public void MovePosition(Vector3 position)
    {
        int passed = _listPath.FindLastIndex(IsHere);
        if (passed >= 0) _listPath.RemoveRange(passed, _listPath.Count - passed);
        _listPath.RemoveAll(IsHere);
        CallbackRefresh?.Invoke(EnumMapPointDataType.Path);

        // The way's points know nothing of the ground's height.
        bool IsHere(Vector3 dot) => InteractManager.GetDistance(dot, position) < dotIsPassedWithin;
    }

    void TellOfRemoval() => CallbackRefresh?.Invoke(EnumMapPointDataType.AllPositiveNumber);
}
