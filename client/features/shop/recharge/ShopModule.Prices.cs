using System.Globalization;

/// <summary>What the products cost, in the words of the table or of the platform's store.</summary>
public sealed partial class ShopModule
{
    const float hundredths = 100;

    readonly Dictionary<string, string> dictPrice = [];

    /// <summary>Hundredths, by product.</summary>
    public Dictionary<string, int> IosAreaPrice { get; } = [];

    static List<ChargePrototype> Products => ChargePrototype.All;

    public string GetItemPrice(string productId) => (Game.Instance.languageType is EnumLanguageType.CN or EnumLanguageType.DROVIK
        ? Products.Find(row => row.ProductIds == productId)?.Desc
        : dictPrice.GetValueOrDefault(productId)) ?? "null";

    /// <summary>Asks the store for all prices. Until it answers, a product's name stands for its price.</summary>
    public void GetItemPrice()
    {
        foreach (var row in Products) dictPrice.TryAdd(row.ProductIds, row.Name);
        Platform.GetPayInfo(string.Join(',', Products.Select(row => row.ProductIds)));
    }

    public void OnGetItemPriceCallBack(string json)
    {
        if (!IsAnswer(json) || JsonMap.Read(json) is not { } products) return;
        foreach (string product in products.Keys)
            if (JsonMap.Read(products.Text(product)) is { } details && details.Has("price")) dictPrice[product] = details.Text("price");
    }

    public void OnIosAreaPrice(string json)
    {
        if (!IsAnswer(json) || JsonMap.Read(json) is not { } products) return;
        foreach (string product in products.Keys)
            if (AmountIn(products.Text(product)) is { } amount && IosAreaPrice.TryAdd(product, (int)MathF.Floor(amount * hundredths)))
                LogCtrl.Debug($"Key:{product} price:{IosAreaPrice[product]}");
    }

    static bool IsAnswer(string text) => text != "" && !text.Contains("null", StringComparison.OrdinalIgnoreCase);

    /// <summary>The number in a price like "USD 4.99".</summary>
    static float? AmountIn(string price) =>
        price.Split(' ') is [_, var number, ..] && float.TryParse(number, CultureInfo.InvariantCulture, out float amount) ? amount : null;
}
