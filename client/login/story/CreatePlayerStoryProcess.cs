using System.Collections;

/// <summary>
/// Tells a new character's player how the road got its lamps, dissolves into the first battle, which gets ready behind the
/// pictures, and shows a last picture after it. It ends when he leaves the battle.
/// </summary>
public sealed class CreatePlayerStoryProcess : Component
{
    public const string Folder = "Prefabs/Scene/CreatePlayerScene/";
    const string first = "Story_01", last = "Story_09", battleView = "FirstBattle2";
    const EnumUIType screen = EnumUIType.FirstStoryTextUI;

    CreatePlayerStory? currentStory;
    Action? eventFinish;
    bool begun, isSceneShown, isTold;

    static CreatePlayerStoryProcess? Current
    {
        get => HodgepodgeManager.Instance.FirstStoryProcess;
        set => HodgepodgeManager.Instance.FirstStoryProcess = value;
    }

    static FirstStoryTextUI? Screen => UIControlCenter.UIManager.GetUI<FirstStoryTextUI>(screen);

    static string SexSuffix => EntityManager.User is { sex: not (int)EnumSex.Female } ? "_M" : "_F";

    static string JobSuffix => (EnumProfession?)EntityManager.User?.profession switch
    {
        null or EnumProfession.JianDun => "_Sword",
        EnumProfession.ChangDao => "_LongSword",
        _ => "_Bow",
    };

    /// <summary>The story begins with the next way into the world.</summary>
    public static void ChangeToCreatePlayerScene()
    {
        if (Current != null) return;
        var node = new Node("FirstStory");
        node.KeepAcrossScenes();
        Current = node.Add<CreatePlayerStoryProcess>();
    }

    /// <summary>The character for whom it was meant has left: nobody hears of its end, and the next new one gets a story again.</summary>
    public static void Abandon()
    {
        if (Current != null) Current.Dismiss();
    }

    /// <summary>Lets the story dissolve, and calls back when it has; at once when there is none, or none any more.</summary>
    public static void Dissolve(Action finish)
    {
        if (Current is { isTold: false } telling) telling.eventFinish += finish;
        else finish();
    }

    /// <summary>The last picture comes in a moment, and stays until the player is in another scene.</summary>
    public static void ShowLastStory(Action finish)
    {
        const float moment = 2;
        finish();
        ChangeToCreatePlayerScene();        // who has logged in midway has none
        var process = Current!;
        process.begun = process.isTold = true;
        process.After(moment, process.PlayLastStory);
    }

    /// <summary>The name of the player's own variant of a piece.</summary>
    public static string Own(string story, bool sexBase, bool jobBase) => story + (sexBase ? SexSuffix : "") + (jobBase ? JobSuffix : "");

    public bool IsSceneLoaded() => isSceneShown;

    public bool CanDissolve() => eventFinish is not null;

    public void SetCurrentStory(CreatePlayerStory? story) => currentStory = story;

    /// <summary>A piece that waits, hidden, behind the others.</summary>
    public CreatePlayerStory? Load(string story)
    {
        var piece = Resources.Load<Node>(Folder + story) is { } template ? Screen?.Add(template) : null;
        piece?.Process = this;
        return piece;
    }

    /// <summary>Shows a piece that follows no other. Without it there is nothing more to tell.</summary>
    public CreatePlayerStory? Begin(string story)
    {
        currentStory = Load(story);
        if (currentStory is null) DissolveEnd();
        else currentStory.Node.Active = true;
        return currentStory;
    }

    public void ClearPieces() => Screen?.ClearPieces();

    public void SkipStory() => currentStory?.SkipStory();

    public void JumpStory() => DissolveEnd();

    /// <summary>The server has sent him into the battle already, so that it only has to be waited for.</summary>
    public void LoadScene() => StartRoutine(ShowScene());

    /// <summary>The picture thins out over the player at his place.</summary>
    public void ActiveScene() => Screen?.Dissolve();

    /// <summary>The story is over, whether it was told to its end or not.</summary>
    public void DissolveEnd()
    {
        var finish = eventFinish;
        (isTold, eventFinish, currentStory) = (true, null, null);
        StopRoutines();
        TPCamera.instance.RevertFirstBattleCamera();
        UIControlCenter.UIManager.CloseMutexUI(screen);
        finish?.Invoke();
    }

    /// <summary>Its screen has closed, perhaps because another one has closed all: the battle must go on.</summary>
    internal void ScreenClosed()
    {
        if (!isTold) After(0, DissolveEnd);
    }

    protected override void OnWake()
    {
        this.Listen(MainGameState.EnterMainGameState, EnterScene);
        this.Listen(NotificationNames.CHANGE_SCENE, LeaveScene);
    }

    protected override void OnDestroyed()
    {
        if (ReferenceEquals(Current, this)) Current = null;
    }

    static void ChangeView(string state)
    {
        TPCamera.instance.ChangeState(state, hasSmooth: true);
        TPCamera.instance.isLerpCamera = true;
    }

    void EnterScene()
    {
        if (begun) return;      // the world is entered again after a lost line
        begun = true;
        UIControlCenter.UIManager.OpenMutexUI(screen);
        if (Begin(first) is not { } piece) return;
        piece.StoryBegin();
        piece.Play();
    }

    void LeaveScene()
    {
        if (!isTold) return;
        UIControlCenter.UIManager.CloseMutexUI(screen);
        Dismiss();
    }

    void Dismiss()
    {
        if (isSceneShown)
        {
            TPCamera.instance.RevertFirstBattleCamera();
            ChangeView(TPCamera.NormalState);
        }
        Node.DestroyNow();
    }

    IEnumerator ShowScene()
    {
        while (ModuleHelper.sceneModule is { isLoading: true }) yield return null;
        isSceneShown = true;
        if (EntityManager.User is not { } user || Node.FindComponent<CreatePlayerCharacterPoint>() is not { } markers) yield break;
        markers.Place(user);
        ChangeView(battleView);
        TPCamera.instance.SetFirstBattleCamera();
    }

    void PlayLastStory()
    {
        const float pause = .2f;        // seconds
        UIControlCenter.UIManager.OpenMutexUI(screen);
        Begin(Own(last, sexBase: true, jobBase: false))?.ShowHero();
        After(pause, StoryEnd);
    }

    void StoryEnd()
    {
        const int lastWords = 22015;
        ChangeView(TPCamera.NormalState);
        MessageController.Instance.SendNotification(FirstStoryTextUI.ChangeText, this, lastWords);
        MessageController.Instance.SendNotification(FirstStoryTextUI.HideSkipButton, this);
    }
}
