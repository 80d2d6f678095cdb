/*
 * Outlines a cell with four debug lines at one height, laying the rectangle's y along the world's
 * z.
 */
using System.Drawing;

/// <summary>Shows the cells of a streamed map to developers.</summary>
public static class QuadtreeDebug
{
    public static void DrawRect(RectangleF rect, float y, Colour colour, float inset)
    {
        rect.Inflate(-inset, -inset);
        ReadOnlySpan<Vector3> corners =
            [new(rect.Left, y, rect.Top), new(rect.Right, y, rect.Top), new(rect.Right, y, rect.Bottom), new(rect.Left, y, rect.Bottom)];
        // The remainder joins the last corner, 3, back to corner 0.
        for (int i = 0; i < corners.Length; i++) DebugLines.Add(corners[i], corners[(i + 1) % corners.Length], colour);
    }
}
