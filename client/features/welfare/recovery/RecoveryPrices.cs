using Engine.UI;

/// <summary>The two ways to make up for runs, each with its price and its button.</summary>
public sealed class RecoveryPrices : Component
{
    [Child("costNormal")] readonly UIItemNormalScr _costNormal = null!;
    [Child("costEx")] readonly UIItemNormalScr _costEx = null!;
    [Child("btnGetNormal")] readonly Button _btnGetNormal = null!;
    [Child("btnGetEx")] readonly Button _btnGetEx = null!;

    public void Show(EnumRecoveryType normal, EnumRecoveryType perfect, Func<EnumRecoveryType, GameReward?> costOf,
        Action<EnumRecoveryType> recover)
    {
        UIItemFreshUtility.FreshUICostGameReward(_costNormal, costOf(normal), EFreshCountType.CostOnly);
        UIItemFreshUtility.FreshUICostGameReward(_costEx, costOf(perfect), EFreshCountType.CostWithTotalNum);
        _btnGetNormal.OnClick(() => recover(normal));
        _btnGetEx.OnClick(() => recover(perfect));
    }
}
