using Engine;

namespace Tests.ClientRoom.Features.Instances;

public enum Mishap { CutLine, Death, TimeOut, Restart }

/// <summary>What may befall a player in the middle of anything.</summary>
static class Mishaps
{
    public static void Suffer(this TestGame game, Mishap mishap)
    {
        if (mishap == Mishap.CutLine) game.CutLine();
        else if (mishap == Mishap.Death) game.Die();
        else if (mishap == Mishap.TimeOut) game.Skip(TimeSpan.FromMinutes(16));
        else game.OutliveServer();
        game.Within(10, () => !TestGame.IsLoading && !game.Me.IsLoading);
        game.Pass(seconds: 2);
        UIControlCenter.UIManager.GetUI<NewAchievementUI>(EnumUIType.NewAchievementUI)?.Close();     // it has waited for him to rise
        Assert.All(game.TakeErrors(), error => Assert.Matches("socket|cut off", error));      // what he sent meanwhile, if anything
    }

    /// <summary>Nothing lies over the main screen, and the keys move him.</summary>
    public static void AssertPlayable(this TestGame game)
    {
        Assert.True(new Whole.WayBack(game).IsThere, Whole.WayBack.OpenScreens);
        var before = EntityManager.User!.position;
        game.Hold(30, Key.A);
        Assert.NotEqual(before, EntityManager.User.position);
    }

    static void Die(this TestGame game)
    {
        game.Fell(game.Me);
        game.Within(2, () => EntityManager.User!.IsDeath);
        game.Within(90, () => !EntityManager.User!.IsDeath, () => Assert.True(game.Me.IsAlive || EntityManager.User!.IsDeath));
    }

    static void OutliveServer(this TestGame game)
    {
        game.RestartServer();
        game.Answer(ok: true);
        game.Until(() => game.Server.World.Players.Any(player => player is { IsResident: false, IsLoading: false }), seconds: .1f);
    }
}
