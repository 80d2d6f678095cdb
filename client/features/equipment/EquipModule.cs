/// <summary>What the player wears, as the server says.</summary>
public sealed class EquipModule : BaseObject, IServerMessage
{
    const int Success = 1, TakenOff = 2;

    readonly Dictionary<EnumEquipPartType, EquipInfo> equipDic = [];

    /// <summary>None where the player wears nothing.</summary>
    public EquipInfo? GetPartEquip(EnumEquipPartType part) => equipDic.GetValueOrDefault(part);

    public bool CheckPartHasEquip(EnumEquipPartType part) => equipDic.ContainsKey(part);

    /// <summary>Whether the player's people use equipment of this kind. Professions 1 to 3 belong to one, 4 to 6 to the other.</summary>
    public bool IsYourRace(int race) => (race, EntityManager.User?.profession) is not ((1, 4 or 5 or 6) or (2, 1 or 2 or 3));

    /// <summary>Puts a piece on; one without a row can't be worn.</summary>
    public void UpdateEquip(EquipInfo info)
    {
        if (PrototypeManager.Instance.GetPrototype<EquipPrototype>(info.Sid) is { } row) UpdateEquip(row.Part, info);
    }

    public void UpdateEquip(EnumEquipPartType part, EquipInfo? info)
    {
        if (info is null) equipDic.Remove(part);
        else equipDic[part] = info;
    }

    public void RegisterMessageHandler()
    {
        NetManager.Instance.Register<GCPushEquipInfo>(MessageID.GCPushEquipInfo, handleGCPushEquipInfo);
        NetManager.Instance.Register<GCPushInitEquipInfoList>(MessageID.GCPushInitEquipInfoList, handleGCPushInitEquipInfoList);
    }

    protected override void OnRelease() => equipDic.Clear();

    void handleGCPushInitEquipInfoList(int msgId, GCPushInitEquipInfoList message)
    {
        foreach (var info in message.equipInfoList) UpdateEquip(info);
    }

    void handleGCPushEquipInfo(int msgId, GCPushEquipInfo message)
    {
        if (message.Result != Success || !message.HasEquipInfo) return;
        var info = message.EquipInfo;
        if (message.Action != TakenOff) UpdateEquip(info);
        else if (PrototypeManager.Instance.GetPrototype<EquipPrototype>(info.Sid) is { } row) UpdateEquip(row.Part, null);
        MessageController.Instance.SendNotification(NotificationNames.REFRESH_PACKAGE_ALL_ITEM);
    }
}
