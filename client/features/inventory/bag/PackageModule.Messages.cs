/// <summary>What the server says about the bag.</summary>
public sealed partial class PackageModule
{
    const int Success = 1;

    public void RegisterMessageHandler()
    {
        NetManager.Instance.Register<GCUpdateBackpackInfoList>(MessageID.GCUpdateBackpackInfoList, handleGCUpdateBackpackInfoList);
        NetManager.Instance.Register<GCInitBackpackInfoList>(MessageID.GCInitBackpackInfoList, handleGCInitBackpackInfoList);
        NetManager.Instance.Register<GCUpdateBackpackNum>(MessageID.GCUpdateBackpackNum, handleGCUpdateBackpackNum);
        NetManager.Instance.Register<GCUpdateCooldownInfoList>(MessageID.GCUpdateCooldownInfoList, handleGCUpdateCooldownInfoList);
        NetManager.Instance.Register<GCPushSellItem>(MessageID.GCPushSellItem, handleGCPushSellItem);
        NetManager.Instance.Register<GCPushArrangeBackpack>(MessageID.GCPushArrangeBackpack, handleGCPushArrangeBackpack);
        NetManager.Instance.Register<GCPushItemAdd>(MessageID.GCPushItemAdd, handleGCPushItemAdd);
        NetManager.Instance.Register<GCPushItemReduce>(MessageID.GCPushItemReduce, handleGCPushItemReduce);
    }

    public static void SendUseItem(BackpackInfo info, int num)
    {
        LogCtrl.Debug("使用物品 bid {0} sid {1} num {2}", info.Bid, info.Sid, num);
        NetManager.Instance.Send(new CGUseItem { Gid = info.Gid, Pid = info.Pid, Num = num });
    }

    void handleGCUpdateBackpackInfoList(int msgId, GCUpdateBackpackInfoList message)
    {
        Apply(message.backpackInfoList);
        MessageController.Instance.SendNotification(NotificationNames.REFRESH_PACKAGE_ITEM, this, message.backpackInfoList);
    }

    void handleGCInitBackpackInfoList(int msgId, GCInitBackpackInfoList message)
    {
        openNum = message.Num;
        Apply(message.backpackInfoList);
    }

    void handleGCUpdateBackpackNum(int msgId, GCUpdateBackpackNum message)
    {
        openNum = message.Num;
        if (message.Source == 1) MessageController.Instance.SendNotification(NotificationNames.REFRESH_PACKAGE_NUM, this);
    }

    void handleGCUpdateCooldownInfoList(int msgId, GCUpdateCooldownInfoList message)
    {
        foreach (var entry in message.cooldownInfoList) _coolDownGroup[entry.CooldownGroup] = entry.Cooldown;
        foreach (var item in _packItemList)
            if (item is not null && _coolDownGroup.TryGetValue(item.coolDownGroup, out long end)) item.ContinueCD(end);
    }

    void handleGCPushSellItem(int msgId, GCPushSellItem message)
    {
        if (message.Result == Success) Apply([message.BackpackInfo]);
    }

    void handleGCPushArrangeBackpack(int msgId, GCPushArrangeBackpack message)
    {
        if (message.Result != Success) return;
        Array.Clear(_packItemList);
        ApplyAndTell(message.backpackInfoList);
    }

    void handleGCPushItemAdd(int msgId, GCPushItemAdd message) => ApplyAndTell(message.backpackInfoList);

    void handleGCPushItemReduce(int msgId, GCPushItemReduce message) => ApplyAndTell(message.backpackInfoList);

    void ApplyAndTell(IReadOnlyList<BackpackInfo> records)
    {
        Apply(records);
        MessageController.Instance.SendNotification(NotificationNames.REFRESH_PACKAGE_ALL_ITEM, this);
    }

    void Apply(IReadOnlyList<BackpackInfo> records)
    {
        foreach (var record in records)
        {
            if ((uint)record.Gid >= _packItemList.Length)
            {
                LogCtrl.Error("刷新背包物品格子ID越界或者为空");
                continue;
            }
            ref var slot = ref _packItemList[record.Gid];
            if (record.Num < 1) slot = null;
            else (slot ??= new()).Refresh(record, CoolDownOf(record));
            if (record.Bid == (int)EnumBID.Item) UseDrugManager.Instance.PackageItemChange(record.Sid);
        }
    }

    long CoolDownOf(BackpackInfo record) =>
        record.Bid == (int)EnumBID.Item && PrototypeManager.Instance.GetPrototype<ItemPrototype>(record.Sid) is { } row ? GetGroupCoolDown(row.coolDownGroup) : 0;
}
