using Engine.UI;

/// <summary>A share of a red packet; the best is the largest of an empty one.</summary>
public sealed record RedPacketPlayerReceiver(TakeRedPackInfo tempInfo, EnumAttributeType moneyType, bool best);

/// <summary>The line of somebody who has taken a share.</summary>
public sealed class RedPacketPlayerReceiveItem : Component, ICell<RedPacketPlayerReceiver>
{
    [Child("playerName")] readonly Label playerName = null!;
    [Child("moneyIcon")] readonly Picture moneyIcon = null!;
    [Child("money")] readonly Label money = null!;
    [Child("zuijia")] readonly Node bestMark = null!;

    public void Show(RedPacketPlayerReceiver share)
    {
        (playerName.Text, money.Text, bestMark.Active) = (share.tempInfo.PlayerName, $"{share.tempInfo.TakeMoney}", share.best);
        CostMoneyHelper.SetMoneyIcon(moneyIcon, share.moneyType);
    }
}
