/*
 * Holds three separate checks: when a PropertyItem tells its owner of a change, whether ShowFPS
 * measures unscaled time, and where a model placed in a screen is drawn.
 */
using Engine;
using Engine.UI;

namespace Tests.ClientRoom;

public class PropertyTests
{
    sealed class Owner : IDynamicProperty
    {
        public readonly List<string> Heard = [];

        public void DoPropertyChanged(int id, object? oldValue, object? newValue) => Heard.Add($"{id} {oldValue} {newValue}");

        public PropertyItem? GetProperty(int id) => null;
    }

    [Fact]
    public void A_property_tells_its_owner_when_another_object_takes_its_place()
    {
        var owner = new Owner();
        // The owner is set after the constructor has stored "a", so that first value is not
        // reported.
        var property = new PropertyItem(5, "a") { Owner = owner };
        property.Content = "b";
        property.Content = property.Content;
        property.SetValueWithoutEvent("c");
        // Only the step from "a" to "b" is heard; setting the same object again and
        // SetValueWithoutEvent stay silent.
        Assert.Equal(["5 a b"], owner.Heard);
    }

    [Fact]
    public void Frame_rates_show_real_seconds()
    {
        using var game = TestGame.Start();
        var rate = game.Game.Node.Add<ShowFPS>();
        var label = new Node("rate").Add<Label>();
        label.Node.Add<Frame>().m_Label = label;
        Clock.Scale = .5f;
        // 80 frames of a thirtieth make about 2.7 seconds. Counted in time slowed to half, the
        // same frames would read as 60.
        game.Frames(80, 1 / 30f);
        Assert.Equal(30, rate.Fps, .5f);
        Assert.Equal("30.00FPS", label.Text);
    }

    [Fact]
    public void A_model_inside_a_screen_is_drawn_just_above_a_widget()
    {
        using var game = TestGame.Start();
        var root = UIRoot.Current!.Node;
        var widget = root.AddWidget<Solid>();
        // The widget's draw call is read below, so frames have to run before it exists.
        game.Frames(2);
        var model = new Node("model");
        model.Add<Capsule>();
        new Node("body", model).Add<MeshRenderer>();
        var placed = Utilities.RealCreateUIModel(root, model, new(2), out var drawn, widget, 2);
        // The model's collider is off, its child has moved to the UI layer, and its queue is the
        // widget's plus the 2 passed in.
        Assert.Equal((false, GameLayer.UI, widget.DrawCall!.Queue + 2, Surface.Even),
            (placed.Get<Capsule>()!.Enabled, placed.Children[0].Layer, drawn.Single().Queue, drawn[0].Surface));
    }
}
