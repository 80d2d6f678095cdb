using System.Numerics;

namespace Engine;

/// <summary>The light of a place at an hour. Colours are light, not paint: squared, and brighter than one where needed.</summary>
public sealed record Mood
{
    /// <summary>Degrees; where the sun stands.</summary>
    public float SunYaw { get; init; } = 232;
    public float SunHeight { get; init; } = 40;
    public Vector3 Sun { get; init; } = Paint(0xFFE2AE, 2.75f);
    /// <summary>Light from above and from below.</summary>
    public Vector3 Sky { get; init; } = Paint(0x86B8F4, .8f);
    public Vector3 Earth { get; init; } = Paint(0xE8A878, .42f);
    /// <summary>Fog away from the sun and towards it.</summary>
    public Vector3 FogFar { get; init; } = Paint(0xC4EAEA, 1.05f);
    public Vector3 FogSun { get; init; } = Paint(0xFFE8C0, 1.25f);
    /// <summary>Density, how fast it thins with height, where it lies, and the most of it.</summary>
    public Vector4 Fog { get; init; } = new(.005f, .05f, 0, .9f);
    public Vector3 Zenith { get; init; } = Paint(0x1E8CE0, 1.1f);
    public Vector3 Horizon { get; init; } = Paint(0xA4ECF4, 1.35f);
    /// <summary>The mountains at the horizon.</summary>
    public Vector3 Ridge { get; init; } = Paint(0x4F94C0, .6f);
    /// <summary>Colour and amount.</summary>
    public Vector4 Clouds { get; init; } = new(Paint(0xFFFAF0, 1.9f), .9f);
    /// <summary>How much of the sun a cloud takes, 0 to 1.</summary>
    public float CloudShade { get; init; } = .55f;
    public float Exposure { get; init; } = 1.12f;
    /// <summary>How brightly lanterns burn, 0 to 1.</summary>
    public float Lamps { get; init; }
    /// <summary>What lies on everything that faces up: snow, sand. The last part says how much.</summary>
    public Vector4 Dust { get; init; } = new(Paint(0xE8C890, 1), .12f);
    /// <summary>The season's colour of leaves.</summary>
    public Vector3 Leaves { get; init; } = Vector3.One;
    /// <summary>A dark and a light paint each for sand, earth, grass and stone.</summary>
    public Vector3[] Ground { get; init; } =
    [
        Paint(0xC98F5C, 1), Paint(0xEDC78E, 1), Paint(0xA2744E, 1), Paint(0xD0A373, 1),
        Paint(0x727C3C, 1), Paint(0xB4B05A, 1), Paint(0xA08873, 1), Paint(0xD6C0A0, 1),
    ];

    /// <summary>Towards the sun.</summary>
    public Vector3 SunDirection
    {
        get
        {
            var (sin, cos) = MathF.SinCos(SunHeight * MathF.PI / 180);
            var (x, z) = MathF.SinCos(SunYaw * MathF.PI / 180);
            return new(x * cos, sin, z * cos);
        }
    }

    /// <summary>The light of a paint (0xRRGGBB) of the given strength.</summary>
    public static Vector3 Paint(int colour, float strength)
    {
        var paint = new Vector3(colour >> 16 & 255, colour >> 8 & 255, colour & 255) / 255;
        return paint * paint * strength;
    }
}
