using Engine.UI;

/// <summary>A question or a notice above everything else. <see cref="UIPanelManager"/> opens it and hears the answer.</summary>
[Control("Panel_noteWindow")]
public class MessageBox : Component
{
    const int panelDepth = 2000;
    const int sortOrder = 2;
    const int usualTextHeight = 120;

    [Child("Confire")] readonly Button button_Confire = null!;
    [Child("ConfireCenter", Optional = true)] readonly Button? button_ConfireCenter = null;
    [Child("Cancle")] readonly Button button_Cancle = null!;
    [Child("Back", Optional = true)] readonly Button? button_Back = null;
    [Child("Text")] readonly Label label_Text = null!;
    [Child("Confire/Label")] protected readonly Label label_TextOK = null!;
    [Child("ConfireCenter/Label", Optional = true)] protected readonly Label? label_TextOKCenter = null;
    [Child("Cancle/Label")] protected readonly Label label_TextCancel = null!;
    [Child("View")] readonly SubPanelScalEffect scalEffect = null!;
    [Child("View")] readonly Widget frame = null!;

    Action? closeAction;
    float usualHeight;

    public EnumMessageBoxType mType { get; private set; }

    /// <summary>Its lower edge, from the middle of the screen.</summary>
    public float Foot => -frame.Height / 2;

    /// <summary>As the caller put it.</summary>
    public string Question { get; internal set; } = "";

    /// <summary>Who hears the answer.</summary>
    internal OnTouchButtonHandler? Yes { get; set; }

    internal OnTouchButtonHandler? No { get; set; }

    /// <summary>The frame in which it was asked.</summary>
    internal int AskedIn { get; set; }

    /// <summary>It is only fading, and takes no answer any more.</summary>
    internal bool IsAnswered { get; set; }

    public void SetUI(EnumMessageBoxType type)
    {
        mType = type;
        bool two = type == EnumMessageBoxType.doubleButton;
        button_Confire.Node.Active = button_Cancle.Node.Active = two;
        ObjectCommon.SetObjActive(button_ConfireCenter?.Node,
            type is EnumMessageBoxType.singleButton or EnumMessageBoxType.singleButtonHideClose);
        ObjectCommon.SetObjActive(button_Back?.Node, two || type == EnumMessageBoxType.singleButton);
    }

    public virtual void SetText(string text) => ShowText(text);

    /// <summary>Captions of the two buttons; an empty one leaves what stands there.</summary>
    public virtual void SetTextButton(string ok, string cancel)
    {
        if (ok != "") label_TextOK.Text = ok;
        if (cancel != "") label_TextCancel.Text = cancel;
    }

    public virtual void SetOKButtonFun(OnTouchButtonHandler handler, object? param)
    {
        Listen(button_Confire, handler, param);
        Listen(button_ConfireCenter, handler, param);
    }

    public virtual void SetCancelButtonFun(OnTouchButtonHandler handler, object? param)
    {
        Listen(button_Cancle, handler, param);
        Listen(button_Back, handler, param);
    }

    public void SetCloseAction(Action action) => closeAction = action;

    public void CloseMySelf() => closeAction?.Invoke();

    /// <summary>Puts the box above screens whose panels lie higher than those of boxes, as notices and agreements do.</summary>
    public void OpenPanelSort()
    {
        foreach (var panel in Node.GetAllBelow<Panel>()) (panel.UsesSortingOrder, panel.SortingOrder) = (true, sortOrder);
    }

    /// <summary>Puts a panel above the box, and so above the shade around it.</summary>
    public void Lift(Panel panel)
    {
        var view = scalEffect.Node.Need<Panel>();
        (panel.UsesSortingOrder, panel.SortingOrder, panel.Depth) = (view.UsesSortingOrder, view.SortingOrder, view.Depth + 1);
    }

    public void HideCloseButton() => ObjectCommon.SetObjActive(button_Back?.Node, false);

    /// <summary>Fades the box out.</summary>
    public void Hide(Action finished) => scalEffect.HideAndClose(finished);

    /// <summary>Answers as the player would.</summary>
    public void Press(bool ok) =>
        Pointers.Click((!ok ? button_Cancle : button_ConfireCenter is { Node.Active: true } ? button_ConfireCenter : button_Confire).Node);

    /// <summary>Answers with the button that a caller's handler belongs to; with none when it belongs to no button.</summary>
    public void Press(OnTouchButtonHandler handler)
    {
        if (handler == Yes) Press(true);
        else if (handler == No) Press(false);
    }

    /// <summary>For boxes with a time: it runs, whether the box is seen or waits for its turn.</summary>
    public virtual void CountDown() { }

    internal bool CannotWait { get; set; }

    /// <summary>When the box will answer itself. Who has less time comes first, before all what can't wait.</summary>
    public virtual double AnswersAt => CannotWait ? double.NegativeInfinity : double.PositiveInfinity;

    /// <summary>Shows the message; the box grows with long ones.</summary>
    protected void ShowText(string text)
    {
        label_Text.Text = text;
        frame.Height = usualHeight + Math.Max(0, label_Text.Height - usualTextHeight);
    }

    protected override void OnStep() => CountDown();

    protected override void OnWake() => usualHeight = frame.Height;

    protected override void OnStart()
    {
        if (IsAnswered) return;     // it already fades, in the frame that asked it
        Screens.SetPanelDepth(Node, panelDepth);
        Screens.SetPanelDepth(scalEffect.Node, panelDepth + 1);
        UIExtraManager.SetUIToMessageBlock(Node, EventClickMask);
        scalEffect.StartPlay();
    }

    void EventClickMask(Node _)
    {
        if (mType == EnumMessageBoxType.none) UIControlCenter.UIPanelManager.CloseMessageBox(false);
    }

    static void Listen(Button? button, OnTouchButtonHandler handler, object? param)
    {
        if (button != null) UIExtraManager.SetButtonEventHandler(button, EnumButtonEvent.OnClick, handler, param, 0);
    }
}
