/*
 * Sets the shader values for buildings, boards, ground, water and sky, and leaves the drawing of
 * meshes to GpuMeshes. Buildings offers each part to GlassPass and draws only what it doesn't
 * take, so GlassPass.Begin must have run for the same view. GlassPass borrows Dress for its own
 * buildings, and FinePass borrows WholePicture to lay its canvas over the picture.
 */
using System.Numerics;
using Silk.NET.OpenGL;
using static Engine.Hardware.Gpu;

namespace Engine.Hardware;

/// <summary>Draws buildings, ground, water and the sky behind it all.</summary>
sealed class LandPass(WorldShaders shaders, GpuMeshes meshes, GpuTextures textures, uint emptyArray)
{
    static readonly Vector3 shallow = Mood.Paint(0x6FB5A4, 1), deep = Mood.Paint(0x1F5F73, 1);

    /// <summary>
    /// Draws the runs of indices between the parts that the glass takes. With parts at 0, 30 and
    /// 60, each 30 long, and the middle one taken, it draws 0 to 30, then 60 to 90. Parts must be
    /// in rising order of First, or a run would get a negative length; empty runs are dropped by
    /// GpuMeshes. Takes also notes the part for later drawing, so ask once per part.
    /// </summary>
    public void Buildings(DrawList list, View view, GlassPass glass)
    {
        foreach (var (renderer, _) in list[Surface.Building])
        {
            Dress(shaders.Solid(bones: false), renderer, view);
            var mesh = renderer.Mesh!;
            int next = 0;
            if (glass.MayTake(renderer))
                foreach (var part in glass.PartsOf(renderer))
                    if (glass.Takes(renderer, part))
                    {
                        meshes.Draw(mesh, next, part.First - next);
                        next = part.First + part.Count;
                    }
            meshes.Draw(mesh, next, mesh.Indices.Length - next);
        }
    }

    /// <summary>
    /// The colour goes in as it is, while FigurePass squares it; the last number of the tint, a
    /// figure's flash, is 0 here.
    /// </summary>
    public static void Dress(WorldShader shader, Renderer renderer, View view)
    {
        shader.Set("rim", 0f);
        shader.Set("reached", 1f);
        shader.Set("tint", new Vector4(renderer.Colour.R, renderer.Colour.G, renderer.Colour.B, 0));
        shader.Set("dye", Vector4.Zero);
        shader.Set("dust", view.Mood.Dust);
        shader.Set("model", renderer.Node.World);
    }

    public void Boards(DrawList list)
    {
        foreach (var (renderer, _) in list[Surface.Board])
        {
            if (renderer is not Board { Picture: { } picture } board) continue;
            var shader = shaders.Board;
            shader.Set("tint", board.Colour);
            shader.Set("scroll", new Vector3(board.Offset, board.Next is null ? 0 : board.Blend));
            shader.Set("picture", 3, textures.Find(picture));
            // Without a next picture the current one fills both places, and the blend above is 0.
            shader.Set("next", 4, textures.Find(board.Next ?? picture));
            shader.Set("model", board.Node.World);
            meshes.Draw(board.Mesh!);
        }
    }

    public void Ground(DrawList list, View view)
    {
        if (list[Surface.Ground].Count == 0) return;
        var paints = view.Mood.Ground;
        // The mood's paints come in pairs, dark then light, so it needs at least eight.
        Span<Vector3> dark = [paints[0], paints[2], paints[4], paints[6]], light = [paints[1], paints[3], paints[5], paints[7]];
        var shader = shaders.Ground;
        shader.Set("dark", dark);
        shader.Set("light", light);
        Flat(list[Surface.Ground], shader);
    }

    public void Water(DrawList list)
    {
        if (list[Surface.Water].Count == 0) return;
        var shader = shaders.Water;
        shader.Set("shallow", shallow);
        shader.Set("deep", deep);
        Flat(list[Surface.Water], shader);
    }

    void Flat(List<DrawList.Entry> entries, WorldShader shader)
    {
        foreach (var (renderer, distance) in entries)
        {
            shader.Set("origin", renderer.Node.Position);
            var mesh = renderer.Mesh!;
            // Measured to the near edge: a patch of radius 20 keeps its full mesh at 60 m, and
            // takes the far one, if it has any, beyond 65 m.
            meshes.Draw(distance - mesh.Radius > 45 ? mesh.Far ?? mesh : mesh);
        }
    }

    /// <summary>One triangle behind everything, where nothing else is; left out while the camera looks down.</summary>
    public void Sky(View view)
    {
        var camera = view.Camera;
        float half = camera.FieldOfView * MathF.PI / 360;
        // True when even the upper edge of the picture is more than 12 degrees below the horizon.
        // With a field of view of 60 degrees, half is 30: looking 45 degrees down gives -15 and
        // skips the sky, 40 gives -10 and draws it.
        if (MathF.Asin(view.Forward.Y) + half < -12 * MathF.PI / 180) return;
        var shader = shaders.Sky;
        float up = MathF.Tan(half);
        shader.Set("depth", 1f);
        shader.Set("rayX", view.Right * (up * view.Width / view.Height));
        shader.Set("rayY", view.Up * up);
        shader.Set("rayZ", view.Forward);
        shader.Set("horizon", view.Mood.Horizon);
        shader.Set("ridge", view.Mood.Ridge);
        shader.Set("clouds", view.Mood.Clouds);
        shader.Set("turn", view.SkyTurn);
        WholePicture();
    }

    /// <summary>
    /// Sends three corners without any vertex data, so the shader must place them by their number;
    /// the caller sets that shader first.
    /// </summary>
    public void WholePicture()
    {
        Gl.BindVertexArray(emptyArray);
        Gl.Disable(EnableCap.CullFace);
        Gl.DrawArrays(PrimitiveType.Triangles, 0, 3);
        Gl.Enable(EnableCap.CullFace);
    }
}
