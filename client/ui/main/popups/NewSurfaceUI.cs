using Engine.UI;

/// <summary>New clothes, wings or a mount in the bag. Parameters: name, icon, description, and what its button does.</summary>
public sealed class NewSurfaceUI : NewThingUI
{
    [Child("labName")] readonly Label _titleLabel = null!;
    [Child("textureIcon")] readonly Picture _titleSprite = null!;

    Action? callBack;

    protected override float SecondsOpen => 15;

    public override void SetUI(object?[] uiParams)
    {
        if (uiParams is not [var name, var icon, var description, var action]) return;
        (_titleLabel.Text, _desLabel.Text, callBack) = ($"{name}", $"{description}", action as Action);
        Utilities.SetItemIcon(_titleSprite, $"{icon}", false);
    }

    protected override void Act() => callBack?.Invoke();
}
