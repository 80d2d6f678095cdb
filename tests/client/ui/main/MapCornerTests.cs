using Engine;

namespace Tests.ClientRoom.UI.Main;

public sealed class MapCornerTests
{
    [Fact]
    public void A_scene_whose_name_fills_the_plate_still_shows_its_line()
    {
        const int provingGround = 15200;
        using var game = TestGame.InWorld(language: DeviceLanguage.English, level: 60);
        game.GoTo(provingGround, 37, 50);
        var corner = Node.FindComponent<MainMapItem>();
        game.Until(() => TestGame.Reads("The Proving Ground", corner) && TestGame.Reads("Line 1", corner));
    }
}
