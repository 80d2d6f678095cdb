/*
 * Makes shader variants on demand and hands them out ready for use. Each property or method names
 * two files and a set of switches; Use finds or builds that variant and puts it in use, and Lit
 * also gives it the light, fog and matrices of the current view, once after each Begin. Begin must
 * therefore come before the first lit shader of a view. Since values go to the shader in use,
 * callers set them before they ask for another one.
 */
using System.Numerics;

namespace Engine.Raylib;

/// <summary>The shaders of one quality level, each made when it is first used and told once a view what that view is like.</summary>
sealed class WorldShaders(bool shadows, bool clouds, bool simple, uint noise)
{
    /// <summary>
    /// The key is both file names and the switches as written, so the same words in another order
    /// would make a second shader.
    /// </summary>
    readonly Dictionary<(string, string, string), WorldShader> made = [];
    /// <summary>
    /// Lit shaders that already have the current view's values; Begin empties it.
    /// </summary>
    readonly HashSet<WorldShader> told = [];
    readonly string noShadow = shadows ? "" : "NO_SHADOW", noClouds = clouds ? "" : "NO_CLOUDS";
    /// <summary>
    /// The mood for models inside screens: without fog, and independent of the world's own mood.
    /// </summary>
    static readonly Mood studio = new() { Fog = Vector4.Zero };

    View view = null!;
    ShadowMap? map;

    public void Begin(View next, ShadowMap? shadowMap)
    {
        (view, map) = (next, shadowMap);
        told.Clear();
    }

    /// <summary>Figures and what they carry; bones, if the mesh has some; fading, if it isn't all there.</summary>
    public WorldShader Solid(bool bones, bool fading = false) => Lit("solid.vert", "solid.frag", (bones ? "SKIN" : "") + (fading ? " FADING" : ""));
    public WorldShader Outline(bool bones) => Lit("solid.vert", "outline.frag", bones ? "OUTLINE SKIN" : "OUTLINE");
    /// <summary>For models inside screens: the same light from the viewer's left shoulder everywhere, no shadow, no fog.</summary>
    public WorldShader Even(bool bones) => Lit("solid.vert", "solid.frag", bones ? "EVEN NO_SHADOW NO_CLOUDS SKIN" : "EVEN NO_SHADOW NO_CLOUDS");
    public WorldShader Board => Lit("solid.vert", "board.frag", "BOARD");
    public WorldShader Plant => Lit("plant.vert", "plant.frag");
    public WorldShader Ground => Lit("ground.vert", "ground.frag", simple ? "SIMPLE" : "");
    public WorldShader Water => Lit("ground.vert", "water.frag");
    public WorldShader Sky => Lit("full.vert", "sky.frag");
    public WorldShader Ghost => Lit("solid.vert", "ghost.frag");

    /// <summary>For the sun's own view, which sees only depth.</summary>
    public WorldShader Shade(string kind = "") => Use("solid.vert", "shadow.frag", kind);

    public WorldShader Effect => Use("effect.vert", "effect.frag");
    public WorldShader Picture(string pixels) => Use("full.vert", pixels);

    WorldShader Use(string corners, string pixels, string switches = "")
    {
        // Even names NO_SHADOW and NO_CLOUDS itself, so with shadows or clouds off a word would
        // come twice; Distinct keeps one.
        if (!made.TryGetValue((corners, pixels, switches), out var shader))
            made[(corners, pixels, switches)] = shader = new(corners, pixels, [.. switches.Split(' ').Append(noShadow).Append(noClouds).Distinct()]);
        shader.Use();
        return shader;
    }

    WorldShader Lit(string corners, string pixels, string switches = "")
    {
        var shader = Use(corners, pixels, "LIT " + switches);
        // A shader fetched again in the same view isn't told again, so what a caller has set on
        // it, such as a tint, stays until it is set anew.
        if (!told.Add(shader)) return shader;
        bool even = switches.StartsWith("EVEN");
        Tell(shader, even ? studio : view.Mood);
        // Has to follow Tell, which writes the world's sun. Built from the view's own axes, the
        // direction turns with the camera, so the model is lit alike from wherever it is seen.
        if (even) shader.Set("sunDir", Vector3.Normalize(view.Up * .8f - view.Right * .6f - view.Forward * .8f));
        return shader;
    }

    /// <summary>
    /// Also resets dust, dye, edge, tint and reached to neutral values, for passes that don't set
    /// them and would otherwise inherit those of the last view.
    /// </summary>
    void Tell(WorldShader shader, Mood mood)
    {
        shader.Set("view", view.Clip);
        shader.Set("eye", view.Eye);
        shader.Set("time", view.Time);
        shader.Set("sunDir", view.Sun);
        shader.Set("sunColour", mood.Sun);
        shader.Set("skyLight", mood.Sky);
        shader.Set("earthLight", mood.Earth);
        shader.Set("fogFar", mood.FogFar);
        shader.Set("fogSun", mood.FogSun);
        shader.Set("fogShape", mood.Fog);
        shader.Set("zenith", mood.Zenith);
        shader.Set("exposure", mood.Exposure);
        shader.Set("dust", Vector4.Zero);
        shader.Set("dye", Vector4.Zero);
        shader.Set("edge", Vector4.Zero);
        shader.Set("tint", new Vector4(1, 1, 1, 0));
        shader.Set("reached", 1f);
        shader.Set("noise", 1, noise);
        // Without a map the shadow values stay as they were.
        if (map is null) return;
        shader.Set("shadowView", view.Shadow);
        shader.Set("shadowInfo", new Vector4(1f / map.Size, map.Size, 1, .55f));
        shader.Set("shadowMap", 2, map.Depth);
    }

    public void Free()
    {
        foreach (var shader in made.Values) shader.Free();
    }
}
