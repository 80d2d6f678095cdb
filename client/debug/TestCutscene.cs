/// <summary>Tells the log whether a place past the end of a list counts as empty.</summary>
public sealed class TestCutscene : Component
{
    public List<EngineObject> ls = [];

    protected override void OnStart()
    {
        ls = [];
        Log.Info(ls.ElementAtOrDefault(10) is null ? "111111111111111" : "222222222222222");
    }
}
