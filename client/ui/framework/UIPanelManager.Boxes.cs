using static EnumMessageBoxType;

/// <summary>
/// Questions and notices. The player sees one at a time, and the others in their turn. A box closes itself after the answer.
/// </summary>
public sealed partial class UIPanelManager
{
    const float boxZ = -2000, timeCountZ = -1800;

    readonly BoxQueue boxes;

    public UIPanelManager() => boxes = new(() => twoMessageTipsObject != null || _deleteConfirmObj != null || moneyExchangeObject != null
        || Screens.GetUIObject(EnumUIType.Panel_MessageCostMoneyUI) is not null);

    /// <param name="param">The first parameter of both handlers.</param>
    /// <param name="isReplace">False asks nothing while there is such a box, and gives that one.</param>
    /// <param name="needSort">For boxes over notices and agreements.</param>
    public MessageBox? OpenMessageBox(EnumMessageBoxType type, string str, OnTouchButtonHandler? confireHandler,
        OnTouchButtonHandler? cancleHandler, object? param, bool isReplace = true, bool needSort = false)
    {
        if (!isReplace && boxes.First<MessageBox>() is { } open) return open;
        var box = boxes.Open<MessageBox>("Panel_noteWindow", boxZ, type, str, confireHandler, cancleHandler, param);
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

    public MessageBox? OpenMessageBoxHideClose(
        string str, OnTouchButtonHandler? confireHandler, object? param = null, bool isReplace = true) =>
        OpenMessageBox(singleButtonHideClose, str, confireHandler, null, param, isReplace);

    public MessageBox? OpenDoubleMessageBox(string str, OnTouchButtonHandler? confireHandler, OnTouchButtonHandler? cancleHandler = null,
        bool isReplace = true, bool needSort = false) =>
        OpenMessageBox(doubleButton, str, confireHandler, cancleHandler, null, isReplace, needSort);

    /// <param name="ok">The caption of the button; empty for the usual one.</param>
    public MessageBox? OpenDoubleMessageBox(string str, string ok, string cancel, OnTouchButtonHandler? confireHandler,
        OnTouchButtonHandler? cancleHandler = null, bool isReplace = true, bool needSort = false)
    {
        if (!isReplace && boxes.First<MessageBox>() is { } open) return open;     // its captions stay: its buttons do something else
        var box = OpenMessageBox(doubleButton, str, confireHandler, cancleHandler, null, isReplace, needSort);
        box?.SetTextButton(ok, cancel);
        return box;
    }

    public MessageBox? OpenDoubleMessageBox(string str, OnTouchButtonHandler? confireHandler, OnTouchButtonHandler? cancleHandler,
        object? param, bool isReplace = true) =>
        OpenMessageBox(doubleButton, str, confireHandler, cancleHandler, param, isReplace);

    /// <summary>Asks the player to agree to a long text.</summary>
    public MessageBox? OpenProtocolBox(string str, OnTouchButtonHandler? confireHandler, OnTouchButtonHandler? cancleHandler) =>
        boxes.Open<MessageBox>("Panel_noteProto", boxZ, doubleButton, str, confireHandler, cancleHandler, null);

    public void CloseMessageBox(bool isDestroy) => Close<MessageBox>(isDestroy);

    public bool IsOpenMessageBoxUI() => boxes.First<MessageBox>() is not null;

    /// <summary>From now on nobody hears the open box's answer.</summary>
    public void RemoveMessageBoxHandler()
    {
        if (boxes.First<MessageBox>() is { } box) (box.Yes, box.No) = (null, null);
    }

    /// <summary>Whether any box is open, or waits for its turn.</summary>
    public bool GetMsgBoxOpen() => !boxes.IsEmpty;

    /// <summary>The box that the player sees and has yet to answer.</summary>
    public MessageBox? SeenBox => boxes.Seen;

    /// <summary>Shows a box before all others, for what the player must know before he can answer anything else.</summary>
    public MessageBox? PutFirst(MessageBox? box)
    {
        if (box != null) boxes.PutFirst(box!);
        return box;
    }

    /// <summary>Opens a box that presses one of its buttons itself when its time is up.</summary>
    public MessageBoxCountDown? OpenMessageBoxCountDown(string str, EnumMessageBoxType type,
        OnTouchButtonHandler? confireHandler, OnTouchButtonHandler? cancleHandler,
        EnumMessageBoxCountDownType cdType, float time = 30, object? param = null, bool isReplace = true)
    {
        if (!isReplace && boxes.First<MessageBoxCountDown>() is { } open) return open;
        var box = boxes.Open<MessageBoxCountDown>("Panel_noteWindowTime", boxZ, type, str, confireHandler, cancleHandler, param);
        box?.SetCountDownType(cdType, time);
        return box;
    }

    /// <summary>The time is up: answers with that button.</summary>
    public void HandleClickCountDown(EnumMessageBoxCountDownType pHandler)
    {
        if (pHandler == EnumMessageBoxCountDownType.None) return;
        boxes.First<MessageBoxCountDown>()?.Press(ok: pHandler != EnumMessageBoxCountDownType.Cancel);
    }

    public void CloseMessageBoxCountDown(bool isDestroy) => Close<MessageBoxCountDown>(isDestroy);

    /// <summary>Takes every question back; nobody hears an answer.</summary>
    public void CloseAllBoxes()
    {
        boxes.Clear();
        Remove(twoMessageTipsObject);
        Remove(moneyExchangeObject);
        CloseMessageBoxDeletePanel();
    }

    void Close<T>(bool isDestroy) where T : MessageBox
    {
        if (isDestroy) boxes.Remove(boxes.First<T>());
        else boxes.Close(boxes.First<T>());
    }
}
