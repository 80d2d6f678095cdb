/*
 * Runs a frame: sweeps what is no longer needed, gathers the models inside screens, renews the
 * PainterSetup if the quality level has changed, then paints one camera after another. For each
 * camera the shadow map comes first, then the scene, solid things before transparent ones. It
 * lands in the camera's texture, in the window, or in a picture in between that PicturePass brings
 * there. The lists of seen things are shared and refilled for each camera, so none may be kept
 * beyond it.
 */
using System.Numerics;
using Silk.NET.OpenGL;
using static Engine.Hardware.Gpu;

namespace Engine.Hardware;

/// <summary>
/// Draws what the cameras see: shadows, figures, buildings, plants, ground, ink lines, sky, water, effects. The world is
/// left-handed, the graphics card doesn't mind: the cameras' matrices and the order of a triangle's corners see to it.
/// </summary>
public sealed class WorldPainter(GpuTextures textures)
{
    const int MostCloseFigures = 4;

    static readonly int ownLayer = Layers.Of("User");

    readonly GpuMeshes meshes = new();
    readonly DrawList seen = new();
    readonly List<DrawList.Entry> plain = [], fine = [];
    readonly Dictionary<Texture, RenderTarget> targets = [];
    readonly uint emptyArray = Gl.GenVertexArray();
    /// <summary>
    /// Loaded with the first setup and handed on to later ones.
    /// </summary>
    uint? noise;
    PainterSetup? setup;

    /// <summary>The models and effects inside screens.</summary>
    internal ScreenModels Models { get; } = new();

    /// <summary>Draw calls and triangles of the last frame.</summary>
    public (int Draws, int Triangles) Effort => (meshes.Draws, meshes.Triangles);

    /// <summary>Draws for all cameras; afterwards the interface can draw on top.</summary>
    public void Draw(int width, int height)
    {
        meshes.Sweep();
        SweepTargets();
        Models.Gather();
        if (Stage.Cameras.Count == 0 && !Models.Any) return;
        if (setup is null || setup.Level != Quality.Level)
        {
            setup?.Free();
            setup = new(Quality.Level, meshes, textures, noise ??= Noise.Load(), emptyArray);
        }
        // Set each frame, or the screens would go on with a setup that has just been freed.
        Models.Setup = setup;
        foreach (var camera in Stage.Cameras) Draw(camera, setup);
        BackToWindow(width, height);
    }

    void Draw(Camera camera, PainterSetup use)
    {
        var sky = Stage.Sky;
        var mood = sky?.Mood ?? NoSky;
        bool shadows = use.Shadows is not null && camera.Target is null && sky is not null;
        var centre = Vector3.Zero;
        var shadow = shadows ? use.Shadows!.Aim(camera, mood.SunDirection, out centre) : Matrix4x4.CreateTranslation(9, 9, 9);
        var view = new View(camera, mood, (sky?.Rotation ?? 0) * MathF.PI / 180, shadow);
        use.Shaders.Begin(view, use.Shadows);
        if (shadows) use.Shadows!.Draw(view, centre, use.Shaders, meshes, use.Figures, use.Plants);

        // The picture in between is needed where a later step reads the finished colours, or where
        // the view is smaller than the camera: with a PictureHeight of 720 a camera of 1080 lines
        // is drawn in 720 and enlarged by End.
        bool finish = camera.Target is null
            && (use.Smooth || view.Bloom.On || view.Curves.On || camera.Ripple.Strength != 0 || view.Height < camera.Height);
        var picture = finish ? use.Pictures.Begin(view.Width, view.Height) : Open(camera);
        Clear(camera);
        // The mask spots has no layers for a camera with a texture, all 32 without a shadow map,
        // and otherwise those outside ShadowLayers.
        DrawScene(view, use, picture, spots: camera.Target is not null ? 0 : use.Shadows is null ? uint.MaxValue : ~Quality.ShadowLayers);
        // End binds its own pictures for the glow first, so the target is opened by a callback
        // just before the last copy.
        if (finish) use.Pictures.End(view, () => Open(camera));
    }

    void DrawScene(View view, PainterSetup use, RenderTarget? picture, uint spots)
    {
        seen.Fill(view.Camera);
        Gl.Enable(EnableCap.DepthTest);
        Gl.DepthMask(true);
        Gl.Disable(EnableCap.Blend);
        Gl.Enable(EnableCap.CullFace);
        uint sunny = SunnyLayers();
        // Has to precede the sorting of figures and the drawing of buildings and plants, which are
        // given this pass and ask it what to leave out.
        use.Glass.Begin(view);
        SortFigures(view, use.Glass, finely: picture is not null && (use.Smooth || view.Camera.Target is not null));
        use.Figures.Bodies(plain, sunny);
        use.Land.Buildings(seen, view, use.Glass);
        use.Land.Boards(seen);
        use.Plants.Draw(seen, view, use.Glass);
        use.Land.Ground(seen, view);
        if (use.Lines) use.Figures.Lines(plain, view);
        if (view.Camera.Clear == CameraClear.Sky && Stage.Sky is not null) use.Land.Sky(view);
        // Softens only what is drawn by now; the fine figures come next and stay sharp. Smooth
        // without a Target also makes finish true, so the picture that Soften reads is open.
        if (use.Smooth && view.Camera is { Target: null, SoftBackground: > 0 }) use.Pictures.Soften(view);
        use.Fine.Draw(fine, view, picture, sunny);

        Gl.Enable(EnableCap.Blend);
        // Transparent things are tested against depth but don't write it, so they can't cut holes
        // into one another.
        Gl.DepthMask(false);
        Gpu.Blend(premultiplied: false);
        use.Land.Water(seen);
        Gpu.Blend(premultiplied: true);
        use.Figures.Ghosts(seen);
        use.Effects.Draw(view, seen, spots);
        Gpu.Blend(premultiplied: false);
        Gl.DepthMask(true);
        use.Glass.Draw(sunny);
        Gl.Disable(EnableCap.DepthTest);
        Gl.Disable(EnableCap.Blend);
    }

