/// <summary>A developer's keys in the world: F7 placements, F8 air walls, F9 the brush, F10 the cells, F11 a cube for each cell.</summary>
public static class MapTools
{
    /// <summary>Metres from the camera within which the tools draw.</summary>
    public const float Sight = 60;

    static readonly List<RayHit> hits = [];
    static Node? cells;

    public static Colour ColourOf(PathNode.eBlockType kind, float alpha) => kind switch
    {
        PathNode.eBlockType.kAirWall => new(1, .92f, 0, alpha),
        PathNode.eBlockType.kBlock => new(1, 0, 0, alpha),
        _ => new(1, 1, 1, alpha),
    };

    /// <summary>What the held key 1, 2 or 3 paints.</summary>
    public static PathNode.eBlockType? HeldKind =>
        Input.Held(Key.D1) ? PathNode.eBlockType.kOpen : Input.Held(Key.D2) ? PathNode.eBlockType.kBlock
        : Input.Held(Key.D3) ? PathNode.eBlockType.kAirWall : null;

    /// <summary>A little above the player's feet: where a level picture of the cells can be seen.</summary>
    public static float ViewHeight => (EntityManager.User?.position.Y ?? 0) + .3f;

    /// <summary>The highest point under a pixel, on some layers.</summary>
    public static Vector3? PointUnder(Vector2 pixel, uint layers)
    {
        const float farthest = 2000;
        if (Camera.Main is not { } camera) return null;
        Physics.RaycastAll(camera.ScreenRay(pixel), farthest, layers, hits);
        return hits.Count == 0 ? null : hits.MaxBy(hit => hit.Point.Y).Point;
    }

    public static Vector3? GroundUnderPointer => PointUnder(Input.Pointer, Layers.Mask("Terrain", "Open", "OpenNRM"));

    /// <summary>Draws a level square for each cell in sight that has a colour.</summary>
    public static void DrawCells(EffectBuffer buffer, byte[,] flags, Vector3 corner, Func<byte, Colour?> colourOf)
    {
        var eye = buffer.Eye - corner;
        for (int x = Math.Max((int)(eye.X - Sight), 0); x < Math.Min(eye.X + Sight, flags.GetLength(0)); x++)
            for (int z = Math.Max((int)(eye.Z - Sight), 0); z < Math.Min(eye.Z + Sight, flags.GetLength(1)); z++)
                if (colourOf(flags[x, z]) is { } colour) buffer.Box(corner + new Vector3(x + .5f, 0, z + .5f), new(.94f, 0, .94f), colour);
    }

    public static void OnUpdate()
    {
        if (Input.Pressed(Key.F7)) EditorNPCScenePath.Toggle(SceneParamManager.Instance.SceneId);
        if (Input.Pressed(Key.F8)) AutoModifyPathAirWall.ModifyPathAirWall();
        if (Input.Pressed(Key.F9)) ToggleBrush();
        if (Input.Pressed(Key.F10)) ToggleCells();
        if (Input.Pressed(Key.F11)) ToggleCubes();
        if (Input.PrimaryPressed && HeldKind is { } kind && GroundUnderPointer is { } point && DrawCubeByMapId.CubeAt(point) is { } cube)
        {
            if (Input.Held(Key.Shift)) DrawCubeByMapId.SetAllState(cube, kind);
            else DrawCubeByMapId.SetBlockState(cube, kind);
        }
    }

    extension(SimpleWorld world)
    {
        /// <summary>Shows the cells, in place of an earlier such view.</summary>
        public ShowCube Show()
        {
            if (cells != null) cells!.Destroy();
            var view = (cells = new("ShowCub")).Add<ShowCube>();
            view.SetDate(world.GetSolidList(), 0, 0);
            return view;
        }

        public void DebugToShow()
        {
            for (int index = 0; world.IsInBounds(index); index++) LogCtrl.Warn($"{index}:{world.GetPosByIndex(index)}||");
        }
    }

    static void ToggleBrush()
    {
        if (Camera.Main?.Node.Get<AStarMapPathBrush>() is null) AStarMapPathBrush.Brush_Map();
        else AStarMapPathBrush.Brush_Map_Remove();
    }

    static void ToggleCells()
    {
        if (cells != null) cells!.Destroy();
        else
        {
            var view = SimpleWorld.Instance.Show();
            view.m_open = true;
            view.m_block = true;
            view.m_airwall = true;
            view.hight = ViewHeight;
        }
    }

    /// <summary>The map's obstacle file begins as a copy of its grid, and is saved when the cubes go.</summary>
    static void ToggleCubes()
    {
        if (DrawCubeByMapId.IsShown)
        {
            DrawCubeByMapId.SaveMergerBlockData();
            DrawCubeByMapId.RemoveAllCube();
            return;
        }
        string file = DrawCubeByMapId.GetObsFilePathByMapId(WalkGround.MapName);
        if (!File.Exists(file)) new ObstacleFile(0, 0, SimpleWorld.Instance.GetSolidList()).Save(file, withOrigin: false);
        DrawCubeByMapId.DrawMapCube(file, WalkGround.MapName);
    }
}
