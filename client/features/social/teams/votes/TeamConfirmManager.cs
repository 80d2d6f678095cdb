/// <summary>What a feature does about the votes of its kind: its screen, and what follows from an agreement.</summary>
public interface ITeamVote
{
    void Begin(string param);
    void Fail();

    /// <summary>Called for every member; only the captain sends the request.</summary>
    void Complete();
}

/// <summary>Hands a vote's beginning and end to the feature that it is about.</summary>
public sealed class TeamConfirmManager : Singleton<TeamConfirmManager>
{
    /// <summary>A feature enters itself when its module loads.</summary>
    public Dictionary<EnumConfirmType, ITeamVote> Kinds { get; } = [];

    public void HandleMakeTeamConfirm(EnumConfirmType type, string param) =>
        Screens.OpenUnasked(() => Kinds.GetValueOrDefault(type)?.Begin(param));

    public void HandleAllCompleteFail(EnumConfirmType type) =>
        Kinds.GetValueOrDefault(type == EnumConfirmType.RunBusiness ? type : EnumConfirmType.TeamDungeon)?.Fail();

    public void HandleAllComplete(GCAllComplete message)
    {
        Kinds.GetValueOrDefault((EnumConfirmType)message.Type)?.Complete();
        if (TeamModule.Current is { IsMatchingTeam: true } team) team.SendCancelPlayerAutoMatch();
    }
}
