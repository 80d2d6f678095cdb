using Engine;
using Engine.UI;

namespace Tests;

/// <summary>What every test may ask of the screen.</summary>
static class Sight
{
    /// <summary>Whether a screen or a box is open.</summary>
    public static bool IsOpen(EnumUIType screen) =>
        UIControlCenter.UIManager.GetUIObject(screen) is not null || UIControlCenter.UIPanelManager?.GetTopUIObj(screen) is not null;

    /// <summary>A screen or a box, once it is open.</summary>
    public static T? Opened<T>(EnumUIType screen) where T : BaseUI =>
        UIControlCenter.UIManager?.GetUI<T>(screen) ?? UIControlCenter.UIPanelManager?.GetUI<T>(screen);

    /// <summary>What a screen has at a path. Each step of the path may stand at any depth below the one before.</summary>
    public static Node Part(this Component screen, string path) =>
        ObjectCommon.GetChild(screen.Node, path)
        ?? Children.Find(screen.Node, path)
        ?? path.Split('/').Aggregate<string, Node?>(screen.Node, static (node, name) => ObjectCommon.GetChild(node, name))
        ?? throw new InvalidOperationException($"{screen.Name} has no {path}.");

    /// <summary>The text of the label at a path.</summary>
    public static string Says(this Component screen, string path) => screen.Part(path).Get<Label>()!.Text;

    public static bool Shows(this Component screen, string path) => screen.Part(path).ActiveInTree;

    /// <summary>Whether a function calls the player to it.</summary>
    public static bool HasRedPoint(EnumSystemOpen function) => MainUIRedPointListioner.GetRedPointState(function);

    public static bool HasRedPointAt(this Component screen, string path) => screen.Part(path).Find("redPoint") is { Active: true };
}
