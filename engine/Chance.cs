namespace Engine;

/// <summary>Where the game's main thread takes its random numbers from.</summary>
public static class Chance
{
    /// <summary>With seeded dice, the same input plays out the same way.</summary>
    public static Random Dice { get; set; } = Random.Shared;
}
