/// <summary>The models and effects below a node, which are drawn together at one place among a screen's widgets.</summary>
sealed class ScreenDepth
{
    readonly List<Renderer> models = [];
    readonly List<EffectSource> effects = [];
    int queue;
    float scale = 1;

    public void Collect(Node node)
    {
        SetScale(1);
        models.Clear();
        effects.Clear();
        node.CollectBelow(models, inactiveToo: true);
        node.CollectBelow(effects, inactiveToo: true);
        queue = 0;
    }

    public void SetQueue(int value)
    {
        if (queue == value) return;
        queue = value;
        foreach (var model in models) if (model != null) model.Queue = value;
        foreach (var effect in effects) if (effect != null) effect.Queue = value;
    }

    public void SetClipped(bool clipped)
    {
        foreach (var effect in effects) effect.Clipped = clipped;
    }

    /// <summary>Makes the effects so much smaller and shorter than they were made; they begin anew.</summary>
    public void SetScale(float value)
    {
        if (scale == value) return;
        scale = value;
        foreach (var effect in effects)
        {
            if (effect is not Emitter { Layer: { } made } emitter || emitter == null) continue;
            float life = made[EffectValue.Life];
            (emitter.StartSize, emitter.Life) = (scale * made.Size.Max(), scale * life);
            emitter.Delay = made[EffectValue.Delay] + (scale - 1) * life;
            emitter.Play();
        }
    }
}
