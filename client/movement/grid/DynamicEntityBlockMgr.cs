/// <summary>
/// The cells that barriers cover. The player's steps heed them; the planner doesn't, since barriers are doors
/// that will open.
/// </summary>
public sealed class DynamicEntityBlockMgr : Singleton<DynamicEntityBlockMgr>
{
    /// <summary>As they were when the barrier came: it frees these and no others, wherever it is by then.</summary>
    readonly Dictionary<BaseEntity, HashSet<int>> cellsOf = [];
    int m_MaxIndex;

    /// <summary>For each cell index how many barriers cover it; none before the first barrier of a map.</summary>
    public byte[]? WorldBlockList { get; private set; }

    static SimpleWorld World => SimpleWorld.Instance;

    public void InitData()
    {
        cellsOf.Clear();
        (WorldBlockList, m_MaxIndex) = (null, World.GetSolidList().Length);
    }

    public void AddDynamicEntity(BaseEntity? entity)
    {
        if (entity is null || NPCPrototype.Of(entity.EntitySid) is not { BlockTyoe: not 0 } row)
            return;
        if (row.BlockTyoe is not (EnumDynamicBlockType.Circle or EnumDynamicBlockType.Rect)
            || row.BlockParam is not [var first, var second, ..])
        {
            LogCtrl.Debug("未知的动态阻挡类型：" + (int)row.BlockTyoe);
            return;
        }
        DeleteDynamicEntity(entity);
        var blocks = WorldBlockList ??= new byte[m_MaxIndex];
        var points = row.BlockTyoe == EnumDynamicBlockType.Circle
            ? operatorCircleEntity(entity.position, first, second)
            : operatorRectEntity(entity.position, entity.forward, first, second);
        cellsOf[entity] = [.. points.Select(World.GetIndexByPos).Where(index => (uint)index < blocks.Length)];
        foreach (int index in cellsOf[entity]) blocks[index]++;
    }

    public void DeleteDynamicEntity(BaseEntity? entity)
    {
        if (entity is null || !cellsOf.Remove(entity, out var cells)) return;
        foreach (int index in cells) WorldBlockList![index]--;
    }

    public bool IsBlock(Vector3 position) => IsBlock(World.GetIndexByPos(position));

    public bool IsBlock(int index) => WorldBlockList is { } blocks && (uint)index < blocks.Length && blocks[index] != 0;

    /// <summary>A cell counts by its lower corner.</summary>
    static IEnumerable<Vector3> operatorCircleEntity(Vector3 middle, float radius, float width)
    {
        for (int z = (int)(middle.Z - radius); z < (int)(middle.Z + radius + 1); z++)
            for (int x = (int)(middle.X - radius); x < (int)(middle.X + radius + 1); x++)
            {
                float distance = CommonMathUtils.DistanceRejectY(middle, new(x, 0, z));
                if (distance < radius && distance > radius - width) yield return new(x, 0, z);
            }
    }

    /// <summary>It reaches a metre further to the front and to the left. Half steps leave no holes in one that is turned.</summary>
    static IEnumerable<Vector3> operatorRectEntity(Vector3 middle, Vector3 forward, float length, float width)
    {
        const float step = .5f;
        var (sin, cos) = MathF.SinCos(MathF.Atan2(forward.Z, forward.X));
        for (float u = (int)(-length / 2); u <= (int)(length / 2 + 1); u += step)
            for (float v = (int)(-width / 2); v <= (int)(width / 2 + 1); v += step)
                yield return middle + new Vector3(u * cos - v * sin, 0, u * sin + v * cos);
    }
}
