using System.Numerics;
using Engine;
using Engine.UI;

namespace Tests.EngineRoom.UI;

public class PointerTests : UITest
{
    readonly List<string> heard = [];

    sealed class Ear : Component, IPointerTarget
    {
        public List<string> Heard = [];
        void Note(string what) => Heard.Add($"{Node.Name} {what}");
        public void OnClick() => Note(Node.Get<Toggle>() is { } toggle ? $"click {toggle.Value}" : "click");
        public void OnDoubleClick() => Note("double");
        public void OnPress(bool pressed) => Note(pressed ? "down" : "up");
        public void OnDrag(Vector2 delta) => Note($"drag {delta.X:0}");
        public void OnDrop(Node dropped) => Note("gets " + dropped.Name);
        public void OnHover(bool over) => Note(over ? "over" : "left");
    }

    Node Target(string name, float x, float y = 0, Node? parent = null)
    {
        var node = Sprite(name, x, y, parent: parent).Node;
        node.Add<HitBox>();
        node.Add<Ear>().Heard = heard;
        return node;
    }

    string Heard()
    {
        string all = string.Join(", ", heard);
        heard.Clear();
        return all;
    }

    [Fact]
    public void Clicks_double_clicks_drags_and_drops_reach_the_node_under_the_pointer()
    {
        var (a, b) = (Target("a", 0), Target("b", 200));
        a.Add<Toggle>();
        Click(10, 0);
        Assert.Equal("a over, a down, a up, a click True", Heard());
        Click(10, 0);
        Assert.Equal("a down, a up, a click False, a double", Heard());
        Frame(30);
        Press(0, 0);
        MoveTo(2, 0);
        Assert.True(Pointers.Holds(a));
        MoveTo(120, 0);
        MoveTo(190, 0);
        Release();
        Assert.Equal("a down, a drag 120, a drag 70, a up, b gets a, a left, b over", Heard());
        Click(-500, 300);
        Assert.Equal("b left", Heard());
        b.Destroy();
        Press(200, 0);
        Assert.Equal("", Heard());
    }

    [Fact]
    public void A_button_whose_window_closes_while_the_finger_lifts_is_not_clicked()
    {
        var button = Target("a", 0);
        Press(10, 0);
        button.Get<HitBox>()!.Destroy();        // its picture still fades
        Release();
        Assert.Equal("a over, a down, a up, a left", Heard());
    }

    [Theory]
    [InlineData(true, .02f)]
    [InlineData(true, .4f)]
    [InlineData(false, .02f)]
    public void The_second_half_of_a_double_click_spares_the_window_that_the_first_has_opened(bool byButton, float slowFrame)
    {
        if (byButton) Target("opener", 0);
        Click(0, 0);
        var window = Root.Node.AddChild("window");
        window.Add<Panel>().Depth = 1;
        Target("buy", 0, parent: window);
        Frame();
        heard.Clear();
        Mouse.Next.Primary = true;
        Frame(1, slowFrame);
        Release();
        Assert.DoesNotContain("buy down", heard);
        Frame(30);
        Click(0, 0);
        Assert.Contains("buy click", heard);
    }

    [Fact]
    public void The_second_half_of_a_double_click_spares_the_button_that_has_taken_the_place_of_the_first()
    {
        var (wear, takeOff) = (Target("wear", 0), Target("take off", 0));
        takeOff.Active = false;
        Click(0, 0);
        (wear.Active, takeOff.Active) = (false, true);
        Click(0, 0);
        Assert.DoesNotContain("take off click", heard);
        Frame(30);
        Click(0, 0);
        Assert.Contains("take off click", heard);
    }

    [Fact]
    public void Where_something_has_gone_under_his_click_the_world_waits_longer_for_the_next_than_what_lay_beneath()
    {
        var (beneath, above) = (Target("beneath", 0), Target("above", 0));
        Click(0, 0);
        above.Active = false;
        Frame(25);
        Assert.Equal((false, true), (Intent.IsUnseen(beneath), Intent.IsWorldUnseen));
        Frame(25);
        Assert.False(Intent.IsWorldUnseen);
    }

    [Theory]
    [InlineData(6, 1)]
    [InlineData(20, 4)]
    public void A_flurry_of_clicks_does_a_deed_once_and_a_steady_hand_each_time(int framesBetween, int deeds)
    {
        var buy = Target("buy", 0);
        ClickListener.On(buy).Clicked += _ => Intent.ActOnce();
        for (int i = 0; i < 4; i++)
        {
            Click(0, 0);
            Frame(framesBetween);
        }
        Assert.Equal(deeds, heard.Count(what => what == "buy click"));
    }

