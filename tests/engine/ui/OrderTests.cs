using System.Numerics;
using Engine;
using Engine.UI;

namespace Tests.EngineRoom.UI;

public class OrderTests : UITest
{
    /// <summary>Left edges of the quads, in drawing order.</summary>
    static float[] Drawn => [.. Canvas.Vertices.Take(Canvas.VertexCount).Where((_, i) => i % 4 == 0).Select(v => v.Position.X - 667)];

    [Fact]
    public void One_order_serves_drawing_and_hits()
    {
        var over = new Node("over", Root.Node).Add<Panel>();
        over.Depth = 5;
        Sprite("later", 3, depth: 1);
        Sprite("first", 1);
        Sprite("second", 2);
        Sprite("top", 4, parent: over.Node, depth: -9);
        foreach (var sprite in Root.Node.GetAllBelow<Sprite>()) sprite.Node.Add<HitBox>();
        Frame();
        Assert.Equal([-49, -48, -47, -46], Drawn);
        Assert.Equal("top", Pointers.NodeAt(new(667, 375))!.Name);

        over.Depth = -1;
        Assert.Equal("later", Pointers.NodeAt(new(667, 375))!.Name);        // at once, without a frame
        (over.UsesSortingOrder, over.SortingOrder) = (true, 2);
        Frame();
        Assert.Equal([-49, -48, -47, -46], Drawn);

        Root.Node.Find("first")!.Index = 9;
        over.Node.SetLayer(Layers.None);
        Frame();
        Assert.Equal([-48, -49, -47], Drawn);
        Assert.Equal("later", Pointers.NodeAt(new(667, 375))!.Name);
    }

    [Fact]
    public void A_change_redraws_the_widget_in_its_place_whatever_else_came_or_went()
    {
        var sprites = Enumerable.Range(0, 6).Select(i => Sprite($"{i}", i)).ToArray();
        Frame();
        sprites[1].Node.Active = false;
        sprites[3].Node.LocalPosition = new(33, 0, 0);
        Frame();
        Assert.Equal([-50, -48, -17, -46, -45], Drawn);
        sprites[1].SpriteName = "plate";        // nine quads instead of one
        sprites[1].Node.Active = true;
        sprites[5].Node.Parent = sprites[0].Node;
        Frame();
        Assert.Equal(5 + 9, Drawn.Length);
        Assert.Equal([-50, -45, -49], Drawn[..3]);
        Assert.Equal([-48, -17, -46], Drawn[^3..]);
    }

    [Fact]
    public void What_a_panel_clips_is_neither_drawn_nor_hit_and_keeps_its_alpha()
    {
        var panel = new Node("panel", Root.Node).Add<Panel>();
        (panel.Clipping, panel.BaseClip, panel.Alpha) = (Clipping.Soft, new(0, 0, 200, 100), .5f);
        var half = Sprite("half", 100, 0, parent: panel.Node);
        Sprite("gone", 300, 0, parent: panel.Node);
        half.Node.Add<HitBox>();
        Frame();
        Assert.Equal([50], Drawn);
        Assert.Equal(128u, Canvas.Vertices[0].Colour >> 24);
        Assert.Equal(new Vector4(567, 325, 767, 425), Canvas.Calls[0].Clip);
        Assert.NotNull(Pointers.NodeAt(new(667 + 90, 375)));
        Assert.Null(Pointers.NodeAt(new(667 + 110, 375)));
    }
    sealed class Broken : Widget
    {
        protected override void Draw(Quads quads) => throw new InvalidOperationException("broken");
    }

    [Fact]
    public void A_widget_that_cannot_be_drawn_leaves_the_others_in_the_picture()
    {
        Root.Node.AddChild("broken").Add<Broken>();
        Sprite("whole");
        Frame();
        Assert.Equal(4, Canvas.VertexCount);
    }
}
