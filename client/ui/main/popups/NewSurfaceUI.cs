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
        (_titleLabel.Text, _desLabel.Text, callBack) = (Param<string>(0), Param<string>(2), Param<Action?>(3, null));
        Utilities.SetItemIcon(_titleSprite, Param<string>(1), false);
    }

    protected override void Act() => callBack?.Invoke();
}
