namespace Engine;

/// <summary>What is special about a corner of a figure; the shaders know these numbers too.</summary>
[Flags]
public enum Finish : byte
{
    None = 0,
    /// <summary>Lit softly, and less coloured by the hour.</summary>
    Skin = 1,
    /// <summary>Painted on: it has no ink line.</summary>
    Flat = 2,
    /// <summary>Gone during a blink.</summary>
    Awake = 4,
    /// <summary>There only during a blink.</summary>
    Asleep = 8,
}
