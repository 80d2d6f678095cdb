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

    EnumRecoveryType _curType => Param<EnumRecoveryType>(0);
    RewardRecoveryPrototype _data => Param<RewardRecoveryPrototype>(1);

    int _curCount => count.Value;

    public override void OnLoad()
    {
        if (ActivityPrototype.Of(_data.activityId) is { } activity)
            Utilities.SetItemIcon(_texIcon, activity.Icon, makePix: false);
        _labName.Text = _data.Name;
        count.Changed += _ => SetCurrentCount();
        _btnConfirm.OnClick(() => GiftManager.SendMsgRecovery(_data.PrototypeId, _curCount, _data.CostOf(_curType, _curCount), _curType));
        this.Follow(SetCurrentCount, GiftNodeRewardRecovery.Changes);
    }

    void SetCurrentCount()
    {
        int left = GiftManager.GetRecoveryRewardCount(_data.PrototypeId);
        if (left < 1)
        {
            Close();
            return;
        }
        count.Set(_curCount, least: 1, most: left);
        _labExp.Text = $"{_data.ExpOf(_curType, _curCount)}";
        var cost = _data.CostOf(_curType, _curCount);
        UIItemFreshUtility.FreshUIItemWithName(_itemCost, cost);
        UIItemFreshUtility.FreshUICostGameReward(_itemHas, cost, EFreshCountType.OwnNum);
    }
}
