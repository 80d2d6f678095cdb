namespace Server;

/// <summary>The two offers that everybody gets once: a prize for the first recharge, and the novice gift.</summary>
sealed class WelcomeOffers : Feature
{
    const int open = 0, paid = 1;

    /// <summary>The novice gift's button shows, but its window stays shut.</summary>
    const int quiet = 2;

    [Table("FirstCharge")]
    sealed record PrizeRow(int Id, int PayId, Rewards Reward, int Level);

    [Table("MustBag")]
    sealed record GiftRow(int Id, int PayId, Rewards Reward, int Level);

    sealed class Welcomed
    {
        public bool Charged, PrizeClaimed, GiftBought, GiftShown;
    }

    PrizeRow Prize => Tables.All<PrizeRow>()[0];
    GiftRow Gift => Tables.All<GiftRow>()[0];

    [On]
    void Claim(Player player, CGGetFirstChargeMsg wish)
    {
        Call.IfRefused(new GCGetFirstChargeResult { ChargeId = wish.ChargeId, Result = 0 });
        var state = player.Kept<Welcomed>();
        Require(wish.ChargeId == Prize.Id && state.Charged, Texts.Claim_NotReached);
        Require(!state.PrizeClaimed, Texts.VipGiftTaken);
        state.PrizeClaimed = true;
        player.Trade(get: Prize.Reward.For(player));
        TellPrize(player);
    }

    [On]
    void Check(Player player, Ordering deed)
    {
        if (deed.Product.Id == Gift.PayId) Require(!player.Kept<Welcomed>().GiftBought, Texts.ShopSoldOut);
    }

    [On]
    void Deliver(Player player, Recharged deed)
    {
        var state = player.Kept<Welcomed>();
        if (!state.Charged && (Prize.PayId == 0 || Prize.PayId == deed.Product.Id))
        {
            state.Charged = true;
            TellPrize(player);
        }
        if (deed.Product.Id != Gift.PayId) return;
        state.GiftBought = true;
        Get<Mail>().GiveOrSend(player, Gift.Reward.For(player));
        TellGift(player, mayOpen: false);
    }

    [On]
    void Grow(Player player, Levelled deed)
    {
        if (player.Session is null) return;
        if (deed.From < Prize.Level) TellPrize(player);
        if (deed.From < Gift.Level) TellGift(player, mayOpen: false);      // nothing is sold in the middle of the story
    }

    /// <summary>Also that it is claimed: his line may have broken before he heard of it.</summary>
    [Tells(Arrival.Shop)]
    void TellPrize(Player player)
    {
        var state = player.Kept<Welcomed>();
        if (state.PrizeClaimed) player.Send(new GCGetFirstChargeResult { ChargeId = Prize.Id, Result = 1 });
        else if (state.Charged || player.Level >= Prize.Level)
            player.Send(new GCFirstChargeInfo { ChargeId = Prize.Id, State = state.Charged ? paid : open });
    }

    [Tells(Arrival.Shop)]
    void GreetWithGift(Player player) => TellGift(player, mayOpen: true);

    /// <summary>Its window opens by itself once; who didn't want it isn't asked again each evening.</summary>
    void TellGift(Player player, bool mayOpen)
    {
        var state = player.Kept<Welcomed>();
        if (state.GiftBought)
        {
            player.Send(new GCMustBagInfo { TemplateId = Gift.Id, State = paid });
            player.Send(new GCGetMustBag { TemplateId = Gift.Id });
        }
        else if (player.Level >= Gift.Level)
        {
            bool opens = mayOpen && !state.GiftShown && Get<OfferWindows>().MayOpen(player);
            state.GiftShown |= opens;
            player.Send(new GCMustBagInfo { TemplateId = Gift.Id, State = opens ? open : quiet });
        }
    }
}
