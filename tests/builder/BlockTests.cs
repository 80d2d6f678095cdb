/*
 * Builds a small map from text and checks two things that the builder works out from it: the
 * picture seen from above, and the places where people may stand. The constructor writes the map,
 * the pieces that it puts down, and a scene whose players begin at 25,0,10. Each test then adds
 * its own part, a picture line or a table of people, before it runs the build.
 */
using Engine;

namespace Tests.BuilderRoom;

public sealed class BlockTests : IDisposable
{
    readonly TempFolder folder = new();

    /// <summary>A yard with a shed and a pond, and a wall right across it at z 50.</summary>
    public BlockTests()
    {
        folder.Write("in/packages.xml", """<packages><package name="yard" from="maps/Yard.map"/></packages>""");
        folder.Write("in/models/pieces/yard.pieces",
            "piece shed\npaint clay B8906A\nbox clay : 0 1 0 6 4 6\npiece wall\npaint clay B8906A\nbox clay : 0 1 0 5 6 .3");
        folder.Write("in/maps/Yard.map",
            "size 0 0 50 75\nlevel 25 37 60\npool 38 20 5 1\nput shed 12 20 yaw 30\nline wall 5 : 0 50.5, 50 50.5");
        folder.Write("out/tables/SceneMap.xml", """<scenes><scene id="1" mapFile="Yard" birthPos="25,0,10" /></scenes>""");
    }

    public void Dispose() => folder.Dispose();

    [Fact]
    public void A_maps_picture_shows_its_water_and_its_houses_on_the_ground()
    {
        const int size = 1024;
        const float pixelsPerMetre = size / 75f;
        folder.Write("in/maps/Yard.map", "picture map_yard\n" + File.ReadAllText(folder["in/maps/Yard.map"]));
        Assert.Equal("", TestBuild.Run(folder));
        byte[] pixels = Package.Open(folder["out/dud/yard.dud"])!.Load<Texture>("map_yard")!.Pixels!;
        var (sand, pond, shed) = (At(25, 40), At(38, 20), At(12, 20));
        Assert.NotEqual(sand, shed);
        Assert.True(sand.Red > sand.Blue, "The ground isn't sand.");
        Assert.True(pond.Blue > pond.Red, "The pond isn't blue.");

        (byte Red, byte Green, byte Blue) At(float x, float z)
        {
            // The picture is square and its middle shows x 25, z 37.5, the middle of the map; rows
            // count downwards while z grows upwards. The pond at 38, 20 is thus read at column 512
            // + 13 * 13.65 = 689 and row 512 + 17.5 * 13.65 = 750.
            int column = (int)(size / 2 + (x - 25) * pixelsPerMetre), row = (int)(size / 2 - (z - 37.5f) * pixelsPerMetre);
            int at = (row * size + column) * 4;
            return (pixels[at], pixels[at + 1], pixels[at + 2]);
        }
    }

    /// <summary>
    /// The last place is open ground, but the wall runs from x 0 to 50, the map's whole width, and
    /// cuts it off from the birth place.
    /// </summary>
    [Theory]
    [InlineData("25,0,40", "")]
    [InlineData("12,0,20", "Nobody can stand there.")]      // in the shed
    [InlineData("38,0,20", "Nobody can stand there.")]      // in the pond
    [InlineData("0.5,0,30", "Nobody can stand there.")]     // on the edge
    [InlineData("25,0,60", "No way leads there")]
    public void People_stand_only_where_a_player_can_get_to(string place, string fault)
    {
        string people = $"<places>\n<SceneNpc id=\"7\" sceneId=\"1\" BirthPos=\"{place}\" /></places>";
        folder.Write("in/tables/yard/SceneNpc.xml", people);
        folder.Write("out/tables/SceneNpc.xml", people);
        string errors = TestBuild.Run(folder);
        // Every text starts with an empty one, so StartsWith would let any error pass here.
        if (fault == "") Assert.Equal("", errors);
        else Assert.StartsWith($"tables/yard/SceneNpc.xml(2): Row 7, BirthPos=\"{place}\": {fault}", errors);
    }
}
