namespace Engine.UI;

/// <summary>Where a line stands in its width.</summary>
public enum TextAlign { Left, Centre, Right }

/// <summary>How a text and the room for it fit each other.</summary>
public enum TextFit
{
    /// <summary>The text takes the room that it needs, and breaks only where it says so.</summary>
    Free,
    /// <summary>The text breaks at the greatest width, and takes as many lines as it needs.</summary>
    Wrap,
    /// <summary>The text breaks at the greatest width, and shrinks until it also fits the greatest height and the most lines.</summary>
    Shrink,
    /// <summary>The text ends with dots where the room ends.</summary>
    Cut,
}

/// <summary>All that decides the places of a text's letters. Lengths are units; a limit of 0 is none.</summary>
public readonly record struct TextStyle(float Size)
{
    /// <summary>A line's height in parts of the letters' size.</summary>
    public const float Line = 1.5f;

    /// <summary>Texts don't shrink below this size.</summary>
    public const float Least = 16;

    public bool Bold { get; init; }
    public bool Italic { get; init; }
    public float LetterSpacing { get; init; }
    /// <summary>Added between lines.</summary>
    public float LineSpacing { get; init; }
    /// <summary>How the lines of one text stand below each other.</summary>
    public TextAlign Align { get; init; }
    public TextFit Fit { get; init; }
    public float MaxWidth { get; init; }
    public float MaxHeight { get; init; }
    public int MaxLines { get; init; }
    /// <summary>Brackets mean nothing here: for what players type.</summary>
    public bool Plain { get; init; }
}

/// <summary>What sets letters off from their background.</summary>
public enum TextEffect { None, Shadow, Outline }

/// <summary>The colours of a text; changing them moves no letter.</summary>
/// <param name="Colour">Of all letters that no markup colours.</param>
public readonly record struct TextInk(Colour Colour)
{
    /// <summary>The ink of outlines over the world.</summary>
    public static readonly Colour Outline = Colour.Parse("0B131AD9");

    /// <summary>Multiplied with the letters' colour, from their top to the baseline.</summary>
    public Colour Top { get; init; } = Colour.White;
    public Colour Bottom { get; init; } = Colour.White;
    public TextEffect Effect { get; init; }
    public Colour EffectColour { get; init; } = Outline;
}
