/*
 * Checks the life cycles of singleton managers, modules and game states. Small nested classes
 * write a word into one static list at each callback, and each test compares the whole list, so
 * order and repetition count as much as presence. xUnit builds a new instance for each test, and
 * the constructor empties the list then.
 */
namespace Tests.ClientRoom;

public class ManagerTests
{
    static readonly List<string> calls = [];

    public ManagerTests() => calls.Clear();

    sealed class First : Singleton<First>
    {
        public override void On_Init() => calls.Add("init");
        public override void On_Update(float ElapsedSeconds)
        {
            // Joins while the managers are being updated, and before the throw, so the same frame
            // has to pick up Second although First breaks.
            SingletonManager.RegisteSingleton(Second.Instance);
            throw new InvalidOperationException("first is broken");
        }
    }

    sealed class Second : Singleton<Second>
    {
        public override void On_Update(float ElapsedSeconds) => calls.Add("second");
        public override void On_LateUpdate(float ElapsedSeconds) => calls.Add("late");
    }

    [Fact]
    public void A_manager_that_throws_stops_no_other_and_one_that_joins_runs_in_the_same_frame()
    {
        using var game = TestGame.Start();
        game.Expect("first is broken");
        var first = First.Instance;
        SingletonManager.RegisteSingleton(first);
        SingletonManager.RegisteSingleton(first);
        game.Frames();
        // Registering twice gives one "init". First throws in its update, yet Second still gets
        // both its update and its late update.
        Assert.Equal(["init", "second", "late"], calls);
        SingletonManager.Destroy();
        game.Frames();
        // The count stays at 3, so after Destroy a frame reaches neither manager.
        Assert.Equal(3, calls.Count);
        Assert.NotSame(first, First.Instance);
    }

    sealed class Module : BaseObject, IServerMessage, IUpdate
    {
        public EnumUpdateOrder Order => EnumUpdateOrder.First;
        public void OnUpdate(float ElapsedSeconds) => calls.Add("update");
        public void RegisterMessageHandler() => calls.Add("handlers");
        protected override void OnRelease() => calls.Add("release");
    }

    [Fact]
    public void A_module_registers_itself_lives_in_the_frame_and_leaves_everything_when_released()
    {
        using var game = TestGame.Start();
        var module = new Module();
        // The handler gets the new state before the old one; the text turns them round.
        module.StateChanged += (_, now, old) => calls.Add($"{old} to {now}");
        module.Load();
        module.Load();
        game.Frames();
        Assert.Same(module, ModuleManager.Instance.GetModule<Module>());
        module.Release();
        module.Release();
        game.Frames();
        // The second Load and the second Release add nothing. The handlers are registered between
        // Loading and Ready, and the frame after the release brings no further "update".
        Assert.Equal(["Initial to Loading", "handlers", "Loading to Ready", "update", "release"], calls);
        Assert.Null(ModuleManager.Instance.GetModule<Module>());
    }

    class Place : GameState
    {
        public bool Stays;
        /// <summary>
        /// Without a previous state the first number is empty, which gives " to 20".
        /// </summary>
        public override void EnterState(GameState? preState, object? param) => calls.Add($"{preState?.GetStateID()} to {GetStateID()}");
        public override void LeaveState(GameState nextState) { }
        public override void OnUpdate(float deltaTime) { }
        public override bool TryLeaveState(GameState nextState) => !Stays;
    }

    sealed class Stubborn : Place { public Stubborn() => Stays = true; }

    [Fact]
    public void States_change_only_when_both_agree()
    {
        var states = new GameStateManager();
        states.RegisterState<Place>(20);
        states.RegisterState<Place>(GameStateManager.HalsenState);
        states.RegisterState<Stubborn>(21);
        Assert.Equal(-1, states.GetCurrentStateId());
        Assert.True(states.SetActiveState(20));
        Assert.False(states.SetActiveState(20));
        Assert.False(states.SetActiveState(99));
        Assert.True(states.SetActiveState(GameStateManager.HalsenState));
        // Entering the current state again is refused for 20 but allowed for HalsenState, which is
        // 9 in the expected list.
        Assert.True(states.SetActiveState(GameStateManager.HalsenState));
        states.SetActiveState(20);
        // Goes back from 20 to 9, the state before it.
        states.SetActivePreState();
        states.SetActiveState(21);
        // Stubborn refuses to leave, so the call returns false and no state is entered. The list
        // therefore ends with "9 to 21".
        Assert.False(states.SetActiveState(20));
        Assert.Equal([" to 20", "20 to 9", "9 to 9", "9 to 20", "20 to 9", "9 to 21"], calls);
    }
}
