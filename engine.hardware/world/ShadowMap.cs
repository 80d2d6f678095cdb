using System.Numerics;
using System.Runtime.CompilerServices;
using Silk.NET.OpenGL;
using static Engine.Hardware.Gpu;

namespace Engine.Hardware;

/// <summary>
/// What the sun sees, as depths. Buildings and plants are drawn into a map of their own, only when the view has moved on or
/// they have changed; each frame figures are added to a copy.
/// </summary>
sealed class ShadowMap(int size)
{
    const float Span = 48, Grid = 6, Deep = 70, LongestView = 14;

    readonly RenderTarget map = new(size, size, colour: false, readDepth: true), still = new(size, size, colour: false, readDepth: true);
    readonly DrawList seen = new();
    (Vector3 Centre, Vector3 Sun, int Still) drawn = (new(float.NaN), default, -1);

    public int Size => size;
    public uint Depth => map.Depth;

    public void Free()
    {
        map.Free();
        still.Free();
    }

    /// <summary>The matrix from the world to the sun's box around what a camera looks at.</summary>
    public Matrix4x4 Aim(Camera camera, Vector3 sun, out Vector3 centre)
    {
        centre = Centre(camera);
        var forward = -sun;
        var right = Vector3.Normalize(new Vector3(forward.Z, 0, -forward.X));
        var up = Vector3.Cross(forward, right);
        float half = Span / 2;
        return new(
            right.X / half, up.X / half, forward.X / Deep, 0,
            right.Y / half, up.Y / half, forward.Y / Deep, 0,
            right.Z / half, up.Z / half, forward.Z / Deep, 0,
            -Vector3.Dot(right, centre) / half, -Vector3.Dot(up, centre) / half, -Vector3.Dot(forward, centre) / Deep, 1);
    }

    /// <summary>A place somewhat beyond the middle of the picture; it moves in steps, so that the still part can be kept.</summary>
    Vector3 Centre(Camera camera)
    {
        var (eye, forward) = (camera.Node.Position, camera.Node.Forward);
        float ground = Stage.Land?.HeightAt(eye.X, eye.Z) ?? 0;
        float distance = forward.Y < -.05f ? Math.Min(LongestView, (eye.Y - ground) / -forward.Y) : LongestView;
        var ahead = new Vector3(forward.X, 0, forward.Z);
        var centre = eye + forward * Math.Max(0, distance) + ahead * (Span * .31f * ahead.Length());
        return new(MathF.Round(centre.X / Grid) * Grid, MathF.Round(centre.Y / Grid) * Grid, MathF.Round(centre.Z / Grid) * Grid);
    }

    public void Draw(View view, Vector3 centre, WorldShaders shaders, GpuMeshes meshes, FigurePass figures, PlantPass plants)
    {
        var frustum = new Frustum(view.Shadow);
        seen.Fill(view.Camera.Layers, frustum, view.Eye);
        Gl.Enable(EnableCap.DepthTest);
        Gl.DepthMask(true);
        Gl.Disable(EnableCap.Blend);
        Gl.Enable(EnableCap.CullFace);
        var now = (centre, view.Sun, Signature(Surface.Building) + Signature(Surface.Plant));
        if (now != drawn)
        {
            drawn = now;
            still.Begin();
            Gpu.Clear();
            DrawStill(view, frustum, shaders, meshes, plants);
        }
        still.CopyDepthTo(map);
        map.Begin();
        figures.Shade(seen, view);
    }

    /// <summary>
    /// Changes when something that stands still comes into the sun's box or goes; what is streamed in far away changes nothing.
    /// </summary>
    int Signature(Surface surface)
    {
        int sum = 0;
        foreach (var (renderer, _) in seen[surface])
            if (renderer.Still) sum += RuntimeHelpers.GetHashCode(renderer);
        return sum;
    }

    void DrawStill(View view, in Frustum frustum, WorldShaders shaders, GpuMeshes meshes, PlantPass plants)
    {
        var shader = shaders.Shade(bones: false);
        shader.Set("view", view.Shadow);
        foreach (var (renderer, _) in seen[Surface.Building])
        {
            if (!renderer.Still || !renderer.CastsShadow) continue;
            shader.Set("model", renderer.Node.World);
            meshes.Draw(renderer.Mesh!.Shade ?? renderer.Mesh);
        }
        plants.Shade(seen, frustum, view);
    }
}
