using Engine.UI;

/// <summary>A message box whose text shows the time that is left.</summary>
[Control("Panel_TimeCountMsgBox")]
public sealed class TimeCountMsgBox : MessageBox
{
    [Child("Title", Optional = true)] readonly Label? m_LabelTitleText = null;

    int m_iTimeCount, shownSeconds = -1;
    float m_fCurrentLeft;
    string strFormatText = "";
    bool m_bStart, m_bTrans, m_bEnd;
    OnTouchButtonHandler? m_DefaultCallBack;

    /// <summary>Whether the default answer counts as given when the time is up.</summary>
    public bool m_bTimerEndClose { get; set; } = true;

    /// <summary>Keeps a text with a {0} for the time.</summary>
    public override void SetText(string text) => strFormatText = text;

    /// <param name="iTime">Seconds.</param>
    /// <param name="bTrans">Shows minutes, too.</param>
    public void SetCoutTime(int iTime, bool bTrans)
    {
        if (iTime > 0) (m_iTimeCount, m_bTrans) = (iTime, bTrans);
    }

    public void SetStart() => (m_bStart, m_fCurrentLeft) = (true, m_iTimeCount);

    /// <summary>The caller's answer that counts when the time is up.</summary>
    public void SetDefaultCallBack(OnTouchButtonHandler? handler) => m_DefaultCallBack = handler;

    public void SetLeftButtonText(string text) => Util.SetLableText(label_TextOK, text);
    public void SetRightButtonText(string text) => Util.SetLableText(label_TextCancel, text);
    public void SetCenterButtonText(string text) => Util.SetLableText(label_TextOKCenter, text);
    public void SetTitle(string text) => Util.SetLableText(m_LabelTitleText, text);

    public override void CountDown()
    {
        if (!m_bStart || m_bEnd) return;
        m_fCurrentLeft -= Clock.Delta;
        ShowTime(Math.Max(0, (int)m_fCurrentLeft));
        if (m_fCurrentLeft >= .0001f) return;
        m_bEnd = true;
        if (m_bTimerEndClose && m_DefaultCallBack is not null) Press(m_DefaultCallBack);
    }

    void ShowTime(int seconds)
    {
        if (seconds == shownSeconds) return;
        shownSeconds = seconds;
        string left = m_bTrans ? Utilities.GetTimeString2(seconds) : Lang.SomeSeconds.With(seconds);
        ShowText(Utilities.FormatFailReturnOrigin(strFormatText, left));
    }
}
