using Engine.UI;

/// <summary>A question in two lines, above everything. Either answer closes it.</summary>
public sealed class TwoMessageTips : Component
{
    const int panelDepth = 2000;

    [Child("Confire")] readonly Button button_Confire = null!;
    [Child("Cancle")] readonly Button button_Cancle = null!;
    [Child("View")] readonly SubPanelScalEffect scalEffect = null!;
    [Child("Back")] readonly Button close = null!;
    [Child("Text")] readonly Label label_Text1 = null!;
    [Child("Text2")] readonly Label label_Text2 = null!;

    public void SetText(string text1, string text2) => (label_Text1.Text, label_Text2.Text) = (text1, text2);

    public void SetOKButtonFun(OnTouchButtonHandler? handler, object? param) => Listen(button_Confire, handler, param);

    public void SetCancelButtonFun(OnTouchButtonHandler? handler, object? param)
    {
        Listen(button_Cancle, handler, param);
        Listen(close, handler, param);
    }

    protected override void OnStart()
    {
        Screens.SetPanelDepth(Node, panelDepth);
        Screens.SetPanelDepth(scalEffect.Node, panelDepth + 1);
        UIExtraManager.SetUIToMessageBlock(Node);
        scalEffect.StartPlay();
    }

    void Listen(Button button, OnTouchButtonHandler? handler, object? param) => UIExtraManager.SetButtonEventHandler(button,
        EnumButtonEvent.OnClick, (script, args, param1, param2) =>
    {
        handler?.Invoke(script, args, param1, param2);
        Node.Destroy();
    }, param, 0);
}
