namespace PathComponents;

/// <summary>Gives a scene the ground that its agents plan on.</summary>
public abstract class PathTerrainComponent : Component
{
    public IPathTerrain? PathTerrain { get; protected set; }
}

/// <summary>A grid that begins at its node.</summary>
public sealed class PathGridComponent : PathTerrainComponent
{
    [Setting] public int m_numberOfRows = 10, m_numberOfColumns = 10;
    [Setting] public float m_cellSize = 1;
    [Setting] public bool m_debugShow;
    [Setting] public Colour m_debugColor = Colour.White;

    public PathGrid? PathGrid => PathTerrain as PathGrid;

    protected override void OnWake()
    {
        PathTerrain = new PathGrid();
        PathGrid!.Awake(Node.Position, m_numberOfRows, m_numberOfColumns, m_cellSize, Node.Get<HeightmapComponent_Terrain>());
    }

    protected override void OnStep()
    {
        if (m_debugShow) PathGrid!.DebugDraw(m_debugColor);
    }
}
