/*
 * Checks what a graphics level changes: frame rate, light and shadow layers, the view limits sent
 * to the server, and the drawn picture. Most tests load a small table of levels first, since
 * setting GraphicQualityType applies the row of that level. Settings and Quality are static, so
 * Dispose restores them after each test. The last test needs a window and compares real pictures
 * pixel by pixel.
 */
using System.Numerics;
using Engine;
using SkiaSharp;

namespace Tests.ClientRoom;

public class SettingsTests : IDisposable
{
    /// <summary>
    /// Rows go from the lowest level to the highest. Attributes left out count as off: row 1 has
    /// neither lighting nor shadow.
    /// </summary>
    const string table = """
        <row id="1" qualitySettings="0" shaderLod="200" fps="30" serverViewDistance="5" maxMonster="50" />
        <row id="2" qualitySettings="1" shaderLod="300" fps="60" lighting="1" shadow="1" shadowObject="User"
          serverViewDistance="20" maxMonster="15" />
        <row id="3" qualitySettings="2" shaderLod="400" fps="60" lighting="1" shadow="1" shadowObject="User,Player" />
        <row id="4" qualitySettings="3" shaderLod="600" fps="60" lighting="1" shadow="1" shadowObject="User,Player" imageEffects="1" />
        """;

    static SystemSettingManager Settings => SystemSettingManager.Instance;

    public void Dispose()
    {
        // The level goes first, because setting it writes several of the Quality values itself;
        // the lines below then have the last word.
        Settings.GraphicQualityType = EnumGraphicQualityType.High;
        Quality.Level = 2;
        Quality.ShaderDetail = 500;
        Quality.ShadowLayers = uint.MaxValue;
        Quality.CameraEffects = true;
        Quality.PictureHeight = int.MaxValue;
    }

    [Fact]
    public void A_level_sets_the_frame_rate_the_lights_and_what_the_server_tells()
    {
        using var game = TestGame.Start();
        game.Connect();
        TestGame.PutRows<QualityPrototype>(table);
        var sun = new Node("sun") { Tag = "Player" }.Add<Light>();
        var free = new Node("free") { Tag = "IgnoreGraphicQuality" }.Add<Light>();
        Settings.GraphicQualityType = EnumGraphicQualityType.Low;
        // Row 1 has no lighting, so the sun is left with the None layer, while the light tagged
        // IgnoreGraphicQuality keeps all its layers. Without shadow no layer throws one.
        Assert.Equal((1u << Layers.None, uint.MaxValue, 0u), (sun.Layers, free.Layers, Quality.ShadowLayers));
        Assert.Equal((30, 0, 200), (Runtime.Devices.Screen.FrameRate, Quality.Level, Quality.ShaderDetail));
        Settings.SendCGViewSetting();
        // The row says distance 5 and 50 monsters, but 15 and 30 arrive, so the message doesn't
        // carry the table's numbers unchanged.
        game.Until(() =>
            game.Server.Received<com.quarn.common.message.CGViewSetting>() is { MaxPlayer: 10, MaxMonster: 30, MaxDistance: 15 });
        Settings.GraphicQualityType = EnumGraphicQualityType.High;
        Assert.Equal((Layers.Mask("Player", "Pet", "User", "UserPet", "InteractLightNpc"), Layers.Mask("User", "Player")),
            (sun.Layers, Quality.ShadowLayers));
    }

    [Fact]
    public void Sparing_power_never_costs_the_player_his_level()
    {
        using var game = TestGame.Start();
        TestGame.PutRows<QualityPrototype>(table);
        Settings.GraphicQualityType = EnumGraphicQualityType.Fantastic;
        Settings.IsAcceptTeamInvite = false;
        Settings.LowPowerMode();
        // The second call must not take the reduced Middle for the player's own level, or
        // HighPowerMode would return to that.
        Settings.LowPowerMode();
        Assert.Equal((10, EnumGraphicQualityType.Middle), (Runtime.Devices.Screen.FrameRate, Settings.GraphicQualityType));
        // Saved while power is being spared: the file must hold Fantastic, not Middle. Both
        // settings are changed before Load, so that the values found afterwards can come only from
        // what was saved.
        Settings.Save();
        Settings.HighPowerMode();
        Assert.Equal((60, EnumGraphicQualityType.Fantastic), (Runtime.Devices.Screen.FrameRate, Settings.GraphicQualityType));
        (Settings.GraphicQualityType, Settings.IsAcceptTeamInvite) = (EnumGraphicQualityType.Low, true);
        Settings.Load();
        Assert.Equal((EnumGraphicQualityType.Fantastic, false), (Settings.GraphicQualityType, Settings.IsAcceptTeamInvite));
    }

    [Fact]
    public void Long_idleness_spares_power_until_the_player_moves()
    {
        using var game = TestGame.WithContent();
        TestGame.PutRows<QualityPrototype>(table);
        Settings.GraphicQualityType = EnumGraphicQualityType.Fantastic;
        // Each frame counts as one second. After 184 idle seconds nothing has changed; two more
        // bring the sparing mode.
        game.Frames(184, 1);
        Assert.Equal(60, Runtime.Devices.Screen.FrameRate);
        game.Frames(2, 1);
        Assert.Equal((10, EnumGraphicQualityType.Middle), (Runtime.Devices.Screen.FrameRate, Settings.GraphicQualityType));
        Assert.NotNull(UIControlCenter.UIManager.GetUI<PowerSavingUI>(EnumUIType.Panel_PowerSaving));
        // Moving the pointer is enough to count as activity, and one frame both restores the level
        // and closes the panel.
        game.Mouse.Next.Pointer = new(5, 5);
        game.Frames();
        Assert.Equal((60, EnumGraphicQualityType.Fantastic), (Runtime.Devices.Screen.FrameRate, Settings.GraphicQualityType));
        Assert.False(IsOpen(EnumUIType.Panel_PowerSaving));
    }

