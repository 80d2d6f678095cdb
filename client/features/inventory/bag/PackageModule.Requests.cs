/// <summary>What the player asks of the bag. Nothing changes until the server says so.</summary>
public sealed partial class PackageModule
{
    /// <summary>
    /// Takes the record and not the slot's object: a request sent after a question or a bar still
    /// names the stack it began with, even if that object has been cleared meanwhile.
    /// </summary>
    public static void SendUseItem(BackpackInfo info, int num)
    {
        LogCtrl.Debug("使用物品 bid {0} sid {1} num {2}", info.Bid, info.Sid, num);
        Send(new CGUseItem { Gid = info.Gid, Pid = info.Pid, Num = num });
    }

    /// <summary>
    /// Here num is how many slots to add, not the new total.
    /// </summary>
    public static void SendOpenNewPack(int num) => Send(new CGOpenNewBackpack { Num = num });

    public static void SendSellItem(BackpackInfo info, int num) => Send(new CGSellItem { Gid = info.Gid, Pid = info.Pid, Num = num });

    /// <summary>
    /// The answer is GCPushArrangeBackpack, on which the slots are emptied and filled again.
    /// </summary>
    public static void SendArrangePackage() => Send(new CGArrangeBackpack());

    /// <param name="sid">The material.</param>
    /// <param name="num">How many results.</param>
    public static void SendCombineItem(int sid, int num)
    {
        LogCtrl.Debug("CGComposeItem sid:{0} num:{1}", sid, num);
        Send(new CGComposeItem { Sid = sid, Num = num });
    }

    public static void SendMsgCGItemExchange(int id) => Send(new CGItemExchange { Id = id });

    void handleGCPushComposeItem(GCPushComposeItem message)
    {
        // The result is passed on whatever it is, so listeners must tell success from failure
        // themselves.
        Tell(NotificationNames.PACKAGE_COMBINE_RESULT, message.Result);
        LogCtrl.Debug("GCPushComposeItem result:{0}", message.Result);
    }

    static void handleGCPushOpenBox(GCPushOpenBox message)
    {
        if (message.Result != Success) return;
        // The list decides: an empty one closes the panel, one with records opens it to show them.
        // The bag's slots are not touched here.
        if (message.backpackInfoList.Count == 0) Screens.CloseMutexUI(EnumUIType.TreasureBoxPanel);
        else Screens.OpenMutexUI(EnumUIType.TreasureBoxPanel, [message.backpackInfoList]);
    }

    static void handleGCItemExchange(GCItemExchange message)
    {
        if (message.Result == Success) MessageTipsManager.ShowMessage(LangStringDefine.GiftCode_Exchanged);
    }
}
