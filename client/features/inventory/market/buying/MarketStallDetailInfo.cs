/*
 * Shows the purchase that MarketStallManager holds in BuyData and keeps no copy of its own.
 * RefreshContent redraws everything when the page or the choice changes; the stepper writes a new
 * count into the purchase and has only the sum redrawn. Buying goes through the same purchase,
 * which asks for payment and sends the request.
 */
using Engine.UI;

/// <summary>The chosen listing: what it is, how many of it the player wants, and what they cost.</summary>
[Control("MarketStall_DetailInfo")]
public sealed class MarketStallDetailInfo : Component
{
    [Child("goods")] readonly MarketStallGoods goods = null!;
    [Child("btnCompare")] readonly Button _btnCompare = null!;
    [Child("btnBuy")] readonly Button _btnBuy = null!;
    [Child("labMySelf")] readonly Node _labMySelf = null!;
    [Child("pile")] readonly Node _objNumber = null!;
    [Child("pile/count")] readonly Stepper count = null!;
    [Child("pile/labPrice")] readonly Label _labPrice = null!;
    [Child("labSumPrice")] readonly Label _labSumPrice = null!;

    static MarketStallBuyData Purchase => MarketStallManager.Instance.BuyData;

    public void RefreshContent()
    {
        Node.Active = Purchase.DetailInfo is not null;
        if (Purchase.DetailInfo is not { } listing) return;
        bool isPiece = listing.Bid == (int)EnumBID.Equip;
        // Only equipment has attributes of its own to show; other goods are described by their
        // row, so they pass null.
        goods.Show(listing.Bid, listing.Sid, listing.Num, isPiece ? MarketStallManager.CreateEquiinfo(listing) : null);
        _labMySelf.Active = EntityManager.IsUser(listing.PlayerID);
        // The player's own listings stand among the others, and get the note in place of the
        // button to buy.
        _btnBuy.Node.Active = !_labMySelf.Active;
        // Comparing needs a piece whose row exists and for which EquipModule finds a rival.
        _btnCompare.Node.Active = isPiece && EquipPrototype.Of(listing.Sid) is { } row && EquipModule.Instance.GetRival(row) is not null;
        // For goods that don't pile the stepper is hidden, and the count stays at the 1 that
        // Initial has set.
        _objNumber.Active = MarketStallManager.IsPile(listing.Bid, listing.Sid);
        _labPrice.Text = $"{listing.Price}";
        RefreshSumPrice();
        RefreshCount();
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
        // The purchase limits the wanted count, so the sum is worked out from Purchase.Count and
        // not from the argument.
        Purchase.SetBuyCount(wanted);
        RefreshSumPrice();
    }

    void RefreshCount() => count.Set(Purchase.Count, least: 1, Purchase.GetMaxCount());

    void RefreshSumPrice() => _labSumPrice.Text = CostRewardHelper.GetCostContent((int)EnumAttributeType.Gold, Purchase.GetSumPrice());

    static void Compare()
    {
        if (Purchase.DetailInfo is { } listing)
            TipsManager.Instance.ShowEquipTips(MarketStallManager.CreateEquiinfo(listing), EnumItemViewType.Other);
    }
}
