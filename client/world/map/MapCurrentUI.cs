using Engine.UI;

/// <summary>The map's page with the picture of this scene. A click on it sends the player walking there.</summary>
public sealed partial class MapCurrentUI : Component
{
    /// <summary>So many cells around a clicked point are searched for one that can be walked on.</summary>
    const int searchCells = 30;

    [Child("textureCurrent")] readonly Picture picture = null!;
    [Child("textureCurrent/labPosition")] readonly Node labPosition = null!;
    [Child("textureCurrent/NpcLabel")] readonly Node npcLabel = null!;
    [Child("textureCurrent/NpcLabelView")] readonly Node npcLabelView = null!;
    [Child("textureCurrent/objectItemNode")] readonly Node marks = null!;
    [Child("about/name")] readonly Label sceneName = null!;
    [Child("about/description")] readonly Label description = null!;
    [Child("about/view")] readonly Picture view = null!;

    readonly List<NpcListItem> npcListItems = [];
    SceneMapPrototype? _mapData;

    /// <summary>Units of the picture for each metre; 0 while there is no picture.</summary>
    float _rate;

    /// <summary>The picture's size once it is fitted.</summary>
    float _texWidth, _texHeight;

    bool _showTipPosition;
    Vector3 pointerShown;

    /// <summary>The x and z of the world under a point of the interface.</summary>
    public Vector2 GetPosition(Vector3 pointer)
    {
        if (_mapData is not { mapPicSize: [var width, var depth] } || _rate == 0) return Vector2.Zero;
        var inMarks = marks.ToLocal(pointer);
        return new((inMarks.X / _texWidth + .5f) * width, (inMarks.Y / _texHeight + .5f) * depth);
    }

    public void EventClickTexture() => WalkTo(Pointers.Position);

    /// <summary>Walks to the place at a point of the interface, or as near to it as one can stand.</summary>
    public void WalkTo(Vector3 point)
    {
        if (_rate == 0 || EntityManager.User is not { } user) return;
        var clicked = GetPosition(point);
        var wanted = new Vector3(clicked.X, 0, clicked.Y);
        // Free ground also lies behind walls and on top of cliffs.
        var place = new Areas(SimpleWorld.Instance.GetSolidList()).NearestWithAWay(user.position, wanted, searchCells);
        if (SimpleWorld.Instance.GetNearbyPassablePosition(out var goal, place, searchCells) && (!IsHere(goal) || IsHere(wanted)))
            MapTransferManager.TransferMapNone(
                SceneParamManager.Instance.SceneId, goal, HangUpManager.Instance.AtGoal, MapTransferManager.Near);
        else MessageTipsManager.ShowMessage(LangStringDefine.NoWayThere);

        bool IsHere(Vector3 spot) => InteractManager.IsInInteractionDistance(user.position, spot, MapTransferManager.Near);
    }

    protected override void OnStart()
    {
        picture.OnClick(EventClickTexture);
        labPosition.Active = false;
        this.Listen(NotificationNames.FORTRESS_REFRESH_RELIVE_POINT, EventRefreshRelivePoint);
        this.Listen(NotificationNames.GAMETIMECOUNT_ONESECOND, EventRefreshTime);
        InitialData();
    }

    /// <summary>Writes beside the pointer where it points.</summary>
    protected override void OnStep()
    {
        EventTextureHover(_rate > 0 && Pointers.Hovered == picture.Node);
        if (!_showTipPosition || Pointers.Position == pointerShown) return;
        pointerShown = Pointers.Position;
        var place = GetPosition(pointerShown);
        labPosition.GetBelow<Label>()!.Text = FormattableString.Invariant($"({place.X:0.0}, {place.Y:0.0})");
        labPosition.Position = pointerShown with { Z = picture.Node.Position.Z };
    }

    void EventTextureHover(bool hovers) => labPosition.Active = _showTipPosition = hovers;

    void InitialData()
    {
        _mapData = SceneParamManager.Instance.CurrentPrototype;
        if (_mapData is not { } row)
        {
            LogCtrl.Error(" SceneMapPrototype Is Null ");
            return;
        }
        (sceneName.Text, description.Text) = (row.Name, row.Desc);
        Utilities.SetItemIcon(view, LoadingUI.GetSceneLoadingInfo(row.PrototypeId).Picture, makePix: false);
        if (!InitialCurrentMap(row)) return;
        marks.AddChild("path").Add<MapCurrentNodePath>().SetData(row, _texWidth, _texHeight);
        InitFortress(row);
        InitNpcListTitle(row);
    }

    /// <summary>Fits the picture into its place by the longer side.</summary>
    bool InitialCurrentMap(SceneMapPrototype row)
    {
        if (row is not { mapPicSize: [> 0 and var width, > 0 and var depth], mapCenterPos: [var x, var z], mapPic: not "" }) return false;
        _rate = width < depth ? picture.Height / depth : picture.Width / width;
        SetTextureSize((int)(_rate * depth), (int)(_rate * width));
        marks.LocalPosition = _rate * new Vector3(width / 2 - x, depth / 2 - z, 0);
        picture.Texture = AssetBundleManager.Instance.LoadAsset<Texture>(row.AssetBundleName, row.mapPic);
        return true;
    }

    void SetTextureSize(float height, float width)
    {
        (_texHeight, _texWidth) = (height, width);
        picture.Size = new(width, height);
    }

    void InitNpcListTitle(SceneMapPrototype scene)
    {
        var rows = NpcListPrototype.All.FindAll(row => row.MapPic == scene.mapPic);
        Utilities.SetListData(npcListItems, rows, EventGetItem, EventSetData);
    }

    NpcListItem EventGetItem() => npcLabelView.AddChild(npcLabel).Add<NpcListItem>();

    void EventSetData(NpcListItem label, NpcListPrototype row) => label.SetContent(row, this);

    void EventRefreshTime()
    {
        foreach (var label in npcListItems) label.RefreshTime();
    }
}
