using Engine;
using Engine.UI;

namespace Tests.EngineRoom.UI;

public class ControlTests : UITest
{
    [Fact]
    public void Of_a_group_one_toggle_is_on_whoever_switches_it()
    {
        var toggles = Enumerable.Range(0, 3).Select(i => Sprite($"{i}", i * 100).Node.Add<Toggle>()).ToArray();
        var told = new List<string>();
        foreach (var toggle in toggles)
        {
            toggle.Node.Add<HitBox>();
            toggle.Group = "tabs";
            toggle.Changed += t => told.Add($"{t.Name}{(t.Value ? "+" : "-")}");
        }
        toggles[2].Node.Active = false;
        toggles[2].Value = true;
        toggles[0].Value = true;
        Click(100, 0);
        Click(100, 0);          // a click can't switch the last one off
        toggles[0].Value = true;
        Assert.Equal("2+ 2- 0+ 0- 1+ 1- 0+", string.Join(' ', told));
        Assert.Equal([true, false, false], toggles.Select(t => t.Value));
    }

    [Fact]
    public void A_slider_follows_the_pointer_and_its_bar_fills()
    {
        var track = Sprite("track", width: 200, height: 20);
        var (slider, fill) = (track.Node.Add<Slider>(), Sprite("fill", parent: track.Node));
        track.Node.Add<HitBox>();
        slider.Fill = fill;
        Press(-50, 0);
        Assert.Equal((.25f, .25f), (slider.Value, fill.FillAmount));
        MoveTo(90, 40);
        Assert.Equal(.95f, slider.Value, .001f);
        MoveTo(500, 0);
        Assert.Equal(1, slider.Value);
        Release();
        slider.Steps = 5;
        Click(-20, 0);
        Assert.Equal(.5f, slider.Value);
    }

    [Fact]
    public void A_scroll_bars_thumb_moves_from_where_it_was_taken_and_comes_to_a_click_beside_it()
    {
        var track = Sprite("track", width: 10, height: 200);
        var bar = track.Node.Add<ScrollBar>();
        track.Node.Add<HitBox>();
        bar.Thumb = Sprite("thumb", parent: track.Node);
        float place = 0;
        bar.Moved = to => bar.Show(place = to, newPart: .5f);
        bar.Show(0, .5f);       // the thumb is the upper half
        Press(0, 90);
        Assert.Equal(0, place);
        MoveTo(0, 65);
        Assert.Equal(.25f, place, .001f);
        Release();
        Click(0, -95);
        Assert.Equal(1, place);
    }

    (TextInput Input, Label Label) Field()
    {
        var field = Sprite("field", width: 200, height: 40);
        field.Node.Add<HitBox>();
        var label = field.Node.AddChild("Label").Add<Label>();
        (label.Pivot, label.Fit, label.Size) = (Pivot.Left, TextFit.Cut, new(180, 27));
        label.Node.LocalPosition = new(-90, 0, 0);
        var input = field.Node.Add<TextInput>();
        (input.Label, input.Placeholder) = (label, "name");
        Frame();
        return (input, label);
    }

    void Type(string text)
    {
        Mouse.Next.Typed = text;
        Frame();
    }

    void Strike(params Key[] keys)
    {
        Mouse.Next.Keys.UnionWith(keys);
        Frame();
        Mouse.Next.Keys.Clear();
        Frame();
    }

    [Fact]
    public void What_lies_over_a_field_has_the_keys_and_gives_them_back()
    {
        var (input, _) = Field();
        string submitted = "";
        input.Submitted += text => submitted = text;
        Focus.Set(input);
        Type("ab");
        var box = Sprite("box", width: 400, height: 400);
        box.Depth = 10;
        box.Node.Add<HitBox>();
        Frame();
        Type("c");
        Strike(Key.Enter);
        Assert.Equal(("ab", "", null, input), (input.Value, submitted, Focus.Current, Focus.Holder));
        box.Node.Active = false;
        Frame();
        Type("d");
        Assert.Equal("abd", input.Value);
    }

    [Fact]
    public void A_field_shows_what_an_input_method_composes_at_its_caret_and_takes_only_what_comes_of_it()
    {
        var (input, label) = Field();
        Click(0, 0);
        Type("长安");
        Strike(Key.Left);
        float before = Mouse.Writing!.Value.Foot.X;
        Mouse.Next.Composed = "deng";
        Frame();
        Assert.Equal(("长deng安", "长安"), (label.Text, input.Value));
        Assert.True(Mouse.Writing!.Value.Foot.X > before);
        Mouse.Next.Composed = "";
        Type("灯");
        Assert.Equal("长灯安", input.Value);
        var (next, nextLabel) = Field();
        next.Node.LocalPosition = new(0, 100, 0);
        Frame();
        Mouse.Next.Composed = "huo";
        Focus.Set(next);
        Frame();
        Frame();
        Assert.Equal(("长灯安", "name"), (label.Text, nextLabel.Text));
        Click(300, 200);
        Assert.Null(Mouse.Writing);
    }

