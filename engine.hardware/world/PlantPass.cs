/*
 * Draws each plant renderer's places that Collect returns for a frustum and a range of distances.
 * Draw splits that range between near and far mesh and leaves out places that the glass pass
 * takes; Shade sends one mesh over the whole reach into the sun's map. Both go through Send, whose
 * buffer is shared and overwritten by each call.
 */
using System.Numerics;
using Silk.NET.OpenGL;
using static Engine.Hardware.Gpu;

namespace Engine.Hardware;

/// <summary>Draws plants and stones: only those that can be seen are sent, far ones in a lighter mesh.</summary>
sealed class PlantPass(WorldShaders shaders, GpuMeshes meshes, float detail, bool decorations)
{
    PlantPlace[] places = [];

    public void Draw(DrawList list, View view, GlassPass glass)
    {
        if (list[Surface.Plant].Count == 0) return;
        Gl.Disable(EnableCap.CullFace);
        var frustum = view.Frustum;
        foreach (var (renderer, _) in list[Surface.Plant])
        {
            if (renderer is not Plants plants || plants.Decoration && (!decorations || Quality.ShaderDetail < 300)) continue;
            var mesh = plants.Mesh!;
            // Without a far mesh the near one serves the full reach. With one, a FarFrom of 20 and
            // a detail of .5 send the near mesh from 0 to 10 and the far one from 10 to Reach.
            float change = mesh.Far is null ? plants.Reach : plants.FarFrom * detail;
            Dress(shaders.Plant, view.Mood);
            Send(plants, mesh, frustum, view.Eye, 0, change, glass);
            if (mesh.Far is not null) Send(plants, mesh.Far, frustum, view.Eye, change, plants.Reach, glass);
        }
        Gl.Enable(EnableCap.CullFace);
    }

    /// <summary>Into the sun's map; grass throws no shadow.</summary>
    public void Shade(DrawList list, in Frustum frustum, View view)
    {
        if (list[Surface.Plant].Count == 0) return;
        shaders.PlantShade.Set("view", view.Shadow);
        Gl.Disable(EnableCap.CullFace);
        foreach (var (renderer, _) in list[Surface.Plant])
            if (renderer is Plants { Decoration: false, CastsShadow: true } plants)
                Send(plants, plants.Mesh!.Shade ?? plants.Mesh, frustum, view.Eye, 0, plants.Reach);
        Gl.Enable(EnableCap.CullFace);
    }

    public static void Dress(WorldShader shader, Mood mood)
    {
        shader.Set("tint", new Vector4(mood.Leaves, 0));
        shader.Set("dust", mood.Dust);
    }

    void Send(Plants plants, Mesh mesh, in Frustum frustum, Vector3 eye, float from, float to, GlassPass? glass = null)
    {
        // Room for every place of the renderer, so Collect can't find more than fit; the buffer
        // only grows.
        if (places.Length < plants.Places.Length) places = new PlantPlace[plants.Places.Length];
        int count = plants.Collect(frustum, eye, from, to, places), kept = 0;
        // Otherwise the kept places move forward over the taken ones: if the second of three is
        // taken, the third lands in slot 1 and kept ends at 2. Writing never overtakes reading.
        if (glass is null || plants.Decoration) kept = count;
        else
            foreach (var place in places.AsSpan(0, count))
                if (!glass.Takes(plants, mesh, place)) places[kept++] = place;
        meshes.Draw(mesh, places.AsSpan(0, kept));
    }
}
