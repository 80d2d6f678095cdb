using Engine.UI;

/// <summary>Keeps the models and effects below its node at one place among the widgets.</summary>
public abstract class AmongWidgets : Component
{
    readonly ScreenDepth renderers = new();

    /// <summary>None while there is nothing to keep them by.</summary>
    protected abstract int? Queue { get; }

    protected void Collect() => renderers.Collect(Node);

    /// <summary>
    /// Once the widgets have their queues for this frame: with those of the last one a figure would flash up over what covers it.
    /// </summary>
    protected void Sort()
    {
        if (Queue is { } queue) renderers.UpdateDepth(queue);
    }

    protected override void OnEnabled()
    {
        Collect();
        Sort();
        Runtime.BeforeDrawing += Sort;
    }

    protected override void OnDisabled() => Runtime.BeforeDrawing -= Sort;
}
