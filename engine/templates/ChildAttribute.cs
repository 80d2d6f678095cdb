namespace Engine;

/// <summary>
/// Marks a field for a child that the class needs: a node, or the component of the field's type on it. The path leads
/// there from the screen's or control's own node; its first part may also stand deeper.
/// </summary>
[AttributeUsage(AttributeTargets.Field)]
public sealed class ChildAttribute(string path) : Attribute
{
    public string Path { get; } = path;

    /// <summary>The field stays null when the file has no such child.</summary>
    public bool Optional { get; init; }

    /// <summary>
    /// For an array whose path holds a {0}: it counts from here on up until there is no such child. Without a {0} the
    /// array takes the children of the node at the path.
    /// </summary>
    public int First { get; init; } = 1;
}

/// <summary>Names the file whose children a class uses, when no table of screens leads there: NAME.xml among controls or screens.</summary>
[AttributeUsage(AttributeTargets.Class, Inherited = false, AllowMultiple = true)]
public sealed class ControlAttribute(string name) : Attribute
{
    public string Name { get; } = name;
}
