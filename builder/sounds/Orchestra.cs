namespace Builder.Sounds;

/// <summary>The instruments of a piece. Each note exists in a few takes, which return in turn.</summary>
public sealed class Orchestra
{
    const int takes = 4;

    readonly Dictionary<(string, float, float, int), float[]> played = [];
    int number;

    /// <summary>None when nobody plays such an instrument.</summary>
    public float[]? Play(string instrument, float pitch, float seconds)
    {
        int take = ++number % takes;
        var held = instrument switch { "flute" => Held.Flute, "fiddle" => Held.Fiddle, "reeds" => Held.Reeds, _ => null };
        var key = (instrument, pitch, held is null && instrument != "bass" ? 0 : seconds, take);      // the others ring on
        if (played.TryGetValue(key, out float[]? sound)) return sound;
        sound = instrument switch
        {
            "zither" => Strings.Pluck(pitch, Math.Clamp(1500 / pitch, 2.4f, 7), .34f, take),
            "bass" => Damp(Strings.Pluck(pitch, ring: 9, .35f, take), seconds),
            "lute" => Strings.Pluck(pitch, Math.Clamp(600 / pitch, .9f, 2.2f), .62f, take),
            "bell" => Tone.Strike(pitch, pitch, 4, .004f, .9f, [(1, .6f), (2.76f, .22f), (5.4f, .08f)]),
            "drum" => Drum(pitch, take),
            "gong" => Tone.Strike(pitch * 1.01f, pitch, 6, .03f, 1.1f, [(1, .5f), (1.52f, .4f), (2.13f, .3f), (2.9f, .2f), (4.1f, .1f)]),
            "wood" => Tone.Strike(pitch * 1.1f, pitch, .2f, .001f, .02f, [(1, 1), (2.7f, .4f)]),
            _ => held?.Play(pitch, seconds * .94f, take),
        };
        if (sound is not null) played[key] = sound;
        return sound;
    }

    /// <summary>A skin that gives way a little, and the stick on it.</summary>
    static float[] Drum(float pitch, int seed)
    {
        float[] sound = Tone.Strike(pitch * 1.03f, pitch * .8f, .9f, .003f, .13f,
            [(1, .9f), (1.59f, .6f), (2.14f, .5f), (2.65f, .4f), (3.5f, .3f), (4.15f, .2f)]);
        float[] stick = Tone.Rush(900, 350, width: 1.5f, .12f, .001f, half: .02f, seed);
        for (int i = 0; i < stick.Length; i++) sound[i] += 2.5f * stick[i];
        return sound;
    }

    /// <summary>The hand comes to rest on the string, or low notes would run into each other.</summary>
    static float[] Damp(float[] sound, float seconds)
    {
        const float release = .3f;
        sound = sound[..Math.Min(sound.Length, (int)((seconds + release) * Recording.Rate))];
        Envelope.Ease(sound, attack: 0, release);
        return sound;
    }
}
