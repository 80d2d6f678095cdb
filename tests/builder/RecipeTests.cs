/*
 * Builds a doll from short recipes and checks the shape and movement of the model, or the fault
 * that a wrong recipe gives. The constructor writes a full set that fits together: skeleton,
 * clips, animator, pieces and the model that names them. A test replaces one of these files, calls
 * Build, and then loads the doll from the package. The model asks for its bones at scale 2, so
 * measures in the tests are twice those in the recipes.
 */
using System.Numerics;
using Engine;

namespace Tests.BuilderRoom;

public sealed class RecipeTests : IDisposable
{
    readonly TempFolder folder = new();

    public RecipeTests()
    {
        folder.Write("in/packages.xml", """<packages><package name="dolls" from="dolls"/></packages>""");
        folder.Write("in/models/skeletons/doll.bones", "skeleton doll\nbody - 0 0 0\narm body 0 1 0 hangs\npoint 3 arm 0 0 0");
        // The clip wave turns the arm from 0 to 90 within one second; the animator below plays it
        // under the name greet.
        folder.Write("in/models/clips/doll.clips", "clip doll idle 1 loop\n0 arm 0\nclip doll wave 1\n0 arm 0\n1 arm 90");
        folder.Write("in/models/animators/doll.animators", "animator doll doll\nidle greet=wave");
        folder.Write("in/models/pieces/doll.pieces",
            "piece trunk\npaint coat C8402F\non body 1 arm\nloft coat 6 : 0 .2, 1 .2, 2 .1\nbox coat : 0 .5 0 1 1 1");
        folder.Write("in/dolls/doll.model", "model doll\nbones doll 2\nmoves doll\ncapsule .5 2\npieces trunk");
    }

    public void Dispose()
    {
        Runtime.Stop();
        folder.Dispose();
    }

    string Build() => TestBuild.Run(folder);

    [Fact]
    public void A_model_is_a_figure_that_moves_by_its_clips_and_carries_things()
    {
        Runtime.Start(new());
        Assert.Equal("", Build());
        var doll = Package.Open(folder["out/dud/dolls.dud"])!.Load<Node>("doll")!.Copy();
        var mesh = doll.Find("mesh")!.Get<FigureRenderer>()!.Mesh!;
        Assert.True(mesh.Dyeable);
        // The loft's last ring is at height 2, and that is the top of the doll.
        Assert.Equal(4, mesh.High.Y, 2);                 // twice as large as written
        Assert.True(Volume(mesh) > 0, "Its faces look inwards.");

        var animator = doll.Get<Animator>()!;
        Assert.True(animator.Play("greet"));
        // One second is the full length of wave, so the arm has reached 90.
        Runtime.Frame(1);
        // The point is 1 below the arm's joint, which is at height 1. A quarter turn brings it 1
        // to the front at the height of the joint, and the scale makes that 0, 2, 2.
        var hand = animator.Point(3)!.Position;          // the hanging arm has been raised to the front
        Assert.True(Vector3.Distance(new(0, 2, 2), hand) < .01f, $"{hand}");
    }

    [Fact]
    public void A_mark_lies_on_the_shape_above_it_and_ends_at_its_edge()
    {
        Runtime.Start(new());
        folder.Write("in/models/pieces/doll.pieces",
            "piece trunk\npaint coat C8402F\nball coat 16 : 0 1 0 .1\nclose spot coat : .08 1 .05 .05");
        Assert.Equal("", Build());
        var mesh = Package.Open(folder["out/dud/dolls.dud"])!.Load<Node>("doll")!.Find("mesh")!.Get<FigureRenderer>()!.Mesh!;
        // The spot is marked close, so it may be in the close mesh only. Its Flat finish tells its
        // corners from those of the ball.
        Assert.DoesNotContain(mesh.Vertices, corner => corner.Finish == Finish.Flat);
        var mark = mesh.Close!.Vertices.Where(corner => corner.Finish == Finish.Flat).ToList();
        // Assert.All passes on an empty list, so the checks below mean something only if there is
        // a mark.
        Assert.NotEmpty(mark);
        // The ball's centre 0, 1, 0 and radius .1 become 0, 2, 0 and .2. The mark may sink 2 mm
        // below that surface or stand 4 mm above it.
        Assert.All(mark, corner => Assert.InRange(Vector3.Distance(corner.Position, new(0, 2, 0)), .198f, .204f));
        Assert.All(mark, corner => Assert.True(corner.Position.Z > 0 && corner.Normal.Z > -.1f, "It is on the back."));
    }

    [Fact]
    public void A_loft_of_one_ring_faces_up_even_when_it_is_mirrored()
    {
        Runtime.Start(new());
        folder.Write("in/models/pieces/doll.pieces", "piece trunk\npaint coat C8402F\non body\nboth loft coat 6 : 1 .2 .2 .5");
        Assert.Equal("", Build());
        var mesh = Package.Open(folder["out/dud/dolls.dud"])!.Load<Node>("doll")!.Find("mesh")!.Get<FigureRenderer>()!.Mesh!;
        // Mirroring turns the order of a triangle's corners round, and with it the side that it
        // faces. A mirrored half that isn't turned back would have normals that point down.
        Assert.All(mesh.Vertices, corner => Assert.True(corner.Normal.Y > .9f));
    }

