using Engine.UI;

/// <summary>Takes the clicks that pass a screen's own widgets, all over the window.</summary>
public sealed class UIMessageBlock : Component
{
    Node? messageBlockObj;

    /// <summary>Called with the node that takes the clicks.</summary>
    public Action<Node>? UIMessageBlockEvt { get; set; }

    /// <summary>Darkens what is behind the screen; none when it was made without.</summary>
    public Widget? maskWidget { get; set; }

    public bool isActiveJoystick { get; set; } = true;

    public Node? MessageBlockObj => messageBlockObj;

    public void InitMessageBlock()
    {
        const float widerThanAnyWindow = 10000;
        messageBlockObj = Node.AddChild("UIMessageBlock");
        messageBlockObj.Add<Widget>().Depth = -1;
        messageBlockObj.Add<HitBox>().Size = new(widerThanAnyWindow);
        if (UIMessageBlockEvt is { } clicked) ClickListener.On(messageBlockObj).Clicked += clicked;
    }

    public void SetBlockObjEnable(bool enable) => ObjectCommon.SetObjActive(messageBlockObj, enable);
}
