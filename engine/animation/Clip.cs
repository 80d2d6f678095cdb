using System.Numerics;

namespace Engine;

/// <summary>A movement: the turns of all bones, thirty times a second.</summary>
public sealed class Clip
{
    public const int Rate = 30;

    readonly Quaternion[] turns;        // frame by frame, bone by bone
    readonly Vector3[] moves;           // of the root

    public Clip(float length, bool loops, Quaternion[] turns, Vector3[] moves)
    {
        if (length <= 0 || moves.Length == 0 || turns.Length % moves.Length != 0)
            throw new ArgumentException("A clip needs a length and whole frames.");
        Length = length;
        Loops = loops;
        this.turns = turns;
        this.moves = moves;
        Bones = turns.Length / moves.Length;
    }

    /// <summary>Seconds.</summary>
    public float Length { get; }
    public bool Loops { get; }
    public int Bones { get; }
    public ReadOnlySpan<Quaternion> Turns => turns;
    public ReadOnlySpan<Vector3> Moves => moves;

    /// <summary>Of a gait: the metres a second that its steps cover. 0 for other clips.</summary>
    public float Pace { get; init; }

    /// <summary>The same clip with other turns.</summary>
    public Clip With(Quaternion[] other) => new(Length, Loops, other, moves) { Pace = Pace };

    /// <summary>The pose at a time: a turn for each bone, and how far the root has moved.</summary>
    public Vector3 Sample(float seconds, Span<Quaternion> pose)
    {
        int last = moves.Length - 1;
        float at = Loops ? seconds % Length / Length * moves.Length : Math.Clamp(seconds / Length, 0, 1) * last;
        int from = Math.Min((int)at, last), to = from < last ? from + 1 : Loops ? 0 : last;
        float part = at - from;
        ReadOnlySpan<Quaternion> a = turns.AsSpan(from * Bones, Bones), b = turns.AsSpan(to * Bones, Bones);
        for (int i = 0; i < a.Length; i++) pose[i] = Quaternion.Lerp(a[i], b[i], part);
        return Vector3.Lerp(moves[from], moves[to], part);
    }
}
