using System.Collections;

namespace Engine;

/// <summary>
/// A part of a node. It wakes when its node is first active, starts before its first step, and steps once a frame.
/// The children that it names with <see cref="ChildAttribute"/> are there when it wakes.
/// What one call throws is logged with the node's path, and the frame goes on.
/// </summary>
public abstract class Component : EngineObject
{
    bool enabled = true, awake, bound, running;
    Action? atEnd;
    internal bool Started;

    public Node Node { get; internal set; } = null!;

    public override string Name { get => Node?.Name ?? ""; set => Node.Name = value; }

    public bool Enabled
    {
        get => enabled;
        set
        {
            if (enabled == value) return;
            enabled = value;
            if (Node is { ActiveInTree: true }) if (value) Activate(); else Deactivate();
        }
    }

    /// <summary>Enabled on an active node: it gets its steps.</summary>
    public bool Running => running;

    // The life of a component, in this order.
    protected virtual void OnWake() { }
    protected virtual void OnEnabled() { }
    protected virtual void OnStart() { }
    protected virtual void OnStep() { }
    /// <summary>After every component's step.</summary>
    protected virtual void OnLateStep() { }
    /// <summary>After every late step: cameras, and what follows figures across the screen, stand where they will be drawn.</summary>
    protected virtual void OnLastStep() { }
    protected virtual void OnDisabled() { }
    protected virtual void OnDestroyed() { }

    /// <summary>
    /// Runs a routine: its first step now, the rest frame by frame while the node is active. It yields null for the
    /// next frame, a <see cref="Wait"/>, or another routine's steps.
    /// </summary>
    public Routine StartRoutine(IEnumerator steps) => Runtime.Routines.Start(this, steps);

    public void StopRoutine(Routine? routine) => routine?.Stop();

    public void StopRoutine(IEnumerator steps) => Runtime.Routines.Stop(this, steps);

    public void StopRoutines() => Runtime.Routines.StopAll(this);

    /// <summary>Calls once after a time, also while the node is inactive; never after the component's end.</summary>
    public Timer After(float seconds, Action call) => Timer.Start(seconds, call, owner: this);

    /// <summary>Calls again and again until <see cref="CancelCalls"/> or the component's end.</summary>
    public Timer Repeat(float firstAfter, float every, Action call) => Timer.Start(firstAfter, call, every, count: 0, owner: this);

    public void CancelCalls() => Timer.CancelAll(this);

    /// <summary>Undoes something when the component is destroyed, whether it has ever woken or not.</summary>
    public void AtEnd(Action undo) => atEnd += undo;

    internal void Activate()
    {
        if (Destroyed || Ending) return;
        if (!awake)
        {
            awake = true;
            BindChildren();
            Guard(static c => c.OnWake());
        }
        if (running || !enabled || Destroyed || !Node.ActiveInTree) return;
        running = true;
        Runtime.Join(this);
        Guard(static c => c.OnEnabled());
    }

    /// <summary>
    /// When it wakes, or earlier when its owner does: that one may call it while it is hidden or still waits for its turn.
    /// </summary>
    public void BindChildren()
    {
        if (bound) return;
        bound = true;
        Guard(static c => Children.Bind(c, c.Node));
    }

    internal void Deactivate()
    {
        if (!running) return;
        running = false;
        Runtime.Leave(this);
        Guard(static c => c.OnDisabled());
    }

    internal void Start()
    {
        Started = true;
        Guard(static c => c.OnStart());
    }
    internal void Step() => Guard(static c => c.OnStep());
    internal void LateStep() => Guard(static c => c.OnLateStep());
    internal void LastStep() => Guard(static c => c.OnLastStep());

    void Guard(Action<Component> call)
    {
        try { call(this); }
        catch (Exception e) { Log.Error($"{GetType().Name} on {Node.Path}: {e}"); }
    }

    protected override void End()
    {
        Deactivate();
        if (awake) Guard(static c => c.OnDestroyed());
        Guard(static c => c.atEnd?.Invoke());
        Runtime.Routines.StopAll(this);
        Timer.CancelAll(this);
        Node.Remove(this);
    }
}
