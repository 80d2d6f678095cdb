using Engine.UI;

/// <summary>Holds the pieces of the opening story. They lie above the interface or below it, as their camera does.</summary>
public sealed class StoryGroup : Component
{
    const int depthsOfAPiece = 100;

    int rearmost;

    /// <summary>Like the interface's own, it doesn't run: it only says what is drawn over what.</summary>
    public Camera Camera => field ??= Node.GetBelow<Camera>(inactiveToo: true)!;

    public static StoryGroup Make() => UIRoot.Current!.Node.AddChild(Template(nameof(StoryGroup))).Get<StoryGroup>()!;

    /// <summary>A copy of one of the story's files, whose widgets lie one over the other from this depth on.</summary>
    public static Node Stack(string name, Node parent, int depth)
    {
        var copy = parent.AddChild(Template(name));
        foreach (var widget in copy.GetAllBelow<Widget>(inactiveToo: true)) widget.Depth = depth++;
        return copy;
    }

    /// <summary>Puts a piece, hidden, behind the others.</summary>
    public CreatePlayerStory Add(string story)
    {
        var copy = Stack(story, Node, rearmost -= depthsOfAPiece);
        copy.Active = false;
        return copy.Get<CreatePlayerStory>()!;
    }

    public void Clear()
    {
        foreach (var piece in Node.GetAllBelow<CreatePlayerStory>(inactiveToo: true))
        {
            piece.Node.Active = false;      // its clips must call no step in the rest of this frame
            piece.Node.Destroy();
        }
    }

    /// <summary>It shines on people until their scene has brought its sun.</summary>
    public void PutOutLight() => Node.GetBelow<Light>()?.Enabled = false;

    protected override void OnLateStep()
    {
        if (UIRoot.Current is not { } root) return;
        Node.LocalScale = new(root.Cover, root.Cover, 1);
        Node.Get<Panel>()!.SortingOrder = Math.Sign(Camera.Depth - root.Camera.Depth);
    }

    static Node Template(string name) =>
        Resources.Load<Node>(CreatePlayerStoryProcess.Folder + name) ?? throw new FileNotFoundException($"The story has no file {name}.");
}
