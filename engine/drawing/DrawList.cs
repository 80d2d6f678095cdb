using System.Numerics;

namespace Engine;

/// <summary>
/// What is to be drawn for one view: everything on its layers that it can see. The painter draws from it; tests can ask it
/// what would be drawn.
/// </summary>
public sealed class DrawList
{
    public readonly record struct Entry(Renderer Renderer, float Distance)
    {
        /// <summary>It stands before the camera's subject, or may do so.</summary>
        public bool Covers { get; init; }
    }

    static readonly Comparison<Entry> order = static (a, b) =>
        a.Renderer.Queue != b.Renderer.Queue ? a.Renderer.Queue.CompareTo(b.Renderer.Queue) : a.Distance.CompareTo(b.Distance);

    readonly List<Entry>[] items = Array.ConvertAll(Enum.GetValues<Surface>(), static _ => new List<Entry>());

    /// <summary>What has this surface: by queue, then the nearest first.</summary>
    public List<Entry> this[Surface surface] => items[(int)surface];

    public DrawList Fill(Camera camera) => Fill(camera.Layers, new(camera.View * camera.Projection), camera.Node.Position);

    public DrawList Fill(uint layers, in Frustum frustum, Vector3 eye)
    {
        foreach (var list in items) list.Clear();
        foreach (var renderer in Stage.Renderers)
        {
            if ((layers >> renderer.Node.Layer & 1) == 0 || renderer.Mesh == null || renderer.Fade <= 0) continue;
            var bounds = renderer.Bounds;
            if (frustum.Sees(bounds)) this[renderer.Surface].Add(new(renderer, Vector3.Distance(bounds.Centre, eye)));
        }
        foreach (var list in items)
            if (list.Count > 1) list.Sort(order);
        return this;
    }
}
