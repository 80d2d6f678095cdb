/// <summary>A piece of the main screen behind which the names over heads fade.</summary>
public sealed class NameCover : Component
{
    static readonly List<NameCover> running = [];

    public static IReadOnlyList<NameCover> All => running;

    protected override void OnEnabled() => running.Add(this);
    protected override void OnDisabled() => running.Remove(this);
}
