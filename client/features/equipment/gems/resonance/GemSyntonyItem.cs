using Engine.UI;

/// <summary>A bonus of the resonance that is shown.</summary>
public sealed class GemSyntonyItem : Component
{
    const int hundredths = 2, percent = 3;      // display rules

    [Child("name")] readonly Label lblName = null!;
    [Child("active")] readonly Node lblActive = null!;

    public void Init(SyntonyData data, bool isWorking)
    {
        var attribute = InitPrototype.Of(data.AttrId);
        string unit = attribute?.displayRules is hundredths or percent ? "%" : "";
        lblName.Text = $"{attribute?.Name} + {AttributeData.ConverRate(data.AttrId, data.AttrValue)}{unit}";
        lblActive.Active = isWorking;
    }
}
