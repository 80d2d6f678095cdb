using Engine.UI;

/// <summary>The page with all that the player has of each currency.</summary>
[Control("CharacterAttribute_SubMoney")]
public sealed class CharacterAttributeSubMoney : Component
{
    [Child("DesAttributeNode/View/grid")] readonly Grid lines = null!;

    protected override void OnWake() => this.Listen(NotificationNames.REFRESH_USER_ATTRIBUTE, Fill);

    protected override void OnEnabled() => Fill();

    void Fill()
    {
        if (!Node.ActiveInTree) return;
        lines.Show(CurrencySummaryPrototype.All.Index(),
            (CharacterAttributeSubMoneyItem line, (int Index, CurrencySummaryPrototype Row) entry) =>
                line.SetContent(entry.Row, entry.Index % 2 == 0));
    }
}