    [Fact]
    public void A_reminder_counts_as_switched_on_only_after_the_player_did_it()
    {
        using var game = TestGame.Start();
        Assert.False(PlayPrefSetting.GetActivityPushState(7));
        PlayPrefSetting.SetActivityPushState(7, true);
        Assert.True(PlayPrefSetting.GetActivityPushState(7));
        // The state is kept for each id, so switching on 7 leaves 8 off.
        Assert.False(PlayPrefSetting.GetActivityPushState(8));
    }

    [Fact, Trait("needs", "window")]
    public void Every_level_and_a_coarser_resolution_change_the_picture()
    {
        using var window = new TestWindow();
        var tables = Package.Open(Path.Combine(App.InstallFolder, "dud", "pkg_config.dud"))!;
        // Uses the installed table rather than the one above, so the shipped levels themselves
        // must differ visibly.
        PrototypeManager.Instance.LoadText("SetupQuality", tables.Load<TextAsset>("SetupQuality")!.Text);
        new Node("sky").Add<Sky>();
        new Node("sun") { Tag = "Player" }.Add<Light>();
        // The floor's top lies at height 0, as its middle is at -.1 and it reaches .1 up. The two
        // figures reach 1 and stand on it with their middles at 1. They are on different layers,
        // so a level that changes who throws shadows shows in the picture.
        Show(Box(new(12, .1f, 12)), "Building", new(0, -.1f, 0), "Terrain");
        Show(Box(new(.5f, 1, .5f)), "Figure", new(-1, 1, 0), "User");
        Show(Box(new(.5f, 1, .5f)), "Figure", new(1.5f, 1, 0), "Player");
        var camera = new Node("camera") { Position = new(0, 4, -8), LocalAngles = new(25, 0, 0) }.Add<Camera>();
        // Bloom and curves give the camera effects something to show when a level turns them on.
        camera.Bloom = new(true, .5f, 1, 1, 2);
        camera.Curves = new(true);

        var pictures = new List<SKBitmap>();
        foreach (var level in Enum.GetValues<EnumGraphicQualityType>())
        {
            Settings.GraphicQualityType = level;
            pictures.Add(Draw());
        }
        // The level stays at the last one, so this picture can differ from the one before only by
        // its resolution.
        Quality.PictureHeight = 240;
        pictures.Add(Draw());
        for (int i = 1; i < pictures.Count; i++)
            Assert.True(Differ(pictures[i - 1], pictures[i]) > .0005,
                $"Pictures {i} and {i + 1} are the same: {Differ(pictures[i - 1], pictures[i])}.");

        SKBitmap Draw()
        {
            Frames.Run(2);
            return window.Picture();
        }
    }

    static void Show(Mesh mesh, string shader, Vector3 place, string layer)
    {
        var renderer = new Node(layer) { Position = place, Layer = Layers.Of(layer) }.Add<MeshRenderer>();
        (renderer.Mesh, renderer.Shader) = (mesh, shader);
    }

    /// <summary>A box that reaches so far from its middle.</summary>
    static Mesh Box(Vector3 reach)
    {
        // Each face gets four vertices of its own, 24 in all, because corners shared between faces
        // could not hold three different normals.
        var vertices = new List<MeshVertex>();
        var indices = new List<ushort>();
        foreach (var normal in (Vector3[])[Vector3.UnitX, -Vector3.UnitX, Vector3.UnitY, -Vector3.UnitY, Vector3.UnitZ, -Vector3.UnitZ])
        {
            // Shifting the components round gives an axis at right angles to the normal. For (1,
            // 0, 0), right is (0, 0, 1) and up is (0, -1, 0).
            var right = new Vector3(normal.Y, normal.Z, normal.X);
            var up = Vector3.Cross(normal, right);
            int first = vertices.Count;
            foreach (var (x, y) in ((int, int)[])[(-1, -1), (-1, 1), (1, 1), (1, -1)])
            {
                // The sum is a corner of a cube from -1 to 1, scaled by reach: (.5, 1, .5) makes a
                // box 1 wide, 2 high and 1 deep.
                var vertex = new MeshVertex { Position = (normal + right * x + up * y) * reach, Red = 200, Green = 120, Blue = 90 };
                vertex.SetNormal(normal);
                vertices.Add(vertex);
            }
            // Two triangles share the diagonal from corner 0 to 2. The second face starts at
            // vertex 4 and so adds 4, 5, 6, 4, 6, 7.
            foreach (int corner in (int[])[0, 1, 2, 0, 2, 3]) indices.Add((ushort)(first + corner));
        }
        return new([.. vertices], [.. indices]);
    }

    /// <summary>
    /// Returns the share of pixels whose first channel differs by more than 12, which leaves out
    /// slight noise. Both pictures need the same size, since one is read at the other's offsets.
    /// With 200,000 pixels, 100 changed ones give .0005, which is not yet enough for the caller.
    /// </summary>
    static double Differ(SKBitmap one, SKBitmap other)
    {
        Span<byte> a = one.GetPixelSpan(), b = other.GetPixelSpan();
        int count = 0;
        for (int i = 0; i < a.Length; i += 4) if (Math.Abs(a[i] - b[i]) > 12) count++;
        return count / (a.Length / 4d);
    }
}
