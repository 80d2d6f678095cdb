using Engine.UI;

/// <summary>
/// Tells a new character's player how the road got its lamps, dissolves into the first battle, which gets ready behind the
/// pictures, and shows a last picture after it.
/// </summary>
public sealed class CreatePlayerStoryProcess : Component
{
    public const string Folder = "Prefabs/Scene/CreatePlayerScene/";
    const string first = "Story_01", afterSkipping = "Story_08", last = "Story_09";
    const EnumUIType screen = EnumUIType.FirstStoryTextUI;

    static CreatePlayerStoryProcess? waiting
    {
        get => HodgepodgeManager.Instance.FirstStoryProcess;
        set => HodgepodgeManager.Instance.FirstStoryProcess = value;
    }

    CreatePlayerStory? currentStory;
    bool begun, isDissolving;
    Action? eventFinish;

    static FirstStoryTextUI? Screen => UIControlCenter.UIManager.GetUI<FirstStoryTextUI>(screen);

    /// <summary>The story begins with the next way into the world.</summary>
    public static void ChangeToCreatePlayerScene()
    {
        if (waiting != null) return;
        var node = new Node("FirstStory");
        node.KeepAcrossScenes();
        waiting = node.Add<CreatePlayerStoryProcess>();
    }

    /// <summary>The character for whom it was meant has left: nobody hears of its end, and the next new one gets a story again.</summary>
    public static void Abandon()
    {
        if (waiting == null) return;
        waiting.eventFinish = null;
        waiting.Node.DestroyNow();
    }

    /// <summary>Lets the story dissolve, and calls back when it has; at once when there is none.</summary>
    public static void Dissolve(Action finish)
    {
        if (waiting == null) finish();
        else waiting.eventFinish += finish;
    }

    /// <summary>The last picture comes in a moment, and stays until the player is in another scene.</summary>
    public static void ShowLastStory(Action finish)
    {
        const float moment = 2;
        finish();
        ChangeToCreatePlayerScene();
        var process = waiting!;
        process.begun = true;
        process.After(moment, process.PlayLastStory);
        process.Listen(NotificationNames.CHANGE_SCENE, process.DissolveEnd);
    }

    public static bool IsSceneLoaded() => ModuleHelper.sceneModule is not { isLoading: true };

    public bool CanDissolve() => eventFinish is not null;

    /// <summary>Puts the next piece in front of the one there is.</summary>
    public void Show(string story, bool sexBase = false, bool jobBase = false)
    {
        string own = story + (sexBase ? SexSuffix : "") + (jobBase ? JobSuffix : "");
        if (Screen is not { } open || Resources.Load<Node>(Folder + own) is not { } template)
        {
            DissolveEnd();
            return;
        }
        currentStory?.Retire();
        currentStory = open.Add(template);
        currentStory.Process = this;
        currentStory.Play();
    }

    public void SkipStory()
    {
        if (currentStory is { loadScene: false }) Show(afterSkipping, sexBase: true, jobBase: true);
    }

    public void JumpStory() => DissolveEnd();

    /// <summary>The picture thins out over the player at his place.</summary>
    public void ActiveScene()
    {
        const float seconds = 2;
        if (EntityManager.User is { } user && Node.FindComponent<CreatePlayerCharacterPoint>() is { } markers)
        {
            markers.Place(user);
            TPCamera.instance.SetFirstBattleCamera();
            isDissolving = true;
        }
        Screen?.Dissolve(seconds);
        After(seconds, DissolveEnd);
    }

    /// <summary>The story is over, whether it was told to its end or not.</summary>
    public void DissolveEnd()
    {
        UIControlCenter.UIManager.CloseMutexUI(screen);
        Node.Destroy();
    }

    protected override void OnWake() => this.Listen(MainGameState.EnterMainGameState, Begin);

    protected override void OnDestroyed()
    {
        if (ReferenceEquals(waiting, this)) waiting = null;
        if (isDissolving) TPCamera.instance.RevertFirstBattleCamera();
        eventFinish?.Invoke();
    }

    static string SexSuffix => EntityManager.User is { sex: not (int)EnumSex.Female } ? "_M" : "_F";

    static string JobSuffix => (EnumProfession?)EntityManager.User?.profession switch
    {
        null or EnumProfession.JianDun => "_Sword",
        EnumProfession.ChangDao => "_LongSword",
        _ => "_Bow",
    };

    void Begin()
    {
        if (begun) return;      // the world is entered again after a lost line
        begun = true;
        Open(first, sexBase: false);
    }

    void PlayLastStory()
    {
        Open(last, sexBase: true);
        TPCamera.instance.ChangeState(TPCamera.NormalState, hasSmooth: true);
        TPCamera.instance.isLerpCamera = true;
    }

    void Open(string story, bool sexBase)
    {
        UIControlCenter.UIManager.OpenMutexUI(screen, [this]);
        Show(story, sexBase);
    }
}
