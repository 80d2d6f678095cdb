/// <summary>Asks the player something, with two buttons. While he has another question before him, this one waits for its turn.</summary>
public static class Question
{
    public static MessageBox? Ask(int text, Action yes, Action? no = null) => Ask(LangStringDefine.GetString(text), yes, no);

    public static MessageBox? Ask(string text, Action yes, Action? no = null) =>
        UIControlCenter.UIPanelManager.OpenDoubleMessageBox(text, Clicks.Handler(yes), no is null ? null : Clicks.Handler(no));

    /// <summary>Silence is a no.</summary>
    public static MessageBox? AskBriefly(string text, Action yes, Action? no = null, float seconds = 30) =>
        UIControlCenter.UIPanelManager.OpenMessageBoxCountDown(text, EnumMessageBoxType.doubleButton,
            Clicks.Handler(yes), no is null ? null : Clicks.Handler(no), EnumMessageBoxCountDownType.Cancel, seconds);
}
