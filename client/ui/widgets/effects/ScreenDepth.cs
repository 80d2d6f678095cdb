/// <summary>The models and effects below a node, which are drawn together at one place among a screen's widgets.</summary>
sealed class ScreenDepth
{
    readonly List<Renderer> models = [];
    readonly List<EffectSource> effects = [];
    int queue;

    public void Collect(Node node)
    {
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

    public void SetShown(bool shown)
    {
        foreach (var effect in effects) if (effect is Emitter emitter && emitter != null) emitter.Emits = shown;
    }
}
