/// <summary>What the server says about the bag.</summary>
public sealed partial class PackageModule
{
    const int Success = 1;

    /// <summary>Why records are applied.</summary>
    public enum EnumRefreshType { Init, Update, Sell, Arrange, Add, Delete }

    public void RegisterMessageHandler()
    {
        var net = NetManager.Instance;
        net.Register<GCUpdateBackpackInfoList>(handleGCUpdateBackpackInfoList);
        net.Register<GCInitBackpackInfoList>(handleGCInitBackpackInfoList);
        net.Register<GCUpdateBackpackNum>(handleGCUpdateBackpackNum);
        net.Register<GCUpdateCooldownInfoList>(handleGCUpdateCooldownInfoList);
        net.Register<GCPushSellItem>(handleGCPushSellItem);
        net.Register<GCPushArrangeBackpack>(handleGCPushArrangeBackpack);
        net.Register<GCPushComposeItem>(handleGCPushComposeItem);
        net.Register<GCPushItemAdd>(handleGCPushItemAdd);
        net.Register<GCPushItemReduce>(handleGCPushItemReduce);
        net.Register<GCPushOpenBox>(handleGCPushOpenBox);
        net.Register<GCItemExchange>(handleGCItemExchange);
    }

    void handleGCUpdateBackpackInfoList(GCUpdateBackpackInfoList message)
    {
        // The slots are filled before listeners hear of it, because they read the bag itself. The
        // type Update neither marks a stack as new nor tells the player of a gain.
        RefreshPackItemList(message.backpackInfoList, EnumRefreshType.Update);
        Tell(NotificationNames.REFRESH_PACKAGE_ITEM, message.backpackInfoList);
        CheckFeatures();
    }

    void handleGCInitBackpackInfoList(GCInitBackpackInfoList message)
    {
        openNum = message.Num;
        // Only the slots named in the list are written. Init sets no marks, so those cleared below
        // are left from earlier messages.
        RefreshPackItemList(message.backpackInfoList, EnumRefreshType.Init);
        CheckFeatures();
        simpleInfos.Clear();
    }

    void handleGCUpdateBackpackNum(GCUpdateBackpackNum message)
    {
        const int redraw = 1;
        openNum = message.Num;
        // The count is kept whatever the source is; only this one makes the pages draw again.
        if (message.Source == redraw) Tell(NotificationNames.REFRESH_PACKAGE_NUM);
    }

    void handleGCUpdateCooldownInfoList(GCUpdateCooldownInfoList message)
    {
        if (message.cooldownInfoList.Count == 0) return;
        foreach (var entry in message.cooldownInfoList) _coolDownGroup[entry.CooldownGroup] = entry.Cooldown;
        // Goes through each known group, not just those in the message. For an older group
        // ContinueCD starts again from the same end, or drops the cool-down if that time has
        // passed.
        foreach (var item in Stacks)
        {
            if (!_coolDownGroup.TryGetValue(item.coolDownGroup, out long end)) continue;
            item.ContinueCD(end);
            LogCtrl.Debug("使用物品CD ENDTIME {0}  bid {1}", end, item.prototypeId);
        }
    }

    void handleGCPushSellItem(GCPushSellItem message)
    {
        if (message.Result != Success) return;
        // A message without a record goes in as null, which RefreshPackItem logs and skips.
        RefreshPackItem(message.HasBackpackInfo ? message.BackpackInfo : null, EnumRefreshType.Sell);
        CheckFeatures();
    }

    void handleGCPushArrangeBackpack(GCPushArrangeBackpack message)
    {
        if (message.Result != Success) return;
        // RefreshPackItem touches only the slots it is given, so without this a slot missing from
        // the list would keep its old stack. The marks go too: they belong to slot numbers, and
        // the stacks may have moved.
        Clear();
        simpleInfos.Clear();
        Change(message.backpackInfoList, EnumRefreshType.Arrange);
    }

    /// <summary>
    /// Add is the type that brings marks, the pick-up message and the handlers' OnGained.
    /// </summary>
    void handleGCPushItemAdd(GCPushItemAdd message) => Change(message.backpackInfoList, EnumRefreshType.Add);

    /// <summary>
    /// A record with some left lowers the slot's number; one with less than 1 empties the slot.
    /// </summary>
    void handleGCPushItemReduce(GCPushItemReduce message) => Change(message.backpackInfoList, EnumRefreshType.Delete);

    void Change(IReadOnlyList<BackpackInfo> records, EnumRefreshType type)
    {
        RefreshPackItemList(records, type);
        Tell(NotificationNames.REFRESH_PACKAGE_ALL_ITEM);
        CheckFeatures();
    }

    void CheckFeatures()
    {
        // Comes before the handlers, so that one which reads the gem levels finds those of the
        // changed bag.
        refreshGemsMaxLevel();
        foreach (var handler in ItemHandler.All) handler.OnBagChanged();
    }
}
