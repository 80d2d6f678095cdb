/*
 * Shows a red packet's sender, text and totals, the list of shares and what the player himself
 * got. SetUI checks the parameter and hands it to Refresh, which reads everything from that one
 * RedPackInfo and asks RedPacketManager whether it is empty and which share is the player's.
 */
using Engine.UI;

/// <summary>Who has got how much of a red packet. Parameter: its <see cref="RedPackInfo"/>.</summary>
public sealed class RedPacketDetailPanel : WindowUI
{
    [Child("Head/playerName")] readonly Label sender = null!;
    [Child("Head/desc")] readonly Label desc = null!;
    [Child("Head/professionIcon")] readonly Picture professionIcon = null!;
    [Child("Head/money")] readonly Label ownShare = null!;
    [Child("Head/money/moneyIcon")] readonly Picture ownIcon = null!;
    [Child("Head/emptyTag")] readonly Node emptyTag = null!;
    [Child("totalMoney")] readonly Label totalMoney = null!;
    [Child("totalMoney/moneyIcon")] readonly Picture totalIcon = null!;
    [Child("totalNum")] readonly Label totalNum = null!;
    [Child("listview")] readonly CellList listview = null!;

    protected override bool ClosesOnClickBeside => true;

    public override void SetUI(object?[] uiParams)
    {
        // A null first parameter fails the type pattern as well and ends in the last branch.
        if (uiParams is [RedPackInfo info, ..]) Refresh(info);
        else if (uiParams is []) LogCtrl.Error("红包详细信息界面   参数数量为0  ,无法显示红包详细信息");
        else LogCtrl.Error("红包详细信息界面  参数错误  ,无法显示红包详细信息");
    }

    static string TextOf(RedPackInfo info)
    {
        if (info.OperaType != (int)RedPacketPrototype.EnumType.System) return LocalizationConfig.AnalyzeSystemMessage(info.Desc);
        // For this type Name holds the number of a GloryPrototype row, whose name is shown; text
        // that isn't a number, or a missing row, gives an empty line.
        return int.TryParse(info.Name, out int glory) ? GloryPrototype.Of(glory)?.Name ?? "" : "";
    }

    void Refresh(RedPackInfo info)
    {
        var currency = (EnumAttributeType)info.MoneyType;
        sender.Text = info.PlayerName;
        desc.Text = TextOf(info);
        totalMoney.Text = $"{info.Money}";
        totalNum.Text = $"{info.Num}";
        Utilities.SetItemIcon(professionIcon, Portraits.Sign(info.Profession), makePix: false);
        CostMoneyHelper.SetMoneyIcon(totalIcon, currency);
        CostMoneyHelper.SetMoneyIcon(ownIcon, currency);

        bool isEmpty = RedPacketManager.IsEmpty(info);
        // The best share is settled only when no more can be taken, so until then nobody is
        // marked. Of the shares 5, 9 and 9, the first 9 wins; shares of 0 don't compete.
        var best = isEmpty ? info.infoList.Where(share => share.TakeMoney > 0).MaxBy(share => share.TakeMoney) : null;
        listview.Show(info.infoList.Select(share => new RedPacketPlayerReceiver(share, currency, share.PlayerId == best?.PlayerId)));

        // Null when he has no share; the amount is then hidden.
        var own = RedPacketManager.OwnShare(info);
        (ownShare.Node.Active, ownShare.Text) = (own is not null, $"{own?.TakeMoney}");
        // Shown when he came too late: the packet is empty and he has no share. While shares are
        // left, neither this mark nor an amount appears for him.
        emptyTag.Active = own is null && isEmpty;
    }
}
