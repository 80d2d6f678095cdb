/// <summary>The places of an animal: all nodes below this one.</summary>
public sealed class AnimalMovePath : Component
{
    public List<Node> points => field ??= [.. Below(Node)];

    static IEnumerable<Node> Below(Node node) => node.Children.SelectMany(static child => Below(child).Prepend(child));
}
