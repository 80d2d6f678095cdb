using Engine.UI;

/// <summary>A stretch of a marker's way to the player. Its end is told once, however it comes.</summary>
public abstract class DropTween(Action? callback)
{
    public bool IsFinish { get; private set; }

    public void Finish()
    {
        if (IsFinish) return;
        IsFinish = true;
        callback?.Invoke();
    }
}

/// <summary>The first stretch: along a path, at a steady speed.</summary>
public sealed class DropFlyTween : DropTween
{
    const float speed = 10;

    public DropFlyTween(Node trans, Vector3[] points, Action? callback) : base(callback) =>
        TweenPath.Begin(trans, speed, points, Finish, facesAhead: true);
}

/// <summary>The last stretch: ever faster after the player, who may have moved on.</summary>
public sealed class DropFollowTween(Node trans, Action? callback) : DropTween(callback)
{
    const float maxTime = .5f, nearEnough = .5f;

    float currentTime;

    public void RefreshFollow(Vector3 targetpos)
    {
        if (IsFinish) return;
        currentTime += Clock.Delta;
        trans.Position = Vector3.Lerp(trans.Position, targetpos, Math.Min(currentTime / maxTime, 1));
        if (Vector3.Distance(trans.Position, targetpos) < nearEnough) Finish();
    }
}
