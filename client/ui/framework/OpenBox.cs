/// <summary>One kind of message box: at most one of it is open, with its own two answers.</summary>
sealed class OpenBox<T>(float z) where T : MessageBox, new()
{
    OnTouchButtonHandler? handlerOKButton, handlerCancelButtonFun;
    T? box;

    public T? Box => box == null ? null : box;

    /// <summary>
    /// Puts a new box in the place of the old one, whose answers nobody gets any more. None when there is no such template.
    /// </summary>
    public T? Open(string template, EnumMessageBoxType type, string text, OnTouchButtonHandler? confireHandler,
        OnTouchButtonHandler? cancleHandler, object? param)
    {
        DirectDestroyMessageBox();
        if (UIControlCenter.ResourceManager.ShowAbove(template, z) is not { } node) return null;
        box = node.Need<T>();
        box.SetUI(type);
        box.SetText(text);
        box.SetOKButtonFun((button, args, first, second) => Answer(handlerOKButton, button, args, first, second), param);
        box.SetCancelButtonFun((button, args, first, second) => Answer(handlerCancelButtonFun, button, args, first, second), param);
        box.SetCloseAction(DirectDestroyMessageBox);
        (handlerOKButton, handlerCancelButtonFun) = (confireHandler, cancleHandler);
        return box;
    }

    /// <summary>Fades the box out; from now on it takes no answer.</summary>
    public void Close()
    {
        RemoveMessageBoxHandler();
        Box?.Hide(DirectDestroyMessageBox);
    }

    public void DirectDestroyMessageBox()
    {
        RemoveMessageBoxHandler();
        ObjectCommon.SetObjActive(Box?.Node, false);
        Box?.Node.Destroy();
        box = null;
    }

    public void RemoveMessageBoxHandler() => handlerOKButton = handlerCancelButtonFun = null;

    /// <summary>Answers with the button that a caller's handler belongs to; with none when it belongs to no button.</summary>
    public void Press(OnTouchButtonHandler handler)
    {
        if (handler == handlerOKButton) Box?.Press(true);
        else if (handler == handlerCancelButtonFun) Box?.Press(false);
    }

    /// <summary>The handler may have closed the box or opened another: that one stays.</summary>
    void Answer(OnTouchButtonHandler? handler, ButtonScript button, object? args, object? param1, object? param2)
    {
        var answered = Box;
        handler?.Invoke(button, args, param1, param2);
        if (answered is not null && ReferenceEquals(answered, Box)) Close();
    }
}
