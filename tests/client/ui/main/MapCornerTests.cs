using Engine;
using Engine.UI;

namespace Tests.ClientRoom.UI.Main;

public sealed class MapCornerTests
{
    const int provingGround = 15200;

    [Fact]
    public void The_plate_has_room_for_each_scenes_name_and_line()
    {
        using var game = TestGame.InWorld(language: DeviceLanguage.English, level: 60);
        game.GoTo(provingGround, 37, 50);
        var corner = Node.FindComponent<MainMapItem>();
        game.Until(() => TestGame.Reads("The Proving Ground (Ch. 1)", corner));
        var plate = ObjectCommon.GetChild(corner!.Node, "Name_Label")!.Get<Label>()!;
        Assert.All(PrototypeManager.Instance.GetTableList<SceneMapPrototype>(), scene =>
        {
            plate.Text = Lang.PlaceAndLine.With(scene.Name, "Ch. 1");
            Assert.False(plate.Block.IsCut, plate.Text);
        });
    }

    [Fact]
    public void The_players_place_is_shown_on_arrival_and_follows_a_leap()
    {
        using var game = TestGame.InWorld(level: 60);
        game.GoTo(provingGround, 37.5f, 50.5f);
        var corner = Node.FindComponent<MainMapItem>();
        game.Until(() => TestGame.Reads("37.50", corner));
        EntityManager.User!.ForceMoveTo(EntityManager.User.position with { X = 38.9f });
        game.Until(() => TestGame.Reads("38.50", corner));
    }
}
