/*
 * Steps that tests share for climbing the tower, alone or with a team. OpenTower and OpenTeamTower
 * return a window only when Filled has found a floor in it; EnterTower goes on from there into the
 * hall, where ClearFloor fells the foes through Fell. FormTeam belongs before a team climb.
 */
using Server;

namespace Tests.ClientRoom.Features.Instances;

/// <summary>The steps of a climb, for tests.</summary>
static class Climbing
{
    public const int City = 1001, Hall = 9001, TeamHall = 9101;

    public static ClimbTowerUI OpenTower(this TestGame game) => Filled(game, game.Open<ClimbTowerUI>(EnumUIType.Panel_ClimbTowerUI));

    public static ClimbTowerMutilUI OpenTeamTower(this TestGame game) =>
        Filled(game, game.Open<ClimbTowerMutilUI>(EnumUIType.Panel_ClimbTowerMutilUI));

    public static ClimbTowerInfoUI EnterTower(this TestGame game)
    {
        game.Click(game.OpenTower(), "btnChallenge");
        // The question before the climb comes up only in some cases, so it is answered only if it
        // is there.
        if (game.Box is not null) game.Answer(ok: true);
        game.ArriveIn(Hall);
        return game.Shown<ClimbTowerInfoUI>(EnumUIType.Panel_ClimbTowerInfoUI);
    }

    /// <summary>He leads residents of about his level.</summary>
    public static void FormTeam(this TestGame game, int mates = 2)
    {
        var features = game.Server.Features;
        game.OnServer(me =>
        {
            var team = features.Get<Teams>().Found(me, Team.NoTarget);
            // ToList settles the choice before the first mate is admitted, so admitting can't
            // disturb the query that is being walked.
            foreach (var mate in features.Get<TeamResidents>().Willing(me).Take(mates).ToList()) features.Get<Teams>().Admit(team, mate);
        });
        game.Pass(2);
    }

    public static void ClearFloor(this TestGame game)
    {
        game.PlayUntil(() => game.Me.Place!.Npcs.Any(npc => npc.IsAlive));
        foreach (var foe in game.Me.Place!.Npcs.Where(npc => npc.IsAlive)) game.Fell(foe);
        game.Pass(.5);
    }

    /// <summary>
    /// The blow equals the health left, so one is enough whatever the victim's level.
    /// </summary>
    public static void Fell(this TestGame game, Figure victim) =>
        game.OnServer(me => game.Server.Features.Get<Blows>().Hurt(victim, victim.Sheet[EnumAttributeType.HP], me));

    static T Filled<T>(TestGame game, T screen) where T : BaseUI
    {
        game.Until(() => screen.Node.GetBelow<ClimbTowerItem>() is not null);
        game.Pass(1);
        return screen;
    }
}
