using Engine.UI;

/// <summary>A band of light that crosses a row once, and is hidden the rest of the time.</summary>
public sealed class LightSweep : Component
{
    const float seconds = .35f;

    float passed, way;

    public void Play(Vector2 row)
    {
        var band = Node.Get<Widget>()!;
        (band.Height, way, passed) = (row.Y, row.X - band.Width, 0);
        Node.Active = true;
        Move();
    }

    protected override void OnStep()
    {
        passed += Clock.RealDelta;
        if (passed < seconds) Move();
        else Node.Active = false;
    }

    void Move() => Node.LocalPosition = Node.LocalPosition with { X = way * passed / seconds };
}
