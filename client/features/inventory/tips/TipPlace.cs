using Engine.UI;

/// <summary>Where a tip stands: beside what the player has clicked, and inside the window.</summary>
public static class TipPlace
{
    const float gap = 4, margin = 12, largestSlot = 140;

    /// <summary>So far below the middle begin the news on the lower edge of an open window, which would cover a tip's last line.</summary>
    const float foot = 320;

    /// <summary>Puts a tip beside the slot under the pointer, or in the middle. Its pivot must be its upper left corner.</summary>
    public static void BesidePointer(Widget tip)
    {
        if (UIRoot.Current is not { } root) return;
        var corner = new Vector2(-tip.Width, tip.Height) / 2;
        var clicked = Pointers.NodeAt(root.ToPixels(Pointers.Position));
        var slot = clicked?.Get<Widget>() is { Width: > 0 and < largestSlot } widget ? widget : null;
        if (slot is not null) corner = Beside(slot, tip, root);
        tip.Node.Need<TipHold>().Take(slot);
        Move(tip, corner, tip.Height);
    }

    /// <summary>Lifts a tip until so much more fits beneath it.</summary>
    public static void MakeRoomBelow(Widget tip, float height) =>
        Move(tip, new(tip.Node.LocalPosition.X, tip.Node.LocalPosition.Y), tip.Height + height);

    static Vector2 Beside(Widget slot, Widget tip, UIRoot root)
    {
        var corners = slot.WorldCorners;
        var (upperLeft, upperRight) = (corners[1], corners[2]);
        bool fitsRight = upperRight.X + gap + tip.Width < root.Width / 2 - margin;
        return new(fitsRight ? upperRight.X + gap : upperLeft.X - gap - tip.Width, upperLeft.Y);
    }

    static void Move(Widget tip, Vector2 corner, float height)
    {
        float top = (UIRoot.Current?.Height ?? UIRoot.DesignHeight) / 2 - margin;
        float left = margin - (UIRoot.Current?.Width ?? 0) / 2;
        tip.Node.LocalPosition =
            new(MathF.Round(Math.Max(left, corner.X)), MathF.Round(Math.Min(top, Math.Max(corner.Y, height - foot))), 0);
    }
}
