/// <summary>What has the player's attention. The further down, the less may come unasked.</summary>
public enum Attention
{
    Free,
    /// <summary>He clicks, steers or is led somewhere, or sees what he has earned.</summary>
    Busy,
    /// <summary>A window is open.</summary>
    Reading,
    /// <summary>A question waits for him, he chooses from a list, or a foe stands beside him who may begin the next fight.</summary>
    Asked,
    /// <summary>He fights, also by himself, is on the way to it, or his team votes on setting out.</summary>
    Fighting,
    /// <summary>He fights by hand, or is in a talk, a scene, a lesson or on a journey.</summary>
    Taken,
}

/// <summary>What comes unasked, by the least that keeps it back. What can't wait, like a broken line, isn't among it.</summary>
public enum Unasked
{
    /// <summary>What he has earned, and what he might do next.</summary>
    News = Attention.Busy,
    FromGame = Attention.Asked,
    FromOthers = Attention.Taken,
}
