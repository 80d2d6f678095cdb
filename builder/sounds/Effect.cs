using System.Globalization;
using System.Xml.Linq;

namespace Builder.Sounds;

/// <summary>Builds a short sound, or the sound of a place, from layers of plucks, tones and noise.</summary>
public static class Effect
{
    public static void Make(Source source, PackageWriter package)
    {
        var root = source.Xml;
        source.Only(root, "loudness", "room", "tail", "loop");
        var recording = new Recording();
        int seed = 1;
        foreach (var layer in root.Elements()) Lay(source, layer, recording, 0, 1, ref seed);
        Room.Fill(recording, source.Number(root, "room", 0), source.Number(root, "tail", 1.2f));
        float loop = source.Number(root, "loop", 0);
        if (loop > 0) recording.Wrap((int)(loop * Recording.Rate));
        else recording.Trim();
        if (loop > 0 && recording.HasGap)
            throw source.Wrong("This loop is silent where it begins again. Let what lasts sound on beyond its end.", root);
        if (loop <= 0 && !recording.BeginsAtOnce)
            throw source.Wrong("This sound begins with silence. To play it later, give its row in the audio table a delay.", root);
        if (!recording.Level(source.Number(root, "loudness", .2f), seconds: .1f, limit: .55f))      // many play at once
            throw source.Wrong("This sound is far too loud. Lower its loudness, or the layer that stands out.", root);
        if (loop > 0) package.Add("music", source.Name, source.File, recording.ToPackedAsset(stereo: false));
        else package.Add("sound", source.Name, source.File, recording.ToAsset(stereo: false));
    }

    static void Lay(Source source, XElement layer, Recording recording, float start, float pitch, ref int seed)
    {
        seed++;
        float at = start + source.Number(layer, "at", 0), volume = source.Number(layer, "volume", 1);
        switch (layer.Name.LocalName)
        {
            case "pluck":
                source.Only(layer, "at", "volume", "pitch", "ring", "bright");
                recording.Add(Strings.Pluck(source.Number(layer, "pitch") * pitch, source.Number(layer, "ring", 1),
                    source.Number(layer, "bright", .4f), seed), at, volume);
                break;
            case "tone":
                source.Only(layer, "at", "volume", "pitch", "to", "length", "attack", "half", "overtones");
                float from = source.Number(layer, "pitch"), length = source.Number(layer, "length");
                recording.Add(Tone.Strike(from * pitch, source.Number(layer, "to", from) * pitch, length,
                    source.Number(layer, "attack", .003f),
                    source.Number(layer, "half", length / 5), Overtones(source, layer)), at, volume);
                break;
            case "noise":
                source.Only(layer, "at", "volume", "pitch", "to", "width", "length", "attack", "half");
                float middle = source.Number(layer, "pitch");
                recording.Add(Tone.Rush(middle * pitch, source.Number(layer, "to", middle) * pitch, source.Number(layer, "width", 1),
                    source.Number(layer, "length"), source.Number(layer, "attack", .004f), source.Number(layer, "half", 0), seed),
                    at, volume);
                break;
            case "scatter":
                Scatter(source, layer, recording, at, volume, ref seed);
                break;
            default: throw source.Wrong($"A sound has no layer <{layer.Name}>; there are pluck, tone, noise and scatter.", layer);
        }
    }

    /// <summary>Repeats its layers at odd moments and pitches: birds, crickets, drops, crackling.</summary>
    static void Scatter(Source source, XElement layer, Recording recording, float start, float volume, ref int seed)
    {
        source.Only(layer, "at", "volume", "count", "over", "spread", "seed");
        var chance = new Random((int)source.Number(layer, "seed", 1));
        int count = (int)source.Number(layer, "count");
        float over = source.Number(layer, "over"), spread = source.Number(layer, "spread", .1f);
        for (int i = 0; i < count; i++)
        {
            var once = new Recording();
            float pitch = MathF.Pow(2, (chance.NextSingle() * 2 - 1) * spread);
            foreach (var inner in layer.Elements()) Lay(source, inner, once, 0, pitch, ref seed);
            recording.Add(once.Left, start + (i + chance.NextSingle()) * over / count, volume * 1.41f * (.4f + .6f * chance.NextSingle()));
        }
    }

    /// <summary>Text like "1 2.7:0.4": multiples of the pitch, each with its share.</summary>
    static (float, float)[] Overtones(Source source, XElement layer)
    {
        try
        {
            return [.. source.Text(layer, "overtones", "1").Split(' ').Select(part => part.Split(':')).Select(part =>
                (Parse(part[0]), part.Length > 1 ? Parse(part[1]) : 1f))];
        }
        catch (FormatException) { throw source.Wrong("overtones are written like \"1 2.7:0.4\".", layer); }

        static float Parse(string text) => float.Parse(text, CultureInfo.InvariantCulture);
    }
}
