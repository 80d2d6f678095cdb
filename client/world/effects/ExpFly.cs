using Engine.UI;

/// <summary>An orb of experience: it curves towards the player, then chases him.</summary>
public sealed class ExpFly : Component
{
    const float speed = 10, caughtWithin = .5f, leastSwing = 3, mostSwing = 6;
    const int curvePoints = 20;

    /// <summary>Seconds until it heads straight for him.</summary>
    const float maxTime = .5f;

    float currentTime;
    bool isFollow;

    /// <summary>It has reached him.</summary>
    public bool isEnd { get; private set; }

    static Vector3? Aim => EntityManager.User?.characterInstance is { } model && model != null ? model.Node.Position + Vector3.UnitY : null;

    protected override void OnStart()
    {
        isFollow = Aim is null;
        if (Aim is not { } target) return;
        var dir = Unit(Node.Position - target);
        var side = -Unit(Vector3.Cross(dir, Vector3.UnitY));
        var control = Node.Position + dir * Swing() + side * (Chance.Dice.Next(2) == 0 ? Swing() : -Swing());
        var curve = Bezier.GetBeizerList(Node.Position, control, target, curvePoints);
        TweenPath.Begin(Node, speed, curve, () => isFollow = true, facesAhead: true);

        static float Swing() => float.Lerp(leastSwing, mostSwing, Chance.Dice.NextSingle());
    }

    protected override void OnStep()
    {
        if (!isFollow) return;
        if (Aim is not { } aim)
        {
            Node.Destroy();
            return;
        }
        currentTime += Clock.Delta;
        var way = aim - Node.Position;
        Node.Forward = Vector3.Lerp(Node.Forward, Unit(way), Math.Min(currentTime / maxTime, 1));
        Node.Position += Node.Forward * Math.Min(speed * Clock.Delta, way.Length());      // a long frame must not carry it past him
        if (Vector3.Distance(Node.Position, aim) < caughtWithin) (isFollow, isEnd) = (false, true);
    }

    /// <summary>Its node may go back to a pool in mid-flight.</summary>
    protected override void OnDisabled() => Node.Get<TweenPath>()?.Stop();

    static Vector3 Unit(Vector3 v) => v == Vector3.Zero ? v : Vector3.Normalize(v);
}
