using System.Numerics;
using Engine.UI;
using Raylib_cs;

namespace Engine.Raylib;

/// <summary>
/// Models and effects that stand inside screens, among the widgets: each is drawn above the quads of lower queues and below
/// those of higher ones.
/// </summary>
public sealed class ScreenModels
{
    readonly DrawList seen = new();
    readonly List<DrawList.Entry> models = [], group = [];
    readonly List<Emitter> emitters = [], burning = [];
    int nextModel, nextEmitter;

    internal PainterSetup? Setup { get; set; }

    internal bool Any => models.Count + emitters.Count > 0;

    /// <summary>The queue of what comes next.</summary>
    public int Next => Math.Min(nextModel < models.Count ? models[nextModel].Renderer.Queue : int.MaxValue,
        nextEmitter < emitters.Count ? emitters[nextEmitter].Queue : int.MaxValue);

    internal void Gather()
    {
        models.Clear();
        emitters.Clear();
        (nextModel, nextEmitter) = (0, 0);
        if (UIRoot.Current?.Camera is not { } camera) return;
        seen.Fill(camera);
        foreach (var surface in Enum.GetValues<Surface>()) models.AddRange(seen[surface]);
        foreach (var emitter in Stage.Emitters)
            if ((camera.Layers >> emitter.Node.Layer & 1) != 0) emitters.Add(emitter);
        if (models.Count > 1) models.Sort(static (a, b) => a.Renderer.Queue.CompareTo(b.Renderer.Queue));
        if (emitters.Count > 1) emitters.Sort(static (a, b) => a.Queue.CompareTo(b.Queue));
    }

    /// <summary>Draws everything whose queue is lower, and leaves the rest.</summary>
    public void Draw(int below)
    {
        if (Next >= below || Setup is null || UIRoot.Current?.Camera is not { } camera) return;
        group.Clear();
        burning.Clear();
        while (nextModel < models.Count && models[nextModel].Renderer.Queue < below) group.Add(models[nextModel++]);
        while (nextEmitter < emitters.Count && emitters[nextEmitter].Queue < below) burning.Add(emitters[nextEmitter++]);

        var view = new View(camera, WorldPainter.NoSky, 0, Matrix4x4.Identity);
        Setup.Shaders.Begin(view, null);
        WorldPainter.ClearDepth();
        Rlgl.EnableDepthTest();
        Rlgl.DisableColorBlend();
        Rlgl.EnableBackfaceCulling();
        Setup.Figures.Even(group);
        Setup.Figures.Lines(group, view);
        Rlgl.EnableColorBlend();
        Rlgl.DisableDepthMask();
        Rlgl.SetBlendMode(BlendMode.AlphaPremultiply);
        Setup.Effects.Draw(view, burning);
        Rlgl.EnableDepthMask();
        WorldPainter.HandBack(view.Width, view.Height);
    }
}
