/*
 * Checks how nodes, components, routines, timed calls and scenes live and end. Probe writes down
 * the calls the engine makes to it, and the tests compare that list with the expected order. Time
 * passes only through Runtime.Frame, whose argument is the length of the frame in seconds, so
 * waits can be worked out exactly. The constructor starts a fresh engine for each test and points
 * Probe's static list at the list of that test.
 */
using System.Collections;
using System.Numerics;
using Engine;

namespace Tests.EngineRoom;

public class LifeTests
{
    readonly List<string> calls = [];

    public LifeTests()
    {
        // Comes before the list is exchanged, so whatever the start still ends from an earlier
        // test is not noted in the new list.
        Runtime.Start(new Devices());
        Probe.Calls = calls;
    }

    sealed class Probe : Component
    {
        /// <summary>
        /// Static because the engine makes the probes and nothing can be handed to them; a probe in
        /// an inactive tree could otherwise wake before it had a list.
        /// </summary>
        public static List<string> Calls = [];
        [Setting] public string Label = "";
        [Setting] public Probe? Partner;
        [Setting] public List<Node> Marks = [];
        public Action? Stepping;
        void Note(string what) => Calls.Add(Label + what);
        protected override void OnWake() => Note("wake");
        protected override void OnEnabled() => Note("enabled");
        protected override void OnStart() => Note("start");
        /// <summary>
        /// Notes the step before Stepping runs, so a step that throws is still in the list.
        /// </summary>
        protected override void OnStep() { Note("step"); Stepping?.Invoke(); }
        protected override void OnLateStep() => Note("late");
        protected override void OnDisabled() => Note("disabled");
        protected override void OnDestroyed() => Note("destroyed");
    }

    [Fact]
    public void A_component_lives_in_order_and_equals_null_after_its_end()
    {
        var node = new Node("a");
        var probe = node.Add<Probe>();
        Assert.Equal(["wake", "enabled"], calls);
        Runtime.Frame(.1f);
        node.Destroy();
        // Destroy only marks the node: it lives on through the next frame with a full step and
        // late step, and ends after them. DestroyNow, used further down, does not wait.
        Assert.True(node != null && node.Ending);
        Runtime.Frame(.1f);
        Assert.Equal(["wake", "enabled", "start", "step", "late", "step", "late", "disabled", "destroyed"], calls);
        // Compared with ==, which the engine's types answer with true for an ended object; the
        // variables themselves still hold their references.
        Assert.True(node == null && probe == null);
    }

    [Fact]
    public void An_inactive_component_wakes_with_its_node_and_steps_only_while_active()
    {
        var parent = new Node("parent") { Active = false };
        var node = new Node("a", parent);
        node.Add<Probe>();
        Runtime.Frame(.1f);
        // The node itself is active, but its parent is not, so even waking is put off until the
        // parent becomes active.
        Assert.Empty(calls);
        parent.Active = true;
        Runtime.Frame(.1f);
        node.Active = false;
        Runtime.Frame(.1f);
        Assert.Equal(["wake", "enabled", "start", "step", "late", "disabled"], calls);
    }

    [Fact]
    public void A_component_whose_end_is_settled_is_not_woken_any_more()
    {
        var node = new Node("a") { Active = false };
        // The end is settled but not yet carried out when the node becomes active, and waking must
        // not slip in between.
        node.Add<Probe>().Destroy();
        node.Active = true;
        Runtime.Frame(.1f);
        Assert.DoesNotContain("wake", calls);
    }

