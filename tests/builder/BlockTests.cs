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
        if (fault == "") Assert.Equal("", errors);
        else Assert.StartsWith($"tables/yard/SceneNpc.xml(2): Row 7, BirthPos=\"{place}\": {fault}", errors);
    }
}
