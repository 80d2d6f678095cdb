using System.Numerics;

namespace Engine.UI;

/// <summary>
/// A text that has been laid out. Its places are units from its upper left corner, y up, so that lines run to -y.
/// Indexes count the characters of <see cref="Text"/>.
/// </summary>
public sealed class TextBlock
{
    readonly TextStyle style;
    readonly Markup.Change[] colours;
    readonly PlacedWord[] words;
    readonly TextLine[] lines;
    TextDrawing? drawing;
    (float Begin, float End)[]? edges;

    internal TextBlock(string text, in TextStyle style)
    {
        this.style = style;
        (Text, colours) = Markup.Read(text, style.Plain);
        (words, lines, LetterSize) = TextLayout.Make(Text, style);
        float width = 0;
        foreach (var line in lines) width = MathF.Max(width, line.Width);
        Size = new(width, lines.Length * LineStep - style.LineSpacing);
        foreach (ref readonly var line in lines.AsSpan())
        {
            float space = (width - line.Width) * (int)style.Align / 2;
            foreach (ref var word in words.AsSpan(line.FirstWord, line.EndWord - line.FirstWord)) word.X += space;
        }
    }

    /// <summary>What is seen: the text without its markup.</summary>
    public string Text { get; }

    public Vector2 Size { get; }

    /// <summary>The room ended before the text did; it closes with dots.</summary>
    public bool IsCut => words is [.., { Length: 0 }];

    public int LineCount => lines.Length;

    public float LineHeight => LetterSize * TextStyle.Line;

    /// <summary>The style's size, or less if the text had to shrink.</summary>
    public float LetterSize { get; }

    /// <summary>Draws the text with its upper left corner there. Letters stand on whole pixels, so that they stay sharp.</summary>
    /// <param name="revealed">How many characters are drawn.</param>
    public void Draw(Quads quads, Vector2 corner, in TextInk ink, int revealed = int.MaxValue)
    {
        if (drawing is not { UpToDate: true }) drawing = new(this);
        drawing.Draw(quads, quads.Snap(corner), ink, revealed);
    }

    /// <summary>The upper end of the caret before that character, or after the last one.</summary>
    public Vector2 CaretAt(int index)
    {
        index = Math.Clamp(index, 0, Text.Length);
        return new(Edges[index].Begin, -LineOf(index) * LineStep);
    }

    /// <summary>From where to where a character stands in its line, from left to right.</summary>
    public (float Left, float Right) SidesOf(int index)
    {
        var (begin, end) = Edges[index];
        return (MathF.Min(begin, end), MathF.Max(begin, end));
    }

    /// <summary>The caret's place that is nearest to a point.</summary>
    public int IndexAt(Vector2 point)
    {
        ref readonly var line = ref lines[Math.Clamp((int)(-point.Y / LineStep), 0, lines.Length - 1)];
        int nearest = line.First, last = LastCaret(line);
        for (int i = line.First; i <= last; i++)
            if (MathF.Abs(Edges[i].Begin - point.X) < MathF.Abs(Edges[nearest].Begin - point.X)) nearest = i;
        return nearest;
    }

    internal float LineStep => LetterSize * TextStyle.Line + style.LineSpacing;
    internal ref readonly TextStyle Style => ref style;
    internal ReadOnlySpan<PlacedWord> Words => words;
    internal ReadOnlySpan<TextLine> Lines => lines;
    internal ReadOnlySpan<Markup.Change> Colours => colours;

    int LineOf(int index)
    {
        int line = 0;
        while (line + 1 < lines.Length && lines[line + 1].First <= index) line++;
        return line;
    }

    /// <summary>The last caret that stands in a line: before what ended it, or after the text.</summary>
    int LastCaret(in TextLine line) =>
        line.End == Text.Length && (line.End == line.First || Text[line.End - 1] != '\n') ? line.End : line.End - 1;

    /// <summary>For each character, the side at which reading it begins, and the other one.</summary>
    (float Begin, float End)[] Edges => edges ??= MeasureEdges();

    (float, float)[] MeasureEdges()
    {
        var found = new (float Begin, float End)[Text.Length + 1];
        foreach (ref readonly var line in lines.AsSpan())
        {
            foreach (ref readonly var word in words.AsSpan(line.FirstWord, line.EndWord - line.FirstWord))
                Measure(word, found.AsSpan(word.First, word.Length));
            int last = LastCaret(line);
            float after = last > line.First ? found[last - 1].End : Size.X * (int)style.Align / 2;
            if (last == Text.Length || Text[last] == '\n') found[last] = (after, after);
        }
        return found;
    }

    void Measure(in PlacedWord word, Span<(float Begin, float End)> found)
    {
        found.Fill((float.NaN, 0));
        bool toLeft = word.Level % 2 == 1;
        float x = word.X;
        foreach (ref readonly var letter in word.Word.Letters.AsSpan())
        {
            float next = x + letter.Advance * LetterSize + style.LetterSpacing;
            if (letter.Index < found.Length && (float.IsNaN(found[letter.Index].Begin) || letter.Advance > 0))
                found[letter.Index] = toLeft ? (next, x) : (x, next);
            x = next;
        }
        // Characters without a letter of their own, like marks and second halves, share that of the one before.
        for (int i = 1; i < found.Length; i++)
            if (float.IsNaN(found[i].Begin)) found[i] = found[i - 1];
    }
}
