namespace Engine;

/// <summary>What is there to be seen at this moment; components join and leave it with their nodes.</summary>
public static class Stage
{
    static readonly List<Camera> cameras = [];

    public static HashSet<Renderer> Renderers { get; } = [];
    public static HashSet<Light> Lights { get; } = [];

    /// <summary>What came later lies over the others, as the upper layers of an effect must.</summary>
    public static List<EffectSource> Effects { get; } = [];

    /// <summary>The cameras that draw, those with the lowest depth first.</summary>
    public static IReadOnlyList<Camera> Cameras => cameras;

    /// <summary>The sky of the scene that was loaded last; none in an empty one.</summary>
    public static Sky? Sky { get; internal set; }

    /// <summary>The land of the scene that was loaded last.</summary>
    public static HeightField? Land { get; internal set; }

    /// <summary>A number for what should look different each time, though the same in every run of a test.</summary>
    internal static int NextSeed => ++seed;
    static int seed;

    /// <summary>What comes from now on looks as it does after a start, whatever has been loaded before.</summary>
    public static void Reset() => seed = 0;

    internal static void Join(Camera camera)
    {
        int place = cameras.FindIndex(c => c.Depth > camera.Depth);
        cameras.Insert(place < 0 ? cameras.Count : place, camera);
    }

    internal static void Leave(Camera camera) => cameras.Remove(camera);
}
