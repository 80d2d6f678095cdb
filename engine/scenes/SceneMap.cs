using System.Numerics;

namespace Engine;

/// <summary>A scene made from a map: its land, what stands and grows on it, its light and its people.</summary>
public sealed class SceneMap(MapFile map, Func<string, Node?> findModel) : EngineObject, ISceneSource
{
    public IEnumerable<float> Build(Scene scene)
    {
        AddSky();
        var land = new Node("Land") { Layer = Layers.Of("Open"), Position = map.Corner };
        var field = land.Add<HeightField>();
        (field.Heights, field.Width, field.Spacing) = (map.Heights, map.Width, map.Spacing);
        yield return .1f;
        var buildings = new Node("Buildings");
        foreach (var part in map.Parts) Add(part, part.Surface == Surface.Building ? buildings : land);
        yield return .4f;
        var plants = new Node("Plants");
        foreach (var kind in map.Plants) Add(kind, plants);
        yield return .6f;
        foreach (var lamp in map.Lamps) Add(lamp, buildings);
        foreach (var marker in map.Markers) Add(marker);
        yield return .7f;
        for (int i = 0; i < map.Figures.Count; i++)
        {
            Add(map.Figures[i], i);
            yield return .7f + .3f * i / map.Figures.Count;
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

    static void Add(MapLamp lamp, Node parent)
    {
        var light = new Node("Lamp", parent) { Position = lamp.Place }.Add<Light>();
        (light.Kind, light.Range, light.Colour) = (LightKind.Lamp, lamp.Range, new(lamp.Colour.X, lamp.Colour.Y, lamp.Colour.Z));
    }

    void Add(MapMarker marker)
    {
        var node = new Node(marker.Name) { Position = marker.Place, LocalAngles = new(0, marker.Yaw, 0), LocalScale = new(marker.Size) };
        if (marker.Effect != "" && findModel(marker.Effect) is { } effect) effect.Copy(node);
    }

    void Add(MapFigure figure, int number)
    {
        if (findModel(figure.Model) is not { } model) return;
        var node = model.Copy();
        (node.Position, node.LocalAngles, node.LocalScale) = (figure.Place, new(0, figure.Yaw, 0), new(figure.Size));
        if (node.Get<Animator>() is { } animator)
        {
            animator.Play(figure.Clip);
            animator.Time = number * .7f;       // so that they don't all breathe at once
        }
        if (figure.Path.Length < 2) return;
        var walker = node.Add<PathWalker>();
        (walker.Path, walker.Speed, walker.Walked) = (figure.Path, figure.Speed, figure.Walked);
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
