namespace Server;

/// <summary>The lines of a scene: the same place several times, so that it never gets too crowded. Some scenes have only one.</summary>
sealed class Lines : Feature
{
    const int count = 3, room = 50;
    const string key = "scene";

    [On]
    void Show(Player player, C2GGetScene wish)
    {
        var here = player.Place!;
        var answer = new G2CGetSceneResult { CurrScene = key + Math.Max(1, here.Line) };
        for (int line = 1; line <= count; line++)
        {
            int online = Places.Find(player.Realm, here.Scene.Id, line)?.Players.Count ?? 0;
            answer.AddScenes(new() { ServerKey = key + line, Online = online, OnlineMax = room });
        }
        player.Send(answer);
    }

    [On]
    void Change(Player player, C2GChangeSceneServer wish)
    {
        const int ready = 2;        // the client says first that it will change, and then that it is ready to
        if (wish.ChangeType != ready) return;
        Require(player.IsAlive, Texts.RiseFirst);
        Instances.RequireOutside(player);
        Require(player.Place!.Scene.ChangeLine, Refusal.NoClick);
        Require(int.TryParse(wish.TargetScene.Replace(key, ""), out int line) && line is >= 1 and <= count, Refusal.NoClick);
        player.Send(new G2CChangeSceneServerResult());
        player.Enter(Places.Get(player.Realm, player.Place.Scene.Id, line), player.Position, player.Facing);
    }

    /// <summary>
    /// Who joins a team in his scene is asked over to its captain's line. That takes a moment, and a step breaks it off. The
    /// dead have to choose first how they rise.
    /// </summary>
    [On]
    static void Beckon(Player player, JoinedTeam deed)
    {
        if (player.Place is not { IsCopy: false } here || deed.Team.Captain.Place is not { IsCopy: false } there) return;
        if (here != there && here.Scene.Id == there.Scene.Id && player is { IsLoading: false, IsAlive: true })
            player.Send(new G2CPushChangeSceneServer { TargetScene = key + there.Line, SceneID = there.Scene.Id });
    }
}
