/// <summary>What only a captain can do with another player.</summary>
public abstract class CaptainBF : PlayerBF
{
    protected override bool CanShowButton() => TeamModule.PlayerIsCaptain() && base.CanShowButton();
}

/// <summary>Makes a member captain.</summary>
public sealed class ChangeCaptainBF : CaptainBF
{
    protected override void Do(long playerId) => TeamModule.Instance.SendChangeCaptain(playerId);
}

/// <summary>Removes a member.</summary>
public sealed class KickTeamBF : CaptainBF
{
    protected override void Do(long playerId) => TeamModule.Instance.SendKick(playerId);
}

/// <summary>Lets an applicant in.</summary>
public sealed class AgreeTeamApplyBF : CaptainBF
{
    protected override void Do(long playerId) => TeamModule.Instance.SendAgreeApply(playerId);
}

/// <summary>Turns an applicant down.</summary>
public sealed class RefuseTeamApplyBF : CaptainBF
{
    protected override void Do(long playerId) => TeamModule.Instance.SendRefuseApply(playerId);
}

/// <summary>Asks the captain for his post.</summary>
public sealed class ApplyCaptainBF : PlayerBF
{
    protected override bool CanShowButton() =>
        TeamModule.Current is { IsCaptain: false, CaptainInfo: { } captain } && captain.PlayerID == PlayerId;

    protected override void Do(long playerId) => TeamModule.Instance.SendApplyCaptain();
}
