using Engine.UI;

/// <summary>The groups of targets that suit the player, on the page that finds a team and on the captain's.</summary>
public sealed class TeamTargetTree : Component
{
    [Child("SubPanel")] readonly ScrollView targetScrollView = null!;
    [Child("SubPanel/Table")] readonly Table targetTable_Obj = null!;

    /// <param name="wanted">Its group opens, if that is offered; else the first does.</param>
    public void RefreshTeamTargetList(int? wanted)
    {
        int? wantedType = wanted is { } id ? TeamTargetPrototype.Of(id)?.typeId : null;
        TeamGroupCell? opened = null;
        targetTable_Obj.Show(TeamModule.Instance.OfferedTargets(), (TeamGroupCell group, List<TeamTargetPrototype> rows) =>
        {
            group.SetTableTeamList(rows);
            if (opened is null || rows[0].typeId == wantedType) opened = group;
        });
        opened?.SetDefualt(wanted);
        targetScrollView.ResetPosition();
    }
}
