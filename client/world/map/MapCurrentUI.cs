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

    SceneMapPrototype? _mapData;

    /// <summary>Units of the picture for each metre; 0 while there is no picture.</summary>
    float _rate;

    Vector3 pointerShown;

    /// <summary>The x and z of the world under a point of the interface.</summary>
    public Vector2 GetPosition(Vector3 pointer)
    {
        if (_mapData is not { mapPicSize: [var width, var depth] } || _rate == 0) return Vector2.Zero;
        var inMarks = marks.ToLocal(pointer);
        return new((inMarks.X / picture.Width + .5f) * width, (inMarks.Y / picture.Height + .5f) * depth);
    }

    /// <summary>Walks to the point under the pointer, or as near to it as one can stand.</summary>
    public void EventClickTexture()
    {
        if (_rate == 0 || EntityManager.User is not { } user) return;
        var clicked = GetPosition(Pointers.Position);
        // Free ground also lies behind walls and on top of cliffs.
        var areas = new Areas(SimpleWorld.Instance.GetSolidList());
        var point = areas.NearestWithAWay(user.position, new(clicked.X, 0, clicked.Y), searchCells);
        if (SimpleWorld.Instance.GetNearbyPassablePosition(out var goal, point, searchCells))
            MapTransferManager.TransferMapNone(goal, null, MapTransferManager.Near);
        else LogCtrl.Debug("Position inaccessible.  Pos " + point);
    }

    protected override void OnStart()
    {
        picture.OnClick(EventClickTexture);
        _mapData = SceneParamManager.Instance.CurrentPrototype;
        if (_mapData is not { } row)
        {
            LogCtrl.Error(" SceneMapPrototype Is Null ");
            return;
        }
        (sceneName.Text, description.Text) = (row.Name, row.Desc);
        Utilities.SetItemIcon(view, LoadingUI.GetSceneLoadingInfo(row.PrototypeId).Picture, makePix: false);
        if (!InitialCurrentMap(row)) return;
        marks.AddChild("path").Add<MapCurrentNodePath>().SetData(row, picture.Width, picture.Height);
        InitFortress(row);
        InitNpcListTitle(row);
    }

    /// <summary>Writes beside the pointer where it points.</summary>
    protected override void OnStep()
    {
        labPosition.Active = _rate > 0 && Pointers.Hovered == picture.Node;
        if (!labPosition.Active || Pointers.Position == pointerShown) return;
        pointerShown = Pointers.Position;
        var place = GetPosition(pointerShown);
        labPosition.GetBelow<Label>()!.Text = FormattableString.Invariant($"({place.X:0.0}, {place.Y:0.0})");
        labPosition.Position = pointerShown with { Z = picture.Node.Position.Z };
    }

    /// <summary>Fits the picture into its place by the longer side.</summary>
    bool InitialCurrentMap(SceneMapPrototype row)
    {
        if (row is not { mapPicSize: [> 0 and var width, > 0 and var depth], mapCenterPos: [var x, var z], mapPic: not "" }) return false;
        _rate = width < depth ? picture.Height / depth : picture.Width / width;
        picture.Size = new((int)(_rate * width), (int)(_rate * depth));
        marks.LocalPosition = _rate * new Vector3(width / 2 - x, depth / 2 - z, 0);
        picture.Texture = AssetBundleManager.Instance.LoadAsset<Texture>(row.AssetBundleName, row.mapPic);
        return true;
    }

    void InitNpcListTitle(SceneMapPrototype scene)
    {
        foreach (var row in PrototypeManager.Instance.GetTableList<NpcListPrototype>().Where(row => row.MapPic == scene.mapPic))
        {
            var label = npcLabelView.AddChild(npcLabel);
            label.Active = true;
            label.Add<NpcListItem>().SetContent(row, this);
        }
    }
}
