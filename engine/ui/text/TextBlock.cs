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
    float[]? carets;

    internal TextBlock(string text, in TextStyle style)
    {
        this.style = style;
        (Text, colours) = style.Plain ? (text, []) : Markup.Read(text);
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

    public int LineCount => lines.Length;

    public float LineHeight => LetterSize * TextStyle.Line;

    /// <summary>The style's size, or less if the text had to shrink.</summary>
    public float LetterSize { get; }

    /// <summary>Draws the text with its upper left corner there. Letters stand on whole pixels, so that they stay sharp.</summary>
    public void Draw(Quads quads, Vector2 corner, in TextInk ink)
    {
        if (drawing is null || !drawing.Fits(quads.PixelsPerUnit)) drawing = new(this, quads.PixelsPerUnit);
        drawing.Draw(quads, quads.Snap(corner), ink);
    }

    /// <summary>The upper end of the caret before that character, or after the last one.</summary>
    public Vector2 CaretAt(int index)
    {
        carets ??= MeasureCarets();
        index = Math.Clamp(index, 0, Text.Length);
        return new(carets[index], -LineOf(index) * LineStep);
    }

    /// <summary>The caret's place that is nearest to a point.</summary>
    public int IndexAt(Vector2 point)
    {
        carets ??= MeasureCarets();
        var line = lines[Math.Clamp((int)(-point.Y / LineStep), 0, lines.Length - 1)];
        int nearest = line.First, end = line.End < Text.Length || line.End > line.First && Text[line.End - 1] == '\n' ? line.End - 1 : line.End;
        for (int i = line.First; i <= end; i++)
            if (MathF.Abs(carets[i] - point.X) < MathF.Abs(carets[nearest] - point.X)) nearest = i;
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

    /// <summary>For each character, the side of it at which reading begins.</summary>
    float[] MeasureCarets()
    {
        var places = new float[Text.Length + 1];
        foreach (var line in lines)
        {
            float end = line.FirstWord < line.EndWord ? 0 : Size.X * (int)style.Align / 2;
            foreach (ref readonly var word in words.AsSpan(line.FirstWord, line.EndWord - line.FirstWord))
            {
                bool toLeft = word.Level % 2 == 1;
                end = toLeft ? word.X : word.X + word.Width;
                Measure(word, toLeft, places.AsSpan(word.First, word.Length));
            }
            if (line.End == Text.Length || Text[line.End - 1] == '\n') places[line.End == Text.Length ? line.End : line.End - 1] = end;
        }
        return places;
    }

    void Measure(in PlacedWord word, bool toLeft, Span<float> places)
    {
        places.Fill(float.NaN);
        float x = word.X;
        foreach (var letter in word.Word.Letters)
        {
            float next = x + letter.Advance * LetterSize + style.LetterSpacing;
            if (letter.Index < places.Length) places[letter.Index] = toLeft ? next : x;
            x = next;
        }
        // Characters without a letter of their own, like marks and second halves, share that of the one before.
        for (int i = 1; i < places.Length; i++)
            if (float.IsNaN(places[i])) places[i] = places[i - 1];
    }
}
