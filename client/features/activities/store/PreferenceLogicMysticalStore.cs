/// <summary>The wandering trader: all his wares, those in his showcase, and those that he offers this player now.</summary>
public sealed class PreferenceLogicMysticalStore(int id) : PreferenceLogicBase(EnumPreferenceLogicType.MysticalStore, id)
{
    /// <summary>
    /// By ware id, with the wares of the whole table, offered or not.
    /// </summary>
    readonly Dictionary<int, MysticalStoreData> mapData = [];

    public override MenuPage Page => MenuPage.Of<PreferenceNodeStyleG>();

    /// <summary>The first row; a logic is never made without one.</summary>
    public MysticalStorePrototype TempletInfo { get; private set; } = null!;

    /// <summary>
    /// A later row with the same id replaces the ware, while the head stays with the first row.
    /// </summary>
    public void AddDataToMap(MysticalStorePrototype row)
    {
        mapData[row.Id] = new(row);
        TempletInfo ??= row;
    }

    public override string GetName() => TempletInfo.Name;

    /// <summary>
    /// A free refresh that is left is what counts as pending here, not a ware that can be bought.
    /// </summary>
    public override bool HasPending() => GetFreeNum() > 0;

    public override bool Refresh(EnumOperateType operateType, EnumPreferenceRefreshIdType refreshType, object[] param) => true;

    public override string GetEndTime() => PreferenceManager.Instance.GetEndTimeString(Id, out _) is not "" and var left
        ? Lang.MysticalStoreTimeOver.With(left)
        : "";

    /// <summary>
    /// The server's count wins once it is told, even when it is 0; until then the table's count
    /// stands in.
    /// </summary>
    public int GetFreeNum() => PreferenceModule.Instance.GetFreeNum(Id) ?? TempletInfo.FreeTime;

    /// <summary>
    /// Empty until the first offer has been told.
    /// </summary>
    public List<MysticalStoreData> GetAllData() => Known(PreferenceModule.Instance.GetBuyInfos(Id)?.Select(ware => ware.TemplateID) ?? []);

    public List<MysticalStoreData> GetShowData() => Known(TempletInfo.ItemShow);

    /// <summary>
    /// Unlike the lists, which skip an unknown ware silently, this logs it and gives null.
    /// </summary>
    public MysticalStoreData? GetData(int goodsId)
    {
        if (!mapData.TryGetValue(goodsId, out var ware)) LogCtrl.Error($"GetData Key is not have :{goodsId}");
        return ware;
    }

    /// <summary>Asks for another offer.</summary>
    public void ExecuteSomething() => PreferenceModule.SendCGMysterShopFresh(Id);

    /// <summary>
    /// The filter keeps the indexer from throwing on an id that the table lacks. Order and repeats
    /// stay: 5, 9, 5 without a ware 9 gives ware 5 twice.
    /// </summary>
    List<MysticalStoreData> Known(IEnumerable<int> ids) => [.. ids.Where(mapData.ContainsKey).Select(ware => mapData[ware])];
}
