/// <summary>A price of the wandering trader.</summary>
public readonly record struct StorePrice(EnumAttributeType Currency, float Amount)
{
    public string CurrencyName => InitPrototype.Of((int)Currency)?.Name ?? "";

    /// <summary>Goes on when the player has that much, and else tells him what he lacks.</summary>
    public void IfAffordable(Action send)
    {
        if (Amount <= CostMoneyHelper.Owned(Currency)) send();
        else if (Currency == EnumAttributeType.YuanBao) MessageTipsManager.ShowMessage(LangStringDefine.YuanbaoNotEnough);
        else MessageTipsManager.ShowMessage(LangStringDefine.ItemNotEnough, CurrencyName);
    }
}
