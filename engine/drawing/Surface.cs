namespace Engine;

/// <summary>The ways in which a mesh can be drawn, in drawing order.</summary>
public enum Surface
{
    /// <summary>Glazed clay with a light rim and an ink line: people, beasts, what they carry.</summary>
    Figure,
    Building,
    /// <summary>A flat picture: see <see cref="Engine.Board"/>.</summary>
    Board,
    Plant,
    Ground,
    Water,
    /// <summary>A figure in even light without shadow and fog: for models inside screens.</summary>
    Even,
    /// <summary>A glowing skin that shows what is behind: the trail of a dash.</summary>
    Ghost,
}

/// <summary>The names under which game code and files know the surfaces.</summary>
public static class Surfaces
{
    static readonly Dictionary<string, Surface> names = new(StringComparer.OrdinalIgnoreCase)
    {
        ["Unlit/Texture"] = Surface.Even,
        ["Unlit/Transparent Cutout_ETC"] = Surface.Even,
        ["Wmr/Balloon"] = Surface.Ghost,
    };

    static Surfaces()
    {
        foreach (var surface in Enum.GetValues<Surface>()) names[surface.ToString()] = surface;
    }

    /// <summary>The surface of a name, none for an unknown one.</summary>
    public static Surface? Find(string name) => names.TryGetValue(name, out var surface) ? surface : null;
}
