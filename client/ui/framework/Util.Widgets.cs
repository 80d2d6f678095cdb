using Engine.UI;

/// <summary>Sets widgets that may be missing.</summary>
public static partial class Util
{
    /// <summary>Whether the pointer is over the interface.</summary>
    public static bool IsTouchUI => Pointers.Hovered != null;

    public static void SetButtonEnable(Button? button, bool enable)
    {
        if (button != null) button.Interactive = enable;
    }

    public static void SetToggleValue(Toggle? toggle, bool value)
    {
        if (toggle != null) toggle.Value = value;
    }

    public static void SetLableText(Label? lable, string text)
    {
        if (lable != null) lable.Text = text;
    }

    public static void SetLableColor(Label? lable, Colour color)
    {
        if (lable != null) lable.Colour = color;
    }

    /// <summary>Keeps the colour and makes it visible or not.</summary>
    public static void SetLableColor(Label? lable, bool isShow)
    {
        if (lable != null) lable.Colour = lable.Colour with { A = isShow ? 1 : 0 };
    }

    public static void SetSpriteColor(Sprite? sprite, Colour color)
    {
        if (sprite != null) sprite.Colour = color;
    }

    public static void SetButtonOnClickEvent<T>(T? buttonObj, OnTouchButtonHandler? handler, object? param1, object? param2)
        where T : Component
    {
        if (buttonObj != null && handler is not null)
            UIExtraManager.SetButtonEventHandler(buttonObj, EnumButtonEvent.OnClick, handler, param1, param2);
    }
}
