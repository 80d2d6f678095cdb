namespace Engine;

/// <summary>The loaded scenes. New roots belong to the current one.</summary>
public static class Scenes
{
    /// <summary>A scene without anything in it, always there to be loaded.</summary>
    public const string Empty = "empty";

    static readonly List<Scene> loaded = [];
    static readonly Scene kept = new("");       // what survives scene loads

    public static Scene Current { get; private set; } = new(Empty);

    public static IReadOnlyList<Scene> Loaded => loaded;

    /// <summary>Looks a scene up by name in what is open at the moment; open packages join here.</summary>
    public static List<Func<string, ISceneSource?>> Sources { get; } = [];

    /// <summary>All roots, those that survive scene loads first.</summary>
    public static IEnumerable<Node> Roots => kept.roots.Concat(loaded.SelectMany(s => s.roots));

    /// <summary>Loads a scene in the place of all others, or beside them.</summary>
    public static SceneLoad Load(string name, bool beside = false) => new(name, beside);

    /// <summary>Loads a scene in the place of all others before it returns; gives what went wrong, none when all is well.</summary>
    public static string? LoadNow(string name)
    {
        var load = new SceneLoad(name, beside: false);
        Runtime.Operations.Remove(load);
        while (!load.Step()) { }
        return load.Error;
    }

    /// <summary>Makes a scene that was loaded beside the current one the current one.</summary>
    public static void Activate(Scene scene)
    {
        if (loaded.Contains(scene)) Current = scene;
    }

    /// <summary>Destroys what belongs to a scene; the last one leaves the empty scene behind.</summary>
    public static void Unload(Scene scene)
    {
        if (!loaded.Remove(scene)) return;
        foreach (var root in scene.roots.ToArray()) root.DestroyNow();
        if (loaded.Count == 0) loaded.Add(new(Empty));
        if (Current == scene) Current = loaded[0];
    }

    internal static void Open(Scene scene, bool beside)
    {
        var before = beside ? [] : loaded.ToArray();
        loaded.Add(scene);
        if (!beside) Current = scene;
        foreach (var old in before) Unload(old);
    }

    internal static void Reset()
    {
        loaded.Clear();
        kept.roots.Clear();
        Sources.Clear();
        loaded.Add(Current = new(Empty));
    }

    internal static void Adopt(Node root)
    {
        root.Scene = Building ?? Current;
        root.Scene.roots.Add(root);
    }

    /// <summary>The scene that is being made at this moment; its roots go there.</summary>
    internal static Scene? Building { get; set; }

    internal static void Forget(Node root)
    {
        (root.Scene ?? kept).roots.Remove(root);
        root.Scene = null;
    }

    internal static void Keep(Node root)
    {
        Forget(root);
        kept.roots.Add(root);
    }
}

/// <summary>A scene on its way in. Its nodes are made while the old scene still runs.</summary>
public sealed class SceneLoad : Operation
{
    readonly string name;
    readonly bool beside;
    readonly Scene scene;
    IEnumerator<float>? building;

    internal SceneLoad(string name, bool beside) => (this.name, this.beside, scene) = (name, beside, new(name));

    public Scene Scene => scene;

    /// <summary>Drops what is made so far; the scene never comes. Nothing happens to one that has come.</summary>
    public void GiveUp()
    {
        if (Done) return;
        Error = $"The scene {name} was given up.";
        Abandon();
    }

    protected override bool Advance()
    {
        if (Error is not null) return true;
        if (building is null && name != Scenes.Empty)
        {
            var source = Scenes.Sources.Select(find => find(name)).FirstOrDefault(found => found is not null);
            if (source is null)
            {
                Error = $"No open package has the scene {name}.";
                return true;
            }
            building = source.Build(scene).GetEnumerator();
        }
        if (building is not null && Build()) return false;
        Scenes.Open(scene, beside);
        return true;
    }

    bool Build()
    {
        Scenes.Building = scene;
        try
        {
            if (!building!.MoveNext()) return false;
            Progress = Math.Clamp(building.Current, 0, 1);
            return true;
        }
        catch
        {
            Abandon();
            throw;
        }
        finally { Scenes.Building = null; }
    }

    protected internal override void Abandon()
    {
        foreach (var root in scene.roots.ToArray()) root.DestroyNow();
    }
}
