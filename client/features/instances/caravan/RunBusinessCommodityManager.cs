/// <summary>What a merchant has chosen to load, with the room it takes and what it is worth.</summary>
public sealed class RunBusinessCommodityManager : Singleton<RunBusinessCommodityManager>
{
    /// <summary>He has asked a trader for an offer; one that comes before that opens nothing.</summary>
    bool opensScreen;

    /// <summary>Counts by goods; never 0.</summary>
    public OrderedDictionary<int, int> MapSelectCommodity { get; } = [];

    /// <summary>What his identity's level adds to every profit.</summary>
    public int ExtraReward { get; private set; }

    public int SpaceMax { get; private set; }
    public int TempSpace { get; private set; }
    public int TempCommodityPrice { get; private set; }
    public int TempCommodityPriceMin { get; private set; }

    /// <summary>The trader's option that waits for the merchant's attack mode.</summary>
    public NpcInteractivePrototype? TempInteractiveData { get; set; }

    public static OrderedDictionary<int, CommodityData> GetListCommodity() => RunBusinessModule.Current?.GetCommodities() ?? [];

    public static CommodityData? GetCommodity(int id) => RunBusinessModule.Current?.GetCommodity(id);

    /// <summary>The figures of one line of the choice, before a leg raises them.</summary>
    public static (int Profit, int MinProfit, int Space) GetCommodituProfit(CommodityData goods, int count)
    {
        const int whole = 100;
        return (count * goods.price, count * goods.price * goods.drop / whole, count * goods.space);
    }

    public void RefreshIdentity()
    {
        if (IdentityManager.Instance is { HasIdentity: true, LevelRow: { } row }) ExtraReward = row.extraReward;
    }

    public int GetBuyCount(int id) => MapSelectCommodity.GetValueOrDefault(id);

    /// <summary>The most of it that the choice may hold, with what it holds already.</summary>
    public int GetCanBuyCount(CommodityData? goods)
    {
        if (goods is not { space: not 0 }) return 0;
        int free = SpaceMax - TempSpace + GetBuyCount(goods.Id) * goods.space;
        return free == 0 ? GetBuyCount(goods.Id) : Math.Min(free / goods.space, goods.MaxCount);
    }

    /// <summary>False when so many don't fit.</summary>
    public bool BuyCommodity(int id, int count)
    {
        if (GetCanBuyCount(GetCommodity(id)) < count) return false;
        AddCommodityToBuy(id, count);
        RefreshBuyCount();
        return true;
    }

    public void AddCommodityToBuy(int id, int count)
    {
        if (count == 0) MapSelectCommodity.Remove(id);
        else MapSelectCommodity[id] = count;
    }

    public void RefreshBuyCount()
    {
        (TempCommodityPrice, TempCommodityPriceMin, TempSpace) = (ExtraReward, ExtraReward, 0);
        foreach (var (id, count) in MapSelectCommodity)
        {
            if (GetCommodity(id) is not { } goods) continue;
            var line = GetCommodituProfit(goods, count);
            TempCommodityPrice += line.Profit;
            TempCommodityPriceMin += line.MinProfit;
            TempSpace += line.Space;
        }
        MessageController.Instance.SendNotification(NotificationNames.RUNBUSINESS_REFRESH_BUYCOUNT);
    }

    public void ClearCommodityCount()
    {
        MapSelectCommodity.Clear();
        TempSpace = TempCommodityPrice = TempCommodityPriceMin = 0;
    }

    public void SetMaxSpace(int space) => SpaceMax = space;

    public void ConfirmCommodity() => RunBusinessModule.SendMsgCGBuyCommodityOK(MapSelectCommodity);

    public void InteractCommodity()
    {
        if (RunBusinessManager.Instance.HasCommodity())
        {
            MessageTipsManager.ShowMessage(LangStringDefine.RunBusiness_Purchased);
            return;
        }
        ClearCommodityCount();
        opensScreen = true;
        RunBusinessModule.SendMsgCGRunBusinessEntry();
    }

    /// <summary>An offer has come. A shop that is open already shows the new one.</summary>
    public void InitialBuyCommodity()
    {
        if (opensScreen) Screens.OpenMutexUI(EnumUIType.Panel_RunBusinessUI);
        MessageController.Instance.SendNotification(NotificationNames.RUNBUSINESS_REFRESH_COMMODITY, this);
    }

    /// <summary>The server has changed his attack mode.</summary>
    public void IsAutoChangeIdentity(PkModePrototype mode)
    {
        if (mode.PrototypeId != (int)EnumIdentityType.BusinessMan || TempInteractiveData is not { } offer) return;
        TempInteractiveData = null;
        if (IsMadeHere(offer)) InteractCommodity();
    }

    /// <summary>Nothing of it is meant for the next character.</summary>
    public void ClearModule()
    {
        ClearCommodityCount();
        (ExtraReward, TempInteractiveData) = (0, null);
    }

    /// <summary>The mode may have been refused while he stood before the trader, and change much later and elsewhere.</summary>
    static bool IsMadeHere(NpcInteractivePrototype offer) => EntityManager.Instance.MapCharacter.Values.Any(entity =>
        entity is NPCEntity { npcPrototype: { } row } && row.InteractionID.Contains(offer.PrototypeId)
        && InteractManager.IsInInteractionDistance(entity));
}
