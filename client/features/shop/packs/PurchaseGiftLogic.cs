/// <summary>The gift packs of one activity, and the choice of the one to offer.</summary>
public sealed class PurchaseGiftLogic
{
    readonly Dictionary<int, PurchaseGiftPrototype> _mapData = [];
    readonly Dictionary<int, PurchaseGiftData> PurchaseGiftInfo = [];
    bool NeedPush = true;

    public PurchaseGiftData? ShowMsg { get; private set; }
    public bool HasPurchaseGift => ShowMsg is { IsOffered: true } pack && pack.EndTime > TimeManager.GetTimeStamp();
    public PurchaseGiftPrototype? TempletInfo => HasPurchaseGift ? _mapData[ShowMsg!.TemplateId] : null;

    public static void Tell(PurchaseGiftState state) =>
        MessageController.Instance.SendNotification(NotificationNames.PURCHASEGIFTUI_REFRESH, null, null, state);

    public string GetMainEndTime() =>
        ShowMsg is { EndTime: > 0 and var end } ? Utilities.GetTimeColddownString(end - TimeManager.GetTimeStamp()) : "00:00:00";

    public string GetEndTime() =>
        ShowMsg is { EndTime: > 0 and var end } ? TimeManager.Instance.GetLeftTime(end, showMinutes: true, hasSeconds: true) : "";

    /// <summary>The first of an id stays. The very same comes again after a broken line.</summary>
    public void AddDataToMap(PurchaseGiftPrototype template)
    {
        if (!_mapData.TryAdd(template.Id, template) && _mapData[template.Id] != template)
            LogCtrl.Error($"PurchaseGiftPrototype 重复的配表数据 id={template.Id}     type={template.Type}");
    }

    public void RefreshInfo(IEnumerable<OperateBagMsg> states)
    {
        foreach (var state in states) PurchaseGiftInfo[state.TemplateId] = new(state.TemplateId, state.Status, state.EndTime);
        ResfeshPurchaseGiftInfo();
    }

    public void ResfeshPurchaseGiftInfo()
    {
        ShowMsg = PurchaseGiftInfo.Values.Where(pack => pack.IsOffered && CheckLimit(pack.TemplateId)).MinBy(pack => pack.TemplateId);
        if (NeedPush) OpenUIManager.Instance.AddOpenAction(OpenOrder.PurchaseGiftUI, OpenUnasked);
        NeedPush = false;
        Tell(PurchaseGiftState.RefreshAll);
    }

    public bool CheckLimit(int templateId)
    {
        if (EntityManager.User is not { } user || !_mapData.TryGetValue(templateId, out var pack)) return false;
        return Fits(EnumAttributeType.VIPLevel, pack.VipLimit) && Fits(EnumAttributeType.Level, pack.LevelLimt)
            && Fits(EnumAttributeType.Fighting, pack.PowerLimt);

        bool Fits(EnumAttributeType attribute, Vector2 range) =>
            user.GetIntAttribute((int)attribute) is var value && range.X <= value && value <= range.Y;
    }

    public void ClosePurchase()
    {
        _mapData.Clear();
        PurchaseGiftInfo.Clear();
        ShowMsg = null;
        Tell(PurchaseGiftState.RefreshAll);
    }

    void OpenUnasked() => PopUps.Announce(EnumUIType.PurchaseGiftUI, () => HasPurchaseGift);
}
