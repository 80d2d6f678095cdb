/*
 * Draws what the interface's camera sees in slices that fit between the quads. Gather runs once a
 * frame, sorts models and effects by queue and sets both cursors to the start. Each Draw moves the
 * cursors up to its limit, so limits have to rise; a lower one than before draws nothing.
 * Neighbours that share clip and fade go to DrawNext as one batch.
 */
using System.Numerics;
using Engine.UI;
using Silk.NET.OpenGL;
using static Engine.Hardware.Gpu;

namespace Engine.Hardware;

/// <summary>
/// Models and effects that stand inside screens, among the widgets: each is drawn above the quads of lower queues and below
/// those of higher ones, and cut off where its panel clips.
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
        // The lists are already empty here, so without a camera Any is false and Next is
        // int.MaxValue.
        if (UIRoot.Current?.Camera is not { } camera) return;
        seen.Fill(camera);
        foreach (var surface in Enum.GetValues<Surface>()) models.AddRange(seen[surface]);
        // The shift comes before the and: a camera with Layers 0b100 takes only sources on layer
        // 2.
        foreach (var source in Stage.Effects)
            if ((camera.Layers >> source.Node.Layer & 1) != 0) effects.Add(source);
        if (models.Count > 1) models.Sort(static (a, b) => a.Renderer.Queue.CompareTo(b.Renderer.Queue));
        if (effects.Count > 1) effects.Sort(static (a, b) => a.Queue.CompareTo(b.Queue));
    }

    /// <summary>Draws everything whose queue is lower, and leaves the rest.</summary>
    public void Draw(int below)
    {
        if (Setup is null || UIRoot.Current?.Camera is not { } camera) return;
        while (Next < below)
        {
            // At equal queues the model leads, and the leader's clip and fade decide who may join
            // the batch. An effect has no fade and counts as 1.
            bool modelIsNext = nextModel < models.Count && models[nextModel].Renderer.Queue == Next;
            var clip = modelIsNext ? ClipOf(models[nextModel].Renderer) : ClipOf(effects[nextEffect]);
            float alpha = modelIsNext ? models[nextModel].Renderer.Fade : 1;
            nextModels.Clear();
            nextEffects.Clear();
            // The leader itself is taken here or in the next loop, so each round moves a cursor
            // on. Within a batch the models are drawn before the effects, whatever their queues.
            while (nextModel < models.Count && models[nextModel].Renderer.Fade == alpha
                && Belongs(models[nextModel].Renderer.Queue, models[nextModel].Renderer))
                nextModels.Add(models[nextModel++] with { Distance = FigurePass.InScreen });
            while (nextEffect < effects.Count && Belongs(effects[nextEffect].Queue, effects[nextEffect]))
                nextEffects.Add(effects[nextEffect++]);
            DrawNext(Setup, camera, clip, alpha);

            bool Belongs(int queue, Component thing) => queue < below && ClipOf(thing) == clip;
        }
    }

    /// <summary>
    /// Null means uncut: for an effect that isn't Clipped, or where no Panel stands above.
    /// </summary>
    static Vector4? ClipOf(Component thing) => thing is EffectSource { Clipped: false } ? null : thing.Node.GetAbove<Panel>()?.PixelClip;

    void DrawNext(PainterSetup setup, Camera camera, Vector4? clip, float alpha)
    {
        // The camera's own size replaces the one that View limits by PictureHeight, since this
        // goes straight to the window.
        var view = new View(camera, WorldPainter.NoSky, 0, Matrix4x4.Identity) { Width = camera.Width, Height = camera.Height };
        setup.Shaders.Begin(view, null);
        // Each batch starts with empty depths, or nearer models of an earlier batch would hide
        // later ones.
        WorldPainter.ClearDepth();
        Gl.Enable(EnableCap.DepthTest);
        Gl.Disable(EnableCap.Blend);
        Gl.Enable(EnableCap.CullFace);
        setup.Fine.Draw(nextModels, view, picture: null, clip: clip, alpha: alpha);
        if (clip is { } edges) FinePass.Cut(edges);
        Gl.Enable(EnableCap.Blend);
        Gl.DepthMask(false);
        Gpu.Blend(premultiplied: true);
        setup.Effects.Draw(view, nextEffects);
        Gl.DepthMask(true);
        // Left on, this batch's edges would also cut the quads that follow.
        Gl.Disable(EnableCap.ScissorTest);
        WorldPainter.BackToWindow(view.Width, view.Height);
    }
}
