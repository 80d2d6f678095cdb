/// <summary>For developers: draws the walk grid around the player, what blocks it for now, and the way that he walks.</summary>
public sealed class ShowWire : Component
{
    const int cellsAround = 50;
    const float aboveFeet = .2f;

    static readonly Colour free = new(0, 1, 0), airWall = new(0, 0, 0), blockedForNow = new(1, 0, 0);

    /// <summary>The layer whose free cells are drawn.</summary>
    [Setting] public SimpleWorld.E_LayerType mBlockLayer;

    float mHeight;

    /// <summary>The one on the main camera; none without that.</summary>
    public static ShowWire? GetInstance() => Camera.Main?.Node.Need<ShowWire>();

    public static bool IsShow() => Camera.Main?.Node.Get<ShowWire>() is { Enabled: true };

    /// <summary>It lies at the height at which the player stands now.</summary>
    public void Show(bool on)
    {
        if (on == Enabled) return;
        Enabled = on;
        if (EntityManager.User is { } user) mHeight = user.position.Y + aboveFeet;
    }

    protected override void OnWake() => Enabled = false;

    protected override void OnLateStep()
    {
        if (EntityManager.User is not { } user) return;
        var (userX, userZ) = ((int)user.position.X, (int)user.position.Z);
        for (int x = userX - cellsAround; x < userX + cellsAround; x++)
            for (int z = userZ - cellsAround; z < userZ + cellsAround; z++) DrawCell(x, z);
        RenderPath(user.astarComponent?.astarController?.GetRuntimePathSmoother(), Colour.White);
    }

    void DrawCell(int x, int z)
    {
        var grid = SimpleWorld.Instance;
        if (!grid.IsInBounds(x, z)) return;
        var centre = new Vector3((x + .5f) * SimpleWorld.c_cellSize, mHeight, (z + .5f) * SimpleWorld.c_cellSize);
        bool Has(SimpleWorld.E_LayerType layer) => (grid.GetValue(x, z) >> (int)layer & 1) != 0;

        if (DynamicEntityBlockMgr.Instance.IsBlock(centre)) DrawWireCube(centre, blockedForNow, 1);
        else if (Has(SimpleWorld.E_LayerType.e_airwall)) DrawWireCube(centre, airWall, 1);
        else if (!Has(mBlockLayer)) DrawWireCube(centre, free, 1);
    }

    void RenderPath(RuntimePathSmoother? smoother, Colour colour)
    {
        if (smoother?.GetShowPath() is not { } path) return;
        for (int i = 1; i < path.Count; i++) DebugLines.Add(path[i - 1] with { Y = mHeight }, path[i] with { Y = mHeight }, colour);
    }

    static void DrawWireCube(Vector3 centre, Colour colour, float size)
    {
        var corner = new Vector3(size / 2, 0, size / 2);
        for (int side = 0; side < 4; side++)
        {
            var next = new Vector3(corner.Z, 0, -corner.X);
            DebugLines.Add(centre + corner, centre + next, colour);
            corner = next;
        }
    }
}
