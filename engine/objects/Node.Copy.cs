namespace Engine;

/// <summary>How a tree is copied.</summary>
public sealed partial class Node
{
    /// <summary>
    /// Copies this node with all that hangs below it. Components take over their settings (<see cref="SettingAttribute"/>);
    /// references inside the tree lead into the copy. The copy wakes once it is whole.
    /// </summary>
    public Node Copy(Node? parent = null) => Copy(this, parent, out _);

    /// <summary>Copies the component's node and gives the copy's counterpart of the component.</summary>
    public static T Copy<T>(T original, Node? parent = null) where T : Component
    {
        Copy(original.Node, parent, out var copies);
        return (T)copies[original];
    }

    static Node Copy(Node original, Node? parent, out Dictionary<EngineObject, EngineObject> copies)
    {
        copies = [];
        var copy = new Node(original.Name) { active = false, ActiveInTree = false };
        copy.Fill(original, copies);
        foreach (var (from, to) in copies)
            if (from is Component component)
                foreach (var setting in Settings.Of(from.GetType())) setting.Copy(component, (Component)to, copies);
        if (parent is not null) copy.SetParent(parent, keepWorld: false);
        copy.Active = original.active;
        return copy;
    }

    void Fill(Node original, Dictionary<EngineObject, EngineObject> copies)
    {
        copies[original] = this;
        (Tag, Layer) = (original.Tag, original.Layer);
        (localPosition, localRotation, localScale) = (original.localPosition, original.localRotation, original.localScale);
        foreach (var component in original.components)
        {
            if (component.Ending) continue;
            var copy = Add(component.GetType());
            copy.Enabled = component.Enabled;
            copies[component] = copy;
        }
        foreach (var child in original.children)
        {
            if (child.Ending) continue;
            var copy = new Node(child.Name, this) { active = child.active };
            copy.Fill(child, copies);
        }
    }
}
