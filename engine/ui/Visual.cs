namespace Engine.UI;

/// <summary>What panels and widgets share: an alpha that fades everything below it.</summary>
public abstract class Visual : Component
{
    float alpha = 1;

    /// <summary>0 to 1; fades this and all that hangs below it.</summary>
    [Setting]
    public float Alpha
    {
        get => alpha;
        set
        {
            value = Math.Clamp(value, 0, 1);
            if (alpha == value) return;
            alpha = value;
            MarkBelow(Node);
        }
    }

    /// <summary>This alpha times that of everything above.</summary>
    public float FinalAlpha
    {
        get
        {
            float final = 1;
            for (var node = Node; node is not null; node = node.Parent)
                foreach (var component in node.ComponentSpan)
                    if (component is Visual { Enabled: true } visual) final *= visual.alpha;
            return final;
        }
    }

    /// <summary>The nearest panel on this node or above it.</summary>
    public Panel? Panel => Node.GetAbove<Panel>();

    /// <summary>What is drawn of this no longer fits its settings; the next frame draws it anew.</summary>
    public virtual void MarkChanged() { }

    static void MarkBelow(Node node)
    {
        foreach (var component in node.ComponentSpan) if (component is Visual visual) visual.MarkChanged();
        foreach (var child in node.ChildSpan) MarkBelow(child);
    }
}
