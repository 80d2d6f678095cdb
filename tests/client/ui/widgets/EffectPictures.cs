using System.Numerics;
using Engine;
using Engine.UI;

namespace Tests.ClientRoom.UI;

[Trait("needs", "window")]
public class EffectPictures
{
    [Fact]
    public void A_figure_and_an_effect_stand_between_the_widgets_of_a_window()
    {
        using var game = TestGame.InWindow();
        var screen = UIControlCenter.UIParent.AddChild("screen");
        screen.Add<Panel>();
        Plate("dialog_frame", new(460, 560), 0);

        var figure = screen.AddWidget<UIParticleWidget>("figure").Node;
        AssetBundleManager.Instance.LoadAssetBundle("pkg_role_npc.dud");
        var model = AssetBundleManager.Instance.LoadAssetSyncWithInstantiate<Node>("pkg_role_npc.dud", "dancer")!;
        model.SetParent(figure, keepWorld: false);
        (model.LocalPosition, model.LocalScale, model.LocalAngles) = (new(0, -210, 0), new(200), new(0, 160, 0));
        model.SetLayer(GameLayer.UI);
        figure.Get<UIParticleWidget>()!.initComponent();

        var effect = screen.AddWidget<UIParticleWidget>("effect").Node;
        effect.LocalScale = new(110);
        effect.LocalPosition = new(0, -60, -400);
        PrototypeManager.Instance.LoadText("Particel", """
            <?xml version="1.0" encoding="utf-8"?>
            <effects type="ParticelPrototype"><effect id="1" name="slash-hit" assetBundleName="pkg_effect.dud" /></effects>
            """);
        var player = effect.Add<UIParticleController>();
        player.Play(PrototypeManager.Instance.GetPrototype<ParticelPrototype>(1)!);
        Plate("title_sign", new(280, 72), 264);
        Plate("chat_strip", new(360, 60), -200);
        game.Until(() => effect.Children.Count > 0);
        game.Frames(5);
        using var picture = game.Picture();
        Pictures.Check(picture, "models_in_screens.jpg");

        void Plate(string sprite, Vector2 size, float height)
        {
            var plate = screen.AddWidget<Sprite>(sprite);
            (plate.SpriteName, plate.Size, plate.Node.LocalPosition) = (sprite, size, new(0, height, 0));
        }
    }
}
