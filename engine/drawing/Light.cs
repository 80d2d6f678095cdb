namespace Engine;

/// <summary>How a light spreads.</summary>
public enum LightKind
{
    /// <summary>Sunlight: it reaches the layers of its mask everywhere. How strong and where from says the sky.</summary>
    Directional,
    /// <summary>A lantern: it glows in the dark hours.</summary>
    Lamp,
}

/// <summary>A light. What no directional light reaches is drawn in even light.</summary>
public sealed class Light : Component
{
    [Setting] public LightKind Kind { get; set; }

    /// <summary>The layers that it lights, one bit each.</summary>
    [Setting] public uint Layers { get; set; } = uint.MaxValue;

    [Setting] public Colour Colour { get; set; } = Colour.White;

    /// <summary>How far a lamp reaches, in metres.</summary>
    [Setting] public float Range { get; set; } = 4;

    protected override void OnEnabled() => Stage.Lights.Add(this);
    protected override void OnDisabled() => Stage.Lights.Remove(this);
}
