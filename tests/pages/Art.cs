/*
 * Fills a page with the images of two atlases and then the loose textures, with their names below
 * them. Fill binds the target node and hands the widgets to Place one by one. Place moves a cursor
 * to the right and calls NextRow when a row is full.
 */
using System.Numerics;
using Engine;
using Engine.UI;

namespace Tests.Pages;

/// <summary>Lays everything from assets/art out, in rows, as large as it was drawn.</summary>
sealed class Art : Page
{
    const float Width = 1296, Line = 26;

    [Child("View/All")] readonly Node all = null!;

    /// <summary>
    /// The cursor: x is the right end of what has been placed, y the top of the row, which falls
    /// below zero, and high the tallest image in the row so far.
    /// </summary>
    float x, y, high;

    public override void Fill(Node screen)
    {
        Children.Bind(this, screen);
        foreach (string name in new[] { Atlas.Common, "main" })
        {
            var atlas = Atlas.Named(name);
            // Sorting by height puts images of similar height side by side, so the rows waste
            // little room.
            foreach (var image in atlas.Images.OrderBy(static i => i.Size.Y))
            {
                var sprite = all.AddWidget<Sprite>(image.Name);
                (sprite.Atlas, sprite.SpriteName) = (atlas, image.Name);
                Place(sprite, image.Size);
            }
            NextRow();
        }
        foreach (string name in PageFiles.Textures)
        {
            var picture = all.AddWidget<Picture>(name);
            picture.Texture = PageFiles.Texture(name);
            Place(picture, new(picture.Texture!.Width, picture.Texture.Height));
        }
    }

    void Place(Widget widget, Vector2 size)
    {
        var label = all.AddWidget<Label>("name");
        (label.FontSize, label.Text, label.Pivot) = (14, widget.Node.Name.Replace("icon_", ""), Pivot.Top);
        // The wider of image and name sets the column: 100 and 60 give 112 with the gap. The text
        // must be set before, as the label's width depends on it.
        float width = MathF.Max(size.X, label.Width) + 12;
        if (x + width > Width) NextRow();
        widget.Size = size;
        widget.Node.LocalPosition = new(x + width / 2, y - size.Y / 2, 0);
        label.Node.LocalPosition = new(x + width / 2, y - size.Y, 0);
        (x, high) = (x + width, MathF.Max(high, size.Y));
    }

    /// <summary>
    /// The right side is worked out first, so y still uses the old height: after a row 64 high, y
    /// goes from 0 to -90, which leaves 26 for the names.
    /// </summary>
    void NextRow() => (x, y, high) = (0, y - high - Line, 0);
}
