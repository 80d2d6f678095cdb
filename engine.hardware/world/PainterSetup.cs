/*
 * Builds the shaders and passes of one quality level in an order where later passes can take
 * earlier ones, such as Land and Figures, as arguments; WorldPainter frees the whole set and
 * builds another when the level changes.
 */
namespace Engine.Hardware;

/// <summary>The shaders, maps and passes of one quality level.</summary>
sealed class PainterSetup
{
    public PainterSetup(int level, GpuMeshes meshes, GpuTextures textures, uint noise, uint emptyArray)
    {
        Level = level;
        // Level 1 gives a map of 1024 a side, level 2 one of 2048; at level 0 this stays null,
        // which callers take as no shadows.
        if (level >= 1) Shadows = new(512 << level);
        Shaders = new(shadows: level >= 1, clouds: level >= 2, simple: level < 1, noise);
        Figures = new(Shaders, meshes, farFrom: level switch { 0 => 0, 1 => 8, _ => 10.8f });
        // The detail scales the distance of the far mesh: at .5 a plant with a FarFrom of 20
        // changes at 10.
        Plants = new(Shaders, meshes, detail: level >= 2 ? 1 : .5f, decorations: level >= 2);
        Land = new(Shaders, meshes, textures, emptyArray);
        Effects = new(Shaders, noise);
        Pictures = new(Shaders, Land);
        Fine = new(Shaders, Figures, Land);
        Glass = new(Shaders, Figures, meshes);
    }

    public int Level { get; }
    public ShadowMap? Shadows { get; }
    public WorldShaders Shaders { get; }
    public FigurePass Figures { get; }
    public PlantPass Plants { get; }
    public LandPass Land { get; }
    public EffectPass Effects { get; }
    public PicturePass Pictures { get; }
    public FinePass Fine { get; }
    public GlassPass Glass { get; }

    /// <summary>Ink lines round figures.</summary>
    public bool Lines => Level >= 2;

    /// <summary>Smooth edges.</summary>
    public bool Smooth => Level >= 2;

    public void Free()
    {
        Shadows?.Free();
        Effects.Free();
        Pictures.Free();
        Fine.Free();
        Shaders.Free();
    }
}
