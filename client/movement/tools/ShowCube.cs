/// <summary>Shows a grid's cells as squares. With the key 1, 2 or 3 held, the mouse makes them open, blocked or air walls.</summary>
public sealed class ShowCube : EffectSource
{
    const float Alpha = .35f;

    /// <summary>Which kinds are drawn.</summary>
    [Setting] public bool m_open = true, m_block, m_airwall;
    [Setting] public float hight = -.1f;
    [Setting] public SimpleWorld.E_LayerType show;

    byte[,] m_solidList = new byte[0, 0];

    /// <summary>The x and z of the first cell's corner.</summary>
    float m_x, m_y;

    int m_colsize => m_solidList.GetLength(0);
    int m_rowsize => m_solidList.GetLength(1);

    /// <param name="solidList">The grid's own cells: what is painted here counts at once.</param>
    public void SetDate(byte[,] solidList, float x, float y) => (m_solidList, m_x, m_y) = (solidList, x, y);

    public override void Draw(EffectBuffer buffer) => MapTools.DrawCells(buffer, m_solidList, new(m_x, hight, m_y), flags =>
    {
        var kind = Cell.Kind(flags, show);
        bool drawn = kind switch { PathNode.eBlockType.kAirWall => m_airwall, PathNode.eBlockType.kBlock => m_block, _ => m_open };
        return drawn ? MapTools.ColourOf(kind, Alpha) : null;
    });

    protected override void OnStep()
    {
        if (!Input.Primary || MapTools.HeldKind is not { } kind || MapTools.GroundUnderPointer is not { } point) return;
        int x = (int)point.X, z = (int)point.Z;
        if ((uint)x < m_colsize && (uint)z < m_rowsize) m_solidList[x, z] = Cell.Painted(m_solidList[x, z], show, kind);
    }
}
