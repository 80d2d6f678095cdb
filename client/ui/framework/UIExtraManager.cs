using Engine.UI;

/// <summary>Wires buttons, and keeps clicks on a screen from reaching what lies behind it.</summary>
public sealed class UIExtraManager
{
    /// <summary>The novice guide waits for the player to press a button.</summary>
    public bool isWaitButton { get; set; }

    /// <summary>Sets who hears of a button's event; whoever heard of it before doesn't any more.</summary>
    public static void SetButtonEventHandler(Node button, EnumButtonEvent buttonEvent, OnTouchButtonHandler? handler,
        object? param1 = null, object? param2 = null)
    {
        var script = button.Need<ButtonScript>();
        if (button.Get<ButtonData>() is { } data) script.SetButtonId(data.buttonId);
        script.SetButtonScriptHandler(buttonEvent, handler, param1, param2);
    }

    public static void SetButtonEventHandler(Component? button, EnumButtonEvent buttonEvent,
        OnTouchButtonHandler? handler, object? param1 = null, object? param2 = null)
    {
        if (button == null) Log.Error(" SetButtonEventHandler Is Null");
        else SetButtonEventHandler(button.Node, buttonEvent, handler, param1, param2);
    }

    /// <summary>Adds to a button's id what tells it from others with the same one.</summary>
    public static void SetButtonEventHandlerSign(string sign, Node button) => button.Get<ButtonScript>()?.SetButtonSign(sign);

    /// <summary>Catches clicks beside a screen's widgets, and darkens what is behind it. None for a screen that does so already.</summary>
    /// <param name="Delegate">Called when somebody clicks there.</param>
    public static UIMessageBlock? SetUIToMessageBlock(Node go, Action<Node>? Delegate = null, bool isMask = true,
        bool isActiveJoystick = true, float alpha = 1)
    {
        if (go.Layer != GameLayer.UI || go.Get<UIMessageBlock>() is not null) return null;
        var block = go.Add<UIMessageBlock>();
        (block.UIMessageBlockEvt, block.isActiveJoystick) = (Delegate, isActiveJoystick);
        block.InitMessageBlock();
        if (!isMask || UIControlCenter.ResourceManager.ResourcesLoad("Panel_mengban") is not { } template) return block;
        var mask = go.AddChild(template);
        mask.Name = "mask";
        block.maskWidget = mask.Need<Widget>();
        (block.maskWidget.Depth, block.maskWidget.Alpha) = (-1, alpha);
        return block;
    }
}
