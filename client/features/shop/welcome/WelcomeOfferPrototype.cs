/// <summary>An offer that a player gets once, for a payment: the first recharge's prize, or the novice gift.</summary>
public abstract partial class WelcomeOfferPrototype : BasePrototype
{
    const int opensShop = 1;

    RewardsByCareer rewards = new("");

    /// <summary>1 leads to the shop; any other buys <see cref="PayId"/>.</summary>
    public int ButtonType { get; private set; }

    /// <summary>0 for any product.</summary>
    [Row<ChargePrototype>] public int PayId { get; private set; }

    public string reward { get; private set; } = "";
    public string ChargeMoney { get; private set; } = "";
    public string RewardMoney { get; private set; } = "";

    public List<GameReward> UserRewards => rewards.OfUser;

    public List<GameReward> GetReward(int profession, int race) => rewards.Of(profession, race);

    /// <summary>Leads to the recharge page, or asks whether to order the offer's own product.</summary>
    public void GoToPay(bool withFirstBonus)
    {
        if (ButtonType == opensShop) RechargePage.Open(closeOthers: true);
        else if (ChargePrototype.Of(PayId) is { } product)
        {
            int bonus = withFirstBonus ? ChargePrototype.AmountOf(product.FirstGet) : 0;
            string question = Lang.WelcomeOffer_Confirm.With(product.PriceText, ChargePrototype.AmountOf(product.Get), bonus, RewardMoney);
            var order = Clicks.Handler(() => ShopModule.SendCreateOrder(PayId));
            UIControlCenter.UIPanelManager.OpenDoubleMessageBox(question, order, needSort: true);
        }
    }

    protected override void OnLoadData(XmlRow element) => rewards = new(reward);
}
