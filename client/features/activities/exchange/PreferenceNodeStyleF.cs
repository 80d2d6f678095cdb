using Engine.UI;

/// <summary>The page of the item exchange: what can be had now stands first, what is gone last.</summary>
[Control("Preference_NodeStyleF")]
public sealed class PreferenceNodeStyleF : PreferencePage<PreferenceLogicItemExchange>
{
    [Child("viewContent/table")] readonly Table table = null!;

    /// <summary>Rows stay where they are while he looks: a repeated click must not spend his items on another offer.</summary>
    readonly List<PropExchangeData> order = [];

    public override void OnEnableUI()
    {
        order.Clear();
        base.OnEnableUI();
    }

    protected override void Show(PreferenceLogicItemExchange logic)
    {
        var main = logic.GetTempletData()!.TempletInfo;
        ShowHead(WithDayStart(main.Message1), main.Banner);
        var offers = logic.GetAllData().OrderBy(Place).ToList();
        order.AddRange([.. offers.Except(order)]);
        table.Show(order.Intersect(offers));

        static (bool, EnumGameRewardState, int) Place(PropExchangeData offer) =>
            (offer.GetRewardState() != EnumGameRewardState.CanGet, offer.GetRewardState(), offer.TempletInfo.Id);
    }
}
