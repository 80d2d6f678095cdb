/*
 * Feeds models and effects into the drawing of the interface, queue by queue. Gather collects what
 * the interface's camera sees, sorts it by queue and sets both cursors to the start. The painter
 * of the widgets can then compare Next with its own queue and call Draw, which moves the cursors
 * past all that it draws. Nothing is drawn twice until Gather runs again.
 */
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
    readonly List<DrawList.Entry> models = [], nextModels = [];
    readonly List<EffectSource> effects = [], nextEffects = [];
    int nextModel, nextEffect;

    internal PainterSetup? Setup { get; set; }

    internal bool Any => models.Count + effects.Count > 0;

    /// <summary>The queue of what comes next.</summary>
    public int Next => Math.Min(nextModel < models.Count ? models[nextModel].Renderer.Queue : int.MaxValue,
        nextEffect < effects.Count ? effects[nextEffect].Queue : int.MaxValue);

    internal void Gather()
    {
        models.Clear();
        effects.Clear();
        (nextModel, nextEffect) = (0, 0);
        if (UIRoot.Current?.Camera is not { } camera) return;
        seen.Fill(camera);
        foreach (var surface in Enum.GetValues<Surface>()) models.AddRange(seen[surface]);
        // Effects don't come through the draw list, so their layers are tested against the
        // camera's here.
        foreach (var source in Stage.Effects)
            if ((camera.Layers >> source.Node.Layer & 1) != 0) effects.Add(source);
        // Draw stops at the first entry that isn't below its limit, so the lists must rise by
        // queue.
        if (models.Count > 1) models.Sort(static (a, b) => a.Renderer.Queue.CompareTo(b.Renderer.Queue));
        if (effects.Count > 1) effects.Sort(static (a, b) => a.Queue.CompareTo(b.Queue));
    }

    /// <summary>Draws everything whose queue is lower, and leaves the rest.</summary>
    public void Draw(int below)
    {
        // The limit itself is excluded: with queues 10, 20 and 30, Draw(20) takes only 10 and Next
        // becomes 20.
        if (Next >= below || Setup is null || UIRoot.Current?.Camera is not { } camera) return;
        nextModels.Clear();
        nextEffects.Clear();
        while (nextModel < models.Count && models[nextModel].Renderer.Queue < below) nextModels.Add(models[nextModel++]);
        while (nextEffect < effects.Count && effects[nextEffect].Queue < below) nextEffects.Add(effects[nextEffect++]);

        var view = new View(camera, WorldPainter.NoSky, 0, Matrix4x4.Identity);
        // Must precede the figures, whose shaders take eye and matrices from this view; null means
        // that there is no shadow map.
        Setup.Shaders.Begin(view, null);
        WorldPainter.ClearDepth();
        Rlgl.EnableDepthTest();
        Rlgl.DisableColorBlend();
        Rlgl.EnableBackfaceCulling();
        Setup.Figures.Even(nextModels);
        Setup.Figures.Lines(nextModels, view);
        Rlgl.EnableColorBlend();
        // Effects are still hidden behind models by the depth test, but write no depth, so they
        // don't cut holes into each other.
        Rlgl.DisableDepthMask();
        Rlgl.SetBlendMode(BlendMode.AlphaPremultiply);
        Setup.Effects.Draw(view, nextEffects);
        Rlgl.EnableDepthMask();
        WorldPainter.HandBack(view.Width, view.Height);
    }
}
