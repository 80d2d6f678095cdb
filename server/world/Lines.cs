using com.quarn.common.message;

namespace Server;

/// <summary>The lines of a scene: the same place several times, so that it never gets too crowded.</summary>
static class Lines
{
    const int count = 3, room = 50;
    const string key = "scene";

    public static void Join(GameServer server)
    {
        server.World.For<C2GGetScene>((player, _) => Show(server, player));
        server.World.For<C2GChangeSceneServer>(Change);
    }

    static void Show(GameServer server, Player asking)
    {
        var answer = new G2CGetSceneResult { CurrScene = key + asking.Line };
        for (int line = 1; line <= count; line++)
        {
            int online = server.World.Players.Count(p => p.Realm == asking.Realm && p.Role.Place.Scene == asking.Role.Place.Scene && p.Line == line);
            answer.AddScenes(new() { ServerKey = key + line, Online = online, OnlineMax = room });
        }
        asking.Send(answer);
    }

    static void Change(Player player, C2GChangeSceneServer wish)
    {
        const int ready = 2;        // the client says first that it will change, and then that it is ready to
        if (wish.ChangeType != ready || !int.TryParse(wish.TargetScene.Replace(key, ""), out int line) || line is < 1 or > count) return;
        player.Line = line;
        player.Send(new G2CChangeSceneServerResult());
        player.EnterScene();
    }
}
