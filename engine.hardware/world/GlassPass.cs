using System.Numerics;
using Silk.NET.OpenGL;
using static Engine.Hardware.Gpu;

namespace Engine.Hardware;

/// <summary>
/// Draws what stands between the eye and the camera's subject: last, and thin as glass. The other passes ask about each thing,
/// and draw what it doesn't take.
/// </summary>
sealed class GlassPass(WorldShaders shaders, FigurePass figures, GpuMeshes meshes)
{
    /// <summary>How much is left of what stands right in the way; more of figures, which are fought.</summary>
    const float LeastOfThings = .16f, LeastOfFigures = .3f;

    readonly record struct Pane(Renderer Renderer, Mesh Mesh, int First, int Count, PlantPlace? Place, float Distance, float Left);

    static readonly Comparison<Pane> farthestFirst = static (a, b) => b.Distance.CompareTo(a.Distance);

    readonly int floors = Layers.Of("Open");
    readonly List<Pane> panes = [];
    readonly MeshPart[] whole = new MeshPart[1];
    View view = null!;
    SightLine? sight;

    public void Begin(View next)
    {
        panes.Clear();
        (view, sight) = (next, next.Camera.Subject is { } subject ? new(next.Eye, subject, next.Camera.SubjectRoom) : null);
    }

    /// <summary>Whether a building can hold something that stands in the way; never the floors that people walk on.</summary>
    public bool MayTake(Renderer building) => building.Node.Layer != floors && Touches(building.Bounds);

    /// <summary>The things that a building's mesh consists of.</summary>
    public ReadOnlySpan<MeshPart> PartsOf(Renderer building)
    {
        var mesh = building.Mesh!;
        if (mesh.Parts.Length > 0) return mesh.Parts;
        whole[0] = new(UprightBox.Around(mesh, building.Node.World), 0, mesh.Indices.Length);
        return whole;
    }

    public bool Takes(Renderer building, in MeshPart part) =>
        Takes(part.Box, LeastOfThings, new(building, building.Mesh!, part.First, part.Count, null, 0, 0));

    public bool Takes(Plants plants, Mesh mesh, in PlantPlace place)
    {
        var middle = place.Position + new Vector3(0, mesh.Centre.Y * place.Size, 0);
        if (!Touches(new(middle, mesh.Radius * place.Size))) return false;
        var (sin, cos) = MathF.SinCos(place.Yaw);
        var box = new UprightBox(middle, (mesh.High - mesh.Low) / 2 * place.Size, new(cos, -sin), mesh.Top);
        return Takes(box, LeastOfThings, new(plants, mesh, 0, mesh.Indices.Length, place, 0, 0));
    }

    /// <summary>
    /// A figure goes with what it carries; the one whom the camera follows stays. A fort's gate is struck in its middle, but hides as
    /// much as it is wide, and from whoever stands some steps behind it all but his head.
    /// </summary>
    public bool Takes(Renderer figure)
    {
        const float farBeyond = 1.4f, upToHisLegs = .8f;       // metres
        if (!Touches(figure.Bounds) || view.Camera.Followed is { } hero && hero.Holds(figure.Node)) return false;
        Capsule? body = null;
        for (var node = figure.Node; node is not null; node = node.Parent) body = node.Get<Capsule>() ?? body;
        var picture = UprightBox.Around(figure.Mesh!, figure.Node.World);
        var box = body?.Box ?? picture;
        if (picture.Half.X > box.Half.X + farBeyond) box = picture with { Middle = picture.Middle + Vector3.UnitY * upToHisLegs };
        return Takes(box, LeastOfFigures, new(figure, figure.Mesh!, 0, 0, null, 0, 0));
    }

    bool Touches(in Sphere ball) => sight is { } way && way.Touches(ball);

    bool Takes(in UprightBox box, float least, Pane pane)
    {
        const float slim = .6f, filled = .85f;      // the corners of a box are mostly air
        const float fillsThePicture = 1.6f;         // metres before the eye
        float clear = sight!.Value.Clear(box with { Half = box.Half * filled }, pane.Renderer.Surface == Surface.Figure ? slim : 1);
        if (clear >= 1) return false;
        float away = box.Distance(view.Eye);
        least *= Math.Min(1, away / fillsThePicture);
        panes.Add(pane with { Distance = away, Left = float.Lerp(least, 1, clear) * pane.Renderer.Fade });
        return true;
    }

    public void Draw(uint sunny)
    {
        panes.Sort(farthestFirst);
        foreach (var pane in panes)
        {
            var shader = Dress(pane, sunny);
            shader.Set("left", pane.Left);
            // First only how far away it is, or its inside would show through its front.
            Gl.ColorMask(false, false, false, false);
            Draw(pane, shader);
            Gl.ColorMask(true, true, true, true);
            Draw(pane, shader);
        }
    }

    WorldShader Dress(in Pane pane, uint sunny)
    {
        var renderer = pane.Renderer;
        var shader = pane.Place is null ? shaders.Glass(FigurePass.HasBones(renderer)) : shaders.GlassPlant;
        if (pane.Place is not null) PlantPass.Dress(shader, view.Mood);
        else if (renderer.Surface == Surface.Building) LandPass.Dress(shader, renderer, view);
        else FigurePass.Dress(shader, renderer, isSunny: (sunny >> renderer.Node.Layer & 1) != 0);
        return shader;
    }

    void Draw(in Pane pane, WorldShader shader)
    {
        if (pane.Place is { } place)
        {
            Gl.Disable(EnableCap.CullFace);
            meshes.Draw(pane.Mesh, [place]);
            Gl.Enable(EnableCap.CullFace);
        }
        else if (pane.Renderer.Surface == Surface.Building) meshes.Draw(pane.Mesh, pane.First, pane.Count);
        else figures.Draw(shader, pane.Renderer, FigurePass.CloseUpTo);
    }
}
