using System.Globalization;

/// <summary>A gift pack for money, as the server describes it.</summary>
/// <param name="VipLimit">The lowest and the highest, as are the next two.</param>
/// <param name="ItmeId">Its rewards, by profession and race.</param>
/// <param name="Disscount">The struck-out price, in percent of the real one.</param>
/// <param name="PriceShow">What it is worth: a currency and an amount.</param>
public sealed record PurchaseGiftPrototype(int Id, int Type, int NextId, Vector2 VipLimit, Vector2 LevelLimt, Vector2 PowerLimt,
    string Name, string ItmeId, string Disscount, int ChargeId, long Time, Vector2 PriceShow, string TopPic, string icon)
{
    public string PriceText => ChargePrototype.Of(ChargeId)?.PriceText ?? "";

    public static PurchaseGiftPrototype ConvertData(OperateBagConfig config) => new(
        config.Id, config.Type, config.NextId, GetVector2ByStr(config.Vip), GetVector2ByStr(config.Level), GetVector2ByStr(config.Power),
        LocalizationConfig.GetLocalizationSplitString(config.Name), config.ItemId, config.Discount, config.ChargeId, config.Time,
        GetVector2ByStr(config.PriceShow), config.TopPic, config.Icon);

    public static Vector2 GetVector2ByStr(string? text)
    {
        if (string.IsNullOrEmpty(text)) return Vector2.Zero;
        if (text.Split(',') is not [var first, var second, ..]) throw new FormatException($"\"{text}\" is no pair of numbers.");
        return new(float.Parse(first, CultureInfo.InvariantCulture), float.Parse(second, CultureInfo.InvariantCulture));
    }
}
