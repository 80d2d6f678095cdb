namespace Server;

/// <summary>Lets players into scenes, keeps the places going, and remembers where everybody is.</summary>
sealed class Entering : Feature
{
    const int rememberSeconds = 5;

    /// <summary>Clients travel to scenes of this type, but by a request of their own that leads to their group's copy.</summary>
    const int territory = 100;

    /// <summary>How much an account's player wants to be shown. His client says it only when he has been at the settings.</summary>
    public sealed class ViewWish
    {
        public int? Distance, MostPlayers;
    }

    protected internal override void Start()
    {
        Clock.Every(ServerClock.TickSeconds, Places.Tick);
        Clock.Every(rememberSeconds, RememberAll);
        Calendar.Watch(Server);
    }

    /// <summary>The journey by the world map; it is also how a client leaves a copy for a scene of its choice.</summary>
    [On]
    void Travel(Player player, CGEnterScene wish)
    {
        if (player.IsLoading) return;       // a second click; the answer to the first is on its way
        Call.IfRefused(new GCEnterScene { Flag = 0, SceneId = wish.SceneId });
        var scene = Tables.Get<SceneRow>(wish.SceneId);
        Require(scene is { Transmit: not 0, IsArea: false, Type: not territory }, Refusal.NoClick);
        Require(player.IsAlive, Texts.RiseFirst);
        Require(player.Level >= scene.OpenLv, Texts.LevelTooLow, scene.OpenLv);
        player.Enter(scene.Id);
    }

    [On]
    void Loaded(Player player, CGEnterSceneOk loaded)
    {
        if (!player.IsLoading) return;
        if (loaded.Flag == 0 && player.Place!.Scene != Places.FirstScene)
        {
            player.Enter(Places.FirstScene.Id);
            player.Tip(Texts.MapUnreadable);
            return;
        }
        player.Send(new GCEnterSceneOk { Flag = loaded.Flag });
        player.Appear();
        if (!player.IsArriving) return;
        Server.Features.Tell(player, loaded: true);
        player.IsArriving = false;
    }

    [On]
    void Look(Player player, CGViewSetting setting)
    {
        const int nearest = 20, furthest = 100;
        var wish = Store.Get<ViewWish>(player.Role.Account);
        if (setting.MaxDistance > 0) wish.Distance = Math.Clamp(setting.MaxDistance, nearest, furthest);
        if (setting.HasMaxPlayer) wish.MostPlayers = Math.Max(0, setting.MaxPlayer);
        Heed(player, wish);
    }

    [On]
    void LookAsBefore(Player player, LoggedIn deed)
    {
        if (!player.IsResident) Heed(player, Store.Get<ViewWish>(player.Role.Account));
    }

    static void Heed(Player player, ViewWish wish)
    {
        player.View.Distance = wish.Distance ?? player.View.Distance;
        player.View.MostPlayers = wish.MostPlayers ?? player.View.MostPlayers;
    }

    /// <summary>One commit for all, and no sheet is worked out anew for it.</summary>
    void RememberAll()
    {
        Call.KeepsSheets = true;
        foreach (var player in World.Players.Where(player => !player.IsResident)) player.Remember();
    }
}
