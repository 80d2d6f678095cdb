namespace Server;

/// <summary>The server's only source of chance.</summary>
public sealed class Dice(int? seed)
{
    Random random = seed is { } given ? new(given) : new();

    /// <summary>From here on the same seed gives the same luck.</summary>
    public void Seed(int seed) => random = new(seed);

    /// <summary>Both ends count.</summary>
    public int Roll(int least, int most) => (int)random.NextInt64(least, Math.Max(least, most) + 1L);

    public float Between(float least, float most) => least + random.NextSingle() * (most - least);

    /// <summary>True in so many of so many cases.</summary>
    public bool Chance(double cases, double of = 1) => random.NextDouble() * of < cases;

    public T Pick<T>(IReadOnlyList<T> things) => things[random.Next(things.Count)];

    public T Pick<T>(IReadOnlyList<T> things, Func<T, double> weight)
    {
        double left = random.NextDouble() * things.Sum(weight);
        foreach (var thing in things)
            if ((left -= weight(thing)) < 0) return thing;
        return things[^1];
    }

    /// <summary>A level unit vector.</summary>
    public Vector2 Direction()
    {
        var (sin, cos) = MathF.SinCos(Between(0, MathF.Tau));
        return new(sin, cos);
    }

    /// <summary>Any point of a disc, each as likely as the other.</summary>
    public Vector2 Around(Vector2 middle, float radius) => middle + Direction() * radius * MathF.Sqrt(random.NextSingle());
}
