using System.Xml.Linq;
using Engine;

namespace Tests;

/// <summary>What the last build packed, for tests that need it without a game.</summary>
static class Packed
{
    /// <param name="name">Like "pkg_role_npc".</param>
    public static Package Open(string name) => Package.Open(Path.Combine(AppContext.BaseDirectory, "dud", name + ".dud"))!;

    /// <summary>Loads a map like Scene_RiChu, with all that the game would stream.</summary>
    public static Package OpenMap(string map)
    {
        var package = Open(map.ToLowerInvariant().Replace("scene_", "pkg_scenefile_"));
        var load = Scenes.Load(map);
        Frames.Until(() => load.Done);
        foreach (var element in package.LoadAll<TextAsset>().SelectMany(cell => XElement.Parse(cell.Text).Elements()))
        {
            var entry = new DynamicLoadXMLData();
            entry.Load(element);
            package.Load<Node>(entry.prefabName)!.Copy().Place(entry.position, Rotations.FromAngles(entry.rotation), entry.scale);
        }
        return package;
    }
}
