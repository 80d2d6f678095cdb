/// <summary>Gives a button of a screen's file a lasting id, by which the novice guide finds it.</summary>
public sealed class ButtonData : Component
{
    [Setting] public string buttonId { get; set; } = "";

    /// <summary>The button can be found from the start, not only once it has a handler.</summary>
    [Setting] public bool IsAutoRegister { get; set; }

    [Setting] public bool UseSign { get; set; }
    [Setting] public string signId { get; set; } = "";

    /// <summary>Takes a new random id.</summary>
    public void AutomaticSign() => buttonId = BitConverter.ToUInt32(Guid.NewGuid().ToByteArray()).ToString();

    protected override void OnWake()
    {
        if (IsAutoRegister) UIExtraManager.SetButtonEventHandler(Node, EnumButtonEvent.OnClick, null);
        if (UseSign) UIExtraManager.SetButtonEventHandlerSign(signId, Node);
    }
}
