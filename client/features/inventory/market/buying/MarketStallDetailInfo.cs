using Engine.UI;

/// <summary>The chosen listing: what it is, how many of it the player wants, and what they cost.</summary>
[Control("MarketStall_DetailInfo")]
public sealed class MarketStallDetailInfo : Component
{
    [Child("goods")] readonly MarketStallGoods goods = null!;
    [Child("btnCompare")] readonly Button _btnCompare = null!;
    [Child("btnBuy")] readonly Button _btnBuy = null!;
    [Child("labMySelf")] readonly Node _labMySelf = null!;
    [Child("pile")] readonly Node pile = null!;
    [Child("pile/count")] readonly Stepper count = null!;
    [Child("pile/labPrice")] readonly Label _labPrice = null!;
    [Child("labSumPrice")] readonly Label _labSumPrice = null!;

    static MarketStallBuyData Purchase => MarketStallManager.Instance.BuyData;

    public void RefreshContent()
    {
        if (Purchase.DetailInfo is not { } listing) return;
        bool isPiece = listing.Bid == (int)EnumBID.Equip;
        goods.Show(listing.Bid, listing.Sid, listing.Num, isPiece ? MarketStallManager.CreateEquiinfo(listing) : null);
        _labMySelf.Active = EntityManager.IsUser(listing.PlayerID);
        _btnBuy.Node.Active = !_labMySelf.Active;
        _btnCompare.Node.Active = isPiece;
        pile.Active = MarketStallManager.IsPile(listing.Bid, listing.Sid);
        _labPrice.Text = $"{listing.Price}";
        count.Set(Purchase.Count, least: 1, Purchase.GetMaxCount());
        RefreshSumPrice();
    }

    protected override void OnWake()
    {
        _btnBuy.OnClick(() => Purchase.OnBuy());
        _btnCompare.OnClick(Compare);
        count.Changed += SetCount;
        this.Listen(NotificationNames.REFRESH_USER_ATTRIBUTE, RefreshSumPrice);
    }

    void SetCount(int wanted)
    {
        Purchase.SetBuyCount(wanted);
        RefreshSumPrice();
    }

    void RefreshSumPrice() => _labSumPrice.Text = CostRewardHelper.GetCostContent((int)EnumAttributeType.Gold, Purchase.GetSumPrice());

    static void Compare()
    {
        if (Purchase.DetailInfo is { } listing)
            TipsManager.Instance.ShowEquipTips(MarketStallManager.CreateEquiinfo(listing), EnumItemViewType.Other);
    }
}
