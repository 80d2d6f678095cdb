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

    /// <summary>Sets a field that the picture depends on.</summary>
    protected void Repaint<T>(ref T setting, T value)
    {
        if (Change(ref setting, value)) MarkChanged();
    }

    /// <summary>Sets a field, and says whether it was different.</summary>
    protected static bool Change<T>(ref T setting, T value)
    {
        if (EqualityComparer<T>.Default.Equals(setting, value)) return false;
        setting = value;
        return true;
    }

    static void MarkBelow(Node node)
    {
        foreach (var component in node.ComponentSpan) if (component is Visual visual) visual.MarkChanged();
        foreach (var child in node.ChildSpan) MarkBelow(child);
    }
}