    [Fact]
    public void A_second_of_a_flurry_takes_one_row_and_not_the_next_that_has_moved_up()
    {
        var row = Target("row", 0);
        ClickListener.On(row).Clicked += _ => Intent.Renewed(row);
        for (int i = 0; i < 6; i++)
        {
            Click(0, 0);
            Frame(6);
        }
        Assert.Single(heard, static what => what == "row click");
    }

    [Theory]
    [InlineData(.2f, 1)]
    [InlineData(1, 5)]
    public void Slow_frames_hear_of_clicks_one_by_one_and_know_a_flurry_from_a_steady_hand(float between, int deeds)
    {
        const float frame = .4f;
        var buy = Target("buy", 0);
        ClickListener.On(buy).Clicked += _ => Intent.ActOnce();
        MoveTo(0, 0);
        for (int done = 0; done < 10; Frame(1, frame))
        {
            double moved = 1 + done / 2 * between + done % 2 * .1, now = Clock.RealTime + frame;
            if (moved > now) continue;
            (Mouse.Next.Primary, Mouse.Next.Waited) = (done % 2 == 0, (float)(now - moved));
            done++;
        }
        Assert.Equal(deeds, heard.Count(what => what == "buy click"));
    }

    [Fact]
    public void What_has_changed_without_him_takes_no_click_before_he_can_have_seen_it()
    {
        var row = Target("row", 0);
        Target("other", 200);
        Click(200, 0);
        Intent.Renewed(row);      // in the frame of his click, but not by it
        Frame(2, .6f);      // it takes long to draw what is new, and to fade it in
        Click(0, 0);
        Click(200, 0);
        Frame(30);
        Click(0, 0);
        Assert.Equal(["other click", "other click", "row click"], heard.Where(what => what.EndsWith("click")));

        Frame(30);
        ClickListener.On(row).Clicked += _ => Intent.Renewed(row.Root);       // his own choice needs no time
        Click(0, 0);
        Click(200, 0);
        Assert.Equal("other click", heard.Last(what => what.EndsWith("click")));
    }

    [Fact]
    public void A_disabled_button_swallows_the_click_and_a_node_that_goes_hears_no_more()
    {
        var below = Target("below", 0);
        var off = Target("off", 0);
        off.Add<Button>().Interactive = false;
        Click(0, 0);
        Assert.Equal("", Heard());
        off.Get<Button>()!.Interactive = true;
        Press(0, 0);
        off.DestroyNow();
        Release();
        Assert.Equal("off down, below over", Heard());
        below.SetLayer(Layers.None);
        Click(0, 0);
        Assert.Equal("below left", Heard());
    }

    [Fact]
    public void A_button_that_gives_way_keeps_its_middle_and_takes_the_click_at_its_very_edge()
    {
        var card = Target("card", 0);
        card.Get<Sprite>()!.Pivot = Pivot.TopLeft;
        card.Add<Button>().PressedScale = .8f;
        Press(99, -99);
        Frame(10);
        Assert.Equal(10, card.LocalPosition.X, tolerance: .01f);
        Release();
        Assert.EndsWith("card click", Heard());
        Frame(10);
        Assert.Equal((Vector3.Zero, Vector3.One), (card.LocalPosition, card.LocalScale));
    }

    [Fact]
    public void Two_fingers_press_two_nodes()
    {
        Target("a", 0);
        Target("b", 200);
        Mouse.Next.Touches.AddRange([new(1, Root.ToPixels(Vector3.Zero)), new(2, Root.ToPixels(new(200, 0, 0)))]);
        Frame();
        Mouse.Next.Touches.RemoveAt(0);
        Frame();
        Mouse.Next.Touches.Clear();
        Frame();
        Assert.Equal("a down, b down, a up, a click, b up, b click", Heard());
    }

    [Fact]
    public void A_container_without_a_widget_lies_beneath_what_is_in_it()
    {
        var box = new Node("box", Root.Node);
        box.Add<HitBox>().Size = new(1920);
        var inside = Target("inside", 0, parent: box);
        Frame();
        Assert.Same(inside, Pointers.NodeAt(new(667, 375)));
        Assert.Same(box, Pointers.NodeAt(new(10, 10)));
    }

