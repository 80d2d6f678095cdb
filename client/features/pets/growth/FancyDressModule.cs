using static NotificationNames;

/// <summary>The growth of appellations, fashions and wings, and its red points.</summary>
public sealed class FancyDressModule : BaseObject, IServerMessage
{
    public static FancyDressModule Instance => ModuleManager.Instance.GetModule<FancyDressModule>()!;

    public FancyDressBook Appellations { get; } =
        new(FANCY_DRESS_APPELLATION_UPDATE_REFRESH, () => PrototypeManager.Instance.GetTableList<AppellationPrototype>());

    public FancyDressBook Fashions { get; } =
        new(FANCY_DRESS_FASHION_UPDATE_REFRESH, () => PrototypeManager.Instance.GetTableList<ExteriorFosterPrototype>());

    public FancyDressBook Wings { get; } =
        new(FANCY_DRESS_WINGS_UPDATE_REFRESH, () => PrototypeManager.Instance.GetTableList<WingsFosterPrototype>());

    public override void CheckRedPoint()
    {
        var hungry = new Dictionary<EnumFancyDressUIType, List<int>>();
        Check(EnumFancyDressUIType.Appellation, EnumSystemOpen.Appellation, Appellations);
        Check(EnumFancyDressUIType.Fashion, EnumSystemOpen.Fashion, Fashions);
        Check(EnumFancyDressUIType.Wings, EnumSystemOpen.Wings, Wings);
        Post(FANCY_DRESS_REFRESH_RED_POINT, hungry);
        MainUIRedPointListioner.UpdateRedPointState(EnumSystemOpen.FancyDress, hungry.Count > 0);

        void Check(EnumFancyDressUIType kind, EnumSystemOpen tab, FancyDressBook book)
        {
            if (book.Hungry() is [_, ..] groups) hungry[kind] = groups;
            MainUIRedPointListioner.UpdateRedPointState(tab, hungry.ContainsKey(kind));
        }
    }

    public void RegisterMessageHandler()
    {
        var net = NetManager.Instance;
        net.Register<GCPushSalutationInfo>(MessageID.GCPushSalutationInfo, (_, push) =>
            Take(Appellations, push.Operate, push.SalutationsList.Select(Record)));
        net.Register<GCPushClothesInfo>(MessageID.GCPushClothesInfo, (_, push) =>
            Take(Fashions, push.Operate, push.ClothessList.Select(Record)));
        net.Register<GCPushLimbInfo>(MessageID.GCPushLimbInfo, (_, push) => Take(Wings, push.Operate, push.LimbsList.Select(Record)));
        net.Register<GCAddSalutationExpResult>(MessageID.GCAddSalutationExpResult, (_, fed) =>
            Fed(Appellations, fed.Result, fed.HasSalutation ? Record(fed.Salutation) : null));
        net.Register<GCAddClothesExpResult>(MessageID.GCAddClothesExpResult, (_, fed) =>
            Fed(Fashions, fed.Result, fed.HasClothes ? Record(fed.Clothes) : null));
        net.Register<GCAddLimbExpResult>(MessageID.GCAddLimbExpResult, (_, fed) =>
            Fed(Wings, fed.Result, fed.HasLimb ? Record(fed.Limb) : null));
    }

    protected override void OnLoad()
    {
        MessageController.Instance.AddNotification(PLAYER_ATTRIBUTE_LEVEL_CHANGE, handleLevelUp);
        MessageController.Instance.AddNotification(PLAYER_ATTRIBUTE_VIP_LEVEL_CHANGE, handleLevelUp);
        base.OnLoad();
    }

    protected override void OnRelease()
    {
        MessageController.Instance.RemoveNotification(PLAYER_ATTRIBUTE_LEVEL_CHANGE, handleLevelUp);
        MessageController.Instance.RemoveNotification(PLAYER_ATTRIBUTE_VIP_LEVEL_CHANGE, handleLevelUp);
    }

    static FancyDressRecord Record(Salutation one) => new(one.TemplateID, one.Exp, one.Power, one.GroupID);

    static FancyDressRecord Record(Clothes one) => new(one.TemplateID, one.Exp, one.Power, one.GroupID);

    static FancyDressRecord Record(Limb one) => new(one.TemplateID, one.Exp, one.Power, one.GroupID);

    void handleLevelUp(Notification notification) => CheckRedPoint();

    void Take(FancyDressBook book, int operate, IEnumerable<FancyDressRecord> records)
    {
        book.Take(records, complete: operate == 0);
        CheckRedPoint();
    }

    void Fed(FancyDressBook book, int result, FancyDressRecord? record)
    {
        if (result == 0 || record is null) return;
        book.Take([record], complete: false);
        Post(book.Notification, record);
        CheckRedPoint();
    }
}
