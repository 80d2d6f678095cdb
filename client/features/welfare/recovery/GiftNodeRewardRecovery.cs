using Engine.UI;
using static NotificationNames;

/// <summary>The page of a missed day's runs.</summary>
[Control("Gift_NodeRewardRecovery")]
public sealed class GiftNodeRewardRecovery() : WelfarePage(Changes)
{
    /// <summary>What changes the runs, their experience, or what the player can pay.</summary>
    public static readonly string[] Changes =
        [GIFT_REWARD_RECOVERY, REFRESH_PACKAGE_ALL_ITEM, REFRESH_PACKAGE_ITEM, REFRESH_USER_ATTRIBUTE];

    [Child("viewContent")] readonly CellList rows = null!;
    [Child("labEmpty")] readonly Node _labEmpty = null!;
    [Child("sprNode")] readonly Node _sprNode = null!;
    [Child("head/desc")] readonly Label _labDes = null!;
    [Child("sprNode/prices")] readonly RecoveryPrices prices = null!;

    public override void OnRelease() => GiftManager.Instance.IsTempRewardRecovery = false;

    protected override void Build()
    {
        GiftManager.Instance.IsTempRewardRecovery = true;
        GiftModule.Instance.SeeRecovery();
        _labDes.Text = Lang.Recovery_Description;
    }

    protected override void Refresh()
    {
        var left = GiftManager.GetAllRecoveryDatas();
        rows.Show(left);
        (_sprNode.Active, _labEmpty.Active) = (left is not [], left is []);
        if (left is []) return;
        prices.Show(EnumRecoveryType.EasyNormal, EnumRecoveryType.EasyPrefect, GiftManager.GetRecoveryCost,
            type => GiftManager.SendMsgRecovery(0, 0, GiftManager.GetRecoveryCost(type), type));
    }
}
