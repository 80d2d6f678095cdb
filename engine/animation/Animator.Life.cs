using System.Numerics;

namespace Engine;

/// <summary>What no clip can know: how fast the figure really goes, and when it blinks.</summary>
public sealed partial class Animator
{
    const float BlinkSeconds = .13f, BlinkEvery = 3.7f;
    const float SlowestGait = .5f, FastestGait = 2, StandingPace = .2f, PaceSettles = 12;
    const string Dead = "dead";

    Vector3 lastPlace;
    float pace, age;

    /// <summary>During a blink, and in death.</summary>
    public bool EyesShut => State == Dead || (age + seed % 16 * .21f) % BlinkEvery > BlinkEvery - BlinkSeconds;

    /// <summary>How much faster a gait must play for the feet to keep up with the ground; on the spot it plays as it was made.</summary>
    float Gait => clip is { Pace: > 0 } && pace > StandingPace
        ? Math.Clamp(pace / (clip.Pace * (Skeleton?.Scale ?? 1) * Node.World.Y.AsVector3().Length()), SlowestGait, FastestGait)
        : 1;

    void Live(float seconds)
    {
        if (seconds <= 0) return;
        var place = Node.Position;
        float now = new Vector2(place.X - lastPlace.X, place.Z - lastPlace.Z).Length() / seconds;
        pace = float.Lerp(pace, Math.Min(now, 20), Math.Min(1, seconds * PaceSettles));      // a jump across the map is no sprint
        lastPlace = place;
        age += seconds;
    }
}
