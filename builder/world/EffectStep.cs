/*
 * Turns the lines of effect files into packed effects, each a named list of layers. Read gathers
 * the lines under the effect line above them, Layer makes one layer from one line, and Add has
 * ModelStep.Bytes write the list before it goes into the package. Make packs all that one source
 * describes, while AddNamed searches the effect files for just the names that other lines ask for.
 */
using System.Numerics;
using Engine;

namespace Builder;

/// <summary>
/// Makes effects. "effect NAME" starts one; each further line is a layer: its picture, how many, where they are born, then
/// what it is like. Values with > between them run over the life of a picture.
/// </summary>
public static class EffectStep
{
    public static void Make(Source source, PackageWriter package)
    {
        foreach (var (name, layers) in Read(source)) Add(name, layers, source, package);
    }

    /// <summary>The effects that the second words of some lines name, wherever they are described.</summary>
    public static void AddNamed(IEnumerable<Line> lines, Source asking, PackageWriter package)
    {
        // Read refuses a name that stands twice in one file, and ToDictionary throws when two
        // files share one.
        var all = asking.Under("effects").Where(file => file.File.EndsWith(".effect", StringComparison.Ordinal))
            .SelectMany(Read).ToDictionary();
        // An effect that several lines name is packed once, and the first of those lines is the
        // one blamed if it doesn't exist.
        foreach (var line in lines.DistinctBy(line => line.Words[1]))
            Add(line.Words[1], all.GetValueOrDefault(line.Words[1])
                ?? throw line.Wrong($"No effect is called {line.Words[1]}."), asking, package);
    }

    static void Add(string name, List<EffectLayer> layers, Source source, PackageWriter package) =>
        package.Add("effect", name, source.File, ModelStep.Bytes(writer => writer.WriteList(layers, layer => layer.Write(writer))));

    static Dictionary<string, List<EffectLayer>> Read(Source source)
    {
        var effects = new Dictionary<string, List<EffectLayer>>();
        List<EffectLayer>? layers = null;
        foreach (var line in Line.Read(source))
            if (line.First == "effect")
            {
                string name = line.Word(1, "The effect's name");
                // The new list goes into the dictionary and into layers at once, so the lines that
                // follow fill the stored effect.
                if (!effects.TryAdd(name, layers = [])) throw line.Wrong($"The effect {name} is there already.");
            }
            else if (layers is null) throw line.Wrong("A file of effects starts with: effect NAME.");
            else layers.Add(Layer(line));
        return effects;
    }

    static EffectLayer Layer(Line line)
    {
        float[] size = [.3f];
        float[] alpha = [1];
        float[] length = [.5f];
        Vector3[] colours = [Vector3.One];
        var (loops, stays, values) = (false, false, new List<(EffectValue, float)>());
        // Words 0 to 2 are the picture, the number and the place, which are read further down. An
        // option with a value moves i on, so that its value isn't taken for the next option.
        for (int i = 3; i < line.Count; i++)
            switch (line.Words[i])
            {
                case "loop": loops = true; break;
                case "stays": stays = true; break;
                case "size": size = Numbers(line, ++i); break;
                case "alpha": alpha = Numbers(line, ++i); break;
                case "length": length = Numbers(line, ++i); break;
                case "colour":
                    colours = Array.ConvertAll(line.Word(++i, "The colour").Split('>'),
                        word => line.With(word).Paint(0, "The colour").Colour);
                    break;
                default:
                    if (!Enum.TryParse(line.Words[i], true, out EffectValue value))
                        throw line.Wrong($"An effect's layer has no {line.Words[i]}.");
                    // The ++i runs first, so Words[i - 1] is the option's own word.
                    values.Add((value, line.Number(++i, line.Words[i - 1])));
                    break;
            }
        var layer = new EffectLayer(Choice<EffectLook>(line, 0, "picture"), Choice<EffectShape>(line, 2, "place"),
            line.Whole(1, "How many"), loops, stays)
        {
            Size = size, Alpha = alpha, Length = length, Colours = colours,
        };
        // This comes before the line's own values, so that a rise written there replaces the .3.
        if (layer.Shape == EffectShape.Any) layer[EffectValue.Rise] = .3f;
        foreach (var (value, number) in values) layer[value] = number;
        return layer;
    }

    /// <summary>
    /// The word ".1&gt;.4" gives [.1, .4]; a single number gives an array of one.
    /// </summary>
    static float[] Numbers(Line line, int place) =>
        Array.ConvertAll(line.Word(place, "The numbers").Split('>'), word => line.With(word).Number(0, "Each of them"));

    static T Choice<T>(Line line, int place, string what) where T : struct, Enum =>
        Enum.TryParse(line.Word(place, $"The {what}"), true, out T value) ? value
            : throw line.Wrong(
                $"No {what} is called {line.Words[place]}; there are {string.Join(", ", Enum.GetNames<T>()).ToLowerInvariant()}.");
}
