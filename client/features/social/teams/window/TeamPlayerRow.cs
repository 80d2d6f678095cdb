/*
 * Fills a row for one player and lets its button act once; the derived rows supply the number, the
 * deed and whether it is already done. That mark is kept in TeamInfo or TeamGuest and not in the
 * row, so a list that is drawn again shows the right state whichever row a player lands in.
 */
using Engine.UI;

/// <summary>A player in a list, with one button that can be pressed once.</summary>
public abstract class TeamPlayerRow : Component
{
    [Child("Label_Name")] readonly Label label_Name = null!;
    [Child("Texture_Job")] readonly Picture texture_Job = null!;
    [Child("Label_Level")] readonly Label label_Level = null!;
    [Child("Label_FightValue")] readonly Label label_FightValue = null!;
    [Child("Label_Num")] readonly Label label_Num = null!;
    [Child("Button_Deed")] readonly Node button = null!;
    [Child("Label_Done")] readonly Node done = null!;

    protected void Show(TeamMember player, string number, bool isDone, Action deed)
    {
        (label_Name.Text, label_Level.Text) = (player.NickName, TeamModule.LevelText(player.Level));
        (label_FightValue.Text, label_Num.Text) = ($"{player.FightValue}", number);
        Utilities.SetItemIcon(texture_Job, Portraits.Of(player.ProfessionId, player.Sex), makePix: false);
        (button.Active, done.Active) = (!isDone, isDone);
        // Set at each Show, because the deed belongs to the player now in the row.
        button.OnClick(() =>
        {
            (button.Active, done.Active) = (false, true);
            // Runs after the button is hidden, so a second click can't send the request again.
            deed();
        });
    }
}

/// <summary>A team to apply to, by its captain.</summary>
public sealed class TeamInfoCell : TeamPlayerRow, ICell<TeamInfo>
{
    /// <summary>
    /// Needs at least one member in the list, the first being shown for the team; three members of
    /// five read "3/5".
    /// </summary>
    public void Show(TeamInfo team) => Show(team.memberInfoList[0], $"{team.MemberNum}/{TeamModule.MostMembers}", team.IsAsk == 1, () =>
    {
        team.IsAsk = 1;
        TeamModule.Instance.SendApply(team, 0);
    });
}

/// <summary>Somebody who can be invited.</summary>
public sealed record TeamGuest(TeamMember Player, int Friendliness)
{
    public bool IsInvited { get; set; }
}

/// <summary>A friend or a player nearby, to invite.</summary>
public sealed class TeamInviteMemberInfoCell : TeamPlayerRow, ICell<TeamGuest>
{
    public void Show(TeamGuest guest) => Show(guest.Player, $"{guest.Friendliness}", guest.IsInvited, () =>
    {
        // Marked before sending, so that a refusal, whenever it arrives, clears the mark and isn't
        // overwritten by it.
        guest.IsInvited = true;
        TeamModule.Instance.SendInvitation(guest.Player.PlayerID);
    });
}
