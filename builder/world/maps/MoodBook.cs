/*
 * Reads a text of named moods into a dictionary and hands them out by name. A mood line opens an
 * entry, and each line after it replaces that entry with a changed copy, so the lines work on
 * whichever mood was opened last. Errors are thrown through the line that caused them, also when a
 * map asks for a mood that isn't there.
 */
using System.Numerics;
using Engine;

namespace Builder;

/// <summary>
/// Moods by name. Every line sets some of the light; what isn't said stays as in the afternoon. "COLOUR*3" is a colour three times as
/// strong.
/// </summary>
public sealed class MoodBook
{
    readonly Dictionary<string, Mood> moods = [];

    public MoodBook(Source source)
    {
        // Empty until the first mood line, so a setting that comes earlier is refused.
        string name = "";
        foreach (var line in Line.Read(source))
            if (line.First == "mood")
            {
                name = line.Word(1, "The mood's name");
                Mood start = new();
                // Only moods further up can be found here. The new mood starts from the other as
                // it stands and leaves it unchanged, since Set works on copies.
                if (line.Is(2, "like")) start = Find(line.Word(3, "The other mood"), line);
                if (!moods.TryAdd(name, start)) throw line.Wrong($"The mood {name} is there already.");
            }
            else if (name == "") throw line.Wrong("A file of moods starts with: mood NAME.");
            else moods[name] = Set(moods[name], line);
    }

    /// <summary>
    /// The line that asks is passed in only to carry the error.
    /// </summary>
    public Mood Find(string name, Line asked) => moods.GetValueOrDefault(name) ?? throw asked.Wrong($"No mood is called {name}.");

    /// <summary>
    /// Each word replaces all the values it names, so its line must give them all; ground needs
    /// eight colours.
    /// </summary>
    static Mood Set(Mood mood, Line line) => line.First switch
    {
        "sun" => mood with { SunYaw = line.Number(1, "The sun's direction"), SunHeight =
            line.Number(2, "The sun's height"), Sun = Light(line, 3) },
        "light" => mood with { Sky = Light(line, 1), Earth = Light(line, 2) },
        "fog" => mood with
        {
            FogFar = Light(line, 1), FogSun = Light(line, 2),
            Fog = new(line.Number(3, "The density"), line.Number(4, "How fast it thins"),
                line.Number(5, "Its height"), line.Number(6, "The most of it")),
        },
        "sky" => mood with { Zenith = Light(line, 1), Horizon = Light(line, 2), Ridge = Light(line, 3) },
        "clouds" => mood with { Clouds = new(Light(line, 1), line.Number(2, "The amount")) },
        "shade" => mood with { CloudShade = line.Number(1, "How much of the sun a cloud takes") },
        "exposure" => mood with { Exposure = line.Number(1, "The exposure") },
        "lamps" => mood with { Lamps = line.Number(1, "How brightly lanterns burn") },
        "dust" => mood with { Dust = new(Light(line, 1), line.Number(2, "The amount")) },
        "leaves" => mood with { Leaves = Light(line, 1) },
        "ground" => mood with { Ground = [.. Enumerable.Range(1, 8).Select(i => Light(line, i))] },
        _ => throw line.Wrong($"A mood has no {line.First}."),
    };

    /// <summary>
    /// FFE2AE*2.75 splits into the hexadecimal colour FFE2AE and the strength 2.75; without a star
    /// the strength is 1. The strength goes through a line of its own so that a bad number is
    /// reported like any other.
    /// </summary>
    static Vector3 Light(Line line, int place)
    {
        string word = line.Word(place, "A colour");
        var parts = word.Split('*');
        var strength = parts.Length > 1 ? line.With(parts[1]).Number(0, "The strength") : 1;
        if (!int.TryParse(parts[0], System.Globalization.NumberStyles.HexNumber, null, out int colour))
            throw line.Wrong($"{word} is no light; write it like FFE2AE*2.75.");
        return Mood.Paint(colour, strength);
    }
}