    [Fact]
    public void Rain_falls_through_no_roof_even_when_it_is_mirrored()
    {
        Runtime.Start(new());
        folder.Write("in/models/pieces/doll.pieces", "piece trunk\npaint coat C8402F\non body\nboth roof coat>coat : 5 0 0 8.4 5.8 1.5 5.4 .25");
        Assert.Equal("", Build());
        var mesh = Package.Open(folder["out/dud/dolls.dud"])!.Load<Node>("doll")!.Find("mesh")!.Get<FigureRenderer>()!.Mesh!;
        // A corner as seen from straight above, with its height left out.
        Vector2 Seen(int i) => new(mesh.Vertices[mesh.Indices[i]].Position.X, mesh.Vertices[mesh.Indices[i]].Position.Z);
        // Tells on which side of the line from a to b the drop falls; zero is on the line. With a
        // at 0, 0 and b at 1, 0, a drop at 0, 1 gives 1 and one at 0, -1 gives -1.
        float Side(Vector2 a, Vector2 b, Vector2 drop) => (b.X - a.X) * (drop.Y - a.Y) - (b.Y - a.Y) * (drop.X - a.X);
        // Lets drops fall on a fine grid over one half and, with -x, over its mirror image. A drop
        // is caught if it is on the same side of all three edges of some triangle. As that side
        // must be the positive one, triangles that face down catch nothing, and a half that is
        // inside out fails.
        for (float x = 2; x < 18; x += .11f)
            for (float z = -5.5f; z < 5.5f; z += .13f)
                foreach (var drop in (Vector2[])[new(x, z), new(-x, z)])
                    Assert.True(Enumerable.Range(0, mesh.Triangles).Any(i => Side(Seen(i * 3), Seen(i * 3 + 1), drop) >= 0
                        && Side(Seen(i * 3 + 1), Seen(i * 3 + 2), drop) >= 0 && Side(Seen(i * 3 + 2), Seen(i * 3), drop) >= 0), $"{drop}");
    }

    /// <summary>Positive when the corners of every triangle run anticlockwise seen from outside, in a left-handed world.</summary>
    static float Volume(Mesh mesh)
    {
        float sum = 0;
        // Each triangle forms a pyramid with the origin, and the product is six times its volume,
        // with a sign that depends on the order of the corners. Parts outside the mesh cancel out
        // in the sum. Only the sign is of use, so nothing is divided by six.
        for (int i = 0; i < mesh.Indices.Length; i += 3) sum -= Vector3.Dot(At(i), Vector3.Cross(At(i + 1), At(i + 2)));
        return sum;

        Vector3 At(int i) => mesh.Vertices[mesh.Indices[i]].Position;
    }

    [Theory]
    [InlineData("in/dolls/doll.model", "model doll\n\npieces trunk arms", "dolls/doll.model(3): No piece is called arms")]
    [InlineData("in/dolls/doll.model", "model doll\nbones dog\npieces trunk", "dolls/doll.model(2): No skeleton is called dog")]
    [InlineData("in/dolls/doll.model", "model doll\npaints coat red", "dolls/doll.model(2): The paint coat is a paint like")]
    [InlineData("in/models/pieces/doll.pieces", "piece trunk # made\npaint coat C8402F\non leg\nball coat : 0 0 0 1",
        "models/pieces/doll.pieces(4): No bone is called leg")]
    [InlineData("in/models/pieces/doll.pieces", "piece trunk\nball skin : 0 0 0 1",
        "models/pieces/doll.pieces(2): No paint is called skin")]
    [InlineData("in/models/pieces/doll.pieces", "piece trunk\npaint coat C8402F\nball coat : 0 0 0",
        "models/pieces/doll.pieces(3): \"0 0 0\" needs 4 numbers")]
    [InlineData("in/models/pieces/doll.pieces", "piece trunk\npaint coat C8402F\nblob coat : 0 0 0 1",
        "models/pieces/doll.pieces(3): No shape is called blob")]
    [InlineData("in/models/pieces/doll.pieces", "piece trunk\npaint coat C8402F\nshell coat : 0 1",
        "models/pieces/doll.pieces(3): A shell needs two rows")]
    [InlineData("in/models/animators/doll.animators", "animator doll doll\nidle\nkeep wave leg idle",
        "models/animators/doll.animators(3): doll has no bone leg")]
    [InlineData("in/models/clips/doll.clips", "clip doll idle 1\n0 arm x", "models/clips/doll.clips(2): arm is a number, not x")]
    [InlineData("in/models/animators/doll.animators", "animator doll doll\nidle fly",
        "models/animators/doll.animators(2): The skeleton doll has no clip called fly")]
    public void A_mistake_in_a_recipe_is_named_with_its_line(string file, string text, string expected)
    {
        // Replaces a single recipe and leaves the rest of the set whole, so the first error must
        // come from this file.
        folder.Write(file, text);
        Assert.StartsWith(expected, Build());
    }
}
