using System.Numerics;
using Silk.NET.OpenGL;
using static Engine.Hardware.Gpu;

namespace Engine.Hardware;

/// <summary>Draws figures and what they carry: their bodies, their ink lines and their shadows.</summary>
/// <param name="farFrom">Metres from which on the far versions of meshes are enough, in a picture of the usual size.</param>
sealed class FigurePass(WorldShaders shaders, GpuMeshes meshes, float farFrom)
{
    /// <summary>Metres up to which a figure is seen large, and has its close mesh; in a picture of the usual size.</summary>
    public const float CloseUpTo = 8;

    /// <summary>The distance of models inside screens.</summary>
    public const float InScreen = -1;

    const float LinesUpTo = 30, ShadowsUpTo = 45;

    static readonly Vector4 ink = new(Mood.Paint(0x2A1A22, 1), 1);

    /// <param name="sunny">The layers that the sun shines on; models inside screens are always in the same light.</param>
    public void Bodies(List<DrawList.Entry> figures, uint sunny)
    {
        foreach (var figure in figures)
        {
            var (renderer, distance) = figure;
            bool even = distance == InScreen, bones = HasBones(renderer);
            var shader = even ? shaders.Even(bones) : figure.Covers ? shaders.Covering(bones) : shaders.Solid(bones, renderer.Fade < 1);
            Dress(shader, renderer, isSunny: even || (sunny >> renderer.Node.Layer & 1) != 0);
            Draw(shader, renderer, distance);
        }
    }

    /// <summary>Leaves only how far away they are, so that they hide the effects behind them.</summary>
    public void Depths(List<DrawList.Entry> figures, View view)
    {
        Gl.ColorMask(false, false, false, false);
        foreach (var (renderer, distance) in figures)
        {
            if (renderer.Fade < 1) continue;
            var shader = shaders.Shade(HasBones(renderer));
            shader.Set("view", view.Clip);
            Draw(shader, renderer, Math.Max(distance, CloseUpTo));
        }
        Gl.ColorMask(true, true, true, true);
    }

    /// <summary>The line is the same mesh once more, only its back, swollen by so many pixels.</summary>
    public void Lines(List<DrawList.Entry> figures, View view, float width = 1.5f)
    {
        if (figures.Count == 0) return;
        Gl.CullFace(TriangleFace.Front);
        foreach (var figure in figures)
        {
            var (renderer, distance) = figure;
            if (distance > LinesUpTo || renderer.Fade < 1 && distance != InScreen) continue;
            var shader = shaders.Outline(HasBones(renderer), figure.Covers);
            shader.Set("edge", new Vector4(width * 2 / view.Width, width * 2 / view.Height, 0, 0));
            shader.Set("ink", renderer.Line is { } line ? new Vector4(Light(line) * 1.6f, 1) : ink);
            Draw(shader, renderer, distance);
        }
        Gl.CullFace(TriangleFace.Back);
    }

    public void Shade(DrawList list, View view)
    {
        foreach (var (renderer, distance) in list[Surface.Figure])
        {
            if (!renderer.CastsShadow || renderer.Fade < .5f || distance > ShadowsUpTo
                || (Quality.ShadowLayers >> renderer.Node.Layer & 1) == 0) continue;
            var shader = shaders.Shade(HasBones(renderer));
            shader.Set("view", view.Shadow);
            Draw(shader, renderer, distance < CloseUpTo ? CloseUpTo : float.MaxValue);
        }
    }

    public void Ghosts(DrawList list)
    {
        foreach (var (renderer, _) in list[Surface.Ghost])
        {
            var shader = shaders.Ghost;
            shader.Set("tint", new Vector4(Light(renderer.Colour), 1));
            shader.Set("fade", renderer.Fade);
            Draw(shader, renderer, CloseUpTo);
        }
    }

    public static void Dress(WorldShader shader, Renderer renderer, bool isSunny)
    {
        shader.Set("rim", 1f);
        shader.Set("reached", isSunny ? 1f : 0f);
        shader.Set("tint", new Vector4(Light(renderer.Colour), renderer.Flash * .75f));
        shader.Set("blink", renderer is FigureRenderer { EyesShut: true } ? 1f : 0f);
        shader.Set("dust", Vector4.Zero);
        shader.Set("dye", renderer.Dye is { } dye ? (Vector4)(dye with { A = 1 }) : default);
        shader.Set("fade", renderer.Fade);
    }

    public void Draw(WorldShader shader, Renderer renderer, float distance)
    {
        if (renderer is FigureRenderer { BoneRows: { Length: > 0 } rows }) shader.Set("bones", rows);
        else shader.Set("model", renderer.Node.World);
        var mesh = renderer.Mesh!;
        meshes.Draw((distance < CloseUpTo ? mesh.Close : distance >= farFrom ? mesh.Far : null) ?? mesh);
    }

    public static bool HasBones(Renderer renderer) => renderer is FigureRenderer { Mesh.Skeleton: not null };

    /// <summary>Paint becomes light by squaring.</summary>
    static Vector3 Light(Colour colour) => new(colour.R * colour.R, colour.G * colour.G, colour.B * colour.B);
}
