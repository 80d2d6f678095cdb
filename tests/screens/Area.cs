/*
 * Turns widgets, panels and letters into flat rectangles and compares them, so that tests can ask
 * what overlaps or lies inside. Between sorts the corners, so Min is the lower one in whatever
 * order they come. Comparisons of two areas allow for Slack, while the test of a point is exact.
 */
using System.Numerics;
using Engine.UI;

namespace Tests.Screens;

/// <summary>A rectangle in the units of the whole interface.</summary>
readonly record struct Area(Vector2 Min, Vector2 Max)
{
    const float Slack = 1.5f;       // what nobody sees

    public static Area Window => new(Flat(UIRoot.Current!.FromView(Vector2.Zero)), Flat(UIRoot.Current.FromView(Vector2.One)));

    public Vector2 Size => Max - Min;
    public Vector2 Centre => (Min + Max) / 2;
    public bool IsEmpty => Size.X <= Slack || Size.Y <= Slack;

    public static Area Of(Widget widget) => Between(widget.WorldCorners[0], widget.WorldCorners[2]);

    public static Area Of(Panel panel) => Between(panel.WorldCorners[0], panel.WorldCorners[2]);

    /// <summary>Around a label's letters, without the air above and below its lines.</summary>
    public static Area OfLetters(Label label)
    {
        // With lines of 30 and letters of 20, 5 units go at the top and 5 at the bottom; y falls
        // from line to line.
        float air = (label.Block.LineHeight - label.Block.LetterSize) / 2;
        Vector2 from = label.Corner - new Vector2(0, air), to = label.Corner + new Vector2(label.PrintedSize.X, air - label.PrintedSize.Y);
        return Between(label.Node.ToWorld(new(from, 0)), label.Node.ToWorld(new(to, 0)));
    }

    /// <summary>
    /// Areas that lie apart give a Max below Min, and the negative size then counts as empty in
    /// Overlaps.
    /// </summary>
    public Area Within(Area other) => new(Vector2.Max(Min, other.Min), Vector2.Min(Max, other.Max));

    public bool Overlaps(Area other) => !Within(other).IsEmpty;

    public bool Holds(Vector2 point) => Vector2.Clamp(point, Min, Max) == point;

    public bool HoldsAcross(Area other) => other.Min.X >= Min.X - Slack && other.Max.X <= Max.X + Slack;

    public bool HoldsDown(Area other) => other.Min.Y >= Min.Y - Slack && other.Max.Y <= Max.Y + Slack;

    public bool Holds(Area other) => HoldsAcross(other) && HoldsDown(other);

    static Area Between(Vector3 a, Vector3 b) => new(Vector2.Min(Flat(a), Flat(b)), Vector2.Max(Flat(a), Flat(b)));

    static Vector2 Flat(Vector3 point) => new(point.X, point.Y);
}
