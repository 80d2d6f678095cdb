using Engine.UI;

/// <summary>A deed that depends on whether a player is in a team. Parameter: a list of his id, his status and his name.</summary>
public abstract class TeamStatusBF : TeamBF
{
    public const int WithoutTeam = 0, InTeam = 1;

    protected (long Id, int Status, string Name)? Other =>
        buttonFunctionParams is [IReadOnlyList<object> and [long id, int status, string name]] ? (id, status, name) : null;
}

/// <summary>Invites a player.</summary>
public sealed class InviteTeamBF : TeamStatusBF
{
    protected override bool CanShowButton() =>
        Other is { } other && (other.Status == WithoutTeam || TeamModule.Instance.IsInTeam && !TeamModule.Instance.IsTeammate(other.Id));

    protected override void Do()
    {
        var (id, status, name) = Other!.Value;
        if (status == InTeam) MessageTipsManager.ShowMessage(LangStringDefine.Team_SomeOneHasJoinTeam, Markup.Literal(name));
        else TeamModule.Instance.SendInvitation(id);
    }
}

/// <summary>Applies to a player's team.</summary>
public sealed class ApplyTeamBF : TeamStatusBF
{
    protected override bool CanShowButton() => Other?.Status == InTeam && !TeamModule.Instance.IsInTeam;

    protected override void Do() => TeamModule.Instance.SendApply(0, Other!.Value.Id);
}
