/// <summary>A piece of the main screen behind which the names over heads fade.</summary>
public sealed class NameCover : Component
{
    static readonly List<NameCover> running = [];

    public static IReadOnlyList<NameCover> All => running;

    /// <summary>One has come or gone since somebody last asked where they are.</summary>
    public static bool HaveChanged { get; set; }

    protected override void OnEnabled()
    {
        running.Add(this);
        HaveChanged = true;
    }

    protected override void OnDisabled()
    {
        running.Remove(this);
        HaveChanged = true;
    }
}
