using Engine.UI;

/// <summary>
/// What the rows of all rankings have in common, the part "rankLine": place or medal, portrait, honour, name and VIP level.
/// A click on somebody else's opens the player menu.
/// </summary>
public sealed class RankLine : Component
{
    public const int Unranked = -1;
    const int firstMedal = 2400, medals = 3;
    const float aboveVip = 10;

    [Child("rank")] readonly Label LblRank = null!;
    [Child("txRank")] readonly Picture TxRank = null!;
    [Child("nameObject/job")] readonly Picture TxJob = null!;
    [Child("nameObject/touxian")] readonly Picture TxTouxian = null!;
    [Child("nameObject/name")] readonly Label LblName = null!;
    [Child("nameObject/labVip")] readonly Label LblVip = null!;
    [Child("own")] readonly Node ownMark = null!;

    /// <summary>The player at this computer, for a list that he isn't in.</summary>
    public static RankInfo OfUser() => EntityManager.User is not { } user ? new() : new()
    {
        PlayerId = user.entityId, PlayerName = user.entityName, Level = user.level, PeakLevel = user.peakLevel, Career = user.profession,
        VipLevel = user.VIPLevel, WarGroupName = user.warGroupName, TitleId = user.GetIntAttribute((int)EnumAttributeType.HonorTitle),
    };

    /// <summary>For rows that have a place, but no player.</summary>
    /// <param name="index">From 0, or <see cref="Unranked"/>.</param>
    public static void ShowPlace(Label number, Picture medal, int index)
    {
        bool hasMedal = index is >= 0 and < medals;
        (medal.Node.Active, number.Node.Active) = (hasMedal, !hasMedal);
        if (hasMedal) Utilities.SetItemIcon(medal, SystemPrototype.GetStringParam(firstMedal + index), makePix: false);
        else number.Text = index < 0 ? Lang.Rank_NotInList : $"{index + 1}";
    }

    /// <param name="index">From 0, or <see cref="Unranked"/>.</param>
    public void Show(int index, RankInfo info)
    {
        ShowPlace(LblRank, TxRank, index);
        LblName.Text = info.PlayerName;
        LblName.Node.LocalPosition = LblName.Node.LocalPosition with { Y = info.VipLevel > 0 ? aboveVip : 0 };
        LblVip.Node.Active = info.VipLevel > 0;
        LblVip.Text = Lang.Chat_Vip.With(info.VipLevel);
        TxJob.Node.Active = info.PlayerId > 0 && info.Career > 0;
        if (TxJob.Node.Active) Utilities.SetItemIcon(TxJob, Portraits.Sign(info.Career), makePix: false);
        HonorTitlePrototype.ShowBadge(TxTouxian, info.TitleId);
        ownMark.Active = info.PlayerId == EntityManager.UserId;
        Node.OnClick(() => self_Click(info));
    }

    static void self_Click(RankInfo info)
    {
        GiftManager.HideTipsGameReward();
        if (info.PlayerId < 1 || info.PlayerId == EntityManager.UserId) return;
        FriendManager.OpenFriendOperateTip(FriendManager.CreateFriendInfo(info.PlayerId, info.PlayerName, info.Level, info.Career));
    }
}
