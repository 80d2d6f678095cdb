using Engine.UI;

/// <summary>An activity with missed runs. A single run is made up for at once; of several, a window asks how many.</summary>
[Control("Gift_RewardRecoveryItem")]
public sealed class GiftRewardRecoveryItem : Component, ICell<RewardRecoveryPrototype>
{
    [Child("labName")] readonly Label _labName = null!;
    [Child("labNumber")] readonly Label _labNumber = null!;
    [Child("labExp")] readonly Label _labExp = null!;
    [Child("prices")] readonly RecoveryPrices prices = null!;

    public void Show(RewardRecoveryPrototype row)
    {
        int runs = GiftManager.GetRecoveryRewardCount(row.PrototypeId);
        (_labName.Text, _labNumber.Text) = (row.Name, $"{runs}");
        _labExp.Text = $"{GiftManager.Instance.CalclateExp(runs, row.expRatio, expRate: 1)}";
        prices.Show(EnumRecoveryType.Normal, EnumRecoveryType.Perfect, type => row.CostOf(type, runs), type =>
        {
            if (runs == 1) GiftManager.SendMsgRecovery(row.PrototypeId, runs, row.CostOf(type, runs), type);
            else Screens.OpenMutexUI(EnumUIType.Panel_GiftRewardRecoveryUI, [type, row]);
        });
    }
}