    [Fact]
    public void A_field_takes_what_is_typed_edited_and_pasted()
    {
        var (input, label) = Field();
        string submitted = "";
        input.Submitted += text => submitted = text;
        Assert.Equal("name", label.Text);
        Type("lost");
        Click(0, 0);
        Type("长安x");
        Strike(Key.Left);
        Type("[ff0000]");
        Assert.Equal("长安[ff0000]x", label.Text);
        Strike(Key.Backspace);
        Strike(Key.Home);
        Strike(Key.Delete);
        Strike(Key.Shift, Key.End);
        Strike(Key.Control, Key.X);
        Assert.Equal(("", "安[ff0000x"), (input.Value, Screen.Clipboard));
        Screen.Clipboard = "多\n人😀";
        input.Limit = 5;
        Strike(Key.Control, Key.V);
        Type("abcd");
        Assert.Equal("多人😀ab", input.Value);
        Strike(Key.Left);
        Strike(Key.Left);
        Strike(Key.Backspace);
        Assert.Equal("多人ab", input.Value);
        Strike(Key.Enter);
        Assert.Equal("多人ab", submitted);
        Click(0, 300);
        Type("z");
        Assert.Equal(("多人ab", false), (input.Value, input.Focused));
    }

    [Fact]
    public void What_a_long_line_had_hidden_comes_back_when_there_is_room_again()
    {
        var (input, label) = Field();
        Click(0, 0);
        Type("start " + new string('m', 40));
        Assert.DoesNotContain("start", label.Text);
        for (int i = 0; i < 38; i++) Strike(Key.Backspace);
        Assert.Equal("start mm", label.Text);
    }

    [Fact]
    public void Tab_leads_to_the_next_field_and_what_came_with_it_stays_in_the_first()
    {
        var (first, second) = (Field().Input, Field().Input);
        second.Node.LocalPosition = new(0, -100, 0);
        Focus.Set(first);
        Mouse.Next.Typed = "Lu";
        Strike(Key.Tab);
        Assert.Equal(("Lu", "", second), (first.Value, second.Value, Focus.Current));
        Strike(Key.Shift, Key.Tab);
        Assert.Same(first, Focus.Current);
    }

    [Fact]
    public void Tab_in_an_only_field_leaves_its_line_to_be_written_on()
    {
        var (input, _) = Field();
        Click(0, 0);
        Type("hello");
        Strike(Key.Tab);
        Type("!");
        Assert.Equal("hello!", input.Value);
    }

    [Fact]
    public void Numbers_passwords_and_long_lines_show_what_they_should()
    {
        var (input, label) = Field();
        input.Content = InputContent.Password;
        Click(0, 0);
        Type("abc");
        Strike(Key.Control, Key.A);
        Strike(Key.Control, Key.C);
        Assert.Equal(("***", ""), (label.Text, Screen.Clipboard));
        input.Content = InputContent.Numbers;
        input.Value = "";
        Type("1a2.3");
        Assert.Equal("123", input.Value);
        Type(new string('8', 60));
        Assert.EndsWith("8", label.Text);
        Assert.InRange(label.Block.Size.X, 150, 180);
        Strike(Key.Home);
        Assert.StartsWith("123", label.Text);
        Press(-90, 0);
        MoveTo(-90 + label.Block.CaretAt(3).X, 0);
        Release();
        Type("4");
        Assert.StartsWith("48", input.Value);
    }
    [Fact]
    public void A_button_passes_to_its_other_look_and_back_within_a_moment()
    {
        var plate = Sprite("plate");
        plate.Node.Add<HitBox>();
        plate.Node.Add<Button>().HoverSprite = "plate_hover";
        MoveTo(300, 0);
        var before = Canvas.Vertices[0];
        Assert.Equal(4, Canvas.VertexCount);
        MoveTo(0, 0);
        Frame(2);
        Assert.Equal(before, Canvas.Vertices[0]);       // itself, and the other one shining through
        Assert.InRange(Canvas.Vertices[Canvas.VertexCount - 1].Colour >> 24, 60u, 200u);
        Frame(5);
        Assert.Equal(36, Canvas.VertexCount);
        MoveTo(300, 0);
        Frame(6);
        Assert.Equal((4, before), (Canvas.VertexCount, Canvas.Vertices[0]));
    }

    [Fact]
    public void A_field_of_many_lines_is_walked_and_marked_line_by_line()
    {
        var (input, label) = Field();
        (input.ManyLines, input.Value, label.Fit) = (true, "one\n\nthree", TextFit.Wrap);
        Click(0, 0);
        Strike(Key.Control, Key.A);
        int marked = Canvas.VertexCount;
        Strike(Key.Right);
        Assert.Equal(3 * 4, marked - Canvas.VertexCount);
        Strike(Key.Home);
        Strike(Key.Up);
        Type("2");
        Strike(Key.Up);
        Strike(Key.End);
        Type("!");
        Assert.Equal("one!\n2\nthree", input.Value);
    }
}
