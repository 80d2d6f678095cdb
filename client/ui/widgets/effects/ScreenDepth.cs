/// <summary>The models and effects below a node, which are drawn together at one place among a screen's widgets.</summary>
sealed class ScreenDepth
{
    readonly List<Renderer> _renderers = [];
    readonly List<EffectSource> _particles = [];
    int _lastQueue;
    float _lastScale = 1;

    public void Collect(Node node)
    {
        UpdateScale(1);
        _renderers.Clear();
        _particles.Clear();
        node.CollectBelow(_renderers, inactiveToo: true);
        node.CollectBelow(_particles, inactiveToo: true);
        _lastQueue = 0;
    }

    public void UpdateDepth(int value)
    {
        if (_lastQueue == value) return;
        _lastQueue = value;
        foreach (var model in _renderers) if (model != null) model.Queue = value;
        foreach (var effect in _particles) if (effect != null) effect.Queue = value;
    }

    public void UpdateClipArea(bool clipped)
    {
        foreach (var effect in _particles) effect.Clipped = clipped;
    }

    /// <summary>Makes the effects so much smaller and shorter than they were made; they begin anew.</summary>
    public void UpdateScale(float value)
    {
        if (_lastScale == value) return;
        _lastScale = value;
        foreach (var effect in _particles)
        {
            if (effect is not Emitter { Layer: { } made } emitter || emitter == null) continue;
            var (startSize, startLife, startDelay) = (made.Size.Max(), made[EffectValue.Life], made[EffectValue.Delay]);
            (emitter.StartSize, emitter.Life) = (value * startSize, value * startLife);
            emitter.Delay = startDelay + (value - 1) * startLife;
            emitter.Play();
        }
    }
}
