using System.Numerics;

namespace Engine;

/// <summary>Plays one layer of an effect at its node. An effect is a tree of emitters.</summary>
public sealed partial class Emitter : EffectSource
{
    readonly Queue<(double Time, Matrix4x4 Place)> path = [];      // of the last moments, oldest first
    double started = double.MaxValue;
    double stopped = double.MaxValue;
    int seed = Stage.NextSeed;

    [Setting]
    public EffectLayer? Layer
    {
        get;
        set
        {
            field = value;
            if (value is not null) (Delay, Life, StartSize) = (value[EffectValue.Delay], value[EffectValue.Life], value.Size.Max());
        }
    }

    /// <summary>Switched off, it plays without showing anything.</summary>
    [Setting] public bool Emits { get; set; } = true;

    /// <summary>Starts with its node.</summary>
    [Setting] public bool PlaysAtOnce { get; set; } = true;

    /// <summary>Seconds until the first picture.</summary>
    [Setting] public float Delay { get; set; }

    /// <summary>Seconds that a picture lives.</summary>
    [Setting] public float Life { get; set; }

    /// <summary>How large a picture gets, before the node's scale.</summary>
    [Setting] public float StartSize { get; set; }

    /// <summary>Seconds from the first picture until the last is gone.</summary>
    public float Duration => Layer is null ? 0 : Layer[EffectValue.Every] * (Layer.Count - 1) + Life * (Layer.Count > 1 ? 1.2f : 1);

    public bool Loops => Layer is { Loops: true };

    public bool Playing =>
        Clock.Time >= started && (Loops && stopped == double.MaxValue || Clock.Time < Math.Min(started, stopped) + Delay + Duration);

    /// <summary>Makes the node of an effect: its first layer on the node itself, the others below.</summary>
    public static Node Make(string name, Node? parent, IReadOnlyList<EffectLayer> layers)
    {
        var root = new Node(name, parent);
        for (int i = 0; i < layers.Count; i++) (i == 0 ? root : new Node($"layer{i}", root)).Add<Emitter>().Layer = layers[i];
        return root;
    }

    /// <summary>Plays from the start, with all emitters below this one.</summary>
    public void Play()
    {
        (started, stopped) = (Clock.Time, double.MaxValue);
        path.Clear();
        foreach (var child in Node.Children)
            foreach (var emitter in child.GetAllBelow<Emitter>())
            {
                (emitter.started, emitter.stopped) = (started, stopped);
                emitter.path.Clear();
            }
    }

    /// <summary>No new pictures, here and below; those that are there live on.</summary>
    public void Stop()
    {
        foreach (var emitter in Node.GetAllBelow<Emitter>(inactiveToo: true)) emitter.stopped = Math.Min(emitter.stopped, Clock.Time);
    }

    protected override void OnEnabled()
    {
        base.OnEnabled();
        if (Node.Parent?.Get<Emitter>() is { } first) seed = first.seed;     // so that the layers of a thing stay together
        if (PlaysAtOnce) (started, stopped) = (Clock.Time, double.MaxValue);
        path.Clear();
    }

    /// <summary>Remembers the way, for what stays behind.</summary>
    protected override void OnLateStep()
    {
        if (Layer is not { } layer || !layer.Stays && layer.Shape != EffectShape.Edge || Clock.Delta <= 0) return;
        path.Enqueue((Clock.Time, Node.World));
        while (path.Peek().Time < Clock.Time - Life * 1.2f) path.Dequeue();
    }
}
