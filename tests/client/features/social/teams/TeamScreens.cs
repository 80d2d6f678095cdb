/*
 * Prepares the team window's states and the strip as samples, with a setup for each that runs in a
 * test game. Company seats the player and two strangers in teams on the server, then waits until
 * the client's TeamModule reports the matching count. Applicants starts from that team and adds
 * two requests to join. Both take their people from Stranger, which puts them in the player's own
 * place.
 */
using com.quarn.common.message;
using Server;
using Tests.Screens;

namespace Tests.ClientRoom.Features.Social;

/// <summary>The team's window with its panels, and the strip.</summary>
public sealed class TeamScreens : Samples
{
    public override IEnumerable<Sample> All =>
    [
        new(EnumUIType.theTeamUI, game => Company(game, "Near", joined: false)) { Name = "TeamUI-Finding" },
        new(EnumUIType.theTeamUI, game => Company(game, "Mate")) { Name = "TeamUI-Members" },
        new Sample(EnumUIType.theTeamUI, game => Company(game, "Aim")) { Name = "TeamUI-Target" }.After("Button_ChangeTarget"),
        new Sample(EnumUIType.theTeamUI, Applicants) { Name = "TeamUI-Applicants" }.After("Button_ApplyList"),
        new Sample(EnumUIType.theTeamUI, game => Company(game, "Guest")) { Name = "TeamUI-Invite" }.After("Grid_List/4", "Toggle_Near"),
        new("TeamUI-Strip", game =>
        {
            Company(game, "Strip");
            MessageController.Instance.SendNotification(NotificationNames.TEAM_JOIN);
            game.Pass(seconds: 2);
        }),
        new(EnumUIType.theTeamUI, game => Company(game, "Lead", leads: false)) { Name = "TeamUI-Following" },
    ];

    /// <summary>Two others: with him, whom he or one of them leads, or in a team of their own.</summary>
    static object?[] Company(TestGame game, string family, bool joined = true, bool leads = true)
    {
        game.OnServer(me =>
        {
            var teams = me.Server.Features.Get<Teams>();
            teams.Dismiss(me);
            var (one, other) = (Stranger(me, $"{family} Li", 102), Stranger(me, $"{family} Gu", 205));
            // Joined and leading, he founds the team and Li is admitted; joined without leading,
            // Li founds it and he is admitted. Otherwise Li's team gets Gu alone and he stays
            // outside.
            var team = teams.Found(joined && leads ? me : one, Team.NoTarget);
            if (joined) teams.Admit(team, leads ? one : me);
            teams.Admit(team, other);
        });
        // He, Li and Gu make 3. A team of the other two must leave his own count at 0.
        game.Until(() => TeamModule.Instance.TeamMemberCount == (joined ? 3 : 0));
        game.Pass(seconds: 1);
        return [];
    }

    /// <summary>
    /// Relies on Company's defaults, by which he leads, so the requests are addressed to him. The
    /// server answers them in the strangers' names.
    /// </summary>
    static object?[] Applicants(TestGame game)
    {
        Company(game, "Ask");
        game.OnServer(me =>
        {
            foreach (var (name, career) in new[] { ("Shen Wuyou", 103), ("Han Xiaoman", 201) })
                me.Server.Answer(Stranger(me, name, career), new CGJoinAskList { TargetPlayerId = me.Id });
        });
        game.Pass(seconds: 1);
        return [];
    }

    static Player Stranger(Player me, string name, int career)
    {
        var stranger = me.Server.Players.Character(me.Realm, me.Server.Players.Create(me.Realm, name, career, 30, resident: true).Id)!;
        // The remainder spreads people over camps: 102 gives Merchant itself, 205 and 103 the
        // value after it.
        me.Server.Features.Get<Identities>().Assume(stranger, Camps.Merchant + career % 3);
        stranger.Enter(me.Place!);
        return stranger;
    }
}
