/// <summary>One movement of a layer of the opening story. It changes only what it names, from where that stands.</summary>
public sealed class StoryClip
{
    /// <summary>The animation that it is part of.</summary>
    [Setting] public string State { get; set; } = "";

    /// <summary>Seconds from the animation's start.</summary>
    [Setting] public float Time { get; set; }

    /// <summary>Seconds.</summary>
    [Setting] public float Lasts { get; set; }

    [Setting] public Curve Curve { get; set; } = Curve.Linear;
    [Setting] public float Alpha { get; set; } = -1;
    [Setting] public float Zoom { get; set; } = -1;
    [Setting] public Vector3 Way { get; set; }
    [Setting] public StoryStep Calls { get; set; }
}
