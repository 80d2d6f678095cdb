/*
 * Draws the renderers of a list in one of several ways: lit bodies, even light inside screens, ink
 * lines, shadow depth or ghosts. Each public method fetches the matching shader variant from
 * WorldShaders, sets its values and passes it to the private Draw, which adds the bones or the
 * model matrix and picks the near or far mesh. Fetching a shader also puts it in use, so a
 * figure's values must be set before the next shader is fetched.
 */
using System.Numerics;
using Raylib_cs;

namespace Engine.Raylib;

/// <summary>Draws figures and what they carry: their bodies, their ink lines and their shadows.</summary>
/// <param name="farFrom">Metres from which on the far versions of meshes are enough.</param>
sealed class FigurePass(WorldShaders shaders, GpuMeshes meshes, float farFrom)
{
    /// <summary>
    /// Compared with the same distance as farFrom; beyond these limits Lines and Shade skip a
    /// figure.
    /// </summary>
    const float LinesUpTo = 30, ShadowsUpTo = 45;

    static readonly Vector4 ink = new(Mood.Paint(0x2A1A22, 1), 1);

    public void Bodies(DrawList list, uint sunny)
    {
        foreach (var (renderer, distance) in list[Surface.Figure])
        {
            var shader = shaders.Solid(HasBones(renderer), renderer.Fade < 1);
            shader.Set("rim", 1f);
            // One bit for each layer: when sunny is binary 100, a figure on layer 2 gets 1 and one
            // on layer 3 gets 0.
            shader.Set("reached", (sunny >> renderer.Node.Layer & 1) != 0 ? 1f : 0f);
            Dress(shader, renderer);
            Draw(shader, renderer, distance);
        }
    }

    /// <summary>Models inside screens: always in the same light.</summary>
    public void Even(List<DrawList.Entry> figures)
    {
        foreach (var (renderer, _) in figures)
        {
            var shader = shaders.Even(HasBones(renderer));
            shader.Set("rim", 1f);
            shader.Set("reached", 1f);
            Dress(shader, renderer);
            Draw(shader, renderer, 0);
        }
    }

    /// <summary>The line is the same mesh once more, only its back, swollen by so many pixels.</summary>
    public void Lines(List<DrawList.Entry> figures, View view, float width = 1.5f)
    {
        if (figures.Count == 0) return;
        // Drops the front faces, so that the swollen copy shows only around the body and doesn't
        // cover it.
        Rlgl.SetCullFace(0);
        foreach (var (renderer, distance) in figures)
        {
            if (distance > LinesUpTo || renderer.Fade < 1) continue;
            var shader = shaders.Outline(HasBones(renderer));
            // The screen is 2 units wide for the graphics card, whatever its pixels: a line of 1.5
            // pixels in a view 1200 wide becomes 1.5 * 2 / 1200 = .0025.
            shader.Set("edge", new Vector4(width * 2 / view.Width, width * 2 / view.Height, 0, 0));
            shader.Set("ink", renderer.Line is { } line ? new Vector4(Light(line) * 1.6f, 1) : ink);
            Draw(shader, renderer, distance);
        }
        // Back to dropping back faces; otherwise whatever is drawn next would show its inside.
        Rlgl.SetCullFace(1);
    }

    public void Shade(DrawList list, View view)
    {
        foreach (var (renderer, distance) in list[Surface.Figure])
        {
            if (!renderer.CastsShadow || renderer.Fade < .5f || distance > ShadowsUpTo || (Quality.ShadowLayers >> renderer.Node.Layer & 1) == 0) continue;
            var shader = shaders.Shade(HasBones(renderer));
            shader.Set("view", view.Shadow);
            // The greatest distance makes Draw take the far mesh wherever there is one, however
            // near the figure stands.
            Draw(shader, renderer, float.MaxValue);
        }
    }

    public void Ghosts(DrawList list)
    {
        foreach (var (renderer, _) in list[Surface.Ghost])
        {
            var shader = shaders.Ghost;
            shader.Set("tint", new Vector4(Light(renderer.Colour), 1));
            shader.Set("fade", renderer.Fade);
            Draw(shader, renderer, 0);
        }
    }

    /// <summary>
    /// A shader keeps its values from one figure to the next, so tint, dust and dye are sent even
    /// when they are zero. A full figure needs no fade, as Bodies then takes the variant without
    /// FADING.
    /// </summary>
    static void Dress(WorldShader shader, Renderer renderer)
    {
        shader.Set("tint", new Vector4(Light(renderer.Colour), renderer.Flash * .75f));
        shader.Set("dust", Vector4.Zero);
        shader.Set("dye", renderer.Dye is { } dye ? (Vector4)(dye with { A = 1 }) : default);
        if (renderer.Fade < 1) shader.Set("fade", renderer.Fade);
    }

    void Draw(WorldShader shader, Renderer renderer, float distance)
    {
        if (renderer is FigureRenderer { BoneRows: { Length: > 0 } rows }) shader.Set("bones", rows);
        else shader.Set("model", renderer.Node.World);
        var mesh = renderer.Mesh!;
        meshes.Draw(distance >= farFrom ? mesh.Far ?? mesh : mesh);
    }

    static bool HasBones(Renderer renderer) => renderer is FigureRenderer { Mesh.Skeleton: not null };

    /// <summary>Paint becomes light by squaring.</summary>
    static Vector3 Light(Colour colour) => new(colour.R * colour.R, colour.G * colour.G, colour.B * colour.B);
}
