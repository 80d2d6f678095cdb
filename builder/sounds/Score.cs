using System.Xml.Linq;

namespace Builder.Sounds;

/// <summary>A note: when and how long in beats, and its pitches in half tones above the key's first.</summary>
public readonly record struct Note(float Beat, float Length, int[] Pitches);

/// <summary>
/// Reads numbered notation. 1 to 7 are the steps of the scale, 0 is a rest; ' lifts a note by an octave and , lowers it.
/// A note lasts a beat; each - adds one, a . half of its length, each / halves it. 1+5 sound together; | only divides.
/// </summary>
public static class Score
{
    static readonly int[] scale = [0, 2, 4, 5, 7, 9, 11];

    public static List<Note> Read(Source source, XElement place, out float beats)
    {
        var notes = new List<Note>();
        beats = 0;
        foreach (string word in place.Value.Split((char[])[' ', '\t', '\r', '\n', '|'], StringSplitOptions.RemoveEmptyEntries))
        {
            if (word.All(c => c == '-') && notes.Count > 0)
            {
                notes[^1] = notes[^1] with { Length = notes[^1].Length + word.Length };
                beats += word.Length;
                continue;
            }
            int end = word.IndexOfAny(['-', '.', '/']);
            float length = 1;
            foreach (char c in end < 0 ? "" : word[end..])
                length = c switch { '-' => length + 1, '.' => length * 1.5f, '/' => length / 2, _ => throw Wrong(word) };
            notes.Add(new(beats, length, [.. (end < 0 ? word : word[..end]).Split('+').Select(Pitch).OfType<int>()]));
            beats += length;
        }
        return notes;

        int? Pitch(string text)
        {
            if (text == "0") return null;
            if (text.Length == 0 || text[0] is < '1' or > '7') throw Wrong(text);
            int pitch = scale[text[0] - '1'];
            foreach (char c in text.AsSpan(1)) pitch += c switch { '\'' => 12, ',' => -12, _ => throw Wrong(text) };
            return pitch;
        }

        SourceException Wrong(string word) => source.Wrong($"\"{word}\" is no note.", place);
    }

    /// <summary>Hertz of a name like D4 or F#3.</summary>
    public static float Key(Source source, XElement place, string name)
    {
        int step = name.Length < 2 ? -1 : "C D EF G A B".IndexOf(name[0]);
        if (step < 0 || !char.IsDigit(name[^1])) throw source.Wrong($"\"{name}\" is no key; write one like D4.", place);
        int half = step + (name.Contains('#') ? 1 : 0) + (name[^1] - '4') * 12;
        return 440 * MathF.Pow(2, (half - 9) / 12f);
    }
}
