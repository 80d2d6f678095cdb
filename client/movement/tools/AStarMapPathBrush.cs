/// <summary>Paints the walk grid with the mouse, while its panel is folded. What is painted counts at once.</summary>
public sealed class AStarMapPathBrush : Component
{
    const float Stride = .25f;

    AStarMapPathShow view = null!;
    PathBrushPanel panel = null!;
    /// <summary>Where the pressed mouse was in the last frame.</summary>
    Vector2? mPreMousePos;

    public static void Brush_Map()
    {
        if (MainCamera() is not { } camera) return;
        if (camera.Get<AStarMapPathBrush>() is null) camera.Add<AStarMapPathBrush>();
        else LogCtrl.Info("已加刷地图脚本");
    }

    public static void Brush_Map_Remove() => MainCamera()?.Get<AStarMapPathBrush>()?.Destroy();

    static Node? MainCamera()
    {
        if (Camera.Main is null) LogCtrl.Error("没有找到主摄像机");
        return Camera.Main?.Node;
    }

    protected override void OnWake()
    {
        view = AStarMapPathShow.GetInstance!;
        panel = UIControlCenter.ResourceManager.ShowAbove(nameof(PathBrushPanel), 0)!.Get<PathBrushPanel>()!;
        panel.Bind(view);
    }

    protected override void OnStep()
    {
        var before = mPreMousePos;
        mPreMousePos = panel != null && panel!.mIsMouseDown ? Input.Pointer : null;
        if (mPreMousePos is not { } now || now == before || view.PointUnder(now) is not { } to) return;
        var from = view.PointUnder(before ?? now) ?? to;
        // A square for every few inches, so that a quick stroke leaves no gaps.
        for (float gone = 0, length = Vector3.Distance(from, to); gone < length; gone += Stride)
            Paint(Vector3.Lerp(from, to, gone / length));
        Paint(to);
    }

    protected override void OnDestroyed()
    {
        view.Destroy();
        if (panel != null) panel!.Node.Destroy();
    }

    void Paint(Vector3 point)
    {
        var (side, world) = (view.brushRadius, SimpleWorld.Instance);
        int firstX = (int)Math.Max(point.X - (side - 1) / 2, 0), firstZ = (int)Math.Max(point.Z - (side - 1) / 2, 0);
        int lastX = world.GetNumberOfSide_wide() - 1, lastZ = world.GetNumberOfSide_hight() - 1;
        for (int x = firstX; x < firstX + side; x++)
            for (int z = firstZ; z < firstZ + side; z++)
                view.SetLayerBlock(Math.Min(x, lastX), Math.Min(z, lastZ), panel.mBlockLayer, panel.blockType);
    }
}
