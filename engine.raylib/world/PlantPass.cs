/*
 * Splits the plants around the camera into bands of distance and sends each band with its own
 * shader or mesh. For each band, Send lets the plants collect their visible places into one shared
 * array, which is uploaded and drawn before the next band overwrites it. Draw serves the camera's
 * view, Shade the sun's map.
 */
using System.Numerics;
using Raylib_cs;

namespace Engine.Raylib;

/// <summary>Draws plants and stones: only those that can be seen are sent, far ones in a lighter mesh.</summary>
sealed class PlantPass(WorldShaders shaders, GpuMeshes meshes, float detail, bool decorations)
{
    /// <summary>Metres by which a tree whose foot is farther than the camera's subject may still hang over him.</summary>
    const float Crown = 3;

    PlantPlace[] places = [];

    public void Draw(DrawList list, View view)
    {
        if (list[Surface.Plant].Count == 0) return;
        // Zero without a subject, which leaves the peeped band empty.
        float subject = view.Camera.Subject is { } point ? Vector3.Distance(point, view.Eye) + Crown : 0;
        Rlgl.DisableBackfaceCulling();
        var frustum = view.Frustum;
        foreach (var (renderer, _) in list[Surface.Plant])
        {
            // Decoration is left out when it is switched off or when the shader detail is below
            // 300.
            if (renderer is not Plants plants || plants.Decoration && (!decorations || Quality.ShaderDetail < 300)) continue;
            var mesh = plants.Mesh!;
            // Without a far mesh the near one serves the whole reach.
            float change = mesh.Far is null ? plants.Reach : plants.FarFrom * detail;
            // With a subject 10 metres away, subject is 13; if change is 40, the peeped shader
            // gets 0 to 13, the plain one 13 to 40 and the far mesh the rest up to Reach.
            float peeped = plants.Decoration ? 0 : Math.Min(subject, change);
            if (peeped > 0)
            {
                Dress(shaders.PeepedPlant, view.Mood);
                Send(plants, mesh, frustum, view.Eye, 0, peeped);
            }
            Dress(shaders.Plant, view.Mood);
            Send(plants, mesh, frustum, view.Eye, peeped, change);
            if (mesh.Far is not null) Send(plants, mesh.Far, frustum, view.Eye, change, plants.Reach);
        }
        Rlgl.EnableBackfaceCulling();
    }

    /// <summary>Into the sun's map; grass throws no shadow.</summary>
    public void Shade(DrawList list, in Frustum frustum, View view)
    {
        if (list[Surface.Plant].Count == 0) return;
        shaders.PlantShade.Set("view", view.Shadow);
        Rlgl.DisableBackfaceCulling();
        foreach (var (renderer, _) in list[Surface.Plant])
            if (renderer is Plants { Decoration: false, CastsShadow: true } plants)
                Send(plants, plants.Mesh!.Shade ?? plants.Mesh, frustum, view.Eye, 0, plants.Reach);
        Rlgl.EnableBackfaceCulling();
    }

    static void Dress(WorldShader shader, Mood mood)
    {
        shader.Set("tint", new Vector4(mood.Leaves, 0));
        shader.Set("dust", mood.Dust);
    }

    void Send(Plants plants, Mesh mesh, in Frustum frustum, Vector3 eye, float from, float to)
    {
        // Grows to hold every place of these plants, so there is room even if all are visible; it
        // is kept for later calls.
        if (places.Length < plants.Places.Length) places = new PlantPlace[plants.Places.Length];
        int count = plants.Collect(frustum, eye, from, to, places);
        meshes.Draw(mesh, places.AsSpan(0, count));
    }
}
