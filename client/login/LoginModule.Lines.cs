using System.Globalization;

/// <summary>The lines of the current map, and the way from one to another.</summary>
public sealed partial class LoginModule
{
    /// <summary>Sent when the lines are known anew, and when the player has come to another one.</summary>
    public const string SceneServerInfoChange = "SceneServerInfoChange", ChangeSceneResult = "ChangeSceneResult";

    const int changeBegins = 3, changeReady = 2, noScene = -1;
    const float secondsToChange = 2;

    readonly List<LineInfo> lineInfoList = [];
    string currentSceneServer = "";

    /// <summary>By their numbers.</summary>
    public IReadOnlyList<LineInfo> LineInfoList => lineInfoList;

    public LineInfo? GetCurrentLineInfo() => lineInfoList.Find(line => line.sceneInfo.ServerKey == currentSceneServer);

    public static void SendGetSceneServerInfo() => Send(new C2GGetScene());

    /// <summary>Moves the player to another line, unless he breaks off the moment that it takes.</summary>
    public void SendChangeSceneProcess(string targetScene, int sceneID = noScene)
    {
        SendChangeScene(targetScene, changeBegins, noScene);
        var then = new ActionQueue();
        then.QueueAction(SendChangeScene, targetScene, changeReady, sceneID);
        SmallProgressManager.Instance.ShowSmallProgress(
            secondsToChange, new(Lang.LineChanging), then, null,
            EnumUIType.Panel_SmallProgress, hideAll: true, isReplace: true);
    }

    static void SendChangeScene(string targetScene, int type, int sceneID)
    {
        var request = new C2GChangeSceneServer { ChangeType = type, TargetScene = targetScene };
        if (sceneID != noScene) request.SceneID = sceneID;
        Send(request);
    }

    /// <summary>Servers are called "scene1" and so on. One that isn't has no number to sort it by, and is left out.</summary>
    void HandleG2CGetSceneResult(G2CGetSceneResult message)
    {
        currentSceneServer = message.CurrScene;
        lineInfoList.Clear();
        foreach (var scene in message.scenesList)
            if (int.TryParse(scene.ServerKey.Replace("scene", "", StringComparison.OrdinalIgnoreCase),
                NumberStyles.Integer, CultureInfo.InvariantCulture, out int number))
                lineInfoList.Add(new(number, scene));
            else LogCtrl.Warn("No line is called {0}.", scene.ServerKey);
        lineInfoList.Sort((a, b) => a.ID.CompareTo(b.ID));
        for (int i = 0; i < lineInfoList.Count; i++) lineInfoList[i].LineName = Lang.Line.With(i + 1);
        Post(SceneServerInfoChange);
    }

    static void HandleG2CChangeSceneResult(G2CChangeSceneServerResult message) => Post(ChangeSceneResult);

    void HandleG2CPushChangeSceneServer(G2CPushChangeSceneServer message) =>
        SendChangeSceneProcess(message.TargetScene, message.HasSceneID ? message.SceneID : noScene);
}
