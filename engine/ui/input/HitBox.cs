using System.Numerics;

namespace Engine.UI;

/// <summary>The rectangle in which a node takes clicks and touches; what it takes reaches nothing behind it.</summary>
public sealed class HitBox : Component
{
    static readonly List<HitBox> running = [];

    /// <summary>0,0: the box is where the node's widget is.</summary>
    [Setting] public Vector2 Size { get; set; }

    /// <summary>What a box that is where the widget is adds on each side, for things that are hard to hit.</summary>
    [Setting] public Vector2 Margin { get; set; }

    /// <summary>The middle of a box that has its own size.</summary>
    [Setting] public Vector2 Centre { get; set; }

    /// <summary>What a pressed button has shrunk to. It takes clicks where it was: its edge must not slip from under the pointer.</summary>
    internal float Shrunk { get; set; } = 1;

    /// <summary>What lies over it, and would take a click on its middle.</summary>
    internal HitBox? Cover
    {
        get
        {
            var middle = Node.Get<Widget>() is { } widget ? (widget.Min + widget.Max) / 2 : Centre;
            return At(Node.ToWorld(new(middle, 0))) is { } top && top.Place > Place ? top : null;
        }
    }

    internal static HitBox? At(Vector3 point)
    {
        Composer.Order();
        HitBox? found = null;
        int best = int.MinValue;
        foreach (var box in running)
        {
            if (box.Ending || box.Node.Ending || box.Node.Layer == Layers.None || !box.Holds(point)) continue;
            if (box.Panel is not { Running: true } panel || !panel.Shows(point)) continue;
            int place = box.Place;
            if (place < best) continue;
            (found, best) = (box, place);
        }
        return found;
    }

    Panel? Panel => Node.GetAbove<Panel>();

    bool Holds(Vector3 point)
    {
        // back into the node's own plane; a whole matrix would cost too much for all boxes in every frame
        ref readonly var world = ref Node.World;
        float size = world.M11 * world.M22 - world.M12 * world.M21, x = point.X - world.M41, y = point.Y - world.M42;
        if (size == 0) return false;
        var own = new Vector2(x * world.M22 - y * world.M21, y * world.M11 - x * world.M12) / size;
        Vector2 min, max;
        if (Size == default && Node.Get<Widget>() is { } widget) (min, max) = (widget.Min - Margin, widget.Max + Margin);
        else (min, max) = (Centre - Size / 2, Centre + Size / 2);
        var slack = (max - min) / 2 * (1 / Shrunk - 1);
        (min, max) = (min - slack, max + slack);
        return own.X >= min.X && own.X <= max.X && own.Y >= min.Y && own.Y <= max.Y;
    }

    /// <summary>Where the box stands in the drawing order: at its own widget, else just beneath the lowest one below it.</summary>
    public int Place
    {
        get
        {
            if (Node.Get<Widget>() is { Running: true } own) return own.Place * 2;
            int lowest = int.MaxValue;
            Lowest(Node, ref lowest);
            return (lowest == int.MaxValue ? Panel?.FirstPlace ?? 0 : lowest) * 2 - 1;
        }
    }

    static void Lowest(Node node, ref int lowest)
    {
        foreach (var component in node.ComponentSpan)
            if (component is Widget { Running: true } widget) lowest = Math.Min(lowest, widget.Place);
        foreach (var child in node.ChildSpan) Lowest(child, ref lowest);
    }

    protected override void OnEnabled() => running.Add(this);
    protected override void OnDisabled() => running.Remove(this);
}
