/// <summary>Short texts that nobody has to answer.</summary>
public sealed partial class UIPanelManager
{
    Node? messageTipsObject;

    /// <summary>Shows a short text for a moment, in the place of the one before.</summary>
    public void OpenMessageTips(string str)
    {
        ObjectCommon.SetObjActive(messageTipsObject, false);
        if (messageTipsObject != null) messageTipsObject.Destroy();
        messageTipsObject = UIControlCenter.ResourceManager.ShowAbove("Panel_XiaoPrompt", -1500);
        messageTipsObject?.Need<MessageTips>().SetText(str);
    }

    /// <summary>Shows a message of the table.</summary>
    public void OpenMessageTips(int id, params object?[] param) => OpenMessageTips(LangStringDefine.GetString(id, param));
}
