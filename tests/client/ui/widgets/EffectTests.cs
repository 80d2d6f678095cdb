/*
 * Checks that particle emitters and models are drawn at the right height among the widgets of a
 * panel, and that UIParticleController plays, replaces, ends and rescales its effects. The
 * constructor starts a game with content and puts a panel named "screen" under the UI parent; the
 * tests hang widgets and effects below it. Loading and sorting happen as frames pass, so a test
 * changes something, runs frames and then reads Queue, Life or the child nodes. Tests that play
 * effects have to call Rows before Row.
 */
using Engine;
using Engine.UI;

namespace Tests.ClientRoom.UI;

public sealed class EffectTests : IDisposable
{
    readonly TestGame game = TestGame.WithContent();
    readonly Node screen;

    public EffectTests()
    {
        screen = UIControlCenter.UIParent.AddChild("screen");
        screen.Add<Panel>();
    }

    public void Dispose() => game.Dispose();

    static ParticelPrototype Row(int id) => PrototypeManager.Instance.GetPrototype<ParticelPrototype>(id)!;

    /// <summary>
    /// Row 3 has no assetBundleName, which makes it the case of a prototype with nothing to play.
    /// </summary>
    static void Rows() => TestGame.PutRows<ParticelPrototype>("""
        <effect id="1" name="slash-hit" assetBundleName="pkg_effect.dud" />
        <effect id="2" name="ice" assetBundleName="pkg_effect.dud" />
        <effect id="3" name="nothing" />
        """);

    Widget Plate()
    {
        var plate = screen.AddWidget<Sprite>();
        plate.SpriteName = "row";
        return plate;
    }

    [Fact]
    public void An_effect_stays_between_the_widgets_around_it_whatever_comes_and_goes()
    {
        var below = Plate();
        var place = screen.AddWidget<UIParticleWidget>();
        var (above, effect) = (Plate(), place.Node.AddChild("effect").Add<Emitter>());
        place.initComponent();
        for (int i = 0; i < 3; i++)
        {
            game.Frames(2);
            // Both bounds leave out the neighbours' own queues, so an effect that shares a queue
            // with either widget fails.
            Assert.InRange(effect.Queue, below.DrawCall!.Queue + 1, above.DrawCall!.Queue - 1);
            // Another panel with a smaller depth (-1, -2, -3) and a widget of its own joins each
            // round, so the next round checks the order after the queues had to make room for it.
            UIControlCenter.UIParent.AddChild("lower screen").Add<Panel>().Depth = -1 - i;
            UIControlCenter.UIParent.Children[^1].AddWidget<Sprite>().SpriteName = "row";
        }
    }

    [Fact]
    public void A_model_stays_above_a_panel_that_grows()
    {
        var plate = Plate();
        var model = screen.AddChild("model").Add<MeshRenderer>();
        model.Node.Add<UISortModelAndParticle>().TargetPanel = screen.Get<Panel>();
        game.Frames(2);
        Assert.InRange(model.Queue, plate.DrawCall!.Queue + 1, plate.DrawCall.Queue + 9);
        // A UIParticleWidget and another plate make the panel use higher queues; the model has to
        // climb above the new last plate.
        screen.AddWidget<UIParticleWidget>();
        var last = Plate();
        game.Frames(2);
        Assert.InRange(model.Queue, last.DrawCall!.Queue + 1, last.DrawCall.Queue + 9);
    }

    [Fact]
    public void The_last_effect_that_was_wished_for_plays_to_its_end()
    {
        Rows();
        var player = screen.AddChild("place").Add<UIParticleController>();
        Assert.False(player.Play(Row(3)));
        Assert.True(player.IsEnd());
        // The second Play comes before a frame has passed, so the first effect is still on its way
        // when it is replaced.
        Assert.True(player.Play(Row(1)) && player.Play(Row(2)) && !player.IsEnd());
        game.Until(() => player.Node.GetBelow<Emitter>() is not null);
        // These frames give a late "slash-hit" time to turn up beside "ice", which Assert.Single
        // would then catch.
        game.Frames(20);
        Assert.Equal("ice", Assert.Single(player.Node.Children).Name);
        Assert.False(player.IsEnd());
        game.Frames(150);
        Assert.True(player.IsEnd());
        player.Play(Row(2));
        game.Frames();
        Assert.False(player.IsEnd());
        player.Stop();
        game.Frames();
        Assert.Empty(player.Node.Children);
    }

    [Fact]
    public void An_effect_shrinks_in_a_narrow_window_and_is_itself_again_in_a_wide_one()
    {
        Rows();
        var player = screen.AddChild("place").Add<UIParticleController>();
        player.TargetPanel = screen.Get<Panel>();
        player.Play(Row(2));
        game.Until(() => player.Node.GetBelow<Emitter>() is not null);
        game.Frames(2);
        var emitter = player.Node.GetBelow<Emitter>()!;
        float life = emitter.Life;
        // 1024:768 is 4:3 and 1280:720 is 16:9; 1.333 / 1.778 = .75, the factor expected for Life
        // below.
        game.Screen.SetSize(1024, 768);
        game.Frames(2);
        Assert.Equal(.75f * life, emitter.Life, .001f);
        Assert.True(emitter.Queue > screen.Get<Panel>()!.HighestQueue);
        game.Screen.SetSize(1280, 720);
        game.Frames(2);
        Assert.Equal(life, emitter.Life, .001f);
    }
}
