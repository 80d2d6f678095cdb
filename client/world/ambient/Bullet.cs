/// <summary>Drifts forward and is gone after two seconds, also while game time stands.</summary>
public sealed class Bullet : Component
{
    const float life = 2, speed = .8f;

    double startTime;

    protected override void OnStart() => startTime = Clock.RealTime;

    protected override void OnStep()
    {
        if (Clock.RealTime - startTime >= life) Node.Destroy();
        else Node.Position += Node.Forward * (speed * Clock.Delta);
    }
}
