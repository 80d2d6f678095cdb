/*
 * Lists the windows of a caravan run as samples, each with what must have happened in the game
 * before it is shown. Shop and Drive only bring the game into the right state, while Vote and the
 * path entry also return the values their windows are opened with. The moves themselves are
 * borrowed from the shared caravan steps.
 */
using Server;
using Tests.Screens;
using static Tests.ClientRoom.Features.Instances.CaravanSteps;

namespace Tests.ClientRoom.Features.Instances;

/// <summary>The screens of a caravan run, the merchant's and the raider's.</summary>
public sealed class CaravanScreens : Samples
{
    public override IEnumerable<Sample> All =>
    [
        Sample.Of(EnumUIType.Panel_RunBusinessUI, Shop),
        new(EnumUIType.Panel_RunBusinessConfirmUI),
        Sample.Of(EnumUIType.Panel_RunbusinessSimpleUI, Drive),
        new(EnumUIType.Panel_RunBusinessInfoUI),
        new(EnumUIType.Panel_RunbusinessContractUI, Vote),
        new(EnumUIType.RunBusinessSelectPathUI, _ => [RunBusinessPathProtytype.Of(2)]),
        new(EnumUIType.Panel_RunBusinessRobInfoUI),
        new(EnumUIType.Panel_RunBusinessRobSaleUI),
    ];

    static void Shop(TestGame game)
    {
        game.Become(EnumIdentityType.BusinessMan);
        game.VisitTrader();
        RunBusinessCommodityManager.Instance.BuyCommodity(Grapes, 6);
        RunBusinessCommodityManager.Instance.BuyCommodity(Tea, 4);
    }

    static void Drive(TestGame game)
    {
        game.LoadCart(together: false);
        // The next step looks the cart up by its id in the player's own place, so the cart must
        // already be under way with him there.
        game.Await(() => Run.FindCarState == EnumRunBusinessFlowState.Flow);
        game.OnServer(me => game.Server.Features.Get<Blows>().Hurt((Figure)me.Place!.Find(Run.GetCommodityCarData()!.CarId)!, 500, me));
        game.Pass(1);
        Run.StopFindCarPosition();
    }

    static object?[] Vote(TestGame game)
    {
        var guard =
            game.OnServer(me => game.Server.Players.Character(me.Realm,
                game.Server.Players.Create(me.Realm, "Huo Shou", 102, 40, resident: true).Id)!);
        game.OnServer(me => game.Server.Features.Get<Teams>().Admit(game.Server.Features.Get<Teams>().Of(me)!, guard));
        // The guard is admitted on the server, and the vote may start only when the client has
        // heard of him.
        game.Until(() => TeamModule.Instance.TeamMemberCount == 2);
        TeamConfirmModule.Instance.InitialWaitMap(EnumConfirmType.RunBusiness);
        return [EnumConfirmType.RunBusiness];
    }
}
