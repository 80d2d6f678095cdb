/// <summary>Flies markers to the player: first along a curve to where he stood, then after him.</summary>
public sealed class DropFlyManager : Singleton<DropFlyManager>
{
    /// <summary>
    /// Ten waiting markers thus need four frames to set off: 3, 3, 3 and 1.
    /// </summary>
    const int startsPerFrame = 3, pathPoints = 10;

    readonly List<DropFlyData> _listTempBeziers = [];
    readonly List<DropFlyTween> _listBeziers = [];
    readonly List<DropFollowTween> _listFllows = [];

    readonly record struct DropFlyData(Node Trans, Action? Callback);

    /// <summary>
    /// The follower is added only by the curve's callback, so the given callback runs at the very
    /// end of both stretches.
    /// </summary>
    public void AddFlyAndFollow(Node trans, Action? callback) => AddFly(trans, () => AddFollows(trans, callback));

    public void AddFly(Node trans, Action? callback) => _listTempBeziers.Add(new(trans, callback));

    public void AddFollows(Node trans, Action? callback) => _listFllows.Add(new(trans, callback));

    /// <summary>Ends all that are under way; those that haven't started yet still will.</summary>
    public void ClearAllTween()
    {
        // Curves come first, since finishing one may add a follower through its callback, which
        // the second loop then ends too.
        for (int i = _listBeziers.Count - 1; i >= 0; i--) _listBeziers[i].Finish();
        if (EntityManager.User is null) return;
        for (int i = _listFllows.Count - 1; i >= 0; i--) _listFllows[i].Finish();
        _listBeziers.Clear();
        _listFllows.Clear();
    }

    /// <summary>A curve that swings up and aside by chance.</summary>
    public static Vector3[] GetBezierPoints(Vector3 startPos, Vector3 endPos)
    {
        // The upper bounds are exclusive: 1 to 4 upwards and -5 to 4 along Z, in whole numbers.
        var swing = new Vector3(0, Chance.Dice.Next(1, 5), Chance.Dice.Next(-5, 5));
        return Bezier.GetBeizerList(startPos, startPos + swing, endPos, pathPoints);
    }

    public override void On_Update(float ElapsedSeconds)
    {
        // Without a player there is no target, so waiting markers stay queued.
        if (EntityManager.User is not { } user) return;
        // Takes the oldest three, from index 2 down to 0, so that RemoveAt doesn't shift those
        // still to be taken.
        for (int i = Math.Min(_listTempBeziers.Count, startsPerFrame) - 1; i >= 0; i--)
        {
            var (marker, arrived) = _listTempBeziers[i];
            _listTempBeziers.RemoveAt(i);
            _listBeziers.Add(new(marker, GetBezierPoints(marker.Position, user.position), arrived));
        }
        _listBeziers.RemoveAll(static flight => flight.IsFinish);
        for (int i = _listFllows.Count - 1; i >= 0; i--) _listFllows[i].RefreshFollow(user.position);
        _listFllows.RemoveAll(static follow => follow.IsFinish);
    }
}
