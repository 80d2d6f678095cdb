/// <summary>Asks whether locked bag slots are worth their price, and buys them.</summary>
static class SlotPurchase
{
    public static void Offer(int count)
    {
        var money = (EnumAttributeType)SystemPrototype.GetOpenPackageNumCost(out int price);
        // Widened before multiplying, so a large product does not wrap: 50,000,000 times 50 is
        // 2,500,000,000, more than an int holds.
        long total = (long)price * count;
        string green = SystemPrototype.GetColorStringByColor(SystemPrototype.GreenColor);
        string ink =
            CostMoneyHelper.MoneyEnough(money, total, true) ? green : SystemPrototype.GetColorStringByColor(SystemPrototype.RedColor);
        // The total is green or red by whether the money is enough; the count of slots is green
        // either way.
        string question = Lang.Package_OpenCost.With(ink, total, NameOf(money), green, count);
        Question.Ask(question, Buy);

        void Buy()
        {
            // Tested again, because the money may have changed while the question stood open. The
            // price and count stay those that were asked.
            if (!CostMoneyHelper.MoneyEnough(money, total, true)) MessageTipsManager.ShowMoneyNotEnoughMessage(money);
            else CostMoneyHelper.Pay(money, total, () => PackageModule.SendOpenNewPack(count));
        }
    }

    static string NameOf(EnumAttributeType money) => money switch
    {
        EnumAttributeType.YuanBao => Lang.Yuanbao,
        EnumAttributeType.LockYuanBao => Lang.LockYuanBao,
        EnumAttributeType.Gold => Lang.Gold,
        EnumAttributeType.Coin => Lang.Coin,
        _ => "",
    };
}
