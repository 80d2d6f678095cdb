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
        var model = AddDancer(figure);
        (model.LocalPosition, model.LocalScale, model.LocalAngles) = (new(0, -210, 0), new(200), new(0, 160, 0));

        var effect = screen.AddWidget<UIParticleWidget>("effect").Node;
        effect.LocalScale = new(110);
        effect.LocalPosition = new(0, -60, -400);
        PlayHit(effect);
        Plate("title_sign", new(280, 72), 264);
        Plate("chat_strip", new(360, 60), -200);
        game.Until(() => effect.GetBelow<Emitter>() is not null);
        game.Frames(5);
        using var picture = game.Picture();
        Pictures.Check(picture, "models_in_screens.jpg");

        void Plate(string sprite, Vector2 size, float height)
        {
            var plate = screen.AddWidget<Sprite>(sprite);
            (plate.SpriteName, plate.Size, plate.Node.LocalPosition) = (sprite, size, new(0, height, 0));
        }
    }

    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void What_stands_in_a_scroll_view_is_cut_at_its_edge_even_with_its_middle_outside(bool isEffect)
    {
        const int edge = 640;       // the view is the left half of the window
        using var game = TestGame.InWindow();
        var view = UIControlCenter.UIParent.AddChild("view").Add<Panel>();
        (view.Clipping, view.BaseClip) = (Clipping.Soft, new(-300, 0, 600, 700));
        var place = view.Node.AddWidget<UIParticleWidget>("place");
        (place.Node.LocalPosition, place.Node.LocalScale) = (new(10, -100, 0), new(200));
        game.Frames(2);
        using var empty = game.Picture();

        if (isEffect) PlayHit(place.Node);
        else AddDancer(place.Node);
        game.Until(() => place.Node.GetBelow<Renderer>() is not null || place.Node.GetBelow<Emitter>() is not null);
        game.Frames(5);
        using var picture = game.Picture();
        Assert.Equal((true, false), (Shows(from: 0, to: edge), Shows(from: edge + 1, to: picture.Width)));

        bool Shows(int from, int to) => Enumerable.Range(from, to - from)
            .Any(x => Enumerable.Range(0, picture.Height).Any(y => picture.GetPixel(x, y) != empty.GetPixel(x, y)));
    }

    [Fact]
    public void What_is_behind_shines_evenly_through_a_figure_that_fades()
    {
        using var game = TestGame.InWindow();
        var place = UIControlCenter.UIParent.AddChild("view").Add<Panel>().Node.AddWidget<UIParticleWidget>("place").Node;
        (place.LocalPosition, place.LocalScale) = (new(0, -210, 0), new(200));
        var figure = AddDancer(place);
        game.Frames(5);
        double whole = Light();
        foreach (var renderer in figure.GetAllBelow<Renderer>()) renderer.Fade = .5f;
        Assert.InRange(Light() / whole, .45, .55);

        double Light()
        {
            game.Frames(1);
            using var picture = game.Picture();
            return picture.Pixels.Sum(pixel => pixel.Red + pixel.Green + pixel.Blue);
        }
    }

    static Node AddDancer(Node place)
    {
        AssetBundleManager.Instance.LoadAssetBundle("pkg_role_npc.dud");
        var model = AssetBundleManager.Instance.LoadAssetSyncWithInstantiate<Node>("pkg_role_npc.dud", "dancer")!;
        model.SetParent(place, keepWorld: false);
        model.SetLayer(GameLayer.UI);
        place.Get<UIParticleWidget>()!.initComponent();
        return model;
    }

    static void PlayHit(Node place)
    {
        TestGame.PutRows<ParticelPrototype>("""<effect id="1" name="slash-hit" assetBundleName="pkg_effect.dud" />""");
        place.Add<UIParticleController>().Play(PrototypeManager.Instance.GetPrototype<ParticelPrototype>(1)!);
    }
}
