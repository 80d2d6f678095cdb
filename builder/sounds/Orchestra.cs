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
        var key = (instrument, pitch, instrument == "flute" ? seconds : 0, take);        // the others ring as long as they like
        if (played.TryGetValue(key, out float[]? sound)) return sound;
        sound = instrument switch
        {
            "zither" => Strings.Pluck(pitch, Math.Clamp(900 / pitch, 1.6f, 4.5f), .34f, take),
            "bass" => Strings.Pluck(pitch, 5, .1f, take),
            "lute" => Strings.Pluck(pitch, Math.Clamp(420 / pitch, .7f, 1.6f), .62f, take),
            "flute" => Flute.Blow(pitch, seconds * .94f, take),
            "bell" => Tone.Strike(pitch, pitch, 4, .004f, .9f, [(1, .6f), (2.76f, .22f), (5.4f, .08f)]),
            "drum" => Tone.Strike(pitch * 1.5f, pitch, .9f, .003f, .13f, [(1, 1), (1.59f, .3f)]),
            _ => null,
        };
        if (sound is not null) played[key] = sound;
        return sound;
    }
}
