using System.Runtime.InteropServices;

/// <summary>A path as straight, level pieces. It is used up from the front, and cuts the corners that the walker comes near.</summary>
public sealed class RuntimePathSmoother
{
    /// <summary>Seconds between two looks for a shortcut, and metres between the points that a look tries.</summary>
    const float CHECK_SECONDS = .3f, PATH_STEP_DISTANCE = 3;

    /// <summary>Its weight is what walking it costs, air walls included.</summary>
    record struct Segment(Vector3 startPos, Vector3 direction, float length, float weight)
    {
        /// <summary>The weight of all before it.</summary>
        public float accumulateWeight;

        public readonly Vector3 End => At(length);

        public readonly Vector3 At(float distance) => startPos + direction * distance;

        public void SubtractLength(float len)
        {
            if (len <= 0 || length <= 0) return;
            len = Math.Min(len, length);
            (startPos, weight, length) = (At(len), weight - weight * len / length, length - len);
        }
    }

    readonly List<Segment> mListSegment = [];
    readonly List<Vector3> mShowPath = [], mListPath = [];
    /// <summary>How far ahead it looks for a shortcut; 0 for not at all.</summary>
    float mSmoothDistance;
    double mLastCheckTime = double.MinValue;

    Span<Segment> Segments => CollectionsMarshal.AsSpan(mListSegment);

    public void Init(Vector3 curPos, Vector3 pathPos, float smoothDistance) => Init(curPos, [pathPos], smoothDistance);

    public void Init(Vector3 curPos, ReadOnlySpan<Vector3> pathPos, float smoothDistance)
    {
        if (pathPos.IsEmpty) Clear();
        else mSmoothDistance = Math.Max(smoothDistance, 0);
        mListSegment.Clear();
        Add(curPos, pathPos);
    }

    public void Append(Vector3 pathPos) => Append([pathPos]);

    public void Append(ReadOnlySpan<Vector3> pathPos)
    {
        if (!pathPos.IsEmpty) Add(IsFinished() ? pathPos[0] : GetEndPosition(), pathPos);
    }

    public void Clear()
    {
        mListSegment.Clear();
        (mSmoothDistance, mLastCheckTime) = (0, double.MinValue);
    }

    public bool IsFinished() => mListSegment.Count == 0;

    public Vector3 GetEndPosition() => IsFinished() ? Vector3.Zero : mListSegment[^1].End;

    /// <summary>
    /// When it is time: tries points from far ahead back to the walker, and takes the first to which straight is
    /// cheaper.
    /// </summary>
    public void Update()
    {
        if (mListSegment.Count < 2 || mSmoothDistance <= 0 || Clock.Time < mLastCheckTime + CHECK_SECONDS) return;
        mLastCheckTime = Clock.Time;
        var (index, along) = LookAhead();
        while (index >= 1)
        {
            var segment = mListSegment[index];
            if (segment.length > 0)
                for (; along >= 0; along -= PATH_STEP_DISTANCE)
                    if (TryShortcut(index, along)) return;
            along = Math.Min(along, 0) + mListSegment[--index].length;
        }
    }

    /// <summary>So many metres, but only those to the next corner if something stands on the straight line to where they lead.</summary>
    public float BeforeCorner(float distance)
    {
        if (IsFinished() || distance <= mListSegment[0].length) return distance;
        var point = GetPath(distance, reverse: false) is [var there, ..] ? there : GetEndPosition();
        bool isFree = SimpleWorld.Instance.GetGCost(mListSegment[0].startPos, point, checkBlock: true) < SimpleWorld.BlockedCost;
        return isFree ? distance : mListSegment[0].length;
    }

    /// <summary>Goes so far along the path, and tells where that is. False when there is nothing to go.</summary>
    public bool Move(out Vector3 position, out Vector3 direction, float distance)
    {
        (position, direction) = (Vector3.Zero, Vector3.UnitZ);
        if (distance <= 0 || IsFinished()) return false;
        int passed = 0;
        while (passed < mListSegment.Count && distance > mListSegment[passed].length) distance -= mListSegment[passed++].length;
        if (passed == mListSegment.Count)
        {
            (position, direction) = (GetEndPosition(), mListSegment[^1].direction);
            Clear();
            return true;
        }
        mListSegment.RemoveRange(0, passed);
        Segments[0].SubtractLength(distance);
        (position, direction, _, _) = mListSegment[0];
        return true;
    }

    /// <summary>The start and the end of each piece, for drawing lines. The next call fills the same list anew.</summary>
    public List<Vector3> GetShowPath()
    {
        mShowPath.Clear();
        foreach (var segment in mListSegment) mShowPath.AddRange([segment.startPos, segment.End]);
        return mShowPath;
    }

    /// <summary>A point after every step along the path, or back from its end. The next call fills the same list anew.</summary>
    public List<Vector3> GetPath(float stepDistance, bool reverse)
    {
        mListPath.Clear();
        float next = stepDistance;
        for (int i = 0; i < mListSegment.Count && stepDistance > 0; i++)
        {
            var segment = mListSegment[reverse ? mListSegment.Count - 1 - i : i];
            for (; next <= segment.length; next += stepDistance) mListPath.Add(segment.At(reverse ? segment.length - next : next));
            next -= segment.length;
        }
        return mListPath;
    }

    void Add(Vector3 from, ReadOnlySpan<Vector3> waypoints)
    {
        from.Y = 0;
        foreach (var waypoint in waypoints)
        {
            var to = waypoint with { Y = 0 };
            if (to != from) mListSegment.Add(Between(from, to, SimpleWorld.Instance.GetGCost(from, to, checkBlock: false)));
            from = to;
        }
        Update();
    }

    static Segment Between(Vector3 from, Vector3 to, float weight) =>
        new(from, Vector3.Normalize(to - from), Vector3.Distance(from, to), weight);

    /// <summary>The farthest point that a shortcut may lead to; sums the weights up to there.</summary>
    (int Index, float Along) LookAhead()
    {
        float left = mSmoothDistance, sum = 0;
        for (int i = 0; ; i++)
        {
            ref var segment = ref Segments[i];
            segment.accumulateWeight = sum;
            if (left <= segment.length || i == mListSegment.Count - 1) return (i, Math.Min(left, segment.length));
            (left, sum) = (left - segment.length, sum + segment.weight);
        }
    }

    bool TryShortcut(int index, float along)
    {
        var segment = mListSegment[index];
        Vector3 start = mListSegment[0].startPos, point = segment.At(along);
        if (point == start || SimpleWorld.Instance.IsBlocked(point)) return false;
        float straight = SimpleWorld.Instance.GetGCost(start, point, checkBlock: true);
        if (straight >= segment.accumulateWeight + along * segment.weight / segment.length) return false;
        FixPath(index, point, straight);
        return true;
    }

    /// <summary>Puts one straight piece in the place of all up to a point of a later one.</summary>
    void FixPath(int segmentIndex, Vector3 rayTarget, float rayWeight)
    {
        mListSegment.RemoveRange(1, segmentIndex - 1);
        mListSegment[0] = Between(mListSegment[0].startPos, rayTarget, rayWeight);
        Segments[1].SubtractLength(Vector3.Distance(mListSegment[1].startPos, rayTarget));
    }
}
