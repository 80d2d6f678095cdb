/// <summary>Plans the ways of one entity, a slice in each frame, and tells the result.</summary>
public class PathManager(EEntityType entityType)
{
    public delegate void FindTheWay(Vector3[] path);
    public delegate void FindFailed();

    const int m_maxNumberOfCyclesPerPlanner = 500;
    /// <summary>The player may cross a whole map; others keep their searches short.</summary>
    const int PlayerNodes = 35000, OtherNodes = 6000;

    /// <summary>Hands paths out without the inner points of their straight runs.</summary>
    public static bool s_Use_Smooth;

    readonly AStarPlannerEx mPathPanner = new(SimpleWorld.Instance, entityType == EEntityType.User ? PlayerNodes : OtherNodes);
    Node? m_RootTran;

    /// <summary>Hears of the next path only.</summary>
    public event FindTheWay? OnFindWayOnce;
    public FindTheWay? OnFindWay { get; set; }
    public FindFailed? OnFindFailed { get; set; }

    public bool IsFindingWay { get; private set; }

    /// <summary>The layer on which the running plan began.</summary>
    public SimpleWorld.E_LayerType LayerFindWay { get; set; }

    /// <summary>What a developer's markers hang on.</summary>
    public Node rootTran
    {
        get
        {
            if (m_RootTran == null) (m_RootTran = new("PathRoot")).KeepAcrossScenes();
            return m_RootTran!;
        }
    }

    /// <summary>Takes the place of a plan that still runs. Even one that is refused at once tells so only in the next update.</summary>
    public void MoveToPosition(Vector3 begin, Vector3 end, bool precisionSeeking)
    {
        (mPathPanner.PrecisionSeeking, LayerFindWay, IsFindingWay) = (precisionSeeking, SimpleWorld.Instance.m_bflag, true);
        mPathPanner.StartANewPlan(begin, end);
    }

    /// <summary>Nobody hears of the running plan any more.</summary>
    public void Cancel() => IsFindingWay = false;

    public void On_Update(float deltaTime)
    {
        if (!IsFindingWay) return;
        if (LayerFindWay != SimpleWorld.Instance.m_bflag)
        {
            MoveToPosition(mPathPanner.GetBeginPos(), mPathPanner.GetEndPos(), mPathPanner.PrecisionSeeking);
            return;
        }
        mPathPanner.Update(m_maxNumberOfCyclesPerPlanner);
        if (!mPathPanner.HasPlanCompleted()) return;
        IsFindingWay = false;
        if (HasPlanFailed())
        {
            OnFindFailed?.Invoke();
            return;
        }
        var (once, path) = (OnFindWayOnce, GetSmoothPath()!);
        OnFindWayOnce = null;
        once?.Invoke([.. path]);
        OnFindWay?.Invoke(path);
    }

    public Vector3[]? GetSmoothPath() =>
        s_Use_Smooth ? SimpleWorld.Instance.GetSmoothPathEx(mPathPanner.GetRoughPath()) : mPathPanner.GetRoughPath();

    public bool HasPlanFailed() => mPathPanner.HasPlanFailed();

    public void On_Destroy()
    {
        Cancel();
        if (m_RootTran != null) m_RootTran!.Destroy();
        m_RootTran = null;
    }

    /// <summary>Where a block file would be if it were built into the program; maps bring theirs in their packages.</summary>
    public static string GetBlockPaths(string sceneName) => $"Data/AStar/{sceneName}";

    public virtual void OnBlcokComplete(string path, EngineObject? asset)
    {
        if (asset is BytesAsset file) SimpleWorld.Instance.LoadBlockDate(file.Bytes);
    }

    /// <summary>Puts a developer's marker high above a point of a path.</summary>
    public static void CreatePath(string resourceName, int index, Vector3 position, Node? parent)
    {
        const float height = 100;
        if (Resources.Load<Node>(resourceName) is not { } original) return;
        var marker = original.Copy(parent);
        (marker.Name, marker.Position) = ($"{original.Name}_{index}", position with { Y = height });
    }
}
