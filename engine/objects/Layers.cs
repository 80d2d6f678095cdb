namespace Engine;

/// <summary>The names of the 32 layers.</summary>
public static class Layers
{
    static readonly string[] names =
    [
        "Default", "Player", "NPC", "InteractNpc", "InteractLightNpc", "Pet", "User", "UserPet",
        "UI", "UI_3D", "Horse", "Terrain", "UI_Trigger", "Open", "OpenNRM", "DefaultNRM",
        "3DUI", "Dress", "None",
    ];

    /// <summary>Drawn by no camera and hit by no pointer.</summary>
    public static readonly int None = Of("None");

    /// <summary>The number of a layer, -1 for a name that is none.</summary>
    public static int Of(string name) => Array.IndexOf(names, name);

    public static string NameOf(int layer) => (uint)layer < names.Length ? names[layer] : "";

    /// <summary>The bits of several layers, for cameras and ray casts.</summary>
    public static uint Mask(params ReadOnlySpan<string> layers)
    {
        uint mask = 0;
        foreach (string layer in layers) if (Of(layer) is >= 0 and var bit) mask |= 1u << bit;
        return mask;
    }
}
