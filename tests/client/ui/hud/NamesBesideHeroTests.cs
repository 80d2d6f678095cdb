using System.Numerics;
using Engine;
using Engine.UI;
using Tests.ClientRoom.World;

namespace Tests.ClientRoom.UI;

public sealed class NamesBesideHeroTests : FigureWorld
{
    [Fact]
    public void A_name_that_would_cover_the_players_own_figure_stands_beside_it_and_stays_on_its_side()
    {
        var user = Loaded(EntityManager.User!);
        TPCamera.instance.EnableCamera = false;
        var camera = new Node("camera") { Position = new(0, 1, -5) }.Add<Camera>();
        Game.Open<UIHeadPanel>(EnumUIType.HeadUI);
        var mate = Passer.Enter(2, "mate", new(.1f, -.6f, 0));
        Game.Frames(60);
        var plate = mate.uiHeadInfo!;
        for (int step = 0; step < 20; step++)
        {
            mate.ForceMoveTo(new(.1f * (step % 3 - 1), -.6f, 0));
            Game.Frames(5);
            var name = plate.Room.Moved(new(plate.Aside, plate.Rise));
            var chest = camera.WorldToViewport(user.position + Vector3.UnitY);
            Assert.Equal((1, 0), (plate.Alpha, plate.Rise));
            Assert.True(name.Min.X > UIRoot.Current!.FromView(new(chest.X, chest.Y)).X + 15, $"{name} {chest}");
        }
    }
}
