using System.Globalization;
using System.Numerics;
using Engine;

namespace Builder;

/// <summary>A line of a recipe, as words; it knows where it stands, for messages.</summary>
public sealed class Line(string file, int number, string[] words)
{
    public int Count => words.Length;

    public string First => words[0];

    public ReadOnlySpan<string> Words => words;

    /// <summary>Whether there is a word at this place, and it is the given one.</summary>
    public bool Is(int place, string word) => place < words.Length && words[place] == word;

    public string Word(int place, string what) => place < words.Length ? words[place] : throw Wrong($"{what} is missing at the end.");

    public float Number(int place, string what)
    {
        string word = Word(place, what);
        return float.TryParse(word, CultureInfo.InvariantCulture, out float value) && float.IsFinite(value)
            ? value
            : throw Wrong($"{what} is a number, not {word}.");
    }

    public int Whole(int place, string what) =>
        Number(place, what) is var value && value == (int)value ? (int)value : throw Wrong($"{what} is a whole number.");

    public Vector3 Point(int place, string what) => new(Number(place, what), Number(place + 1, what), Number(place + 2, what));

    public Paint Paint(int place, string what)
    {
        string word = Word(place, what);
        return Builder.Paint.TryParse(word)
            ?? throw Wrong($"{what} is a paint like C8402F, C8402F/.6 (gloss) or C8402F*.9 (glow), not {word}.");
    }

    /// <summary>Reads "NAME PAINT NAME PAINT ..." from the second word on. The one called coat can be dyed, skin is lit softly.</summary>
    public void ReadPaints(Dictionary<string, Paint> paints, bool keepKnown = false)
    {
        for (int i = 1; i < words.Length; i += 2)
        {
            var finish = words[i] == "skin" ? Finish.Skin : Finish.None;
            var paint = Paint(i + 1, $"The paint {words[i]}") with { Dye = words[i] == "coat", Finish = finish };
            if (!keepKnown || !paints.ContainsKey(words[i])) paints[words[i]] = paint;
        }
    }

    /// <summary>The same place with other words.</summary>
    public Line With(params string[] other) => new(file, number, other);

    /// <summary>The rest of the line from a word on.</summary>
    public Line From(int place) => With(words[place..]);

    /// <summary>The lists of numbers after the colon, parted by commas; each must be at least so long.</summary>
    public float[][] Rows(int least, string what)
    {
        int colon = Array.IndexOf(words, ":");
        if (colon < 0) throw Wrong($"A colon is missing, and then {what}.");
        var rows = string.Join(' ', words[(colon + 1)..]).Split(',');
        return Array.ConvertAll(rows, row =>
        {
            var line = With(row.Split(' ', StringSplitOptions.RemoveEmptyEntries));
            if (line.Count < least) throw Wrong($"\"{row.Trim()}\" needs {least} numbers at least: {what}.");
            var numbers = new float[line.Count];
            for (int i = 0; i < numbers.Length; i++) numbers[i] = line.Number(i, what);
            return numbers;
        });
    }

    public SourceException Wrong(string message) => new(file, number, message);

    /// <summary>The lines of a recipe without comments and empty ones.</summary>
    public static List<Line> Read(Source source)
    {
        var lines = new List<Line>();
        int number = 0;
        foreach (string text in source.Text.Split('\n'))
        {
            number++;
            var words = text.Split('#')[0].Split((char[]?)null, StringSplitOptions.RemoveEmptyEntries);
            if (words.Length > 0) lines.Add(new(source.File, number, words));
        }
        return lines;
    }
}
