/// <summary>Calls back those who wait for an asset.</summary>
public static class Callbacks
{
    /// <summary>Makes a call whose failure must not keep the others from theirs.</summary>
    public static void Run(Action call)
    {
        try { call(); }
        catch (Exception e) { Log.Error(e.ToString()); }
    }

    /// <summary>Whether somebody still waits: false for a destroyed object, and for none at all.</summary>
    public static bool Lives(object? owner) => owner is not (null or EngineObject { Destroyed: true });
}
