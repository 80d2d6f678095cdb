/*
 * Makes the world's shader variants on demand and hands them out already in use. Begin starts a
 * view and must come before a shader is asked for. Variants that need the view's light and camera
 * go through Lit, which has Tell send those values at the first use after Begin; the others go
 * through Use and get only what the caller sets. Even goes through Use but calls Tell itself, with
 * a mood of its own. Both ways add what they make to one list, from which Free releases it.
 */
using System.Numerics;

namespace Engine.Hardware;

/// <summary>The shaders of one quality level, each made when it is first used and told once a view what that view is like.</summary>
sealed class WorldShaders(bool shadows, bool clouds, bool simple, uint noise)
{
    static readonly Mood studio = new() { Fog = Vector4.Zero };

    readonly List<WorldShader> made = [];
    /// <summary>
    /// Each field is null until its variant is first used; Lit and Use fill it by reference. Two
    /// variants wanted at the same quality level must not share a field, or the first one made
    /// would serve for both.
    /// </summary>
    WorldShader? figure, fadingFigure, thing, fadingThing, figureLine, thingLine, evenFigure, evenThing;
    WorldShader? board, plant, ground, water, sky, ghost, figureShade, thingShade, plantShade, effect, final, bright, blur;
    WorldShader? coveringFigure, coveringThing, coveringFigureLine, coveringThingLine;
    /// <summary>
    /// Final picks ripplingFinal whenever ripple is asked for, and that one has GLOW too, even if
    /// glow is false.
    /// </summary>
    WorldShader? glassFigure, glassThing, glassHouse, glassPlant, fine, veil, glowingFinal, ripplingFinal;
    View view = null!;
    ShadowMap? map;
    int views;

    public void Begin(View next, ShadowMap? shadowMap)
    {
        (view, map) = (next, shadowMap);
        // The new number puts every shader's ToldView out of date, which is what makes IsNews
        // answer true again.
        views++;
    }

    /// <summary>Figures, what they carry, and buildings. Fading ones drop pixels, which costs a little.</summary>
    public WorldShader Solid(bool bones, bool fading = false) => (bones, fading) switch
    {
        (true, false) => Lit(ref figure, "solid.vert", "solid.frag", "SKIN"),
        (false, false) => Lit(ref thing, "solid.vert", "solid.frag"),
        (true, true) => Lit(ref fadingFigure, "solid.vert", "solid.frag", "SKIN", "FADING"),
        (false, true) => Lit(ref fadingThing, "solid.vert", "solid.frag", "FADING"),
    };

    /// <summary>For what is left whole of figures that cover the camera's subject.</summary>
    public WorldShader Covering(bool bones) => bones
        ? Lit(ref coveringFigure, "solid.vert", "solid.frag", "SKIN", "FADING", "COVERS")
        : Lit(ref coveringThing, "solid.vert", "solid.frag", "FADING", "COVERS");

    public WorldShader Outline(bool bones, bool covers = false) => (bones, covers) switch
    {
        (true, false) => Lit(ref figureLine, "solid.vert", "outline.frag", "OUTLINE", "SKIN"),
        (false, false) => Lit(ref thingLine, "solid.vert", "outline.frag", "OUTLINE"),
        (true, true) => Lit(ref coveringFigureLine, "solid.vert", "outline.frag", "OUTLINE", "SKIN", "COVERS"),
        (false, true) => Lit(ref coveringThingLine, "solid.vert", "outline.frag", "OUTLINE", "COVERS"),
    };

    /// <summary>For models inside screens: the same light from the viewer's left shoulder everywhere, no shadow, no fog.</summary>
    public WorldShader Even(bool bones)
    {
        // LIT is given by hand because Use, unlike Lit, adds no switches; the two NO_ switches
        // hold here whatever the quality level.
        var shader = bones
            ? Use(ref evenFigure, "solid.vert", "solid.frag", "LIT", "NO_SHADOW", "NO_CLOUDS", "SKIN")
            : Use(ref evenThing, "solid.vert", "solid.frag", "LIT", "NO_SHADOW", "NO_CLOUDS");
        if (IsNews(shader))
        {
            Tell(shader, studio);
            // This must follow Tell, which sets sunDir to the view's own sun. With unit axes at
            // right angles the sum is about 1.28 long, so it is normalised.
            shader.Set("sunDir", Vector3.Normalize(view.Up * .8f - view.Right * .6f - view.Forward * .8f));
        }
        return shader;
    }

    /// <summary>For what hides the camera's subject.</summary>
    public WorldShader Glass(bool bones) => bones
        ? Lit(ref glassFigure, "solid.vert", "solid.frag", "SKIN", "GLASS", "COVERS")
        : Lit(ref glassThing, "solid.vert", "solid.frag", "GLASS", "COVERS");
    public WorldShader GlassHouse => Lit(ref glassHouse, "solid.vert", "solid.frag", "GLASS");
    public WorldShader GlassPlant => Lit(ref glassPlant, "plant.vert", "plant.frag", "GLASS");

