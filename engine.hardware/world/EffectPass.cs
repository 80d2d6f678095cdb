/*
 * Gathers the vertices of all effects in one EffectBuffer and draws them with a single call. Each
 * public Draw begins the buffer anew, lets its sources append to it and ends in Finish, which
 * uploads through Send and draws. The vertex array and the card's buffer outlive the call, and the
 * buffer is replaced only when it is too small. After Free nothing may be drawn.
 */
using System.Numerics;
using Silk.NET.OpenGL;
using static Engine.Hardware.Gpu;

namespace Engine.Hardware;

/// <summary>Draws all effects of a view at once, and the glow of lanterns with them.</summary>
sealed unsafe class EffectPass(WorldShaders shaders, uint noise)
{
    const float LampsUpTo = 60;

    readonly EffectBuffer effects = new();
    readonly uint array = Gl.GenVertexArray();
    uint vertices;
    /// <summary>
    /// Counted in vertices, not bytes; 0 until the first upload, which makes Send create the
    /// buffer.
    /// </summary>
    int room;

    /// <param name="list">Its figures get a dark disc instead of a shadow if there is no shadow map.</param>
    public void Draw(View view, DrawList list, uint spots)
    {
        const float clearPartOfTheWay = .9f, leastClear = 3, mostClear = 6;
        effects.Begin(view.Eye, view.Right, view.Up, Stage.Land);
        if (spots != 0) Spots(list, spots);
        Lamps(view);
        // Layers holds one bit for each layer; the shift binds tighter than the &, so the source's
        // own bit is what gets tested.
        foreach (var source in Stage.Effects)
            if ((view.Camera.Layers >> source.Node.Layer & 1) != 0) source.Draw(effects);
        DebugLines.Draw(effects);
        // W is the depth along the view direction, not the straight distance; without a subject
        // all four numbers are 0.
        var subject = view.Camera.Subject is { } chest ? new Vector4(chest, Vector3.Dot(chest - view.Eye, view.Forward)) : default;
        // A subject 5 m deep gives 4.5 m; one at 2 m gives 1.8, raised to 3, and one at 10 m gives
        // 9, lowered to 6. Without a subject it is 3.
        Finish(view, Math.Clamp(subject.W * clearPartOfTheWay, leastClear, mostClear), subject);
    }

    /// <summary>Single effects inside a screen.</summary>
    public void Draw(View view, List<EffectSource> sources)
    {
        effects.Begin(view.Eye, view.Right, view.Up, null);
        foreach (var source in sources) source.Draw(effects);
        Finish(view, clear: .01f);
    }

    /// <param name="clear">Metres before the eye in which effects thin out.</param>
    /// <param name="subject">Whom they mustn't hide, and how far away he is.</param>
    void Finish(View view, float clear, Vector4 subject = default)
    {
        if (effects.Count == 0) return;
        Send();
        var shader = shaders.Effect;
        shader.Set("view", view.Clip);
        shader.Set("time", view.Time);
        shader.Set("clear", clear);
        shader.Set("eye", view.Eye);
        shader.Set("subject", subject);
        shader.Set("noise", 1, noise);
        // Both sides of the triangles are drawn, for this call only; other passes draw without
        // switching culling on themselves.
        Gl.Disable(EnableCap.CullFace);
        Gl.BindVertexArray(array);
        Gl.DrawArrays(PrimitiveType.Triangles, 0, (uint)effects.Count);
        Gl.Enable(EnableCap.CullFace);
    }

    /// <summary>Dark spots under the figures of some layers, in place of shadows.</summary>
    void Spots(DrawList list, uint layers)
    {
        foreach (var (renderer, distance) in list[Surface.Figure])
        {
            if (renderer is not FigureRenderer { CastsShadow: true, IsCarried: false }) continue;
            if (distance > 40 || (layers >> renderer.Node.Layer & 1) == 0) continue;
            var bounds = renderer.Bounds;
            // A radius of 2 m gives a disc of 1.3 m; from about 3.1 m on it stays at 2.
            effects.Floor(renderer.Node.Position, Math.Min(bounds.Radius * .65f, 2), 0, EffectLook.Disc, new(.02f, .02f, .05f, .75f), 2);
        }
    }

    void Lamps(View view)
    {
        float burning = view.Mood.Lamps;
        if (burning <= 0) return;
        foreach (var light in Stage.Lights)
        {
            if (light.Kind != LightKind.Lamp) continue;
            var place = light.Node.Position;
            if (Vector3.DistanceSquared(place, view.Eye) > LampsUpTo * LampsUpTo) continue;
            var colour = new Vector4(light.Colour.R, light.Colour.G, light.Colour.B, 0) * burning;
            // Where there is no land, the disc lies at the lamp's own height.
            var below = place with { Y = Stage.Land?.HeightAt(place.X, place.Z) ?? place.Y };
            effects.Floor(below, light.Range, 0, EffectLook.Disc, colour * 1.1f);
            effects.Sprite(place, light.Range * .31f, 0, EffectLook.Disc, colour * .6f);
        }
    }

    /// <summary>
    /// Growing in powers of two keeps new buffers rare: 1000 vertices make room for 1024, and only
    /// the 1025th asks for another. The attributes must be set again each time, since the vertex
    /// array remembers the buffer they were set with, and the array has to be bound before that.
    /// </summary>
    void Send()
    {
        Gl.BindVertexArray(array);
        if (effects.Count > room)
        {
            if (vertices != 0) Gl.DeleteBuffer(vertices);
            room = (int)BitOperations.RoundUpToPowerOf2((uint)effects.Count);
            vertices = Gpu.NewRoom(room * sizeof(EffectVertex));
            Gpu.Attribute(0, 3, VertexAttribPointerType.Float, false, sizeof(EffectVertex), 0);
            Gpu.Attribute(1, 3, VertexAttribPointerType.Float, false, sizeof(EffectVertex), 12);
            Gpu.Attribute(2, 4, VertexAttribPointerType.UnsignedByte, true, sizeof(EffectVertex), 24);
        }
        Gpu.Fill(vertices, effects.Vertices);
    }

    /// <summary>
    /// The noise texture was handed in and stays; the buffer is 0 if no effect was ever drawn.
    /// </summary>
    public void Free()
    {
        Gl.DeleteVertexArray(array);
        if (vertices != 0) Gl.DeleteBuffer(vertices);
    }
}
