using System.Globalization;

/// <summary>A toolbox for scripts: scene objects, layers, the ground, parameters.</summary>
public static partial class Util
{
    const float aboveAllGround = 500;

    static readonly List<string> list_LayersName = [];

    public static int GroundLayer = Layers.Of("Terrain");

    /// <summary>The developers' mode: it shows the log displays.</summary>
    public static bool IsDebugModel
    {
        get;
        set
        {
            field = value;
            if (Game.Instance != null) Game.Instance.SettingGameLog(value);
        }
    }

    /// <summary>The ground below or above a point; the point itself where there is none.</summary>
    public static Vector3 GetGroundPoint(Vector3 point) =>
        RaycastGetPoint(new(new(point.X, aboveAllGround, point.Z), -Vector3.UnitY), out var hit, GroundLayer) ? hit : point;

    /// <summary>Where a ray meets a layer, given by its number.</summary>
    public static bool RaycastGetPoint(Ray ray, out Vector3 hitPoint, int layerMask)
    {
        var hit = Physics.Raycast(ray, 2000, 1u << layerMask);
        hitPoint = hit?.Point ?? Vector3.Zero;
        return hit is not null;
    }

    public static void InitLayer()
    {
        if (list_LayersName.Count > 0) return;
        for (int layer = 0; layer < 32; layer++)
            if (Layers.NameOf(layer) is { Length: > 0 } name) list_LayersName.Add(name);
    }

    /// <summary>Counts the named layers only.</summary>
    public static string? GetLayerName(int layerIndex)
    {
        InitLayer();
        return list_LayersName.ElementAtOrDefault(layerIndex);
    }

    public static int NameToLayer(int layerIndex) => GetLayerName(layerIndex) is { } name ? Layers.Of(name) : 0;

    public static int GetParamsLength(object?[]? mParams) => mParams?.Length ?? 0;

    public static T? GetParam<T>(int index, object?[]? mParams) where T : class => (T?)mParams?.ElementAtOrDefault(index);

    /// <summary>Reads a parameter that came as text; for a truth value all but "false" is true.</summary>
    public static T? GetParseParam<T>(int index, object?[]? mParams)
    {
        object? value = mParams?.ElementAtOrDefault(index);
        string? text = value?.ToString();
        if (typeof(T) == typeof(int)) return (T)(object)int.Parse(text!, CultureInfo.InvariantCulture);
        if (typeof(T) == typeof(float)) return (T)(object)float.Parse(text!, CultureInfo.InvariantCulture);
        if (typeof(T) == typeof(bool)) return (T)(object)(text is not ("False" or "false"));
        return value is T found ? found : default;
    }

    public static string Bytes2HEX(byte[] raw) => Convert.ToHexString(raw);

    public static bool CanMakeMission(int missionId, bool isShowTips) => true;
}