    /// <summary>
    /// The player himself always has his close mesh; of the others the nearest few that are seen large, so that a look into a crowd
    /// stays cheap.
    /// </summary>
    void SortFigures(View view, GlassPass glass, bool finely)
    {
        plain.Clear();
        fine.Clear();
        int left = MostCloseFigures;
        foreach (var (renderer, metres) in seen[Surface.Figure])
        {
            // Magnified figures count as nearer: 12 metres at an Enlarged of 2 become 6.
            float distance = metres / view.Enlarged;
            if (glass.Covers(renderer))
            {
                plain.Add(new(renderer, Math.Max(distance, FigurePass.CloseUpTo)) { Covers = true });
                continue;
            }
            // Only a FigureRenderer that isn't carried uses up one of the places, and only if it
            // is near, as the count is reached last. The player's layer is tested after that, so
            // he is close even with no place left, but uses one up when near.
            bool close = distance < FigurePass.CloseUpTo && (renderer is not FigureRenderer { IsCarried: false } || left-- > 0)
                || renderer.Node.Layer == ownLayer;
            // Close ones get distance 0, all others at least CloseUpTo, so a near figure that
            // found no place still counts as far.
            if (close) (finely ? fine : plain).Add(new(renderer, Distance: 0));
            else plain.Add(new(renderer, Math.Max(distance, FigurePass.CloseUpTo)));
        }
        foreach (var figure in seen[Surface.Even]) (finely ? fine : plain).Add(figure with { Distance = FigurePass.InScreen });
    }

    /// <summary>The layers that a sun shines on; all of them where nobody has set up one.</summary>
    static uint SunnyLayers()
    {
        uint layers = 0;
        // Kept apart from the mask, as a sun with no layers would otherwise pass for no sun and
        // light everything.
        bool sun = false;
        foreach (var light in Stage.Lights)
            if (light.Kind == LightKind.Directional) (sun, layers) = (true, layers | light.Layers);
        return sun ? layers : uint.MaxValue;
    }

    /// <summary>
    /// Returns null for the window.
    /// </summary>
    RenderTarget? Open(Camera camera)
    {
        var picture = camera.Target is { } texture ? TargetOf(texture) : null;
        RenderTarget.Open(picture, camera.Width, camera.Height);
        return picture;
    }

    static void Clear(Camera camera)
    {
        if (camera.Clear == CameraClear.Nothing) return;
        var (r, g, b, a) = camera.Background;
        // The background is stored premultiplied: a red of 1 with an alpha of .5 is cleared to .5.
        Gl.ClearColor(r * a, g * a, b * a, a);
        if (camera.Clear == CameraClear.Depth)
        {
            ClearDepth();
            return;
        }
        Gl.DepthMask(true);
        Gpu.Clear();
    }

    /// <summary>
    /// Clearing obeys the write masks, so closing the colour mask leaves the colours alone, while
    /// the depth mask must be open for the depths to be cleared.
    /// </summary>
    internal static void ClearDepth()
    {
        Gl.ColorMask(false, false, false, false);
        Gl.DepthMask(true);
        Gpu.Clear();
        Gl.ColorMask(true, true, true, true);
    }

    RenderTarget TargetOf(Texture texture)
    {
        if (targets.TryGetValue(texture, out var target)) return target;
        targets[texture] = target = new(texture.Width, texture.Height);
        // The colour texture is known to GpuTextures from here on, which is why SweepTargets frees
        // the target without it.
        textures.Set(texture, target.Colour);
        return target;
    }

    /// <summary>The colours of a destroyed texture go with it.</summary>
    void SweepTargets()
    {
        // A dictionary key can't be a null reference, so this test relies on Texture having an ==
        // of its own.
        foreach (var (texture, target) in targets)
            if (texture == null)
            {
                target.Free(keepColour: true);
                targets.Remove(texture!);
                // Stops after one removal; other destroyed textures wait for the next frame.
                return;
            }
    }

    /// <summary>Lets go of all pictures, as some are drawn into next, and goes on in the window.</summary>
    internal static void BackToWindow(int width, int height)
    {
        // Counts down so that unit 0 is the active one afterwards. Reading a texture while drawing
        // into it is undefined in OpenGL, hence the unbinding.
        for (int slot = 4; slot >= 0; slot--)
        {
            Gl.ActiveTexture(TextureUnit.Texture0 + slot);
            Gl.BindTexture(TextureTarget.Texture2D, 0);
        }
        RenderTarget.Open(null, width, height);
    }

    internal static Mood NoSky { get; } = new() { Fog = Vector4.Zero };
}
