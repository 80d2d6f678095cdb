using System.Numerics;

namespace Engine.UI;

/// <summary>A finger that swipes; places in pixels.</summary>
public readonly record struct Gesture(int Finger, Vector2 Start, Vector2 Position)
{
    public bool Upwards => Position.Y - Start.Y > Math.Abs(Position.X - Start.X);
}

/// <summary>Tells swipes and pinches from taps.</summary>
public sealed class Gestures : Component
{
    readonly List<(Gesture Gesture, bool Swiping)> fingers = [];
    float? spread;

    /// <summary>Pixels that a finger may tremble and still tap.</summary>
    [Setting] public float Tolerance { get; set; } = 8;

    /// <summary>The start comes with the place at which the finger went down.</summary>
    public event Action<Gesture>? SwipeStart, Swipe, SwipeEnd;

    /// <summary>The middle between two fingers, and by how many pixels they have moved apart since the last frame.</summary>
    public event Action<Vector2, float>? Pinch;
    public event Action? PinchEnd;

    /// <summary>Its owner calls this once a frame, before anything moves.</summary>
    public void Read()
    {
        for (int i = fingers.Count - 1; i >= 0; i--)
        {
            var (gesture, swiping) = fingers[i];
            if (IsDown(gesture.Finger)) continue;
            fingers.RemoveAt(i);
            if (swiping) SwipeEnd?.Invoke(gesture);
        }
        ReadPinch();
        for (int i = 0; i < Input.Touches.Count; i++) Follow(Input.Touches[i]);
    }

    static bool IsDown(int finger)
    {
        for (int i = 0; i < Input.Touches.Count; i++)
            if (Input.Touches[i].Finger == finger) return true;
        return false;
    }

    void Follow(Touch touch)
    {
        int at = 0;
        while (at < fingers.Count && fingers[at].Gesture.Finger != touch.Finger) at++;
        if (at == fingers.Count) fingers.Add((new(touch.Finger, touch.Position, touch.Position), false));
        var (gesture, swiping) = fingers[at];
        if (!swiping && Vector2.Distance(gesture.Start, touch.Position) <= Tolerance) return;
        if (!swiping) SwipeStart?.Invoke(gesture);
        fingers[at] = (gesture with { Position = touch.Position }, true);
        Swipe?.Invoke(fingers[at].Gesture);
    }

    void ReadPinch()
    {
        float? before = spread;
        spread = Input.Touches is [var first, var second] ? Vector2.Distance(first.Position, second.Position) : null;
        if (before is null || before == spread) return;
        if (spread - before is { } change) Pinch?.Invoke((Input.Touches[0].Position + Input.Touches[1].Position) / 2, change);
        else PinchEnd?.Invoke();
    }
}
