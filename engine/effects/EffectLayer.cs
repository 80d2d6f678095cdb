using System.Numerics;

namespace Engine;

/// <summary>Where the pictures of a layer are born, and which way they fly.</summary>
public enum EffectShape
{
    /// <summary>At the emitter.</summary>
    Here,
    /// <summary>From the emitter to all sides.</summary>
    Any,
    /// <summary>Evenly on a circle, outwards.</summary>
    Ring,
    /// <summary>The way that the emitter faces.</summary>
    Ahead,
    /// <summary>Flat on the ground.</summary>
    Floor,
    /// <summary>A crescent swept round the emitter.</summary>
    Arc,
    /// <summary>What an edge along the emitter's y axis leaves in the air: blades, wings.</summary>
    Edge,
}

/// <summary>The numbers that describe a layer; each has the same name in a recipe.</summary>
public enum EffectValue
{
    /// <summary>Seconds that a picture lives, that pass before the first, and between one and the next.</summary>
    Life, Delay, Every,
    /// <summary>Metres a second at first, how fast that is lost, upwards steadily, and downwards ever faster.</summary>
    Speed, Drag, Climb, Fall,
    /// <summary>How much they fly apart, and upwards rather than sideways.</summary>
    Spread, Rise,
    /// <summary>Metres from the middle and above it.</summary>
    Radius, Height,
    /// <summary>Radians a second; how long a picture is for its width; how much it covers what is behind.</summary>
    Turn, Stretch, Cover,
    /// <summary>Arcs: from and to which angle, the lean in degrees, the width of the blade.</summary>
    From, To, Tilt, Width,
}

/// <summary>One layer of an effect: a number of like pictures whose way depends on nothing but their age.</summary>
/// <param name="Loops">It begins anew when it is over.</param>
/// <param name="Stays">Pictures stay where they were born while the emitter moves on.</param>
public sealed record EffectLayer(EffectLook Look, EffectShape Shape, int Count, bool Loops, bool Stays)
{
    readonly float[] values = Defaults();

    /// <summary>Over the life of a picture.</summary>
    public float[] Size { get; init => (field, Largest) = (value, Math.Max(value.Max(), 1e-6f)); } = [.3f];
    public float Largest { get; private init; } = .3f;
    public float[] Alpha { get; init; } = [1];
    public float[] Length { get; init; } = [.5f];
    public Vector3[] Colours { get; init; } = [Vector3.One];

    public float this[EffectValue which] { get => values[(int)which]; set => values[(int)which] = value; }

    static float[] Defaults()
    {
        var values = new float[Enum.GetValues<EffectValue>().Length];
        (values[(int)EffectValue.Life], values[(int)EffectValue.Spread], values[(int)EffectValue.Drag]) = (.5f, 1, 1.5f);
        (values[(int)EffectValue.Stretch], values[(int)EffectValue.Width]) = (1, .5f);
        return values;
    }

    public void Write(BinaryWriter writer)
    {
        writer.WriteArray<byte>([(byte)Look, (byte)Shape, Loops ? (byte)1 : (byte)0, Stays ? (byte)1 : (byte)0]);
        writer.Write(Count);
        writer.WriteArray<float>(values);
        writer.WriteArray<float>(Size);
        writer.WriteArray<float>(Alpha);
        writer.WriteArray<float>(Length);
        writer.WriteArray<Vector3>(Colours);
    }

    public static EffectLayer Read(BinaryReader reader)
    {
        var kinds = reader.ReadArray<byte>();
        int count = reader.ReadInt32();
        var values = reader.ReadArray<float>();
        var layer = new EffectLayer((EffectLook)kinds[0], (EffectShape)kinds[1], count, kinds[2] != 0, kinds[3] != 0)
        {
            Size = reader.ReadArray<float>(), Alpha = reader.ReadArray<float>(), Length = reader.ReadArray<float>(),
            Colours = reader.ReadArray<Vector3>(),
        };
        values.CopyTo(layer.values, 0);
        return layer;
    }
}
