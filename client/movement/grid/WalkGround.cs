/// <summary>Brings a scene's walk grid into force.</summary>
public static class WalkGround
{
    /// <summary>The map whose grid is in force.</summary>
    public static string MapName { get; private set; } = "";

    /// <param name="bytes">The map's block file as it came in its package. For a developer, one saved by the brush goes first.</param>
    public static void Load(string mapName, byte[]? bytes)
    {
        var world = SimpleWorld.Instance;
        (world.LogError, world.LogDebug) = (static line => LogCtrl.Error(line), static line => LogCtrl.Debug(line));
        MapName = mapName;
        if (DeviceSettings.Current.Tools && File.Exists(PaintedFile(mapName))) bytes = File.ReadAllBytes(PaintedFile(mapName));
        world.LoadBlockDate(BlockFile.Write(new byte[0, 0]));       // or a missing or broken file would leave the last map's grid
        if (bytes is not null) world.LoadBlockDate(bytes);
        world.m_bflag = SimpleWorld.E_LayerType.e_ground;
        DynamicEntityBlockMgr.Instance.InitData();
    }

    /// <summary>Where the brush keeps its files, below the working folder.</summary>
    public static string PaintedFolder { get; set; } = Path.Combine("Assets", "GameResources", "Scenes");

    public static string PaintedFile(string mapName) => Path.Combine(PaintedFolder, mapName, "astar", mapName + ".bytes");
}
