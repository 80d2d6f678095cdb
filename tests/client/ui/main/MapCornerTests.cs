using Engine;

namespace Tests.ClientRoom.UI.Main;

public sealed class MapCornerTests
{
    const int provingGround = 15200;

    [Fact]
    public void A_scene_whose_name_fills_the_plate_still_shows_its_line()
    {
        using var game = TestGame.InWorld(language: DeviceLanguage.English, level: 60);
        game.GoTo(provingGround, 37, 50);
        var corner = Node.FindComponent<MainMapItem>();
        game.Until(() => TestGame.Reads("The Proving Ground", corner) && TestGame.Reads("Ch. 1", corner));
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