    [Fact]
    public void All_steps_come_before_all_late_steps_and_an_exception_stops_only_its_own_call()
    {
        var first = new Node("first").Add<Probe>();
        var second = new Node("second").Add<Probe>();
        first.Stepping = () => throw new InvalidOperationException("broken");
        // The routine's condition is first asked in the frame below, after Listen was added, so
        // its exception reaches the log as well.
        var routine = first.StartRoutine(Waits());
        string logged = "";
        Log.Written += Listen;
        calls.Clear();
        Runtime.Frame(.1f);
        // Taken off before the checks, since Log.Written is shared and a failing check would leave
        // the listener behind.
        Log.Written -= Listen;
        // The first probe's exception costs it neither its late step nor the second probe its
        // step. The routine that threw, however, is done.
        Assert.Equal(["start", "start", "step", "step", "late", "late"], calls);
        Assert.Contains("Probe on first", logged);
        Assert.Contains("routine of Probe on first", logged);
        Assert.True(routine.Done);
        Assert.True(second.Running);

        static IEnumerator Waits() { yield return Wait.Until(() => throw new InvalidOperationException("broken too")); }

        void Listen(LogLevel level, string text) => logged += text;
    }

    [Fact]
    public void A_copy_has_its_own_tree_and_references_lead_into_it()
    {
        var original = new Node("door") { Active = false, LocalPosition = new Vector3(1, 2, 3) };
        var handle = new Node("handle", original);
        var outside = new Node("outside");
        var (a, b) = (original.Add<Probe>(), handle.Add<Probe>());
        (a.Label, a.Partner, b.Partner) = ("a", b, a);
        // One mark lies inside the copied tree and one outside it: the first must lead to the
        // copy's own handle, the second must stay the same node.
        a.Marks.AddRange([handle, outside]);

        var copy = Node.Copy(a);

        Assert.False(copy.Node.Active);
        Assert.Empty(calls);
        Assert.Equal(("a", original.LocalPosition), (copy.Label, copy.Node.LocalPosition));
        Assert.Same(copy.Node.Find("handle")!.Get<Probe>(), copy.Partner);
        Assert.Same(copy, copy.Partner!.Partner);
        Assert.Equal([copy.Node.Find("handle")!, outside], copy.Marks);
        // The copy has to fill a list of its own; sharing it would show here as more than two
        // marks.
        Assert.Equal(2, a.Marks.Count);
    }

    [Fact]
    public void A_routine_takes_its_first_step_at_once_rests_while_inactive_and_ends_with_its_owner()
    {
        var probe = new Node("a").Add<Probe>();
        var seen = new List<int>();
        var routine = probe.StartRoutine(Steps());
        Assert.Equal([1], seen);
        Runtime.Frame(.1f);
        Assert.Equal([1, 2], seen);
        Runtime.Frame(.3f);
        probe.Node.Active = false;
        // The wait of .5 runs on while the node rests: .3 before, .3 now and .1 after waking make
        // .7. Without the resting time it would be .4, and 3 and 4 would not yet be seen.
        Runtime.Frame(.3f);
        Assert.Equal([1, 2], seen);
        probe.Node.Active = true;
        Runtime.Frame(.1f);
        Assert.Equal([1, 2, 3, 4], seen);
        // The routine still has Inner's end and one more frame before it, so 5 must never be
        // added.
        probe.Node.DestroyNow();
        Runtime.Frame(1);
        Assert.True(routine.Done);
        Assert.Equal([1, 2, 3, 4], seen);

        IEnumerator Steps()
        {
            seen.Add(1);
            yield return null;
            seen.Add(2);
            yield return Wait.Seconds(.5f);
            // A routine that is yielded runs within the outer one, and begins in the same frame in
            // which the wait ends.
            yield return Inner();
            yield return null;
            seen.Add(5);
        }

        IEnumerator Inner() { seen.Add(3); seen.Add(4); yield return null; }
    }

    [Fact]
    public void Timed_calls_run_on_inactive_nodes_and_stop_with_their_owner()
    {
        var probe = new Node("a").Add<Probe>();
        int once = 0, often = 0;
        probe.After(.5f, () => once++);
        probe.Repeat(0, 1, () => often++);
        probe.Node.Active = false;
        for (int i = 0; i < 25; i++) Runtime.Frame(.1f);
        // In 2.5 seconds the repeated call comes at 0, 1 and 2, three times, and the single one at
        // .5.
        Assert.Equal((1, 3), (once, often));
        probe.Node.DestroyNow();
        for (int i = 0; i < 25; i++) Runtime.Frame(.1f);
        Assert.Equal(3, often);
    }

