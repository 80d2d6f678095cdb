/// <summary>The item exchange shows which of its offers the bag can pay for now.</summary>
public sealed class ExchangeItems : ItemHandler
{
    public override void OnBagChanged() => PreferenceManager.Instance.RefreshActivity(PreferenceModule.PropExchange);
}
