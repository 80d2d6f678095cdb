/*
 * Provides samples of the three tower windows. Each sets the server's tower record before it opens
 * its window, because the window is filled from that record.
 */
using Server;
using Tests.Screens;

namespace Tests.ClientRoom.Features.Instances;

public sealed class TowerScreens : Samples
{
    public override IEnumerable<Sample> All =>
    [
        Sample.Of(EnumUIType.Panel_ClimbTowerUI, game =>
        {
            game.OnServer(me => me.Kept<TowerRecord>().Today = 4);
            game.OpenTower();
        }),
        Sample.Of(EnumUIType.Panel_ClimbTowerMutilUI, game =>
        {
            game.OnServer(me => me.Kept<TowerRecord>().TeamBest = 2);
            game.OpenTeamTower();
        }),
        Sample.Of(EnumUIType.Panel_ClimbTowerInfoUI, game =>
        {
            // With nothing passed today the climb starts at the first floor, and clearing it shows
            // the window after a win.
            game.OnServer(me => me.Kept<TowerRecord>().Today = 0);
            game.EnterTower();
            game.ClearFloor();
        }),
    ];
}