    [Fact]
    public void A_node_keeps_its_place_in_the_world_when_it_changes_parents()
    {
        var cart = new Node("cart") { LocalPosition = new Vector3(10, 0, 0), LocalAngles = new Vector3(0, 90, 0) };
        var box = new Node("box") { Position = new Vector3(10, 0, 5) };
        box.Parent = cart;
        // Turned by 90 degrees, the cart looks along +X and its own +X points to the world's -Z.
        // The box, 5 along +Z from it, therefore lies at -5 on the cart's X.
        Near(new Vector3(-5, 0, 0), box.LocalPosition);
        cart.LocalPosition = Vector3.Zero;
        Near(new Vector3(0, 0, 5), box.Position);
        Near(Vector3.UnitX, cart.Forward);

        static void Near(Vector3 expected, Vector3 actual) => Assert.True(Vector3.Distance(expected, actual) < 1e-4f, $"{actual}");
    }

    [Theory]
    [InlineData(0, 0, 0)]
    [InlineData(35, 200, 0)]
    [InlineData(-80, 10, 30)]
    public void Angles_come_back_as_they_were_set(float pitch, float yaw, float roll)
    {
        // Compares the numbers and not just the direction they describe: a yaw of 200 may not come
        // back as -160, nor a pitch of -80 as 280.
        var angles = Rotations.ToAngles(Rotations.FromAngles(new Vector3(pitch, yaw, roll)));
        Assert.True(Vector3.Distance(new Vector3(pitch, yaw, roll), angles) < .01f, $"{angles}");
    }

    [Fact]
    public void Loading_a_scene_takes_frames_replaces_the_old_one_and_leaves_what_is_kept()
    {
        // A source answers null for a name it does not know, which leaves "nowhere" without a
        // scene and gives that load its Error.
        Scenes.Sources.Add(name => name == "city" ? new City() : null);
        var old = new Node("old");
        var game = new Node("game");
        game.KeepAcrossScenes();
        var load = Scenes.Load("city");
        var missing = Scenes.Load("nowhere", beside: true);
        Assert.False(load.Done);
        for (int i = 0; i < 4; i++) Runtime.Frame(.1f);
        Assert.True(load.Done && load.Error is null);
        Assert.NotNull(missing.Error);
        Assert.True(old == null);
        // The kept node stays and comes first; the scene's nodes follow in the order they were
        // made.
        Assert.Equal(["game", "wall", "gate"], Scenes.Roots.Select(r => r.Name));
    }

    [Fact]
    public void A_scene_that_is_half_made_ends_with_the_engine()
    {
        Scenes.Sources.Add(_ => new City());
        Scenes.Load("city");
        Runtime.Frame(.1f);
        var wall = City.Wall;
        Runtime.Start(new Devices());
        // The pattern looks at the reference itself, so it fails if the wall was never made, where
        // == null would be true for a missing and for an ended node alike.
        Assert.True(wall is { Destroyed: true });
    }

    sealed class City : ISceneSource
    {
        public static Node? Wall;

        /// <summary>
        /// Control goes back at each yield, so the wall can already stand while the gate is still
        /// missing.
        /// </summary>
        public IEnumerable<float> Build(Scene scene)
        {
            Wall = new Node("wall");
            yield return .5f;
            _ = new Node("gate");
            yield return 1;
        }
    }

    [Fact]
    public void An_owner_can_use_a_part_that_has_not_woken_yet()
    {
        var window = new Node("Window") { Active = false };
        var part = new Node("Part", window) { Active = false };
        var text = new Node("Text", part);
        part.Add<HiddenPart>();
        var owner = window.Add<Owner>();
        // Wakes Owner, while Part stays inactive by its own setting and HiddenPart does not wake.
        // Its Text must be filled in all the same.
        window.Active = true;
        Assert.Same(text, owner.Part.Text);
    }

    sealed class Owner : Component
    {
        [Child("Part")] public readonly HiddenPart Part = null!;
    }

    sealed class HiddenPart : Component
    {
        [Child("Text")] public readonly Node Text = null!;
    }
}
