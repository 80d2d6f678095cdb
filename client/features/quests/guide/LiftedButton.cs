/// <summary>A real button that stands above the guide's mask for a while, and what it takes to put it back.</summary>
sealed class LiftedButton
{
    readonly Node? buttonSrcParent;
    readonly Vector3 buttonLocalPos, buttonSrcScal;
    readonly Quaternion buttonSrcRotation;
    readonly int index;
    readonly bool isSrcActive;

    public LiftedButton(ButtonScript button, Node above)
    {
        var node = button.Node;
        Button = button;
        buttonSrcParent = node.Parent;
        index = node.Index;
        isSrcActive = node.Active;
        (buttonLocalPos, buttonSrcRotation, buttonSrcScal) = (node.LocalPosition, node.LocalRotation, node.LocalScale);
        node.Active = false;
        node.Parent = above;
        node.Active = true;
    }

    public ButtonScript Button { get; }

    public bool CameFrom(Node list)
    {
        for (var above = buttonSrcParent; above != null; above = above!.Parent)
            if (ReferenceEquals(above, list)) return true;
        return false;
    }

    public void PutBack()
    {
        if (Button == null) return;
        var node = Button!.Node;
        Button.onClickAction = Button.onLongPressAction = null;
        node.Active = false;
        if (buttonSrcParent == null)
        {
            node.Destroy();
            return;
        }
        node.SetParent(buttonSrcParent, keepWorld: false);
        node.Place(buttonLocalPos, buttonSrcRotation, buttonSrcScal);
        (node.Index, node.Active) = (index, isSrcActive);
        node.Get<Engine.UI.Toggle>()?.SwitchOthersOff();
    }
}
