using static EnumMessageBoxType;

/// <summary>
/// Questions and notices. Of each kind of box there is one at a time: a new one takes the place of the old, unless the
/// caller wants to leave that alone. The box closes itself after the answer.
/// </summary>
public sealed partial class UIPanelManager
{
    readonly OpenBox<MessageBox> messageBoxComponent = new(-2000);
    readonly OpenBox<MessageBoxCountDown> messageBoxCountDownComponent = new(-2000);
    readonly OpenBox<TimeCountMsgBox> timeCountMsgBoxComponent = new(-1800);

    /// <param name="param">The first parameter of both handlers.</param>
    /// <param name="isReplace">False leaves an open box as it is, and gives that one.</param>
    /// <param name="needSort">For boxes over notices and agreements.</param>
    public MessageBox? OpenMessageBox(EnumMessageBoxType type, string str, OnTouchButtonHandler? confireHandler,
        OnTouchButtonHandler? cancleHandler,
        object? param, bool isReplace = true, bool needSort = false)
    {
        if (!isReplace && messageBoxComponent.Box is { } open) return open;
        var box = messageBoxComponent.Open("Panel_noteWindow", type, str, confireHandler, cancleHandler, param);
        if (needSort) box?.OpenPanelSort();
        return box;
    }

    /// <summary>Without buttons: a click beside it closes it.</summary>
    public MessageBox? OpenMessageBoxNone(string str, bool isReplace = true) => OpenMessageBox(none, str, null, null, null, isReplace);

    public MessageBox? OpenMessageBox(string str, bool isReplace = true) => OpenMessageBox(singleButton, str, null, null, null, isReplace);

    public MessageBox? OpenMessageBox(string str, OnTouchButtonHandler? confireHandler, bool isReplace = true) =>
        OpenMessageBox(singleButton, str, confireHandler, null, null, isReplace);

    public MessageBox? OpenMessageBox(string str, OnTouchButtonHandler? confireHandler, object? param, bool isReplace = true) =>
        OpenMessageBox(singleButton, str, confireHandler, null, param, isReplace);

    public MessageBox? OpenMessageBoxHideClose(string str, OnTouchButtonHandler? confireHandler, object? param =
        null, bool isReplace = true) =>
        OpenMessageBox(singleButtonHideClose, str, confireHandler, null, param, isReplace);

    public MessageBox? OpenDoubleMessageBox(string str, OnTouchButtonHandler? confireHandler, OnTouchButtonHandler? cancleHandler = null,
        bool isReplace = true, bool needSort = false) =>
            OpenMessageBox(doubleButton, str, confireHandler, cancleHandler, null, isReplace, needSort);

    /// <param name="ok">The caption of the button; empty for the usual one.</param>
    public MessageBox? OpenDoubleMessageBox(string str, string ok, string cancel, OnTouchButtonHandler? confireHandler,
        OnTouchButtonHandler? cancleHandler = null, bool isReplace = true, bool needSort = false)
    {
        if (!isReplace && messageBoxComponent.Box is { } open) return open;     // its captions stay: its buttons do something else
        var box = OpenMessageBox(doubleButton, str, confireHandler, cancleHandler, null, isReplace, needSort);
        box?.SetTextButton(ok, cancel);
        return box;
    }

    public MessageBox? OpenDoubleMessageBox(string str, OnTouchButtonHandler? confireHandler, OnTouchButtonHandler? cancleHandler,
        object? param, bool isReplace = true) =>
        OpenMessageBox(doubleButton, str, confireHandler, cancleHandler, param, isReplace);

    /// <summary>Asks the player to agree to a long text.</summary>
    public MessageBox? OpenProtocolBox(string str, OnTouchButtonHandler? confireHandler, OnTouchButtonHandler? cancleHandler) =>
        messageBoxComponent.Open("Panel_noteProto", doubleButton, str, confireHandler, cancleHandler, null);

    public void CloseMessageBox(bool isDestroy) => Close(messageBoxComponent, isDestroy);

    public bool IsOpenMessageBoxUI() => messageBoxComponent.Box is not null;

    /// <summary>From now on nobody hears the open box's answer.</summary>
    public void RemoveMessageBoxHandler() => messageBoxComponent.RemoveMessageBoxHandler();

    /// <summary>Whether any box is open.</summary>
    public bool GetMsgBoxOpen() =>
        messageBoxComponent.Box is not null || messageBoxCountDownComponent.Box is not null || timeCountMsgBoxComponent.Box is not null;

    /// <summary>Opens a box that presses one of its buttons itself when its time is up.</summary>
    public MessageBoxCountDown? OpenMessageBoxCountDown(string str, EnumMessageBoxType type,
        OnTouchButtonHandler? confireHandler, OnTouchButtonHandler? cancleHandler,
        EnumMessageBoxCountDownType cdType, float time = 30, object? param = null, bool isReplace = true)
    {
        if (!isReplace && messageBoxCountDownComponent.Box is { } open) return open;
        var box = messageBoxCountDownComponent.Open("Panel_noteWindowTime", type, str, confireHandler, cancleHandler, param);
        box?.SetCountDownType(cdType, time);
        return box;
    }

    /// <summary>The time is up: answers with that button.</summary>
    public void HandleClickCountDown(EnumMessageBoxCountDownType pHandler)
    {
        if (pHandler == EnumMessageBoxCountDownType.None) return;
        messageBoxCountDownComponent.Box?.Press(ok: pHandler != EnumMessageBoxCountDownType.Cancel);
    }

    public void CloseMessageBoxCountDown(bool isDestroy) => Close(messageBoxCountDownComponent, isDestroy);

    /// <summary>Takes every question back; nobody hears an answer.</summary>
    public void CloseAllBoxes()
    {
        messageBoxComponent.Close();
        messageBoxCountDownComponent.Close();
        timeCountMsgBoxComponent.Close();
        Remove(twoMessageTipsObject);
        Remove(moneyExchangeObject);
        CloseMessageBoxDeletePanel();
    }

    static void Close<T>(OpenBox<T> box, bool isDestroy) where T : MessageBox, new()
    {
        if (isDestroy) box.DirectDestroyMessageBox();
        else box.Close();
    }
}
