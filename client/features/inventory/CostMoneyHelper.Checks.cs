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
}
