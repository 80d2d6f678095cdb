/*
 * Turns client notifications into changes of caravan state, and hooks the contract vote into the
 * team's confirmations on load. Identity and attack mode changes bring the robber's capacity up to
 * date, and a mode that trades puts a waiting load back into its flow. Being outside a team ends a
 * trader's run.
 */
using static NotificationNames;

/// <summary>What a change of identity, attack mode or team means for the load.</summary>
public sealed partial class RunBusinessModule
{
    protected override void OnLoad()
    {
        Listen(PLAYER_ATTRIBUTE_CAMP_CHANGE, EventPKModeChange);
        Listen(USER_BUILD_END, EventPlayerBuildEnd);
        Listen(REFRESH_TEAM_DATA, EventRefreshTeamMember);
        Listen(IDENTITY_RERFESH_EXP_LEVEL, EventIdentityRefresh);
        Listen(IDENTITY_CHANGE_IDENTITY, EventIdentityRefresh);
        TeamConfirmManager.Instance.Kinds[EnumConfirmType.RunBusiness] = new RunBusinessVote();
    }

    protected override void OnRelease() => Purchase.ClearModule();

    void EventIdentityRefresh(Notification notification)
    {
        Purchase.RefreshIdentity();
        RefreshRunbusinessInfo();
    }

    void EventPlayerBuildEnd(Notification notification) => RefreshRunbusinessInfo();

    void EventPKModeChange(Notification notification)
    {
        if (notification.ParamLength != 3 || !EntityManager.IsUser(notification.GetParam<long>(0))) return;
        // The mode is worked out from the new value in the notification, not read back from the
        // player.
        if (RunBusinessManager.Trades(IdentityManager.GetPkMode((int)notification.GetParam<long>(1))) && Run.HasCommodity())
        {
            // TimeOut is 0 until departure, so it tells a caravan under way from one merely
            // loaded.
            if (merchantCar.TimeOut > 0) Run.RunBusinessStart();
            else Run.BuyCommodityOKArmedEscort();
        }
        RefreshRunbusinessInfo();
    }

    /// <summary>The car stays with the team; a robber's loot is his own.</summary>
    void EventRefreshTeamMember(Notification notification)
    {
        // A missing team module counts as having no team.
        if (TeamModule.Current is { IsInTeam: true } || !Run.HasCommodity()) return;
        int mode = IdentityManager.GetIdentityPkMode();
        if (RunBusinessManager.Trades(mode)) StopRunBusiness();
        LogCtrl.Debug(" Leave Team  Clear  {0}", mode);
    }
}
