namespace Builder.Sounds;

/// <summary>
/// The room that a sound is heard in: it blurs first, then goes round in eight echoes that feed each other and grow duller.
/// </summary>
public static class Room
{
    static readonly int[] lengths = [1567, 1801, 2083, 2377, 2689, 3041, 3449, 3907];      // samples, without common factors
    static readonly int[] blurs = [113, 163, 241, 397];

    /// <summary>Adds the room to a recording.</summary>
    /// <param name="amount">0 for none, 1 for as loud as the sound itself.</param>
    /// <param name="seconds">Until an echo has died away.</param>
    public static void Fill(Recording recording, float amount, float seconds)
    {
        if (amount <= 0) return;
        recording.Grow(recording.Length + (int)(seconds * .8f * Recording.Rate));
        Span<float> left = recording.Left, right = recording.Right;
        var lines = lengths.Select(length => new float[length]).ToArray();
        var places = new int[lines.Length];
        var dull = new float[lines.Length];
        var heard = new float[lines.Length];
        float[] losses = [.. lengths.Select(length => MathF.Pow(.001f, length / (seconds * Recording.Rate)))];
        const int apart = 22;       // samples: both ears never hear quite the same
        Blur[] blursLeft = [.. blurs.Select(static length => new Blur(length))],
            blursRight = [.. blurs.Select(static length => new Blur(length + apart))];
        float thinLeft = 0, thinRight = 0;
        for (int i = 0; i < left.Length; i++)
        {
            float sum = 0;
            for (int n = 0; n < lines.Length; n++)
            {
                dull[n] += (lines[n][places[n]] - dull[n]) * .7f;
                sum += heard[n] = dull[n] * losses[n];
            }
            sum *= 2f / lines.Length;
            float intoLeft = left[i], intoRight = right[i], l = 0, r = 0;
            foreach (var blur in blursLeft) intoLeft = blur.Pass(intoLeft);
            foreach (var blur in blursRight) intoRight = blur.Pass(intoRight);
            for (int n = 0; n < lines.Length; n++)
            {
                lines[n][places[n]] = heard[n] - sum + (n % 2 == 0 ? intoLeft : intoRight) * .5f;
                if (++places[n] == lines[n].Length) places[n] = 0;
                float sign = n % 4 < 2 ? 1 : -1;
                if (n % 2 == 0) l += heard[n] * sign; else r += heard[n] * sign;
            }
            thinLeft += (l - thinLeft) * .02f;      // low tones would only boom
            thinRight += (r - thinRight) * .02f;
            left[i] += (l - thinLeft) * amount;
            right[i] += (r - thinRight) * amount;
        }
    }

    /// <summary>Makes many small echoes of one sound, and all pitches as loud as they were.</summary>
    sealed class Blur(int length)
    {
        const float gain = .6f;

        readonly float[] ring = new float[length];
        int place;

        public float Pass(float sound)
        {
            float before = ring[place], now = sound + before * gain;
            ring[place] = now;
            if (++place == ring.Length) place = 0;
            return before - now * gain;
        }
    }
}
