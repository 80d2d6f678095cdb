using System.Drawing;

public delegate void QuadtreeCellChanged(QuadtreeLeaf? left, QuadtreeLeaf? entered);

public delegate void QuadtreeCellSwapIn(QuadtreeLeaf leaf);

public delegate void QuadtreeCellSwapOut(QuadtreeLeaf leaf);

/// <summary>Cuts a map into cells, brings in those around a point and lets go of those left behind.</summary>
public sealed class Quadtree
{
    const float lineHeight = 10.5f, lineInset = 1;

    static int _id;

    readonly QuadtreeNode _root;
    readonly List<QuadtreeLeaf> _holdingLeaves = [], _swapInQueue = [], _swapOutQueue = [];
    QuadtreeLeaf? _focusLeaf;
    double _lastSwapTriggeredTime, _lastSwapProcessedTime;

    public Quadtree(RectangleF bound)
    {
        _id = 0;
        QuadtreeAlgo.BuildRecursively(_root = new(bound));
    }

    public event QuadtreeCellSwapIn? CellSwapIn;
    public event QuadtreeCellSwapOut? CellSwapOut;
    public event QuadtreeCellChanged? FocusCellChanged;

    public bool EnableDebugLines { get; set; }

    /// <summary>The world's x and z, then 0.</summary>
    public Vector3 FocusPoint { get; private set; }

    public RectangleF SceneBound => _root.Bound;

    /// <summary>The cells whose objects all stand.</summary>
    public IReadOnlyList<QuadtreeLeaf> HoldingLeaves => _holdingLeaves;

    /// <summary>No object is still on its way in.</summary>
    public bool HasAllIn => _swapInQueue.TrueForAll(static leaf => leaf.IsSwapInCompleted());

    public static int MakeId() => _id++;

    public QuadtreeLeaf? FindLeaf(Vector2 point) => QuadtreeAlgo.FindLeafRecursively(_root, point);

    /// <summary>Nothing happens between these calls.</summary>
    public void Update(Vector2 focusPoint)
    {
        if (EnableDebugLines) DrawDebugLines();
        if (Clock.Time - _lastSwapTriggeredTime > QuadtreeConfig.SwapTriggerInterval)
        {
            if (UpdateFocus(focusPoint)) PerformSwapInOut(_focusLeaf);
            _lastSwapTriggeredTime = Clock.Time;
        }
        if (Clock.Time - _lastSwapProcessedTime > QuadtreeConfig.SwapProcessInterval)
        {
            ProcessSwapQueues();
            _lastSwapProcessedTime = Clock.Time;
        }
    }

    /// <summary>The next point is looked at however soon it comes: the player is about to jump there.</summary>
    public void ExpectJump() => _lastSwapTriggeredTime = double.NegativeInfinity;

    /// <summary>True when the point lies in another cell than the last one.</summary>
    public bool UpdateFocus(Vector2 focusPoint)
    {
        FocusPoint = new(focusPoint, 0);
        var found = FindLeaf(focusPoint);
        if (found == _focusLeaf) return false;
        FocusCellChanged?.Invoke(_focusLeaf, found);
        _focusLeaf = found;
        return true;
    }

    /// <summary>Outside the map all stays as it is.</summary>
    public void PerformSwapInOut(QuadtreeLeaf? activeLeaf)
    {
        if (activeLeaf is null) return;
        QuadtreeAlgo.GenerateSwappingLeaves(_root, activeLeaf, _holdingLeaves, out var inLeaves, out var outLeaves);
        inLeaves.RemoveAll(_swapInQueue.Contains);
        SwapIn(inLeaves);
        SwapOut(outLeaves);
    }

    public void SwapIn(List<QuadtreeLeaf> inLeaves)
    {
        foreach (var leaf in inLeaves)
        {
            leaf.SwapIn();
            _swapInQueue.Add(leaf);
            CellSwapIn?.Invoke(leaf);
        }
    }

    public void SwapOut(List<QuadtreeLeaf> outLeaves)
    {
        foreach (var leaf in outLeaves)
        {
            leaf.SwapOut();
            _holdingLeaves.Remove(leaf);
            _swapOutQueue.Add(leaf);
            CellSwapOut?.Invoke(leaf);
        }
    }

    public void ProcessSwapQueues()
    {
        for (int i = 0; i < _swapInQueue.Count; i++)
        {
            if (!_swapInQueue[i].IsSwapInCompleted()) continue;
            _holdingLeaves.Add(_swapInQueue[i]);
            _swapInQueue.RemoveAt(i--);
        }
        _swapOutQueue.RemoveAll(static leaf => leaf.IsSwapOutCompleted());
    }

    /// <summary>Gives an object to every cell that it covers.</summary>
    public void Receive(IQuadtreeItem qud) => _root.Receive(qud);

    public void LoadXML() => _root.LoadXML();

    /// <summary>Lets go of every cell, also of those still on their way.</summary>
    public void Destory()
    {
        SwapOut([.. _holdingLeaves, .. _swapInQueue]);
        _swapInQueue.Clear();
        _focusLeaf = null;
    }

    public void DrawDebugLines() =>
        QuadtreeAlgo.TraverseAllLeaves(_root, leaf => QuadtreeDebug.DrawRect(leaf.Bound, lineHeight, ColourOf(leaf), lineInset));

    Colour ColourOf(QuadtreeLeaf leaf) =>
        leaf == _focusLeaf ? new(0, 0, 1)
        : _swapInQueue.Contains(leaf) ? new(0, 1, 0)
        : _swapOutQueue.Contains(leaf) ? new(1, 0, 0)
        : _holdingLeaves.Contains(leaf) ? Colour.White
        : new(.5f, .5f, .5f);
}
