using Engine.UI;

/// <summary>A member with his seat and all the merit that he has earned.</summary>
public class WarGroupPosSettingMemberItem : WarGroupPlayerRow, ICell<MemberData>
{
    [Child("post")] readonly Label post = null!;
    [Child("contributeHistory")] readonly Label earned = null!;

    public virtual void Show(MemberData member)
    {
        ShowPlayer(member.Career, member.Name, member.Level, member.FightScore);
        post.Text = WarGroupPowerPrototype.GetPowerName(member.Position);
        earned.Text = $"{(member.PlayerGuid == EntityManager.UserId ? WarGroupManager.Instance.contributeAll : member.ContriAll)}";
    }
}
