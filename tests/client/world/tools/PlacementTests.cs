using System.Xml.Linq;

namespace Tests.ClientRoom.World;

public class PlacementTests
{
    [Theory]
    [InlineData("1,0,2|3.5,x,4|7", 3, "1,0,2|3.5,0,4|0,0,-1")]
    [InlineData("1,0,2|3,0,4|5,0,6", 1, "1,0,2")]
    [InlineData("1,0,2", 2, "1,0,2|9,0,9")]
    public void An_edited_path_is_written_back(string read, int points, string written)
    {
        var row = new SceneNPCPrototype { PatrolType = EnumPatrolType.Loop, PatrolParams = read, BirthPositon = new(9, 0, 9) };
        row.InitialPathMap();
        row.RefreshPathCount(points);
        Assert.Equal(written, row.CreateXmlNode().Attribute("patrolId")!.Value);
    }

    [Fact]
    public void A_row_that_nobody_has_moved_is_written_back_as_its_table_has_it()
    {
        var read = XElement.Parse("""
            <SceneNpc id="1" sceneId="2" npcId="3" npcGroupId="4" BirthPos="72.4,0,64.6" toDirection="0.3,0,-0.9" patrolTypeId="2"
                patrolId="1,0,2|3,0,4" stayTime="5" />
            """);
        var row = new SceneNPCPrototype();
        row.LoadData(read);
        row.InitialPathMap();
        Assert.Equal(read.ToString(), row.CreateXmlNode().ToString());
    }
}
