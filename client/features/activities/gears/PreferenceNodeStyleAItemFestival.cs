/// <summary>A day of the festival fund: its free gear and its paid one, side by side.</summary>
[Control("Preference_NodeStyleAItemFestival")]
public sealed class PreferenceNodeStyleAItemFestival : Component, ICell<RechargeOperateData>
{
    [Child("free")] readonly ClaimRow free = null!;
    [Child("paid")] readonly ClaimRow paid = null!;

    public static bool IsDone(RechargeOperateData gear) =>
        gear.RechargeCondition.GetRewardState() == EnumGameRewardState.Finish
        && gear.RechargeCondition2?.GetRewardState() == EnumGameRewardState.Finish;

    public void Show(RechargeOperateData gear)
    {
        var freeHalf = GearClaims.OfFreeHalf(gear);
        paid.Show(GearClaims.Of(gear));
        free.Node.Active = freeHalf is not null;
        if (freeHalf is not null) free.Show(freeHalf);
    }
}
