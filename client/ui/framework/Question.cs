/// <summary>Asks the player something, with two buttons. A new question takes the place of an open one.</summary>
public static class Question
{
    public static MessageBox? Ask(int text, Action yes, Action? no = null) => Ask(LangStringDefine.GetString(text), yes, no);

    public static MessageBox? Ask(string text, Action yes, Action? no = null) =>
        UIControlCenter.UIPanelManager.OpenDoubleMessageBox(text, Clicks.Handler(yes), no is null ? null : Clicks.Handler(no));
}
