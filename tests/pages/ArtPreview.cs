using System.Diagnostics;
using System.Numerics;
using Engine;
using Engine.UI;

namespace Tests.Pages;

/// <summary>Any figure in any map, without a game: the joystick walks it, dragging turns the camera, the wheel zooms.</summary>
static class ArtPreview
{
    static readonly string[] figurePackages = ["pkg_role_player", "pkg_role_npc", "pkg_role_monster", "pkg_role_mount", "pkg_role_pet"];

    /// <param name="words">The model, then the map.</param>
    public static int Run(string[] words)
    {
        using var window = new TestWindow(touchable: true);
        window.Devices.Screen.FrameRate = 60;
        if (Open(words.ElementAtOrDefault(0) ?? "JianDun_M_3", words.ElementAtOrDefault(1) ?? "Scene_DengLu") is null) return 1;
        for (long last = Stopwatch.GetTimestamp(); !Runtime.Quitting;)
        {
            float seconds = (float)Stopwatch.GetElapsedTime(last).TotalSeconds;
            last = Stopwatch.GetTimestamp();
            Runtime.Frame(seconds);
        }
        return 0;
    }

    /// <summary>Gives the figure; it drops in where the map's characters stand, or in its middle.</summary>
    public static Node? Open(string model, string map)
    {
        if (figurePackages.Select(Packed.Open).FirstOrDefault(package => package.Contains(model)) is not { } package)
        {
            Console.Error.WriteLine($"No model is called {model}.");
            return null;
        }
        Packed.OpenMap(map);
        PageFiles.OpenArt();
        var root = new Node("UIRoot") { Layer = Layers.Of("UI") }.Add<UIRoot>().Node;
        Resources.Load<Node>("Prefabs/Scene/ControlRoot")!.Copy(root).GetBelow<Joystick>(inactiveToo: true)!.Node.Active = true;
        var role = package.Load<Node>(model)!.Copy();
        var middle = Stage.Land!.Node.Position + new Vector3(Stage.Land.Width / 2, 0, Stage.Land.Width / 2 - 10);
        role.Position = (Node.FindInScenes("CharactorPoint")?.Position ?? middle) + Vector3.UnitY;
        role.Add<ArtViewPlayer>().animator = role.Get<Animator>();
        role.Add<ArtViewRoleController>();
        new Node(nameof(ArtView)).Add<ArtView>().player = role;
        return role;
    }
}
