using Engine.UI;

/// <summary>The page of the item exchange: what can be had now stands first, what is gone last.</summary>
[Control("Preference_NodeStyleF")]
public sealed class PreferenceNodeStyleF : PreferencePage<PreferenceLogicItemExchange>
{
    [Child("viewContent/table")] readonly Table table = null!;

    protected override void Show(PreferenceLogicItemExchange logic)
    {
        var main = logic.GetTempletData()!.TempletInfo;
        ShowHead(main.Message1, main.Banner);
        table.Show(logic.GetAllData().OrderBy(Place));

        static (bool, EnumGameRewardState, int) Place(PropExchangeData offer) =>
            (offer.GetRewardState() != EnumGameRewardState.CanGet, offer.GetRewardState(), offer.TempletInfo.Id);
    }
}
