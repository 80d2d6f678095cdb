/// <summary>The least module; the game doesn't load it, a developer may.</summary>
[Unlisted]
public sealed class TestModule : BaseObject, IServerMessage
{
    public readonly List<int> testIDlist = [];
    public int bossType, selfData;

    public void RegisterMessageHandler() { }

    protected override void OnLoad() => bossType = 1;

    protected override void OnRelease() => testIDlist.Clear();
}
