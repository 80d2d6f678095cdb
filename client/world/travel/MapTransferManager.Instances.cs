/// <summary>What all ways into and out of dungeons, towers and battlefields share.</summary>
public sealed partial class MapTransferManager
{
    const float secondsAfterYes = 1;

    /// <summary>
    /// Asks whether to leave. Yes is told a second after the click, no at once; where no question is needed the answer is yes.
    /// </summary>
    public static void ShowExitTips(string text, bool showTip, Action<bool>? answer)
    {
        if (!showTip || text.Length == 0 || SceneParamManager.Instance.DungeonIsOver) answer?.Invoke(true);
        else AskInside(text, EventOK, EventCancel);

        void EventOK() => Timer.Start(secondsAfterYes, () => answer?.Invoke(true));
        void EventCancel() => answer?.Invoke(false);
    }

    /// <summary>Asks about the instance that he is in: the question goes when the fight there is decided, or he has come out.</summary>
    public static void AskInside(string text, Action yes, Action? no = null)
    {
        var here = SceneParamManager.Instance;
        int scene = here.SceneId;
        if (here.DungeonIsOver) yes();
        else PopUps.Withdraw(Question.Ask(text, yes, no), () => here.DungeonIsOver || !here.IsInstance && here.SceneId != scene);
    }

    /// <summary>Leaves an instance if the player agrees.</summary>
    /// <param name="sendExit">The instance's own request to leave.</param>
    /// <param name="outside">Runs when he has come out.</param>
    public void AskToLeave(string text, bool showTip, Action sendExit, Action<bool>? outside) => ShowExitTips(text, showTip, yes =>
    {
        if (!yes) return;
        AwaitScene(anyScene, outside);
        sendExit();
    });

    /// <summary>Enters an instance. To a plane the player first travels, up to its circle in the scene around it.</summary>
    /// <param name="sendEnter">The instance's own request to enter.</param>
    /// <param name="inside">Runs when he has come in.</param>
    void EnterInstance(SceneMapPrototype? scene, Action sendEnter, Action<bool>? inside)
    {
        if (scene is not { isPlane: 1 }) Enter();
        else ChangeScene(scene.transitSceneId, _ => TransferMapNone(scene.planeCenter, Arrive, scene.planeRadius));

        void Arrive(EventArgsAStarFind walk)
        {
            StopAutoFind();
            EntityManager.User?.MoveToStop();
            Enter();
        }

        void Enter()
        {
            AwaitScene(scene?.PrototypeId ?? anyScene, inside);
            sendEnter();
        }
    }
}
