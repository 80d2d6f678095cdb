using Engine.UI;

/// <summary>Asks how many runs of one activity are to be made up for. Its parameters are the way and the row.</summary>
public sealed class GiftRewardRecoveryUI : WindowUI
{
    [Child("TopNode/texIcon")] readonly Picture _texIcon = null!;
    [Child("TopNode/labName")] readonly Label _labName = null!;
    [Child("TopNode/labExp")] readonly Label _labExp = null!;
    [Child("TopNode/count")] readonly Stepper count = null!;
    [Child("itemCost")] readonly UIItemNormalScr _itemCost = null!;
    [Child("itemHas")] readonly UIItemNormalScr _itemHas = null!;
    [Child("btnConfirm")] readonly Button _btnConfirm = null!;

    protected override bool ClosesOnClickBeside => true;

    EnumRecoveryType Way => Param<EnumRecoveryType>(0);
    RewardRecoveryPrototype Row => Param<RewardRecoveryPrototype>(1);

    public override void OnLoad()
    {
        if (PrototypeManager.Instance.GetPrototype<ActivityPrototype>(Row.activityId) is { } activity)
            Utilities.SetItemIcon(_texIcon, activity.Icon, makePix: false);
        _labName.Text = Row.Name;
        count.Changed += _ => Refresh();
        _btnConfirm.OnClick(() => GiftManager.SendMsgRecovery(Row.PrototypeId, count.Value, Row.CostOf(Way, count.Value), Way));
        this.Follow(Refresh, GiftNodeRewardRecovery.Changes);
    }

    void Refresh()
    {
        int left = GiftManager.GetRecoveryRewardCount(Row.PrototypeId);
        if (left < 1)
        {
            Close();
            return;
        }
        count.Set(count.Value, least: 1, most: left);
        _labExp.Text = $"{Row.ExpOf(Way, count.Value)}";
        var cost = Row.CostOf(Way, count.Value);
        UIItemFreshUtility.FreshUIItemWithName(_itemCost, cost);
        UIItemFreshUtility.FreshUICostGameReward(_itemHas, cost, EFreshCountType.OwnNum);
    }
}
