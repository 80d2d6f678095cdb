using System.Xml.Linq;

namespace Builder.Sounds;

/// <summary>
/// Plays a piece written in numbered notation, so that its end leads into its beginning. Phrases joined by a + sound together.
/// </summary>
public static class Music
{
    const float loudness = .09f;        // leaves room for all that happens in the game

    public static void Make(Source source, PackageWriter package)
    {
        var recording = Play(source, source.Xml);
        // Its loudest third counts: one firm chord must not make the rest of a piece soft.
        if (!recording.Level(loudness, recording.Length / 3f / Recording.Rate))
            throw source.Wrong("A moment of this piece is far louder than the rest.", source.Xml);
        package.Add("music", source.Name, source.File, recording.ToPackedAsset(stereo: true));
    }

    public static Recording Play(Source source, XElement piece)
    {
        source.Only(piece, "tempo", "key", "room");
        float beat = 60 / source.Number(piece, "tempo"), key = Score.Key(source, piece, source.Text(piece, "key"));
        var phrases = piece.Elements("phrase").ToDictionary(p => source.Text(p, "name"));
        var order = piece.Element("play") ?? throw source.Wrong("A piece says in <play> which phrases follow each other.", piece);
        var recording = new Recording();
        float start = 0;
        var orchestra = new Orchestra();
        var hand = new Random(1);
        foreach (string names in order.Value.Split((char[])[' ', '\n', '\r', '\t'], StringSplitOptions.RemoveEmptyEntries))
        {
            var together = names.Split('+').Select(name => phrases.GetValueOrDefault(name)
                ?? throw source.Wrong($"There is no phrase {name}.", order));
            start += Play(source, together.SelectMany(static phrase => phrase.Elements()), recording, start, beat, key, orchestra, hand);
        }
        Room.Fill(recording, source.Number(piece, "room", .25f), seconds: 2.6f);
        recording.Wrap((int)(start * Recording.Rate));
        return recording;
    }

    /// <summary>Lays lines over each other; gives their seconds.</summary>
    static float Play(Source source, IEnumerable<XElement> lines, Recording recording, float start, float beat,
        float key, Orchestra orchestra, Random hand)
    {
        float length = -1;
        foreach (var line in lines)
        {
            source.Only(line, "instrument", "volume", "side", "octave");
            var notes = Score.Read(source, line, out float beats);
            if (length >= 0 && Math.Abs(length - beats) > .01f)
                throw source.Wrong($"This line lasts {beats} beats, the one before {length}.", line);
            length = beats;
            string instrument = source.Text(line, "instrument");
            float volume = source.Number(line, "volume", 1), side = source.Number(line, "side", 0),
                octave = source.Number(line, "octave", 0);
            foreach (var note in notes)
                for (int i = 0; i < note.Pitches.Length; i++)
                {
                    // Hands are not clocks: a little early or late, a little softer or firmer, chords from below.
                    float when = start + note.Beat * beat + i * .035f + hand.NextSingle() * .014f;
                    // A phrase swells towards its middle and sinks back.
                    float firmness = (note.Beat % 4 == 0 ? 1 : .84f) * (.9f + .2f * hand.NextSingle())
                        * (.85f + .25f * MathF.Sin(MathF.PI * note.Beat / beats));
                    float pitch = key * MathF.Pow(2, octave + note.Pitches[i] / 12f);
                    float[] sound = orchestra.Play(instrument, pitch, note.Length * beat)
                        ?? throw source.Wrong($"Nobody plays the {instrument} here.", line);
                    recording.Add(sound, when, volume * firmness, side);
                }
        }
        return Math.Max(length, 0) * beat;
    }
}
