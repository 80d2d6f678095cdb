using Engine.UI;

/// <summary>A member in the list of all. The player's own merit is fresher in his attributes than in his record.</summary>
public sealed class WarGroupMemberItem : WarGroupPosSettingMemberItem
{
    [Child("contributeNow")] readonly Label merit = null!;
    [Child("contributeWeek")] readonly Label week = null!;
    [Child("joinTime")] readonly Label joined = null!;
    [Child("onlineTime")] readonly Label lastSeen = null!;

    public override void Show(MemberData member)
    {
        base.Show(member);
        var own = WarGroupManager.Instance;
        if (member.PlayerGuid != EntityManager.UserId) (merit.Text, week.Text) = ($"{member.ContriNow}", $"{member.ContriWeek}");
        else
        {
            merit.Text = own.contributeFreeze >= 1 ? $"{own.contributeNow}({own.contributeFreeze})" : $"{own.contributeNow}";
            week.Text = $"{own.weekContribute}";
        }
        joined.Text = TimeManager.Instance.GetTimeDayFormat(member.JoinTime);
        lastSeen.Text = member.ExitTime < 1
            ? $"[7BE08A]{Lang.Online}[-]"
            : TimeManager.Instance.GetTimeDiff(member.ExitTime);
    }
}