    [Fact]
    public void A_drag_on_a_cell_moves_its_scroll_view_and_is_no_click()
    {
        var panel = new Node("list", Root.Node).Add<Panel>();
        (panel.Clipping, panel.BaseClip) = (Clipping.Soft, new(0, 0, 100, 200));
        var view = panel.Node.Add<ScrollView>();
        for (int i = 0; i < 6; i++) Target($"{i}", 0, 50 - 100 * i, panel.Node);
        var moves = new List<Vector2>();
        panel.ClipMoved = p => moves.Add(p.ClipOffset);
        Press(0, 0);
        MoveTo(0, 60);
        MoveTo(0, 100);
        Assert.Equal((new Vector3(0, 100, 0), new Vector2(0, -100)), (panel.Node.LocalPosition, panel.ClipOffset));
        Assert.Equal([new(0, -60), new(0, -100)], moves);
        Release();
        Assert.DoesNotContain("click", Heard());

        Frame(200);         // the swing ends where the content does, and comes back from beyond it
        Assert.InRange(panel.Node.LocalPosition.Y, 150, 401);
        view.SetDragAmount(0, 1);
        Assert.Equal(400, panel.Node.LocalPosition.Y, .01f);
        view.MoveRelative(new(0, 70, 0));
        Press(0, 0);
        Release();
        Frame(100);
        Assert.Equal(400, panel.Node.LocalPosition.Y, .2f);
        Mouse.Next.Wheel = 1;
        Frame(100);
        Assert.Equal(310, panel.Node.LocalPosition.Y, .2f);
        view.ResetPosition();
        Assert.Equal(Vector3.Zero, panel.Node.LocalPosition);
    }

    [Fact]
    public void A_click_leaves_the_air_above_a_list_alone()
    {
        var panel = new Node("list", Root.Node).Add<Panel>();
        (panel.Clipping, panel.BaseClip) = (Clipping.Soft, new(0, 0, 100, 200));
        panel.Node.Add<ScrollView>();
        Target("cell", 0, 44, panel.Node);      // 6 below the panel's edge
        Click(0, 44);
        Frame(100);
        Assert.Equal(0, panel.Node.LocalPosition.Y);
    }

    [Fact]
    public void A_click_that_catches_a_list_on_its_way_back_lets_it_go_on()
    {
        var panel = new Node("list", Root.Node).Add<Panel>();
        (panel.Clipping, panel.BaseClip) = (Clipping.Soft, new(0, 0, 100, 200));
        panel.Node.Add<ScrollView>();
        for (int i = 0; i < 6; i++) Target($"{i}", 0, 50 - 100 * i, panel.Node);
        Press(0, 0);
        MoveTo(0, -30);
        Release();
        while (panel.Node.LocalPosition.Y < -5) Frame();
        Click(0, 0);
        Frame(100);
        Assert.Equal(0, panel.Node.LocalPosition.Y, .2f);
    }

    [Fact]
    public void A_list_may_close_under_the_finger()
    {
        var window = new Node("window", Root.Node);
        var panel = new Node("list", window).Add<Panel>();
        (panel.Clipping, panel.BaseClip) = (Clipping.Soft, new(0, 0, 100, 200));
        var view = panel.Node.Add<ScrollView>();
        Target("cell", 0, parent: panel.Node);
        Target("next", 300);
        Frame(2);
        Press(0, 0);
        window.Destroy();
        Frame(2);
        view.Measure = () =>
        {
            heard.Add("measured");
            return Bounds.None;
        };
        Heard();
        Release();
        Click(300, 0);
        Assert.Equal("next over, next down, next up, next click", Heard());
    }

    [Fact]
    public void The_wheel_moves_a_list_over_the_plate_of_its_window_but_not_one_beneath_another_window()
    {
        Target("window", 0);
        var panel = new Node("list", Root.Node).Add<Panel>();
        (panel.Clipping, panel.BaseClip, panel.Depth) = (Clipping.Soft, new(0, 0, 100, 100), 1);
        panel.Node.Add<ScrollView>();
        Sprite("text", 0, -100, height: 300, parent: panel.Node);
        MoveTo(0, 0);
        Mouse.Next.Wheel = -1;
        Frame(100);
        Assert.Equal(90, panel.Node.LocalPosition.Y, .2f);

        var dialog = new Node("dialog", Root.Node).Add<Panel>();
        dialog.Depth = 2;
        Target("plate", 0, parent: dialog.Node);
        Mouse.Next.Wheel = -1;
        Frame(100);
        Press(0, 0);
        MoveTo(0, 40);
        Release();
        Assert.Equal(90, panel.Node.LocalPosition.Y, .2f);
    }
}
