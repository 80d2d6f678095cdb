/// <summary>
/// Tells a new character's player how the road got its lamps, once, when he first comes into the world. The world gets
/// ready behind the pictures.
/// </summary>
public sealed class CreatePlayerStoryProcess : Component
{
    public const string Folder = "Prefabs/Scene/CreatePlayerScene/";
    const string first = "Story_01", afterSkipping = "Story_08";

    static CreatePlayerStoryProcess? waiting;

    CreatePlayerStory? currentStory;
    bool begun;
    Action? eventFinish;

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

    /// <summary>Calls back when the story is over; at once when there is none.</summary>
    public static void Dissolve(Action finish)
    {
        if (waiting == null) finish();
        else waiting.eventFinish += finish;
    }

    /// <summary>Puts the next picture in front of the one there is.</summary>
    public void Show(string story)
    {
        if (UIControlCenter.UIManager.GetUI<FirstStoryTextUI>(EnumUIType.FirstStoryTextUI) is not { } screen
            || Resources.Load<Node>(Folder + story) is not { } template)
        {
            DissolveEnd();
            return;
        }
        currentStory?.Retire();
        currentStory = screen.Add(template);
        currentStory.Process = this;
        currentStory.Play();
    }

    /// <summary>Goes to the last picture, and past it.</summary>
    public void SkipStory()
    {
        if (currentStory is { nextStoryPath: "" }) DissolveEnd();
        else Show(afterSkipping);
    }

    /// <summary>The story is over, whether it was told to its end or not.</summary>
    public void DissolveEnd()
    {
        if (EntityManager.User is { } user) Node.FindComponent<CreatePlayerCharacterPoint>()?.Place(user);
        UIControlCenter.UIManager.CloseMutexUI(EnumUIType.FirstStoryTextUI);
        Node.Destroy();
    }

    protected override void OnWake() => this.Listen(MainGameState.EnterMainGameState, Begin);

    protected override void OnDestroyed()
    {
        if (waiting == this) waiting = null;
        eventFinish?.Invoke();
    }

    void Begin()
    {
        if (begun) return;      // the world is entered again after a lost line
        begun = true;
        UIControlCenter.UIManager.OpenMutexUI(EnumUIType.FirstStoryTextUI, [this]);
        Show(first);
    }
}
