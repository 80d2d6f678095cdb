/// <summary>A message box that answers itself when its time is up. The button that it will press shows the seconds.</summary>
[Control("Panel_noteWindowTime")]
public sealed class MessageBoxCountDown : MessageBox
{
    EnumMessageBoxCountDownType _type;
    double _stopTime;
    /// <summary>
    /// The seconds last written on the button; 0 is never written, so after a reset the next
    /// running count writes its caption anew.
    /// </summary>
    int _tempTime;

    public void SetCountDownType(EnumMessageBoxCountDownType type, float time)
    {
        _type = type;
        _stopTime = Clock.Time + time;
        _tempTime = 0;
        Util.SetLableText(label_TextOK, Lang.RunBusiness_BtnConfirm);
        Util.SetLableText(label_TextOKCenter, Lang.RunBusiness_BtnConfirm);
        Util.SetLableText(label_TextCancel, Lang.RunBusiness_BtnCancel);
    }

    public override double AnswersAt => _type == EnumMessageBoxCountDownType.None ? base.AnswersAt : _stopTime;

    public override void CountDown()
    {
        if (_type == EnumMessageBoxCountDownType.None) return;
        // The cast drops the fraction: with 5 seconds set, 4.02 seconds later .98 is left, which
        // becomes 0 and presses the button.
        int left = (int)(_stopTime - Clock.Time);
        if (left < 1)
        {
            var button = _type;
            // Stops the count before pressing, since CountDown runs again in later frames and
            // could press once more; it also overwrites _type, hence the copy, and takes the
            // seconds off the captions.
            SetCountDownType(EnumMessageBoxCountDownType.None, 0);
            Press(ok: button != EnumMessageBoxCountDownType.Cancel);
        }
        else if (left != _tempTime) ShowSeconds(_tempTime = left);
    }

    void ShowSeconds(int left)
    {
        var (label, caption) = _type switch
        {
            EnumMessageBoxCountDownType.OK => (label_TextOK, Lang.RunBusiness_BtnConfirm),
            EnumMessageBoxCountDownType.CenterOK => (label_TextOKCenter, Lang.RunBusiness_BtnConfirm),
            _ => (label_TextCancel, Lang.RunBusiness_BtnCancel),
        };
        Util.SetLableText(label, Lang.ButtonCountDown.With(caption, left));
    }
}
