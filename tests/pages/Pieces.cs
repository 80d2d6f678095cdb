/*
 * Lays out all sprites of the two atlases and then all packed textures, each above its name, like
 * words on lines. Place keeps the pen in x, y and row, which hold the next left edge, the line's
 * top and its tallest piece.
 */
using System.Numerics;
using Engine;
using Engine.UI;

namespace Tests.Pages;

sealed class Pieces : Page
{
    const float Left = 12, Right = 1316, Gap = 14;

    public override void Fill(Node screen)
    {
        var home = Find(screen, "pieces");
        home.LocalPosition = new(-667, 375, 0);
        float x = Left, y = -10, row = 0;
        // Sorts by height in steps of 24, so 50 and 71 count as equal; pieces of like height share
        // a line and waste little room.
        var sprites = Atlas.Named("common").Images.Concat(Atlas.Named("main").Images).OrderByDescending(i => (int)i.Size.Y / 24).ThenBy(i => i.Name);
        foreach (var image in sprites) Place(image.Name, image.Size, node => Show(node.Add<Sprite>(), image));
        foreach (string name in PageFiles.Textures) Place(name, new(64), node => node.Add<Picture>().Texture = PageFiles.Texture(name));

        void Place(string name, Vector2 size, Action<Node> show)
        {
            var label = home.AddChild("name").Add<Label>();
            (label.FontSize, label.Text, label.Pivot) = (14, name.Replace("icon_", ""), Pivot.Top);
            float width = Math.Max(size.X, label.Width);
            // At x = 1250 a width of 80 would reach 1330, past 1316, so a new line begins.
            if (x + width > Right) (x, y, row) = (Left, y - row - 34, 0);
            var node = home.AddChild(name);
            show(node);
            node.Get<Widget>()!.Size = size;
            node.LocalPosition = new(x + width / 2, y - size.Y / 2, 0);
            label.Node.LocalPosition = new(x + width / 2, y - size.Y - 2, 0);
            (x, row) = (x + width + Gap, Math.Max(row, size.Y));
        }
    }

    static void Show(Sprite sprite, SpriteImage image) => (sprite.Atlas, sprite.SpriteName) = (Atlas.Named("common").Find(image.Name) is null ? Atlas.Named("main") : Atlas.Named("common"), image.Name);
}