    public WorldShader Board => Lit(ref board, "solid.vert", "board.frag", "BOARD");
    public WorldShader Plant => Lit(ref plant, "plant.vert", "plant.frag");
    public WorldShader Ground =>
        simple ? Lit(ref ground, "ground.vert", "ground.frag", "SIMPLE") : Lit(ref ground, "ground.vert", "ground.frag");
    public WorldShader Water => Lit(ref water, "ground.vert", "water.frag");
    public WorldShader Sky => Lit(ref sky, "full.vert", "sky.frag");
    public WorldShader Ghost => Lit(ref ghost, "solid.vert", "ghost.frag");

    /// <summary>For the sun's own view, which sees only depth.</summary>
    public WorldShader Shade(bool bones) => bones
        ? Use(ref figureShade, "solid.vert", "shadow.frag", "SKIN")
        : Use(ref thingShade, "solid.vert", "shadow.frag");
    public WorldShader PlantShade => Use(ref plantShade, "solid.vert", "shadow.frag", "MANY");

    public WorldShader Effect => Use(ref effect, "effect.vert", "effect.frag");

    /// <summary>It runs for every pixel, so what isn't wanted is left out of it.</summary>
    public WorldShader Final(bool glow, bool ripple) => (glow, ripple) switch
    {
        (_, true) => Use(ref ripplingFinal, "full.vert", "final.frag", "GLOW", "RIPPLE"),
        (true, _) => Use(ref glowingFinal, "full.vert", "final.frag", "GLOW"),
        _ => Use(ref final, "full.vert", "final.frag"),
    };

    public WorldShader Fine => Use(ref fine, "full.vert", "fine.frag");
    public WorldShader Veil => Use(ref veil, "full.vert", "veil.frag");
    public WorldShader Bright => Use(ref bright, "full.vert", "bright.frag");
    public WorldShader Blur => Use(ref blur, "full.vert", "blur.frag");

    /// <summary>
    /// The quality level's switches come last: with shadows off and clouds on, Solid(true) gives
    /// LIT, SKIN, NO_SHADOW. They count only when the shader is made. Use comes before Tell because
    /// values go to the program in use.
    /// </summary>
    WorldShader Lit(ref WorldShader? shader, string corners, string pixels, params ReadOnlySpan<string> switches)
    {
        if (shader is null)
            made.Add(shader = new(corners, pixels,
                ["LIT", .. switches, .. shadows ? [] : (string[])["NO_SHADOW"], .. clouds ? [] : (string[])["NO_CLOUDS"]]));
        shader.Use();
        if (IsNews(shader)) Tell(shader, view.Mood);
        return shader;
    }

    WorldShader Use(ref WorldShader? shader, string corners, string pixels, params ReadOnlySpan<string> switches)
    {
        if (shader is null) made.Add(shader = new(corners, pixels, switches));
        shader.Use();
        return shader;
    }

    /// <summary>
    /// Asking also marks the shader as told, so the answer is true once a view. ToldView starts at
    /// 0 and the first Begin raises views to 1, so a new shader is news.
    /// </summary>
    bool IsNews(WorldShader shader)
    {
        if (shader.ToldView == views) return false;
        shader.ToldView = views;
        return true;
    }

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
        // Values outlast a view, so these go back to their starting state here. That happens once
        // a view: code that changes one while drawing must put it back itself for what is drawn
        // next.
        shader.Set("dust", Vector4.Zero);
        shader.Set("dye", Vector4.Zero);
        shader.Set("blink", 0f);
        shader.Set("edge", Vector4.Zero);
        shader.Set("tint", new Vector4(1, 1, 1, 0));
        shader.Set("reached", 1f);
        shader.Set("noise", 1, noise);
        // The feet fall back to the head's place when the camera follows nothing. Without a
        // subject nothing is sent, and the three keep their earlier values.
        if (view.Camera.Subject is { } head)
        {
            shader.Set("head", head);
            shader.Set("feet", view.Camera.Followed?.Position ?? head);
            shader.Set("room", view.Camera.SubjectRoom);
        }
        if (map is null) return;
        shader.Set("shadowView", view.Shadow);
        // For a map of size 2048 the first two are about 0.00049 and 2048. The clouds' shade is
        // the view's, even when Tell was given another mood, as Even does.
        shader.Set("shadowInfo", new Vector4(1f / map.Size, map.Size, 1, view.Mood.CloudShade));
        shader.Set("shadowMap", 2, map.Depth);
    }

    /// <summary>
    /// The fields go on holding the freed shaders, so nothing may be asked of this object
    /// afterwards.
    /// </summary>
    public void Free()
    {
        foreach (var shader in made) shader.Free();
    }
}
