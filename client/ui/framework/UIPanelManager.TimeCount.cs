using static EnumMessageBoxType;

/// <summary>Boxes whose text shows the time that is left, in place of its {0}.</summary>
public sealed partial class UIPanelManager
{
    /// <param name="iTime">Seconds.</param>
    /// <param name="bItem">Says nothing any more.</param>
    /// <param name="defaultHandler">Which of the two handlers is called when the time is up.</param>
    /// <param name="bTrans">Shows minutes, too.</param>
    /// <param name="strTitle">None for the usual congratulations.</param>
    public TimeCountMsgBox? OpenTimeCountMessageBox(EnumMessageBoxType type, string str, int iTime, bool bItem,
        OnTouchButtonHandler? confireHandler, OnTouchButtonHandler? cancleHandler, object? param,
        OnTouchButtonHandler? defaultHandler, bool bTrans, string strConfire = "", string strCancle = "",
        string? strTitle = null, bool bShowCloseButton = true, bool bTimerEndClose = true)
    {
        if (boxes.Open<TimeCountMsgBox>("Panel_TimeCountMsgBox", timeCountZ, type, str, confireHandler, cancleHandler, param)
            is not { } box) return null;
        box.SetCoutTime(iTime, bTrans);
        box.m_bTimerEndClose = bTimerEndClose;
        if (strTitle is not null) box.SetTitle(strTitle);
        if (!bShowCloseButton) box.HideCloseButton();
        if (strConfire != "") box.SetLeftButtonText(strConfire);
        if (strConfire != "") box.SetCenterButtonText(strConfire);
        if (strCancle != "") box.SetRightButtonText(strCancle);
        box.SetDefaultCallBack(defaultHandler);
        box.SetStart();
        return box;
    }

    public TimeCountMsgBox? OpenTimeCountMessageBox(string str, int iTime, bool bItem, bool bTrans = false, string strConfirm = "") =>
        OpenTimeCountMessageBox(singleButton, str, iTime, bItem, null, null, null, null, bTrans, strConfirm);

    public TimeCountMsgBox? OpenTimeCountMessageBox(
        string str, int iTime, bool bItem, OnTouchButtonHandler? confireHandler, OnTouchButtonHandler? defaultHandler,
        bool bTrans = false, string strConfirm = "") =>
        OpenTimeCountMessageBox(singleButton, str, iTime, bItem, confireHandler, null, null, defaultHandler, bTrans, strConfirm);

    public TimeCountMsgBox? OpenTimeCountMessageBox(string str, int iTime, bool bItem, OnTouchButtonHandler? confireHandler, object? param,
        OnTouchButtonHandler? defaultHandler, bool bTrans = false, string strConfirm = "") =>
        OpenTimeCountMessageBox(singleButton, str, iTime, bItem, confireHandler, null, param, defaultHandler, bTrans, strConfirm);

    public TimeCountMsgBox? OpenTimeCountMessageBoxHideClose(
        string str, int iTime, bool bItem, OnTouchButtonHandler? confireHandler, object? param,
        OnTouchButtonHandler? defaultHandler, bool bTrans = false, string strConfirm = "") =>
        OpenTimeCountMessageBox(singleButtonHideClose, str, iTime, bItem, confireHandler, null, param, defaultHandler, bTrans, strConfirm);

    public TimeCountMsgBox? OpenDoubleTimeCountMessageBox(
        string str, int iTime, bool bItem, OnTouchButtonHandler? confireHandler, OnTouchButtonHandler? cancleHandler,
        OnTouchButtonHandler? defaultHandler, bool bTrans = false, string strConfirm = "", string strCancle = "") =>
        OpenTimeCountMessageBox(doubleButton, str, iTime, bItem, confireHandler, cancleHandler, null,
            defaultHandler, bTrans, strConfirm, strCancle);

    public TimeCountMsgBox? OpenDoubleTimeCountMessageBox(
        string str, int iTime, bool bItem, OnTouchButtonHandler? confireHandler, OnTouchButtonHandler? cancleHandler,
        object? param, OnTouchButtonHandler? defaultHandler, bool bTrans = false, string strConfirm = "", string strCancle = "") =>
        OpenTimeCountMessageBox(doubleButton, str, iTime, bItem, confireHandler, cancleHandler, param,
            defaultHandler, bTrans, strConfirm, strCancle);

    public void CloseTimeCountMessageBox(bool bDestory = true) => Close<TimeCountMsgBox>(bDestory);

    /// <summary>The time is up: answers with the button whose handler this is.</summary>
    public void HandleClickTimeCountButtonCallBack(OnTouchButtonHandler pHandler) =>
        boxes.First<TimeCountMsgBox>()?.Press(pHandler);
}
