using System.Numerics;

namespace Engine;

/// <summary>A scene made from a map: its land, what stands and grows on it, its light and its people.</summary>
public sealed class SceneMap(MapFile map, Package package) : EngineObject, ISceneSource
{
    const int ThingsAFrame = 12;

    /// <summary>All hangs below one root that is named like the scene, but for sky, camera and markers, which are found by name.</summary>
    public IEnumerable<float> Build(Scene scene)
    {
        AddSky();
        var root = new Node(scene.Name);
        var land = new Node("Land", root) { Layer = Layers.Of("Open"), Position = map.Corner };
        var field = land.Add<HeightField>();
        (field.Heights, field.Width, field.Spacing) = (map.Heights, map.Width, map.Spacing);
        yield return .1f;
        var buildings = new Node("Buildings", root);
        foreach (var part in map.Parts) Add(part, part.Surface == Surface.Building ? buildings : land);
        yield return .4f;
        var plants = new Node("Plants", root);
        foreach (var kind in map.Plants) Add(kind, plants);
        foreach (var lamp in map.Lamps) lamp.Make(buildings);
        var life = new Node("Life", root);
        for (int i = 0; i < map.Things.Count; i++)
        {
            if (i % ThingsAFrame == 0) yield return .6f + .4f * i / map.Things.Count;
            Add(map.Things[i], i, life);
        }
        if (map.Camera is { } camera) Add(camera);
    }

    /// <summary>One sun for people and beasts, one for the rest: the quality levels switch them by their tags.</summary>
    void AddSky()
    {
        new Node("Sky").Add<Sky>().Mood = map.Mood;
        foreach (string tag in (string[])["Player", "NRM"])
        {
            var sun = new Node(tag + "Light") { Tag = tag, Forward = -map.Mood.SunDirection };
            sun.Add<Light>();
        }
    }

    static void Add(MapPart part, Node parent)
    {
        var node = new Node(part.Surface.ToString(), parent) { Position = part.Place };
        var renderer = node.Add<MeshRenderer>();
        (renderer.Mesh, renderer.Shader, renderer.Still) = (part.Mesh, part.Surface.ToString(), true);
        if (part.Solid) node.Add<MeshCollider>().Mesh = part.Mesh;
        if (part.Floor) node.Layer = Layers.Of("Open");
    }

    static void Add(MapPlants kind, Node parent)
    {
        var plants = new Node("Plants", parent).Add<Plants>();
        (plants.Mesh, plants.Shader, plants.Still) = (kind.Mesh, nameof(Surface.Plant), true);
        (plants.Places, plants.Reach, plants.Decoration) = (kind.Places, kind.Reach, kind.Decoration);
    }

    void Add(MapThing thing, int number, Node life)
    {
        var node = thing.Model == "" ? new Node(thing.Name, thing.IsMarker ? null : life) : package.Load<Node>(thing.Model)?.Copy(life);
        if (node is null) return;
        (node.Position, node.LocalAngles, node.LocalScale) = (thing.Place, new(0, thing.Yaw, 0), thing.Scale);
        node.Active = false;        // components wake with their settings
        foreach (var placed in thing.Components)
        {
            var (type, settings) = placed.Resolve(wanted => WayOf(thing, wanted, life), package.Load<Texture>);
            var component = node.Add(type);
            foreach (var (setting, value) in settings) setting.Set(component, value);
        }
        node.Active = true;
        if (node.Get<Animator>() is not { } animator) return;
        if (node.Get<Capsule>() is { } capsule) capsule.Enabled = false;       // scenery is not for clicking
        // lit and shaded like people
        foreach (var renderer in node.GetAllBelow<Renderer>()) renderer.Node.Layer = Layers.Of("InteractLightNpc");
        animator.Play(thing.Clip);
        animator.Time = number * .7f;       // so that they don't all breathe at once
    }

    /// <summary>The points themselves, or a component on a node that has one child at each of them.</summary>
    static object WayOf(MapThing thing, Type wanted, Node parent)
    {
        if (wanted == typeof(Vector3[])) return thing.Way;
        var path = new Node(thing.Name + " path", parent);
        // Each point faces its own way, so that an animal doesn't always rest alike.
        foreach (var point in thing.Way)
            _ = new Node("point", path) { Position = point, LocalAngles = new(0, thing.Yaw + point.X * 90, 0) };
        return path.Add(wanted);
    }

    static void Add(MapCamera place)
    {
        var camera = new Node("SceneCamera") { Position = place.Place, Forward = place.Target - place.Place }.Add<Camera>();
        camera.FieldOfView = place.FieldOfView;
        camera.Node.Add<CameraDrift>().Target = place.Target;
    }

    protected override void End()
    {
        foreach (var part in map.Parts) part.Mesh.DestroyNow();
        foreach (var kind in map.Plants) kind.Mesh.DestroyNow();
    }
}
