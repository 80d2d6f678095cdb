/*
 * Tests movement over time: a position tween, an alpha tween and a spring. Frames of a fixed
 * length drive them, so the expected values follow from the seconds gone by. The tests begin a
 * movement on a node, run frames, and compare the node, its callbacks or the drawn vertices with
 * those values.
 */
using System.Numerics;
using Engine;
using Engine.UI;

namespace Tests.EngineRoom.UI;

public class TweenTests : UITest
{
    [Fact]
    public void A_tween_plays_on_back_from_where_it_stands_and_tells_when_it_is_complete()
    {
        var told = new List<string>();
        var tween = TweenPosition.Begin(new Node("a", Root.Node), 1, new(100, 0, 0));
        tween.AddFinished(_ => told.Add("always"));
        tween.AddFinished(_ => told.Add("once"), once: true);
        float X() => tween.Node.LocalPosition.X;
        // Four frames of .1 s out of a duration of 1 s give 40 of 100. Three frames back from
        // there leave 10, and two more would pass the start, so the tween stops at 0 and
        // completes.
        Frame(4, .1f);
        Assert.Equal(40, X(), .01f);
        tween.PlayBackward();
        Frame(3, .1f);
        Assert.Equal((10, 0), ((int)MathF.Round(X()), told.Count));
        Frame(2, .1f);
        Assert.Equal((0, false), (X(), tween.Playing));
        tween.PlayForward();
        // Eleven frames, not ten, because ten float steps of .1 might fall just short of the full
        // second.
        Frame(11, .1f);
        Assert.Equal(["always", "once", "always"], told);

        tween.Delay = .5f;
        tween.Reset();
        tween.PlayForward();
        // Of these .7 s the delay takes .5, and the remaining .2 s moves the node to 20.
        Frame(7, .1f);
        Assert.Equal(20, X(), .01f);
        tween.SetFinished(_ => told.Clear());
        (tween.Duration, tween.Delay) = (0, 0);
        tween.PlayBackward();
        // No frame has run since PlayBackward, so the callback was called inside it. The list held
        // three entries before, and a count of 0 also shows that "always" did not add another
        // afterwards.
        Assert.Equal((0, 0), (X(), told.Count));        // at once
    }

    [Fact]
    public void An_alpha_fades_everything_below_and_a_node_without_a_widget_too()
    {
        var screen = new Node("screen", Root.Node);
        var inner = Sprite("icon", parent: Sprite("plate", parent: screen).Node);
        TweenAlpha.Begin(screen, 1, 0);
        Frame(5, .1f);
        Assert.Equal(.5f, inner.FinalAlpha, .001f);
        // Half of 255, rounded up, is 128 in the top byte of the colour. Only the first
        // VertexCount entries belong to the current picture.
        Assert.All(Canvas.Vertices.Take(Canvas.VertexCount), v => Assert.Equal(128u, v.Colour >> 24));
        Frame(6, .1f);
        Assert.Equal(0, Canvas.VertexCount);
    }

    [Fact]
    public void A_spring_moves_a_panel_with_its_clip_and_a_strength_of_none_stops_it()
    {
        var panel = new Node("list", Root.Node).Add<Panel>();
        bool there = false;
        SpringMove.Begin(panel.Node, new(-600, 0, 0), 8).Finished = () => there = true;
        Frame(10);
        float x = panel.Node.LocalPosition.X;
        Assert.InRange(x, -599, -300);
        Assert.Equal(-x, panel.ClipOffset.X);
        // The spring was still on its way, so without this call ten more frames would carry the
        // panel further.
        SpringMove.Begin(panel.Node, panel.Node.LocalPosition, 0);
        Frame(10);
        Assert.Equal(x, panel.Node.LocalPosition.X);
        var spring = SpringMove.Begin(panel.Node, new(-600, 0, 0), 8);
        spring.Finished = () => there = true;
        Frame(100);
        // Compared exactly: the spring has to land on its target, not merely come near it, and the
        // clip has to end at the opposite offset.
        Assert.Equal((true, new Vector3(-600, 0, 0), new Vector2(600, 0)), (there, panel.Node.LocalPosition, panel.ClipOffset));
    }
}
