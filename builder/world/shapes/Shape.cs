using System.Numerics;
using Engine;

namespace Builder;

/// <summary>What a finished part needs: which way its faces look.</summary>
public enum Skin
{
    /// <summary>A closed body: turned so that its faces look outwards.</summary>
    Closed,
    /// <summary>A body without dents: each face is turned by itself.</summary>
    Convex,
    /// <summary>Left as it was made.</summary>
    Open,
}

/// <summary>A mesh in the making: parts are added one after another, each between <see cref="Begin"/> and <see cref="End"/>.</summary>
public sealed partial class Shape
{
    readonly record struct Corner(Vector3 Position, Paint Paint, Vector3 Normal, Extra Extra);

    readonly List<Corner> corners = [];
    readonly List<int> faces = [];          // three corners each
    readonly List<float> creases = [];      // of each face
    int firstCorner, firstFace;

    /// <summary>In the far version smaller parts are left out.</summary>
    const float Smallest = .055f;

    /// <summary>Where the next parts go.</summary>
    public Matrix4x4 Place = Matrix4x4.Identity;

    /// <summary>What the fourth attribute of a corner holds: its bones, or how it sways.</summary>
    public Func<Vector3, Extra> Extra = static _ => default;

    /// <summary>Faces that meet at a smaller angle (degrees) share their light.</summary>
    public float Crease = 42;

    /// <summary>How light the lower and the upper end of each part are: glaze pools at the bottom.</summary>
    public float Low = .72f, High = 1.06f;

    /// <summary>Below 1, round things get fewer sides; above, more.</summary>
    public float Detail { get; init; } = 1;

    /// <summary>It is made for close views.</summary>
    public bool IsClose => Detail > 1;

    /// <summary>Into how many a curve is cut from one of its rows to the next.</summary>
    public int Steps => IsClose ? 3 : 1;

    /// <summary>How many leaves there are: all, few and large, or none for shadows.</summary>
    public Foliage Foliage { get; init; }

    /// <summary>Lights that belong to it.</summary>
    public List<MapLamp> Lamps { get; } = [];

    int Sides(int wanted) => wanted <= (IsClose ? 4 : 5) ? wanted : Math.Max(5, (int)MathF.Round(wanted * Detail));

    public void Begin() => (firstCorner, firstFace) = (corners.Count, faces.Count);

    /// <summary>Adds a corner and gives its number. Without a normal it gets one from the faces around it.</summary>
    public int Add(Vector3 point, Paint paint, Vector3 normal = default)
    {
        if (normal != default) normal = Vector3.Normalize(Vector3.TransformNormal(normal, Place));
        corners.Add(new(Vector3.Transform(point, Place), paint, normal, default));
        return corners.Count - 1;
    }

    public void Face(int a, int b, int c) => faces.AddRange([a, b, c]);

    public void Quad(int a, int b, int c, int d)
    {
        Face(a, b, c);
        Face(a, c, d);
    }

    public void End(Skin skin = Skin.Closed, bool shaded = true)
    {
        if (corners.Count == firstCorner || Detail < 1 && LeaveOut()) return;
        if (skin == Skin.Convex) TurnFrom(Middle());
        else if (skin == Skin.Closed && Volume() < 0) TurnAll();
        Keep(shaded);
    }

    void Keep(bool shaded)
    {
        Shade(shaded);
        for (int i = firstFace; i < faces.Count; i += 3) creases.Add(Crease);
        Begin();
    }

    /// <summary>Nobody sees a button from afar.</summary>
    bool LeaveOut()
    {
        var (low, high) = (new Vector3(float.MaxValue), new Vector3(float.MinValue));
        for (int i = firstCorner; i < corners.Count; i++)
            (low, high) = (Vector3.Min(low, corners[i].Position), Vector3.Max(high, corners[i].Position));
        if ((high - low).Length() > Smallest) return false;
        corners.RemoveRange(firstCorner, corners.Count - firstCorner);
        faces.RemoveRange(firstFace, faces.Count - firstFace);
        return true;
    }

    /// <summary>Turns the faces of the current part away from a point, or towards it.</summary>
    public void Turn(Vector3 from, bool towards = false) => TurnFrom(Vector3.Transform(from, Place), towards);

    void TurnFrom(Vector3 from, bool towards = false)
    {
        for (int i = firstFace; i < faces.Count; i += 3)
        {
            var (a, b, c) = (At(i), At(i + 1), At(i + 2));
            bool away = Vector3.Dot(Vector3.Cross(b - a, c - a), (a + b + c) / 3 - from) >= 0;
            if (away == towards) (faces[i + 1], faces[i + 2]) = (faces[i + 2], faces[i + 1]);
        }
    }

    void TurnAll()
    {
        for (int i = firstFace; i < faces.Count; i += 3) (faces[i + 1], faces[i + 2]) = (faces[i + 2], faces[i + 1]);
    }

    Vector3 At(int place) => corners[faces[place]].Position;

    Vector3 Middle()
    {
        var sum = Vector3.Zero;
        for (int i = firstCorner; i < corners.Count; i++) sum += corners[i].Position;
        return sum / (corners.Count - firstCorner);
    }

    float Volume()
    {
        var start = corners[firstCorner].Position;
        float volume = 0;
        for (int i = firstFace; i < faces.Count; i += 3)
            volume += Vector3.Dot(At(i) - start, Vector3.Cross(At(i + 1) - start, At(i + 2) - start));
        return volume;
    }

    /// <summary>Darkens the part towards its lower end, where it also turns a little redder, and asks for its bones.</summary>
    void Shade(bool shaded)
    {
        float low = float.MaxValue, high = float.MinValue;
        for (int i = firstCorner; i < corners.Count; i++)
            (low, high) = (Math.Min(low, corners[i].Position.Y), Math.Max(high, corners[i].Position.Y));
        for (int i = firstCorner; i < corners.Count; i++)
        {
            var corner = corners[i];
            var colour = corner.Paint.Colour;
            if (shaded)
            {
                float light = Low + (High - Low) * (high - low < 1e-4f ? 1 : (corner.Position.Y - low) / (high - low));
                colour *= new Vector3(MathF.Pow(light, .85f), light, MathF.Pow(light, .9f));
            }
            corners[i] = corner with
            {
                Paint = corner.Paint with { Colour = Vector3.Clamp(colour, Vector3.Zero, Vector3.One) },
                Extra = Extra(corner.Position) with { Dye = corner.Paint.Dye },
            };
        }
    }
}

/// <summary>The leaves of a plant, for its three meshes.</summary>
public enum Foliage { Full, Few, None }

/// <summary>Bones and weight of a corner, or its sway in the first part.</summary>
public readonly record struct Extra(byte A, byte B = 0, byte C = 0, bool Dye = false)
{
    public static Extra Sway(float amount) => new((byte)(Math.Clamp(amount, 0, 1) * 255));

    public static Extra Bones(int first, int second, float part) =>
        new((byte)first, (byte)second, (byte)(Math.Clamp(part, 0, 1) * 255 + .5f));
}
