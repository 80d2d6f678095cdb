using Engine.UI;

/// <summary>
/// Things of which there is one at a time, above all screens: short texts, and questions that look different from others.
/// </summary>
public sealed partial class UIPanelManager
{
    const int tipZ = -1500;

    Node? messageTipsObject, twoMessageTipsObject, _deleteConfirmObj, moneyExchangeObject;

    /// <summary>Shows a short text for a moment, in the place of the one before.</summary>
    public void OpenMessageTips(string str) => Replace<MessageTips>(ref messageTipsObject, "Panel_XiaoPrompt", tipZ)?.SetText(str);

    /// <summary>Shows a message of the table.</summary>
    public void OpenMessageTips(int id, params object?[] param) => OpenMessageTips(LangStringDefine.GetString(id, param));

    /// <summary>Asks something in two lines.</summary>
    public void OpenTwoMessageTips(string text1, string text2, OnTouchButtonHandler? confireHandler,
        OnTouchButtonHandler? cancleHandler, object? param = null)
    {
        if (Replace<TwoMessageTips>(ref twoMessageTipsObject, "Panel_ZhulingTishi", tipZ) is not { } tips) return;
        tips.SetText(text1, text2);
        tips.SetOKButtonFun(confireHandler, param);
        tips.SetCancelButtonFun(cancleHandler, param);
    }

    /// <summary>Asks before something is lost for good. The handler closes the box.</summary>
    public void OpenMessageBoxDeletePanel(string msg, OnTouchButtonHandler confirmHandler)
    {
        if (Replace<MessageBoxDelete>(ref _deleteConfirmObj, "Panel_noteWindowDelete", 0) is not { } box) return;
        box.SetMessageStr(msg);
        box.SetConfirmHandle(confirmHandler);
    }

    public void CloseMessageBoxDeletePanel() => Remove(_deleteConfirmObj);

    /// <summary>Asks whether something is worth that much money.</summary>
    /// <param name="sid">The kind of money (EnumAttributeType).</param>
    /// <param name="callback">Called when the player agrees and can pay.</param>
    public void OpenMessageBoxCostMoney(string content, int sid, int count, string strOk, string strCancel, Action? callback) =>
        OpenMessageBoxCostItem(content, [new GameReward((int)EnumBID.Money, sid, count)], strOk, strCancel, callback);

    /// <summary>Asks whether something is worth all of this. The new question takes the place of the old.</summary>
    public void OpenMessageBoxCostItem(string content, List<GameReward> reward, string strOk, string strCancel, Action? callback)
    {
        Screens.CloseMutexUI(EnumUIType.Panel_MessageCostMoneyUI);
        Screens.OpenMutexUI(EnumUIType.Panel_MessageCostMoneyUI, [content, reward, callback, strOk, strCancel]);
    }

    static T? Replace<T>(ref Node? current, string template, float z) where T : Component, new()
    {
        Remove(current);
        current = UIControlCenter.ResourceManager.ShowAbove(template, z);
        if (current is not null) Intent.Renewed(current, Change.Awaited);
        return current?.Need<T>();
    }

    static void Remove(Node? node)
    {
        if (node == null) return;
        node.Active = false;
        node.Destroy();
    }
}
