using System.Collections.Concurrent;
using System.Reflection;

namespace Engine;

/// <summary>
/// The frame: clocks, input, finished operations, starts, steps, routines and timed calls, animation, late steps, last steps,
/// drawing, routines that wait for the frame's end, and last what was destroyed.
/// </summary>
public static class Runtime
{
    static readonly List<Component> waitingForStart = [];
    static readonly StepList steps = new(static c => c.Step());
    static readonly StepList lateSteps = new(static c => c.LateStep());
    static readonly StepList lastSteps = new(static c => c.LastStep());
    static readonly List<EngineObject> ending = [];
    static readonly ConcurrentDictionary<Type, (bool Step, bool LateStep, bool LastStep)> overrides = new();

    internal static readonly RoutineList Routines = new();
    internal static readonly List<Operation> Operations = [];

    public static Devices Devices { get; private set; } = new();

    /// <summary>The interface's quads of this frame.</summary>
    public static Canvas Canvas { get; } = new();

    /// <summary>Called between last steps and drawing; the interface lays itself out here.</summary>
    public static event Action? BeforeDrawing;

    /// <summary>The game asked to end, or the player closed the window; the frame loop ends after this frame.</summary>
    public static bool Quitting { get; private set; }

    /// <summary>Makes a fresh engine on the given devices, with the empty scene.</summary>
    public static void Start(Devices devices)
    {
        Stop();
        Devices = devices;
        Quitting = false;
        Clock.Reset();
        Scenes.Reset();
        Stage.Reset();
        Quality.Reset();
    }

    /// <summary>Asks the frame loop to end; returns to its caller.</summary>
    public static void Quit() => Quitting = true;

    /// <summary>Runs one frame that began so many seconds after the last one.</summary>
    public static void Frame(float seconds)
    {
        Clock.Advance(seconds);
        Input.Read(Devices.Input);
        if (Devices.Screen.CloseRequested) Quit();
        FinishOperations();
        StartWaiting();
        steps.Run();
        Routines.Step(frameEnd: false);
        Timer.StepAll();
        StartWaiting();
        Animator.StepAll();
        lateSteps.Run();
        lastSteps.Run();
        Canvas.Clear();
        BeforeDrawing?.Invoke();
        Devices.Painter.Draw(Canvas);
        Devices.Speakers.Step(seconds);
        Routines.Step(frameEnd: true);
        DestroyEnding();
    }

    /// <summary>Destroys every object; the last frame is over.</summary>
    public static void Stop()
    {
        foreach (var root in Scenes.Roots.ToArray()) root.DestroyNow();
        Package.CloseAll();
        Routines.Clear();
        Timer.Clear();
        foreach (var operation in Operations) operation?.Abandon();
        Operations.Clear();
        waitingForStart.Clear();
        ending.Clear();
        steps.Clear();
        lateSteps.Clear();
        lastSteps.Clear();
        BeforeDrawing = null;
    }

    internal static void DestroyLater(EngineObject thing)
    {
        thing.Ending = true;
        ending.Add(thing);
    }

    internal static void Join(Component component)
    {
        if (!component.Started) waitingForStart.Add(component);
        var (step, lateStep, lastStep) = overrides.GetOrAdd(component.GetType(),
            static t => (Overrides(t, "OnStep"), Overrides(t, "OnLateStep"), Overrides(t, "OnLastStep")));
        if (step) steps.Add(component);
        if (lateStep) lateSteps.Add(component);
        if (lastStep) lastSteps.Add(component);

        static bool Overrides(Type type, string call) =>
            type.GetMethod(call, BindingFlags.Instance | BindingFlags.NonPublic, [])!.DeclaringType != typeof(Component);
    }

    internal static void Leave(Component component)
    {
        steps.Remove(component);
        lateSteps.Remove(component);
        lastSteps.Remove(component);
    }

    static void StartWaiting()
    {
        for (int i = 0; i < waitingForStart.Count; i++)     // a start may add others
            if (waitingForStart[i] is { Started: false, Running: true } component) component.Start();
        waitingForStart.Clear();
    }

    /// <summary>
    /// Waits for all that is read or worked out beside the game; with it before each frame, a load always takes as many frames.
    /// </summary>
    public static void AwaitReading()
    {
        foreach (var operation in Operations)
            if (operation?.Reading is { IsCompleted: false } reading) Task.WaitAny(reading);
    }

    static void FinishOperations()
    {
        int count = Operations.Count;
        for (int i = 0; i < count; i++)
            if (Operations[i].Step()) Operations[i] = null!;
        Operations.RemoveAll(static o => o is null);
    }

    static void DestroyEnding()
    {
        for (int i = 0; i < ending.Count; i++) ending[i].DestroyNow();      // an end may end others
        ending.Clear();
    }

    /// <summary>Components in the order in which they joined; it may change while it runs.</summary>
    sealed class StepList(Action<Component> call)
    {
        readonly List<Component?> components = [];
        readonly Dictionary<Component, int> places = [];

        public void Add(Component component)
        {
            places[component] = components.Count;
            components.Add(component);
        }

        public void Remove(Component component)
        {
            if (places.Remove(component, out int place)) components[place] = null;
        }

        public void Run()
        {
            int count = components.Count, kept = 0;
            for (int i = 0; i < count; i++)
                if (components[i] is { Started: true } component) call(component);
            if (components.Count == places.Count) return;
            for (int i = 0; i < components.Count; i++)
            {
                if (components[i] is not { } component) continue;
                places[component] = kept;
                components[kept++] = component;
            }
            components.RemoveRange(kept, components.Count - kept);
        }

        public void Clear()
        {
            components.Clear();
            places.Clear();
        }
    }
}
