namespace Engine;

/// <summary>A loaded scene: the roots that came with it or were made while it was the current one.</summary>
public sealed class Scene(string name)
{
    internal readonly List<Node> roots = [];

    public string Name { get; } = name;

    public IReadOnlyList<Node> Roots => roots;
}

/// <summary>What a scene is made from.</summary>
public interface ISceneSource
{
    /// <summary>Makes the scene's nodes, a portion at a time; yields how much is done, 0 to 1.</summary>
    IEnumerable<float> Build(Scene scene);
}
