using Engine.UI;

/// <summary>Wires a button in one call. As with every handler of a button, a later one takes the place of the earlier.</summary>
public static class Clicks
{
    public static void OnClick(this Node button, Action clicked) => button.On(EnumButtonEvent.OnClick, clicked);

    public static void OnClick(this Component button, Action clicked) => button.Node.OnClick(clicked);

    /// <summary>For a deed that the second half of a double click would repeat or undo.</summary>
    public static void OnSingleClick(this Node button, Action clicked) => button.OnClick(() =>
    {
        Intent.ActOnce();
        clicked();
    });

    public static void OnSingleClick(this Component button, Action clicked) => button.Node.OnSingleClick(clicked);

    public static void On(this Node button, EnumButtonEvent buttonEvent, Action happened) =>
        UIExtraManager.SetButtonEventHandler(button, buttonEvent, Handler(happened));

    /// <summary>For a button that acts for as long as it is held: told at the press, and when it is let go.</summary>
    public static void OnHold(this Component button, Action<bool> pressed) =>
        UIExtraManager.SetButtonEventHandler(button, EnumButtonEvent.OnPress, (_, args, _, _) => pressed(args is true));

    /// <summary>For a button that does something else when it is held. The click that ends a long press doesn't count then.</summary>
    public static void OnClickOrHold(this Node button, Action clicked, Action held)
    {
        button.On(EnumButtonEvent.OnLongPress, held);
        UIExtraManager.SetButtonEventHandler(button, EnumButtonEvent.OnClick, (script, _, _, _) =>
        {
            if (script.releaseTime - script.pressTime < ButtonScript.LongPressSeconds) clicked();
        });
    }

    /// <summary>For the calls that take a button's handler, like those of the message boxes.</summary>
    public static OnTouchButtonHandler Handler(Action call) => (_, _, _, _) => call();
}
