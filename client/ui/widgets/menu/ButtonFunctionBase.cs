using Engine.UI;

/// <summary>
/// A deed in a <see cref="PopMenu"/>. A class below this one with the name of an <see cref="EnumButtonFunction"/> serves
/// that entry; its OnDoFunction ends with the base, which closes the menu.
/// </summary>
public class ButtonFunctionBase
{
    /// <summary>The classes that the game has.</summary>
    public static readonly Dictionary<EnumButtonFunction, Type> buttonFunctionTypeList = Enum.GetValues<EnumButtonFunction>()
        .Select(static function => (function, type: Utilities.CreateTypeByName(function.ToString())))
        .Where(static entry => entry.type?.IsAssignableTo(typeof(ButtonFunctionBase)) ?? false)
        .ToDictionary(static entry => entry.function, static entry => entry.type!);

    protected object?[] buttonFunctionParams = [];
    protected Button? button;

    public EnumButtonFunction ButtonFunctionType { get; private set; }

    /// <summary>None for an entry without a class.</summary>
    public static ButtonFunctionBase? CreateButtonFunction(EnumButtonFunction buttonFunctionType,
        Button? button, object?[] buttonFunctionParams)
    {
        var function = Utilities.CreateObjectByType<ButtonFunctionBase>(buttonFunctionTypeList.GetValueOrDefault(buttonFunctionType));
        function?.Init(buttonFunctionType, button, buttonFunctionParams);
        return function;
    }

    public void Init(EnumButtonFunction buttonFunctionType, Button? button, object?[] buttonFunctionParams)
    {
        (ButtonFunctionType, this.button, this.buttonFunctionParams) = (buttonFunctionType, button, buttonFunctionParams);
        OnInit();
        Refresh();
    }

    public void RefreshParam(object?[] newParams) => buttonFunctionParams = newParams;

    /// <summary>Shows the button if it can be used now.</summary>
    public void Refresh() => Utilities.SetActive(button, CanShowButton());

    public void OnButtonClick()
    {
        if (CanShowButton() && CanClickButton()) OnDoFunction();
    }

    protected virtual void OnInit() { }
    protected virtual bool CanShowButton() => false;
    protected virtual bool CanClickButton() => false;
    protected virtual void OnDoFunction() => PopMenu.Hide();
}
