/// <summary>A deed of the menu that is about the team as a whole; most are the captain's.</summary>
public abstract class TeamBF : ButtonFunctionBase
{
    protected abstract void Do();

    protected override bool CanShowButton() => TeamModule.PlayerIsCaptain();

    protected override bool CanClickButton() => true;

    protected sealed override void OnDoFunction()
    {
        Do();
        base.OnDoFunction();
    }
}

/// <summary>Leaves the team, after a question.</summary>
public sealed class LeaveTeamBF : TeamBF
{
    protected override bool CanShowButton() => true;

    protected override void Do() => TeamModule.Instance.AskToLeave();
}

/// <summary>Shows the friends who can be invited.</summary>
public sealed class TeamInviteFriendBF : TeamBF
{
    protected override void Do() => TeamInviteMemberUI.Ask(this, TeamInviteMemberUI.Friends);
}

/// <summary>Shows the players nearby, to invite them.</summary>
public sealed class TeamInviteNearPlayer : TeamBF
{
    protected override void Do() => TeamInviteMemberUI.Ask(this, TeamInviteMemberUI.NearPlayers);
}

/// <summary>Calls for members on the channel for that.</summary>
public sealed class TeamOneKeyCallTeam : TeamBF
{
    protected override void Do() => TeamModule.Instance.SendOneKeyCall(EnumChatChannel.MakeTeam);
}

/// <summary>Calls for members in the war group.</summary>
public sealed class TeamOneKeyCallWarGroup : TeamBF
{
    protected override bool CanShowButton() => base.CanShowButton() && EntityManager.User?.warGroupId > 0;

    protected override void Do() => TeamModule.Instance.SendOneKeyCall(EnumChatChannel.Gang);
}
