using Engine.UI;

/// <summary>A bonus of a car or of its team.</summary>
[Control("RunBusinessInfoAttributeItem")]
public sealed class RunBusinessAttributeItem : Component, ICell<AttributeDataLong>
{
    [Child("labName")] readonly Label _labName = null!;

    public void Show(AttributeDataLong bonus) => _labName.Text = bonus.Key switch
    {
        CommodityCarData.ShieldKey => Lang.RunBusiness_Shield.With(bonus.Value),
        CommodityCarData.BottomRateKey => Lang.RunBusiness_BottomRate.With(bonus.Value),
        _ when CharacterHelp.GetAttributeName(bonus.Key) is { Length: > 0 } name =>
            $"{name}:{CharacterHelp.AmountOf(bonus.Key, bonus.Value)}",
        _ => "",
    };
}
