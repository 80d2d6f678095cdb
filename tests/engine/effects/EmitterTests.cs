/*
 * Checks how emitters begin, loop, stop and fade, when ribbons can be seen, and the order of
 * effects on the stage. Layer makes a plain layer, Play puts it on a new node, Runtime.Frame lets
 * time pass, and Pictures counts what is drawn into a fresh buffer. The counts therefore tell what
 * would be seen, not what the emitter holds.
 */
using System.Numerics;
using Engine;

namespace Tests.EngineRoom;

public class EmitterTests
{
    const int Corners = 6;      // of a picture that faces the viewer

    public EmitterTests() => Runtime.Start(new Devices());

    /// <summary>
    /// Setting the layer is enough to start: the tests find the emitter playing without a call to
    /// its own Play.
    /// </summary>
    static Emitter Play(EffectLayer layer)
    {
        var emitter = new Node("effect").Add<Emitter>();
        emitter.Layer = layer;
        return emitter;
    }

    static int Pictures(Emitter emitter)
    {
        var buffer = new EffectBuffer();
        // Begin gives the buffer the eye and the directions of the picture, which Draw needs to
        // turn pictures to the viewer.
        buffer.Begin(new(0, 0, -10), Vector3.UnitX, Vector3.UnitY, null);
        emitter.Draw(buffer);
        return buffer.Count / Corners;
    }

    static EffectLayer Layer(int count, float every, bool loops) =>
        new(EffectLook.Disc, EffectShape.Any, count, loops, Stays: false) { [EffectValue.Life] = 1, [EffectValue.Every] = every };

    [Theory]
    [InlineData(10, 255)]       // from above it is a blade's broad stroke
    [InlineData(0, 0)]          // from its side it would be a hairline across the picture
    public void A_ribbon_shows_only_its_face(float eyeHeight, int alpha)
    {
        var buffer = new EffectBuffer();
        buffer.Begin(new(0, eyeHeight, -5), Vector3.UnitX, Vector3.UnitY, null);
        buffer.Ribbon([(new(-1, 0, 0), new(-1, 0, 1)), (new(0, 0, 0), new(0, 0, 1)), (new(1, 0, 0), new(1, 0, 1))], Vector4.One);
        // Alpha is the top byte of the colour, hence the shift by 24.
        Assert.All(buffer.Vertices.ToArray(), corner => Assert.Equal((uint)alpha, corner.Colour >> 24));
    }

    [Fact]
    public void A_burst_is_there_at_once_and_gone_after_its_life()
    {
        var emitter = Play(Layer(5, 0, loops: false));
        Runtime.Frame(.1f);
        Assert.Equal(5, Pictures(emitter));
        Assert.True(emitter.Playing);
        Runtime.Frame(emitter.Duration);
        Assert.Equal(0, Pictures(emitter));
        Assert.False(emitter.Playing);
        // Starts anew, and the burst is there before another frame has passed.
        emitter.Play();
        Assert.Equal(5, Pictures(emitter));
    }

    [Fact]
    public void A_looping_one_goes_on_until_it_is_stopped_and_then_fades_out()
    {
        var emitter = Play(Layer(10, .2f, loops: true));
        Runtime.Frame(30);
        int burning = Pictures(emitter);
        // One starts every .2 seconds and lives for one second, so about five burn at once, with
        // room for one or two either way.
        Assert.InRange(burning, 3, 7);
        emitter.Stop();
        // Nothing new starts after Stop, but those younger than .7 seconds are still alive; one
        // more second outlasts them all.
        Runtime.Frame(.3f);
        Assert.InRange(Pictures(emitter), 1, burning);
        Runtime.Frame(1);
        Assert.Equal(0, Pictures(emitter));
    }

    [Fact]
    public void The_upper_layers_of_an_effect_lie_over_the_lower_ones_also_after_others_have_gone()
    {
        var layer = Layer(1, 0, loops: true);
        var gone = Emitter.Make("gone", null, [layer, layer, layer]);
        Runtime.Frame(.1f);
        gone.Active = false;
        var shown = Emitter.Make("shown", null, [layer, layer, layer]);
        Runtime.Frame(.1f);
        // The whole list is compared, so the effect switched off must have left it and the new
        // layers must stand in the order of their nodes.
        Assert.Equal(shown.GetAllBelow<Emitter>(), Stage.Effects);
    }
}
