using Engine.UI;

/// <summary>Keeps its node over a point of the world, and hides the node's children while that point is out of view.</summary>
public class UIFollowTarget : Component
{
    bool mIsVisible, isAimed;

    public Node? target
    {
        get;
        set
        {
            field = value;
            if (Running) Follow();
        }
    }

    /// <summary>None: whichever shows the target's layer.</summary>
    public Camera? gameCamera { get; set; }

    /// <summary>In the world, from the target.</summary>
    [Setting] public Vector3 addPosition { get; set; }

    [Setting] public bool disableIfInvisible { get; set; } = true;

    /// <summary>Children that stay as they are.</summary>
    [Setting] public Node[] didntDisableObjs { get; set; } = [];

    /// <summary>Lets a node follow a head. Without one it follows nobody, not its last owner either, and shows nothing.</summary>
    public static void Aim(Node node, Node? head)
    {
        var follower = head is null ? node.Get<UIFollowTarget>() : node.Need<UIFollowTarget>();
        if (follower is not null) (follower.target, follower.isAimed) = (head, true);
    }

    public void SetVisible(bool val)
    {
        mIsVisible = val;
        foreach (var child in Node.Children)
            if (Array.IndexOf(didntDisableObjs, child) < 0) child.Active = val;
    }

    /// <summary>Every frame, after the node has moved.</summary>
    protected virtual void OnUpdate(bool isVisible) { }

    protected override void OnEnabled()
    {
        SetVisible(false);
        Follow();
    }

    protected override void OnStart()
    {
        if (target != null || isAimed) return;
        Log.Error($"{Node.Path}: Expected to have 'target' set to a valid transform");
        Enabled = false;
    }

    protected override void OnLateStep() => Follow();

    void Follow()
    {
        if (target == null)
        {
            if (mIsVisible) SetVisible(false);
            return;
        }
        if (gameCamera == null) gameCamera = UIRoot.CameraOf(target!.Layer);
        if (gameCamera == null || UIRoot.Current is not { } root) return;
        var seen = gameCamera!.WorldToViewport(target!.Position + addPosition);
        bool visible = (seen.Z > 0 || gameCamera.Orthographic) && (!disableIfInvisible || seen is { X: > 0 and < 1, Y: > 0 and < 1 });
        if (visible != mIsVisible) SetVisible(visible);
        if (visible) Node.LocalPosition = root.FromView(new(seen.X, seen.Y));
        OnUpdate(visible);
    }
}
