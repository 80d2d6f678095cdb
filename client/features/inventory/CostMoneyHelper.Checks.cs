using static EnumAttributeType;

public sealed partial class CostMoneyHelper
{
    /// <param name="exange">Whether the free currency may stand in for the bound one.</param>
    public static bool MoneyEnough(EnumAttributeType moneyType, long money, bool exange)
    {
        if (EntityManager.User is not { } user) return false;
        long owned = Owned(moneyType);
        if (exange && moneyType == LockYuanBao) owned += Owned(YuanBao);
        if (exange && moneyType == Coin) owned += Owned(Gold);
        return owned >= money;

        long Owned(EnumAttributeType type) => user.EntityAttribute?.GetValue((int)type) ?? 0;
    }

    public sealed partial class CostMoney
    {
        /// <summary>Whether the player can pay it so many times; what costs nothing he always can.</summary>
        public bool IsEnough(int times) => money <= 0 || MoneyEnough(moneyType, (long)money * times, exange: true);
    }
}
