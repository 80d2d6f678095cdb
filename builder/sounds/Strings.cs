namespace Builder.Sounds;

/// <summary>A plucked string: a burst of noise that runs round in a loop of the string's length and loses its edges there.</summary>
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

        // The finger's noise, softened, and without the tones that have a knot where the finger was.
        var random = new Random(seed);
        var round = new float[length];
        float soft = 0, mean = 0;
        for (int pass = 0; pass < 2; pass++)
            for (int i = 0; i < length; i++)
                round[i] = soft += ((pass == 0 ? random.NextSingle() * 2 - 1 : round[i]) - soft) * (.12f + .6f * brightness);
        var burst = new float[length];
        int knot = Math.Max(1, (int)(length * pluckedAt));
        for (int i = 0; i < length; i++) mean += (burst[i] = round[i] - round[(i + length - knot) % length]) / length;

        var sound = new float[(int)(ring * rate)];
        float energy = 0;
        for (int i = 0; i < length; i++)
        {
            burst[i] -= mean;
            energy += burst[i] * burst[i];
        }
        float level = .3f / MathF.Sqrt(energy / length + 1e-9f);
        float last = 0, tunedIn = 0, tunedOut = 0;
        for (int i = 0, place = 0; i < sound.Length; i++, place = place + 1 == length ? 0 : place + 1)
        {
            float now = burst[place];
            sound[i] = now * level;
            float softened = (now + (last - now) * dulling) * loss;
            last = now;
            tunedOut = tuning * (softened - tunedOut) + tunedIn;
            tunedIn = softened;
            burst[place] = tunedOut;
        }
        Envelope.Ease(sound, attack: .002f, release: .05f);
        return sound;
    }
}
