using System.Numerics;
using System.Runtime.InteropServices;
using Silk.NET.OpenGL;
using static Engine.Hardware.Gpu;

namespace Engine.Hardware;

/// <summary>Draws the interface's quads: one draw for each call of the canvas.</summary>
public sealed unsafe class QuadPainter
{
    const int Buffers = 3;                      // the card may still read the last frame's corners
    const int MostVertices = 65536;             // what 16-bit indices reach
    const int Stride = 20;

    const string Corners = """
        #version 330
        layout(location = 0) in vec2 place;
        layout(location = 1) in vec2 corner;
        layout(location = 2) in vec4 colour;
        uniform vec4 window;                    // width, height, 1 for a picture whose first row is the lowest
        out vec2 at;
        out vec2 uv;
        out vec4 tint;
        void main()
        {
            at = place;
            uv = vec2(corner.x, window.z > .5 ? 1. - corner.y : corner.y);
            tint = vec4(colour.rgb * colour.a, colour.a);
            gl_Position = vec4(place / window.xy * 2. - 1., 0., 1.);
        }
        """;

    const string Pixels = """
        #version 330
        in vec2 at;
        in vec2 uv;
        in vec4 tint;
        uniform sampler2D picture;
        uniform vec4 clip;
        uniform vec4 look;                      // softness sideways and upwards, greyness, how much it covers
        out vec4 result;
        void main()
        {
            vec4 c = texture(picture, uv);
            c.rgb = mix(c.rgb, vec3(dot(c.rgb, vec3(.3, .59, .11))), look.z) * tint.rgb;
            c.a *= tint.a;
            vec2 soft = max(look.xy, 1.);
            vec2 inside = clamp((min(at - clip.xy, clip.zw - at) + .5) / soft, 0., 1.);
            result = vec4(c.rgb, c.a * look.w) * inside.x * inside.y;
        }
        """;

    readonly GpuTextures textures;
    readonly Shader shader = new("quads", Corners, Pixels);
    readonly int window, clip, look;
    readonly uint array = Gl.GenVertexArray();
    readonly uint[] buffers = new uint[Buffers];
    readonly int[] rooms = new int[Buffers];
    int current, firstVertex;
    (Vector4 Clip, Vector4 Look, uint Texture, bool Flipped) state;

    public QuadPainter(GpuTextures textures)
    {
        this.textures = textures;
        (window, clip, look) = (shader.Place("window"), shader.Place("clip"), shader.Place("look"));
        var indices = new ushort[MostVertices / 4 * 6];
        for (int quad = 0, i = 0; quad < MostVertices / 4; quad++)
            foreach (int corner in (ReadOnlySpan<int>)[0, 1, 2, 0, 2, 3]) indices[i++] = (ushort)(quad * 4 + corner);
        Gl.BindVertexArray(array);
        Gpu.NewBuffer<ushort>(BufferTargetARB.ElementArrayBuffer, indices);
        Gl.BindVertexArray(0);
    }

    /// <summary>Texture changes of the last frame; they are what a busy screen pays for.</summary>
    public int TextureChanges { get; private set; }

    /// <param name="models">What screens show in the gaps between their quads.</param>
    public void Draw(Canvas canvas, int width, int height, ScreenModels? models = null)
    {
        TextureChanges = 0;
        if (canvas.VertexCount > 0) Upload(canvas);
        bool begun = false;
        foreach (ref readonly var call in CollectionsMarshal.AsSpan(canvas.Calls))
        {
            if (models is not null && models.Next < call.Queue)
            {
                models.Draw(call.Queue);
                begun = false;
            }
            if (!begun) Begin(width, height);
            begun = true;
            Draw(call, width, height);
        }
        models?.Draw(int.MaxValue);
    }

    void Begin(int width, int height)
    {
        Gpu.Blend(premultiplied: true);
        Gl.Enable(EnableCap.Blend);
        Gl.BindVertexArray(array);
        shader.Use();
        Gl.Disable(EnableCap.DepthTest);
        Gl.Disable(EnableCap.CullFace);
        Gl.ActiveTexture(TextureUnit.Texture0);
        state = default;
        Set(window, new(width, height, 0, 0));
    }

    void Draw(in CanvasCall call, int width, int height)
    {
        uint texture = textures.Find(call.Texture);
        if (texture == 0 || call.VertexCount == 0) return;
        if (texture != state.Texture)
        {
            Gl.BindTexture(TextureTarget.Texture2D, texture);
            TextureChanges++;
        }
        bool flipped = call.Texture.Pixels is null;
        if (flipped != state.Flipped) Set(window, new(width, height, flipped ? 1 : 0, 0));
        var edges = call.Clip == default ? new(-1e6f, -1e6f, 1e6f, 1e6f) : call.Clip;
        if (edges != state.Clip) Set(clip, edges);
        var style = new Vector4(call.Softness, call.Look == CanvasLook.Grey ? 1 : 0, call.Look == CanvasLook.Additive ? 0 : 1);
        if (style != state.Look) Set(look, style);
        state = (edges, style, texture, flipped);

        for (int done = 0; done < call.VertexCount;)
        {
            int first = call.FirstVertex + done, count = Math.Min(call.VertexCount - done, MostVertices);
            if (first < firstVertex || first + count > firstVertex + MostVertices) Aim(first);
            Gpu.DrawTriangles((first - firstVertex) / 4 * 6, count / 4 * 6);
            done += count;
        }
    }

    void Upload(Canvas canvas)
    {
        Gl.BindVertexArray(array);
        current = (current + 1) % Buffers;
        if (rooms[current] < canvas.VertexCount)
        {
            if (buffers[current] != 0) Gl.DeleteBuffer(buffers[current]);
            rooms[current] = canvas.Vertices.Length;
            buffers[current] = Gpu.NewRoom(rooms[current] * Stride);
        }
        Gpu.Fill<CanvasVertex>(buffers[current], canvas.Vertices.AsSpan(0, canvas.VertexCount));
        Aim(0);
    }

    /// <summary>Makes this the corner that index 0 means.</summary>
    void Aim(int vertex)
    {
        firstVertex = vertex;
        Gl.BindBuffer(BufferTargetARB.ArrayBuffer, buffers[current]);
        Gpu.Attribute(0, 2, VertexAttribPointerType.Float, false, Stride, vertex * Stride);
        Gpu.Attribute(1, 2, VertexAttribPointerType.Float, false, Stride, vertex * Stride + 8);
        Gpu.Attribute(2, 4, VertexAttribPointerType.UnsignedByte, true, Stride, vertex * Stride + 16);
    }

    static void Set(int place, Vector4 value) => Gl.Uniform4(place, value);
}
