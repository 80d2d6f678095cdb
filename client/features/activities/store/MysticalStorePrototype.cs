/*
 * Wraps a record of the trader's table and turns its texts into typed values whenever a property
 * is read; nothing is cached. Prices go through ReadPrice, which PerCentOff relies on, and shown
 * texts through the localization. The logic makes one MysticalStoreData from each of these and
 * keeps the first as the store's head.
 */
using System.Globalization;
using static LocalizationConfig;

/// <summary>A ware of the wandering trader as the server tells it. The store's first also holds its words and rules.</summary>
public sealed class MysticalStorePrototype
{
    const int noEffect = -1;

    readonly MysterShopConfig record;

    MysticalStorePrototype(MysterShopConfig record) => this.record = record;

    public int Id => record.Id;

    /// <summary>The store's activity.</summary>
    public int Type => record.Type;

    public string ItemId => record.ItemId;

    /// <summary>How often it can be bought; 0 for no limit.</summary>
    public int Times => record.Times;

    public int FreeTime => record.FreeTime;

    /// <summary>The wares in the showcase.</summary>
    public List<int> ItemShow => BasePrototype.GetPrototypeListInt(record.ItemShow);

    /// <summary>
    /// "12" gives 12; "0" and text that is no whole number give -1.
    /// </summary>
    public int EffectId => int.TryParse(record.EffectId, out int effect) && effect != 0 ? effect : noEffect;
    public StorePrice RefreshPrice => ReadPrice(record.RefreshPrice);
    public StorePrice CostPrice => ReadPrice(record.CostPrice);
    public StorePrice DiscountPrice => ReadPrice(record.DiscountPrice);
    public string Name => GetLocalizationSplitString(record.Name);
    public string Message1 => GetLocalizationSplitString(record.Message1);
    public string Message => GetLocalizationSplitString(record.Message);
    public string Discount => GetLocalizationSplitString(record.Discount);
    public string TimeShow => GetLocalizationSplitString(record.TimeShow);

    /// <summary>Cut towards zero.</summary>
    public int PerCentOff => CostPrice.Amount is > 0 and var full ? (int)((full - DiscountPrice.Amount) / full * 100) : 0;

    public static MysticalStorePrototype ConvertData(MysterShopConfig record) => new(record);

    /// <summary>
    /// "3,250.5" is currency 3 and amount 250.5, and further parts are ignored. Anything else is
    /// logged and becomes currency 0 with amount 0, on each reading.
    /// </summary>
    static StorePrice ReadPrice(string pair)
    {
        if (pair.Split(',') is [var first, var second, ..] && IsNumber(first, out float currency) && IsNumber(second, out float amount))
            return new((EnumAttributeType)(int)currency, amount);
        LogCtrl.Error($"\"{pair}\" is no price.");
        return default;

        // The invariant culture keeps "250.5" the same on a device whose language writes decimals
        // with a comma.
        static bool IsNumber(string text, out float number) => float.TryParse(text, CultureInfo.InvariantCulture, out number);
    }
}
