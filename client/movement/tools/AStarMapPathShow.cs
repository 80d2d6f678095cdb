using static Maps.PathNode;
using static Maps.SimpleWorld;

/// <summary>The brush's view of the grid: blocked cells and air walls on a level sheet, and the pen. It also loads and saves.</summary>
public sealed class AStarMapPathShow : EffectSource
{
    const int BRUSH_MAX_RADIUS = 21;
    const float SheetAlpha = .1f;

    public string m_MapName = "";
    public float m_ShowAlpha, m_Hight;
    public bool m_block = true, m_airwall = true;
    public E_LayerType m_BlockLayer;

    /// <summary>Where the pen lies; none while the mouse is over nothing.</summary>
    Vector3? mMouseHoverPos;

    /// <summary>The one on the main camera; none without a camera.</summary>
    public static AStarMapPathShow? GetInstance => Camera.Main?.Node.Need<AStarMapPathShow>();

    /// <summary>The side of the pen, in cells.</summary>
    public int brushRadius { get; private set; } = 1;

    /// <summary>A map has been loaded.</summary>
    public bool IsHaveDate { get; set; }

    static SimpleWorld World => Instance;

    static int m_ColSize => World.GetNumberOfSide_wide();
    static int m_RowSize => World.GetNumberOfSide_hight();
    Colour m_ShowRedColor => MapTools.ColourOf(eBlockType.kBlock, m_ShowAlpha);
    Colour m_ShowYellowColor => MapTools.ColourOf(eBlockType.kAirWall, m_ShowAlpha);

    public void UpdateBrushRaduis(int num) => brushRadius = Math.Clamp(brushRadius + num, 1, BRUSH_MAX_RADIUS);

    public void ReadMapData() => ReadMapData(m_MapName);

    /// <summary>Loads the painted file; a map that has none yet begins with the grid in force.</summary>
    public void ReadMapData(string mapname)
    {
        if (FileOf(mapname) is not { } file) return;
        if (File.Exists(file)) World.LoadBlockDate(File.ReadAllBytes(file));
        else if (mapname != WalkGround.MapName)
        {
            LogCtrl.Error("There is no {0}.", file);
            return;
        }
        (World.m_bflag, IsHaveDate) = (E_LayerType.e_ground, true);
    }

    public void WriteMapData(string mapname)
    {
        if (!IsHaveDate) LogCtrl.Error("没有数据!!!");
        if (!IsHaveDate || World.GetSolidList().Length == 0 || FileOf(mapname) is not { } file) return;
        Directory.CreateDirectory(Path.GetDirectoryName(file)!);
        File.WriteAllBytes(file, BlockFile.Write(World.GetSolidList()));
        LogCtrl.Info("save block data end");
    }

    public void SetLayerBlock(int colIndex, int rowIndex, E_LayerType blockLayer, eBlockType blockType)
    {
        if (World.IsInBounds(colIndex, rowIndex))
            World.GetSolidList()[colIndex, rowIndex] = Cell.Painted(World.GetValue(colIndex, rowIndex), blockLayer, blockType);
    }

    public eBlockType GetLayerBlock(int colIndex, int rowIndex, E_LayerType blockLayer) =>
        Shown(World.GetValue(colIndex, rowIndex), blockLayer);

    /// <summary>The highest thing under a pixel; the sheet counts as one.</summary>
    public Vector3? PointUnder(Vector2 pixel)
    {
        var thing = MapTools.PointUnder(pixel, ~Layers.Mask("User"));
        if (!IsHaveDate || thing?.Y > m_Hight || Camera.Main?.ScreenRay(pixel) is not { Direction.Y: < 0 } ray || ray.Start.Y < m_Hight)
            return thing;
        return ray.At((m_Hight - ray.Start.Y) / ray.Direction.Y);
    }

    public override void Draw(EffectBuffer buffer)
    {
        if (!IsHaveDate) return;
        var size = new Vector3(m_ColSize, 0, m_RowSize);
        buffer.Box(size / 2 + Vector3.UnitY * m_Hight, size, MapTools.ColourOf(eBlockType.kOpen, SheetAlpha));
        MapTools.DrawCells(buffer, World.GetSolidList(), new(0, m_Hight, 0), flags => Shown(flags, m_BlockLayer) switch
        {
            eBlockType.kBlock when m_block => m_ShowRedColor,
            eBlockType.kAirWall when m_airwall => m_ShowYellowColor,
            _ => null,
        });
        if (mMouseHoverPos is { } pen) buffer.Box(pen + Vector3.UnitY * .1f, new(brushRadius, 0, brushRadius), m_ShowRedColor);
    }

    protected override void OnStep() => mMouseHoverPos = PointUnder(Input.Pointer);

    /// <summary>Air walls show on the ground only.</summary>
    static eBlockType Shown(byte flags, E_LayerType layer) =>
        Cell.Kind(layer == E_LayerType.e_ground ? flags : (byte)(flags & ~Cell.AirWall), layer);

    /// <summary>None for what was typed as a name but would lead elsewhere.</summary>
    static string? FileOf(string mapname) =>
        mapname != "" && mapname.All(sign => char.IsLetterOrDigit(sign) || sign is '_' or '-') ? WalkGround.PaintedFile(mapname) : null;
}
