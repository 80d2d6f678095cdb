namespace Tests.ClientRoom.World;

public class PortalTests
{
    /// <param name="portals">Each leads from the scene of its first digit to that of its second; their rows count from 1.</param>
    [Theory]
    [InlineData("12 12", 2, "2")]               // of two alike the later
    [InlineData("12 23 31", 3, "1 2")]
    [InlineData("31 13 12 24 34", 4, "2 5")]    // of two as short the one whose scene comes first
    [InlineData("19 12 23 34", 4, "2 3 4")]     // a dead end doesn't end the search,
    [InlineData("12 29 23", 3, "1 3")]          // nor hide the portals behind it
    [InlineData("12 31", 3, "")]
    public void The_way_from_scene_1_passes_the_fewest_portals(string portals, int goal, string way)
    {
        using var game = TestGame.Start();
        var rows = portals.Split(' ').Select((link, i) => $"""<link id="{i + 1}" inSceneId="{link[0]}" toSceneId="{link[1]}" />""");
        TestGame.PutRows<SceneLinkPrototype>(string.Concat(rows));
        Assert.Equal(way, string.Join(' ', PortalManager.GetProtalPath(1, goal)!.portals.Select(portal => portal.PrototypeId)));
    }
}
