/// <summary>
/// Tells a new character's player how the road got its lamps, dissolves into the first battle, and shows a last picture
/// after it. It lies in the scene in which he was made, and ends with that.
/// </summary>
public sealed partial class CreatePlayerStoryProcess : Component
{
    public const string Folder = "Prefabs/Scene/CreatePlayerScene/";
    const string first = "Story_01", last = "Story_09", battleView = "FirstBattle2";
    const EnumUIType screen = EnumUIType.FirstStoryTextUI;

    // Of cameras: the story's lies below the interface's while there are words to read.
    const float uiDepthUsually = 2, storyDepthAtLast = 5, uiDepthInStory = 6, storyDepthAfterDissolve = 7;

    StoryGroup? storyGroup;
    CreatePlayerStory? currentStory;
    TPCamera? gameCamera;
    Action? eventFinish;
    bool changeToCreatePlayerScene, canDissolveScene, isTold;

    /// <summary>The one of this scene. Who logs in midway through the battle has none yet.</summary>
    public static CreatePlayerStoryProcess Here => Current ?? new Node("FirstStory").Add<CreatePlayerStoryProcess>();

    /// <summary>Its pictures cover the world.</summary>
    public bool IsTelling => changeToCreatePlayerScene && !isTold;

    static CreatePlayerStoryProcess? Current
    {
        get => HodgepodgeManager.Instance.FirstStoryProcess;
        set => HodgepodgeManager.Instance.FirstStoryProcess = value;
    }

    static string SexSuffix => EntityManager.User is { sex: not (int)EnumSex.Female } ? "_M" : "_F";

    static string JobSuffix => (EnumProfession?)EntityManager.User?.profession switch
    {
        null or EnumProfession.JianDun => "_Sword",
        EnumProfession.ChangDao => "_LongSword",
        _ => "_Bow",
    };

    StoryGroup Group => storyGroup ??= StoryGroup.Make();

    /// <summary>The character for whom it was meant has left: nobody hears of its end, and the next new one gets a story again.</summary>
    public static void Abandon() => Current?.Node.DestroyNow();

    /// <summary>The name of the player's own variant of a piece.</summary>
    public static string Own(string story, bool sexBase, bool jobBase) => story + (sexBase ? SexSuffix : "") + (jobBase ? JobSuffix : "");

    /// <summary>The story begins with the next way into the world.</summary>
    public void ChangeToCreatePlayerScene() => changeToCreatePlayerScene = true;

    /// <summary>Lets the story dissolve, and calls back when it has; at once when there is none, or none any more.</summary>
    public void Dissolve(Action finish)
    {
        canDissolveScene = true;
        if (IsTelling) eventFinish += finish;
        else finish();
    }

    /// <summary>The last picture comes in a moment, and stays until the player is in another scene.</summary>
    public void ShowLastStory(Action finish)
    {
        const float moment = 2;
        finish();
        After(moment, PlayLastStory);
    }

    public bool CanDissolve() => canDissolveScene;

    public void SetCurrentStory(CreatePlayerStory? story) => currentStory = story;

    /// <summary>A piece that waits, hidden, behind the others.</summary>
    public CreatePlayerStory Load(string story)
    {
        var piece = Group.Add(story);
        piece.Process = this;
        return piece;
    }

    /// <summary>Shows a piece in the place of all others.</summary>
    public CreatePlayerStory Begin(string story)
    {
        Group.Clear();
        currentStory = Load(story);
        currentStory.Node.Active = true;
        return currentStory;
    }

    public void SkipStory() => currentStory?.SkipStory();

    public void JumpStory() => currentStory?.DissolveEnd();

    /// <summary>The story is over, whether the battle has asked for that or not.</summary>
    public void DissolveEnd()
    {
        var finish = eventFinish;
        (isTold, eventFinish, currentStory) = (true, null, null);
        Group.Camera.Depth = storyDepthAfterDissolve;
        Screens.CloseMutexUI(screen);
        finish?.Invoke();
    }

    /// <summary>Another screen may have closed all, or a line that was cut has brought him here anew: the story goes on.</summary>
    internal void ScreenClosed()
    {
        if (Running && IsTelling) After(0, () => OpenScreen(currentStory));
    }

    protected override void OnWake()
    {
        Current = this;
        this.Listen(MainGameState.EnterMainGameState, EnterMainGameState);
    }

    protected override void OnDestroyed()
    {
        if (ReferenceEquals(Current, this)) Current = null;
        battleLoad?.GiveUp();
        if (storyGroup == null) return;
        storyGroup!.Node.DestroyNow();
        UIControlCenter.UICamera?.Depth = uiDepthUsually;
        Screens.CloseMutexUI(screen);
        if (gameCamera == null) return;
        gameCamera!.RevertFirstBattleCamera();
        ChangeView(TPCamera.NormalState);
    }

    static void OpenScreen(CreatePlayerStory? piece)
    {
        if (piece is null) return;
        Screens.OpenMutexUI(screen, [piece.storyTextID]);
        UIControlCenter.UICamera?.Depth = uiDepthInStory;
    }

    void ChangeView(string state)
    {
        gameCamera = TPCamera.instance;
        gameCamera.ChangeState(state, hasSmooth: true);
        gameCamera.isLerpCamera = true;
    }

    void EnterMainGameState()
    {
        const float moment = .1f;
        TPCamera.instance.EnableCamera = true;
        if (!changeToCreatePlayerScene || storyGroup is not null) return;       // the world is entered again after a lost line
        foreach (var root in Scenes.Current.Roots.ToArray()) root.Active = ReferenceEquals(root, Node);
        Begin(first);
        Screens.HideJoystick();
        After(moment, EnterScene);
    }

    void EnterScene()
    {
        ChangeView(battleView);
        currentStory?.StoryBegin();
        OpenScreen(currentStory);
        currentStory?.Play();
    }

    void PlayLastStory()
    {
        const float pause = .2f;        // seconds
        Screens.OpenMutexUI(screen);
        UIControlCenter.UICamera?.Depth = uiDepthInStory;
        Group.Camera.Depth = storyDepthAtLast;
        Begin(Own(last, sexBase: true, jobBase: false)).ShowHero();
        After(pause, StoryEnd);
    }

    void StoryEnd()
    {
        ChangeView(TPCamera.NormalState);
        MessageController.Instance.SendNotification(FirstStoryTextUI.ChangeText, this, LangStringDefine.OpeningLastWords);
        MessageController.Instance.SendNotification(FirstStoryTextUI.HideSkipButton, this);
    }
}
