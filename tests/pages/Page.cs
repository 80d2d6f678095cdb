using Engine;
using Engine.UI;

namespace Tests.Pages;

/// <summary>
/// Sample data for a screen or control, so that it can be looked at without the game. A class here with the name of the
/// file is found by itself; files that need no data need no class.
/// </summary>
public abstract class Page
{
    /// <summary>Puts the data in, as the code of the screen would.</summary>
    public abstract void Fill(Node screen);

    /// <summary>The child at a path, which may begin deeper.</summary>
    protected static Node Find(Node node, string path) =>
        Children.Find(node, path) ?? throw new InvalidOperationException($"{node.Path} has no {path}.");

    protected static void Text(Node node, string path, string text) => Find(node, path).Get<Label>()!.Text = text;

    /// <summary>Puts a thing into a slot.</summary>
    protected static void Slot(Node slot, string quality, string? icon, string count = "")
    {
        slot.Find("Quality")!.Get<Sprite>()!.SpriteName = "slot_" + quality;
        slot.Find("Icon")!.Get<Picture>()!.Texture = icon is null ? null : PageFiles.Texture("icon_" + icon);
        Text(slot, "Num", count);
        Text(slot, "Lv", "");
    }
}
