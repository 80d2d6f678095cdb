/*
 * Draws one slot from a TeamMember, or an empty place for null, and remembers what it drew so that
 * later clicks can act on it. TeamMemberUI fills it with the team's members and TeamApplyListUI
 * with applicants. The same cell can be filled again and again, so SetTeamMemberInfo sets or hides
 * every part.
 */
using Engine.UI;

/// <summary>A place in the team with its member's figure, an empty place, or an applicant.</summary>
[Control("TeamMemberInfo_Item")]
public sealed class TeamMemberInfoCell : Component
{
    [Child("Sprite_SelectBg")] readonly Node sprite_SelectBg = null!;
    [Child("Button_AddMember")] readonly Node button_AddMember = null!;
    [Child("MemberInfo")] readonly Node info = null!;
    [Child("Label_Name")] readonly Label label_Name = null!;
    [Child("Label_Level")] readonly Label label_Level = null!;
    [Child("Texture_Job")] readonly Picture texture_Job = null!;
    [Child("Texture_Identity")] readonly Picture texture_Identity = null!;
    [Child("Texture_Captain")] readonly Node texture_Captain = null!;
    [Child("objectPoint")] readonly ModelView objectPoint = null!;
    [Child("Button_Accept")] readonly Node button_Accept = null!;
    [Child("Button_Refuse")] readonly Node button_Refuse = null!;

    TeamMember? teamMemberInfo;
    bool showsApplicant;

    public void SetTeamMemberInfo(TeamMember? member, bool isApplicant)
    {
        // Compared before the old member is overwritten. Going from player 7 to 8 or to nobody
        // counts as a change; filling an empty place or drawing 7 again doesn't.
        if (teamMemberInfo is { } before && member?.PlayerID != before.PlayerID) Intent.Renewed(Node);
        (teamMemberInfo, showsApplicant) = (member, isApplicant);
        (info.Active, button_AddMember.Active) = (member is not null, member is null);
        // For an empty place the left side is null, which equals no ID, so it isn't marked as the
        // player's own.
        sprite_SelectBg.Active = member?.PlayerID == EntityManager.UserId;
        button_Accept.Active = button_Refuse.Active = isApplicant;
        if (member is null)
        {
            // The last member's figure has to be removed here; his texts can stay, since info is
            // hidden.
            objectPoint.Clear();
            return;
        }
        (label_Name.Text, label_Level.Text) = (member.NickName, TeamModule.LevelText(member.Level));
        Utilities.SetItemIcon(texture_Job, Portraits.Of(member.ProfessionId, member.Sex), makePix: false);
        // An identity of 0 means no icon, and the lookup below is skipped for it.
        texture_Identity.Node.Active = member.IdentityId != 0;
        if (member.IdentityId != 0)
            Utilities.SetItemIcon(texture_Identity, SystemPrototype.GetIdentityIcon(member.IdentityId), makePix: false);
        texture_Captain.Active = member == TeamModule.Instance.CaptainInfo;
        objectPoint.ShowPlayer(CharacterHelp.Instance.GetProfessionProType(member.Sex, member.ProfessionId), member.ChangeEquipInfo);
    }

    protected override void OnWake()
    {
        Node.OnClick(ButtonOnClick_MemberInfo);
        objectPoint.OnClick(ButtonOnClick_MemberInfo);
        button_Accept.OnClick(ButtonOnClick_Accept);
        button_Refuse.OnClick(ButtonOnClick_Refuse);
    }

    void ButtonOnClick_MemberInfo()
    {
        // An empty place opens the invitations and a member opens his menu. A click on an
        // applicant does nothing, as he has his own two buttons.
        if (teamMemberInfo is null) TeamInviteMemberUI.Ask(this, TeamInviteMemberUI.Friends);
        else if (!showsApplicant) TeamMenus.ShowMember(teamMemberInfo);
    }

    /// <summary>
    /// The member can't be null here: the button shows only for applicants, and TeamApplyListUI
    /// fills its cells from existing ones.
    /// </summary>
    void ButtonOnClick_Accept() => TeamModule.Instance.SendAgreeApply(teamMemberInfo!.PlayerID);

    void ButtonOnClick_Refuse() => TeamModule.Instance.SendRefuseApply(teamMemberInfo!.PlayerID);
}
