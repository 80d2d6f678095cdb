/// <summary>Draws on the map's picture: the player's arrow, the dots and the flag of his way, and the marks of the features.</summary>
public sealed class MapCurrentNodePath : Component
{
    const int endFlagSetting = 2108, dotSetting = 2109, arrowDepth = 10;

    readonly List<MapCurrentPathItem> _listPath = [], _listItems = [];
    MapCurrentPathItem _spriteMinePosition = null!, _pathEnd = null!;
    SceneMapPrototype? _mapData;
    float _texWidth, _texHeight;

    /// <summary>
    /// The row and the size must be stored before the two refreshes, because each mark is placed by
    /// them.
    /// </summary>
    public void SetData(SceneMapPrototype row, float width, float height)
    {
        (_mapData, _texWidth, _texHeight) = (row, width, height);
        RefreshPath();
        RefreshPoints();
    }

    protected override void OnWake()
    {
        (_pathEnd, _spriteMinePosition) = (NewMark("flag"), NewMark("arrow"));
        _pathEnd.SetItemIcon(SystemPrototype.GetStringParam(endFlagSetting));
        _spriteMinePosition.SetItemIcon("ditu-jiantou");
        _spriteMinePosition.sprFlag.Depth += arrowDepth;
    }

    protected override void OnEnabled()
    {
        // There is room for one listener, so the map enabled last takes the place of an earlier
        // one.
        MapManager.Instance.CallbackRefresh = EventRefreshPosition;
        // Changes made while this was disabled weren't heard, so all is drawn again, once a row
        // has been set.
        if (_mapData is not null) SetData(_mapData, _texWidth, _texHeight);
    }

    protected override void OnDisabled()
    {
        // Lets go only of its own callback; if another map has put its own there since, that one
        // stays.
        if (MapManager.Instance.CallbackRefresh == EventRefreshPosition) MapManager.Instance.CallbackRefresh = null;
    }

    /// <summary>In each frame, for he also turns on the spot.</summary>
    protected override void OnLateStep() => ShowUserPosition();

    void ShowUserPosition()
    {
        if (EntityManager.User is not { } user) return;
        EventSetDataPath(_spriteMinePosition, user.position);
        _spriteMinePosition.Node.LocalRotation = MapManager.Pointing(user.forward);
    }

    void EventRefreshPosition(EnumMapPointDataType type)
    {
        // Any type but the path redraws the marks of all features, not just those of that type.
        if (type == EnumMapPointDataType.Path) RefreshPath();
        else RefreshPoints();
    }

    void RefreshPath()
    {
        var path = MapManager.Instance.ListPath;
        // The way's first entry gets the flag and the others get dots: four places give three dots
        // and a flag. An empty way hands over an empty list, and the flag is hidden below.
        Utilities.SetListData<MapCurrentPathItem, Vector3>(_listPath, [.. path.Skip(1)], () => NewMark("dot"), (dot, place) =>
        {
            dot.SetItemIcon(SystemPrototype.GetStringParam(dotSetting));
            EventSetDataPath(dot, place);
        });
        _pathEnd.Node.Active = path.Count > 0;
        if (path.Count == 0) return;
        EventSetDataPath(_pathEnd, path[0]);
        // Must follow the placing, which sets the position afresh; so the shift doesn't add up
        // over refreshes. A flag of 40 by 60 moves 20 to the right and 30 up.
        _pathEnd.Node.LocalPosition += new Vector3(_pathEnd.sprFlag.Size / 2, 0);       // its pole's foot is the lower left corner
    }

    void RefreshPoints() => Utilities.SetListData(_listItems, MapManager.Instance.GetListPath(), () => NewMark("point"), (mark, point) =>
    {
        mark.SetItemData(point);
        EventSetDataPath(mark, point.Position);
    });

    /// <summary>
    /// Arrow, dots, flag and features all go through here, so they share one scale: that of the row
    /// and picture size last given to SetData.
    /// </summary>
    void EventSetDataPath(MapCurrentPathItem mark, Vector3 position) =>
        mark.Node.LocalPosition = MapManager.WorldConvertToUI(_mapData, position, _texWidth, _texHeight);

    MapCurrentPathItem NewMark(string name)
    {
        var mark = UIUtility.LoadAndInstance<MapCurrentPathItem>(Node, nameof(MapCurrentPathItem))!;
        mark.Name = name;
        return mark;
    }
}
