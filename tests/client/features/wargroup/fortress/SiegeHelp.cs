using Engine.UI;
using Server;

namespace Tests.ClientRoom.Features.WarGroups;

/// <summary>Takes a test's player to what war groups do together.</summary>
public static class SiegeHelp
{
    public const int City = 1001, Territory = 15100, ProvingGround = 15200, Fort = 15300;

    public static WarGroupPanel OpenGroupPage(this TestGame game, string tab)
    {
        var window = game.OpenWarGroup();
        game.Click(window, tab);
        game.Pass(.5);
        return window;
    }

    public static void EnterTerritory(this TestGame game)
    {
        game.Click(game.OpenWarGroup(), "goHomeBtn");
        game.ArriveIn(Territory);
    }

    /// <summary>Stands before somebody in the scene, talks to him, and clicks the option of that row.</summary>
    public static void Ask(this TestGame game, int npc, int option)
    {
        var (id, place) = game.OnServer(me => me.Place!.Npcs.Where(one => one.Row.Id == npc).Select(one => (one.Id, one.Position)).First());
        game.PutAt(place.X, place.Y - 1.5f);
        game.Pass(1);
        TargetManager.Instance.SelectTarget(EntityManager.Instance.GetEntity(id)!);
        game.Say(PrototypeManager.Instance.GetPrototype<NpcInteractivePrototype>(option)!.Name);
        game.Pass(1);
    }

    public static FortressInfoUI OpenFort(this TestGame game, int fort)
    {
        const int herald = 15300, signUp = 15301;
        game.Ask(herald, signUp);
        var map = game.Shown<MapUI>(EnumUIType.Panel_MapUI);
        string mark = $"objectNode/{fort + 1}/Fortress/status";
        Assert.True(map.Shows(mark) && map.Part(mark).Get<Picture>()!.Texture is not null);
        game.Click(map, $"objectNode/{fort + 1}/textureIcon");
        return game.Shown<FortressInfoUI>(EnumUIType.FortressInfoUI);
    }

    /// <param name="signUpFor">The fort; 0 where his group has signed up already.</param>
    public static FortressFightUI EnterSiege(this TestGame game, int signUpFor = 0)
    {
        const int herald = 15300, leadOn = 15302;
        FortressModule.SendSignUp(signUpFor);
        game.Ask(herald, leadOn);
        game.Click(game.Shown<FortressEnterUI>(EnumUIType.FortressEnterUI), "0/enter");
        game.ArriveIn(Fort);
        return game.Shown<FortressFightUI>(EnumUIType.FortressFightUI);
    }

    /// <summary>The player fells the first living figure of a row with one blow.</summary>
    public static void Smash(this TestGame game, int npcRow)
    {
        game.OnServer(me =>
        {
            var victim = me.Place!.Npcs.First(npc => npc.Row.Id == npcRow && npc.IsAlive);
            game.Server.Features.Get<Blows>().Hurt(victim, victim.Sheet[Stat.HP], me);
        });
        game.Pass(1);
    }

    public static void ReturnToNewServer(this TestGame game) => game.ReturnAfter(() =>
    {
        GameStateManager.Instance.SetActiveState(GameStateManager.ReLoginState);
        game.Until(() => game.Server.World.Players.All(player => player.IsResident));
        game.RestartServer();
    });
}
