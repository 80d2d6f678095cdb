using Engine.UI;

/// <summary>Keeps its node over a point of the world, and hides the node's children while that point is out of view.</summary>
public class UIFollowTarget : Component
{
    bool mIsVisible;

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
        if (target != null) return;
        Log.Error($"{Node.Path}: Expected to have 'target' set to a valid transform");
        Enabled = false;
    }

    protected override void OnLateStep() => Follow();

    void Follow()
    {
        if (target == null) return;
        if (gameCamera == null) gameCamera = UIRoot.CameraOf(target!.Layer);
        if (gameCamera == null || UIRoot.Current is not { } root) return;
        var seen = gameCamera!.WorldToViewport(target!.Position + addPosition);
        bool visible = (seen.Z > 0 || gameCamera.Orthographic) && (!disableIfInvisible || seen is { X: > 0 and < 1, Y: > 0 and < 1 });
        if (visible != mIsVisible) SetVisible(visible);
        if (visible) Node.LocalPosition = root.FromView(new(seen.X, seen.Y));
        OnUpdate(visible);
    }
}
