namespace Builder.Sounds;

/// <summary>A plucked string: a wave that runs round in a loop of the string's length and loses its edges there.</summary>
public static class Strings
{
    /// <param name="pitch">Hertz.</param>
    /// <param name="ring">Seconds until it has all but died away.</param>
    /// <param name="brightness">0 for a soft fingertip, 1 for a hard nail.</param>
    /// <param name="seed">No two plucks sound quite alike.</param>
    public static float[] Pluck(float pitch, float ring, float brightness, int seed)
    {
        const int rate = Recording.Rate;
        const float pluckedAt = .17f;                       // along the string
        float dulling = .5f * MathF.Min(1, MathF.Pow(500 / pitch, 1.5f));      // short strings would die at once
        float period = rate / pitch - dulling;              // the dulling in the loop takes its part of a sample
        int length = (int)period;
        float fraction = period - length, tuning = (1 - fraction) / (1 + fraction);
        float loss = MathF.Pow(.001f, 1 / (pitch * ring));  // for each round

        // The finger wakes each overtone by how far the string swings there.
        const float highest = 8000;
        var random = new Random(seed);
        var round = new float[length];
        for (int n = 1; n * pitch < highest; n++)
        {
            float chance = .75f + .5f * random.NextSingle(), phase = random.NextSingle() * 2 * MathF.PI;
            float share = MathF.Sin(MathF.PI * n * pluckedAt) * MathF.Pow(n, brightness - 1.4f) * chance;
            for (int i = 0; i < length; i++) round[i] += share * MathF.Sin(2 * MathF.PI * n * i / length + phase);
        }

        var sound = new float[(int)(ring * rate)];
        float level = .3f / MathF.Sqrt(round.Average(static wave => wave * wave));
        float last = 0, tunedIn = 0, tunedOut = 0;
        for (int i = 0, place = 0; i < sound.Length; i++, place = place + 1 == length ? 0 : place + 1)
        {
            float now = round[place];
            sound[i] = now * level;
            float softened = (now + (last - now) * dulling) * loss;
            last = now;
            tunedOut = tuning * (softened - tunedOut) + tunedIn;
            tunedIn = softened;
            round[place] = tunedOut;
        }
        Envelope.Ease(sound, attack: .002f, release: .05f);
        return sound;
    }
}
