namespace PathComponents;

/// <summary>Makes cells of its node's grid solid, as a file says.</summary>
public sealed class ObstacleGridComponent : EffectSource
{
    [Setting] public Colour m_obstructedCellColor = new(1, 0, 0);
    [Setting] public bool m_show;

    PathGrid? m_pathGrid => Node.Get<PathGridComponent>()?.PathGrid;

    /// <param name="bytes">Two that don't count, then one for each cell: 0 is solid.</param>
    public void Rasterize(byte[]? bytes)
    {
        const int header = 2;
        if (bytes is null) LogCtrl.Info("Obs Empty!");
        if (m_pathGrid is not { } grid) return;
        for (int index = 0; index < grid.NumberOfCells; index++)
            grid.SetSolidity(index, (byte)(header + index < bytes?.Length && bytes[header + index] == 0 ? 1 : 0));
    }

    public override void Draw(EffectBuffer buffer)
    {
        if (!m_show || m_pathGrid is not { } grid) return;
        for (int index = 0; index < grid.NumberOfCells; index++)
            if (grid.IsBlocked(index))
                buffer.Box(grid.GetPathNodePos(index), new(grid.CellSize, .1f, grid.CellSize), m_obstructedCellColor);
    }
}
