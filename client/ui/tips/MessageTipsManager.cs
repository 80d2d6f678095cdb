/// <summary>Tells the player something in a few words.</summary>
public static class MessageTipsManager
{
    /// <summary>Shows a row of the message table, with what belongs in its gaps.</summary>
    public static void ShowMessage(int id, params object?[]? param) =>
        UIControlCenter.UIPanelManager.OpenMessageBox(LangStringDefine.GetString(id, param));
}
