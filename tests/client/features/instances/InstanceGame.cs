using Engine;
using Engine.UI;
using Server;

namespace Tests.ClientRoom.Features.Instances;

/// <summary>What a player does on his way into, through and out of an instance.</summary>
public static class InstanceGame
{
    public const int City = 1001;

    public static MainUI Main => UIControlCenter.UIManager.GetUI<MainUI>(EnumUIType.MainUI)!;

    /// <summary>What the main screen's clock says; none while it is hidden.</summary>
    public static string? ClockText => Children.Find(Main.Node, "clock/time") is { Active: true } time ? time.Get<Label>()!.Text : null;

    public static int Here => SceneParamManager.Instance.SceneId;

    /// <summary>The player strikes down every monster of his place that fits.</summary>
    public static void Slay(this TestGame game, Func<Npc, bool>? which = null) => game.OnServer(me =>
    {
        foreach (var npc in me.Place!.Npcs.Where(npc => npc is { IsMonster: true, IsAlive: true } && which?.Invoke(npc) != false))
            me.Server.Features.Get<Blows>().Hurt(npc, npc.Sheet[Stat.HP], me);
    });

    public static void Within(this TestGame game, int seconds, Func<bool> done, Action? meanwhile = null) =>
        game.PlayUntil(done, seconds, meanwhile, step: .5);

    /// <summary>Closes what a new level or a title has opened.</summary>
    public static void CloseWindows(this TestGame game)
    {
        UIControlCenter.UIManager.CloseAllMutexUI();
        game.Pass(seconds: .3);
    }
}
