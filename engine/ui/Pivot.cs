using System.Numerics;

namespace Engine.UI;

/// <summary>The point of a widget that sits on its node.</summary>
public enum Pivot { TopLeft, Top, TopRight, Left, Center, Right, BottomLeft, Bottom, BottomRight }

/// <summary>Turns a pivot into a place.</summary>
public static class PivotExtensions
{
    /// <summary>From 0,0 at the lower left to 1,1 at the upper right.</summary>
    public static Vector2 Part(this Pivot pivot) => new((int)pivot % 3 * .5f, 1 - (int)pivot / 3 * .5f);
}
