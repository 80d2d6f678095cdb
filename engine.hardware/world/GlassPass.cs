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
    const float LeastOfThings = .2f, LeastOfFigures = .3f;

    readonly record struct Pane(Renderer Renderer, Mesh Mesh, int First, int Count, PlantPlace? Place, float Distance, float Left);

    static readonly Comparison<Pane> farthestFirst = static (a, b) => b.Distance.CompareTo(a.Distance);

    readonly int floors = Layers.Of("Open");
    readonly List<Pane> panes = [];
    readonly MeshPart[] whole = new MeshPart[1];

    /// <summary>How clear of the way things are drawn, by their middles; what wasn't near it in the last picture has no past.</summary>
    Dictionary<Vector3, float> clearness = [], before = [];

    View view = null!;
    SightLine? sight;

    public void Begin(View next)
    {
        panes.Clear();
        (view, sight) = (next, null);
        if (next.Camera is not { Subject: { } head, Followed: var hero }) return;
        (clearness, before) = (before, clearness);
        clearness.Clear();
        float toHisMiddle = hero is null ? 0 : (head.Y - hero.Position.Y) / 2;
        sight = new(next.Eye, head, toHisMiddle, next.Camera.SubjectRoom);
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
        Takes(part.Box, new(building, building.Mesh!, part.First, part.Count, null, 0, 0));

    public bool Takes(Plants plants, Mesh mesh, in PlantPlace place)
    {
        var middle = place.Position + new Vector3(0, mesh.Centre.Y * place.Size, 0);
        if (!Touches(new(middle, mesh.Radius * place.Size))) return false;
        var (sin, cos) = MathF.SinCos(place.Yaw);
        var box = new UprightBox(middle, (mesh.High - mesh.Low) / 2 * place.Size, new(cos, -sin), mesh.Top);
        return Takes(box, new(plants, mesh, 0, mesh.Indices.Length, place, 0, 0));
    }

    /// <summary>Only the part of a figure that covers the subject is thin; the rest is drawn with the others.</summary>
    public bool Covers(Renderer figure)
    {
        const float reach = 1.25f, beside = .15f;      // an arm may reach further than at rest, and cover.glsl thins a little more
        if (!Touches(figure.Bounds) || view.Camera.Followed is { } hero && hero.Holds(figure.Node)) return false;
        var box = UprightBox.Around(figure.Mesh!, figure.Node.World);
        if (sight!.Value.Clear(box with { Half = box.Half * reach + new Vector3(beside) }) >= 1) return false;
        panes.Add(new(figure, figure.Mesh!, 0, 0, null, Vector3.Distance(box.Middle, view.Eye), LeastOfFigures * figure.Fade));
        return true;
    }

    bool Touches(in Sphere ball) => sight is { } way && way.Touches(ball);

    bool Takes(in UprightBox box, Pane pane)
    {
        const float fillsThePicture = 1.6f;         // metres before the eye
        float clear = Fade(box.Middle, sight!.Value.Clear(box, pane.Place is null ? SightLine.BeforeEye : SightLine.PlantBeforeEye));
        if (clear >= 1) return false;
        float away = box.Distance(view.Eye);
        float least = LeastOfThings * Math.Min(1, away / fillsThePicture);
        panes.Add(pane with { Distance = away, Left = float.Lerp(least, 1, clear) * pane.Renderer.Fade });
        return true;
    }

    /// <summary>Who runs past a corner sees the house behind it fade, not vanish.</summary>
    float Fade(Vector3 thing, float clear)
    {
        const float perSecond = 4;
        float most = perSecond * Clock.RealDelta;
        if (before.TryGetValue(thing, out float last)) clear = Math.Clamp(clear, last - most, last + most);
        return clearness[thing] = clear;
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
        WorldShader shader;
        var renderer = pane.Renderer;
        if (pane.Place is not null) PlantPass.Dress(shader = shaders.GlassPlant, view.Mood);
        else if (renderer.Surface == Surface.Building) LandPass.Dress(shader = shaders.GlassHouse, renderer, view);
        else
        {
            shader = shaders.Glass(FigurePass.HasBones(renderer));
            FigurePass.Dress(shader, renderer, isSunny: (sunny >> renderer.Node.Layer & 1) != 0);
        }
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
