/*
 * Pages through TeamModule's applicants, with first as the start of the page on show. Opening, the
 * button for more and the refresh notification all end in ShowFrom, which stays, moves on or
 * begins again.
 */
using Engine.UI;

/// <summary>Those who want to join, five at a time: figures can't be cut off at the edge of a list that scrolls.</summary>
public sealed class TeamApplyListUI : TeamSubPanel
{
    const int onPage = TeamModule.MostMembers;

    [Child("Grid_List")] readonly Grid grid_Obj = null!;
    [Child("Label_Num")] readonly Label label_Num = null!;
    [Child("Label_Nolist")] readonly Node label_Nolist = null!;
    [Child("Button_Clear")] readonly Node button_Clear = null!;
    [Child("Button_More")] readonly Node button_More = null!;

    int first;

    public void ShowApplyList()
    {
        // Has to come before ShowFrom, which returns at once while the panel is inactive.
        Node.Active = true;
        ShowFrom(0);
    }

    /// <summary>Only its button leads back.</summary>
    public override void OnResponseCloseUI() { }

    protected override void OnWake()
    {
        button_Clear.OnClick(Team.SendClearAskList);
        button_More.OnClick(() => ShowFrom(first + onPage));
        this.Listen(NotificationNames.TEAM_REFRESH_APPLAY_LIST, () => ShowFrom(first));
    }

    void ShowFrom(int index)
    {
        if (!Node.Active) return;
        var applicants = Team.ApplyList;
        // With 12 applicants the pages start at 0, 5 and 10; 15 is past the end and goes back to
        // 0, as does a page that a shrunken list no longer reaches.
        first = index < applicants.Count ? index : 0;
        label_Num.Text = $"{applicants.Count}/{SystemPrototype.GetStringParam(TeamModule.MostApplicants)}";
        (label_Nolist.Active, button_More.Active) = (applicants.Count == 0, applicants.Count > onPage);
        grid_Obj.Show(applicants.Skip(first).Take(onPage),
            static (TeamMemberInfoCell slot, TeamMember applicant) => slot.SetTeamMemberInfo(applicant, isApplicant: true));
    }
}
