using Engine;

namespace Tests.ClientRoom.World;

public sealed class PatrolViewTests
{
    [Fact]
    public void A_path_shows_a_figure_at_each_point_any_other_row_one_and_switching_off_takes_all_away()
    {
        using var game = TestGame.WithContent();
        TestGame.PutRows<SceneNPCPrototype>("""
            <SceneNpc id="1" sceneId="1001" npcId="1001" patrolTypeId="2" patrolId="1,0,2|3,0,4" />
            <SceneNpc id="2" sceneId="1001" npcId="2001" BirthPos="5,0,6" patrolTypeId="0" patrolId="3" />
            <SceneNpc id="3" sceneId="1002" npcId="2001" />
            """);
        EditorNPCScenePath.Toggle(1001);
        var view = Node.FindComponent<EditorNPCScenePath>()!.Node;
        Assert.Equal([("1___0", 1f, 2f), ("1___1", 3, 4), ("2__", 5, 6)],
            view.Children.Select(one => (one.Name, one.Position.X, one.Position.Z)));
        EditorNPCScenePath.Toggle(1001);
        Assert.Empty(view.Children);
    }
}
