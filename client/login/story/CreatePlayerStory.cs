/// <summary>One piece of the opening story. Its file says what it shows and tells, for how long, and what follows.</summary>
public sealed partial class CreatePlayerStory : Component
{
    const string afterSkipping = "Story_08";

    [Setting] public FirstStoryChangeType changeType { get; set; }

    /// <summary>Seconds.</summary>
    [Setting] public float showTime { get; set; } = 6;

    /// <summary>Seconds after which it gives way, whatever it waits for.</summary>
    [Setting] public float allTime { get; set; } = 20;

    /// <summary>Seconds that it waits for the battle before it offers a way on.</summary>
    [Setting] public float waitDissolveTime { get; set; } = 4;

    [Setting] public string nextStoryPath { get; set; } = "";

    /// <summary>The next piece has a file for each profession.</summary>
    [Setting] public bool jobBase { get; set; }

    /// <summary>The next piece has a file for each sex.</summary>
    [Setting] public bool sexBase { get; set; }

    /// <summary>It leads into the first battle.</summary>
    [Setting] public bool loadScene { get; set; }

    /// <summary>It fetches what follows as soon as it is seen; otherwise a clip says when.</summary>
    [Setting] public bool isLoadOnStart { get; set; }

    /// <summary>The row of its text in the message table.</summary>
    [Setting] public int storyTextID { get; set; }

    /// <summary>What the player's own figure does in it, where it has a place for him.</summary>
    [Setting] public string move { get; set; } = "";

    CreatePlayerStory? nextStory;
    ModelView? hero;
    bool isPlay, isChangePicture, isActiveScene, isWaitDissolveTime = true;

    public CreatePlayerStoryProcess Process { get; set; } = null!;

    public void Play()
    {
        isPlay = true;
        MessageController.Instance.SendNotification(FirstStoryTextUI.ChangeText, this, storyTextID);
        ShowHero();
    }

    /// <summary>The world gets ready behind the pictures, so he may come later than his piece.</summary>
    public void ShowHero() => hero = Node.GetBelow<ModelView>();

    /// <summary>Goes on with the piece that leads into the battle.</summary>
    public void SkipStory()
    {
        if (!loadScene) Process.Begin(CreatePlayerStoryProcess.Own(afterSkipping, sexBase: true, jobBase: true)).Play();
    }

    /// <summary>Leaves the player in the battle.</summary>
    public void DissolveEnd()
    {
        isPlay = false;
        EntityManager.User?.AimCamera();
        TPCamera.instance.RevertFirstBattleCamera();
        Process.ActiveScene();      // a jump comes without a dissolve
        Process.DissolveEnd();
        Node.Destroy();
    }

    protected override void OnStart()
    {
        if (loadScene) MessageController.Instance.SendNotification(FirstStoryTextUI.HideSkipButton, this);
        if (isLoadOnStart) LoadNextStoryOrScene();
    }

    protected override void OnStep()
    {
        DressHero();
        if (!isPlay) return;
        (showTime, allTime) = (showTime - Clock.Delta, allTime - Clock.Delta);
        if (loadScene) AwaitBattle();
        else if (allTime <= 0) SkipStory();
        else if (showTime <= 0 && nextStory is not null && !isChangePicture) ChangePicture();
    }

    void LoadNextStoryOrScene()
    {
        const float pause = 1;      // seconds
        if (loadScene) After(pause, Process.LoadScene);
        else After(0, () => nextStory = Process.Load(CreatePlayerStoryProcess.Own(nextStoryPath, sexBase, jobBase)));
    }

    void AwaitBattle()
    {
        if (!Process.IsSceneLoaded()) return;
        if (allTime <= 0) DissolveEnd();
        else if (showTime > 0 || isActiveScene) return;
        else if (Process.CanDissolve())
        {
            isActiveScene = true;
            Animate("run");
            Screens.GetUI<FirstStoryTextUI>(EnumUIType.FirstStoryTextUI)?.Dissolve();
            Process.ActiveScene();
        }
        else if (isWaitDissolveTime && (waitDissolveTime -= Clock.Delta) < 0)
        {
            isWaitDissolveTime = false;
            MessageController.Instance.SendNotification(FirstStoryTextUI.ShowFirstBattleSkipButton, this);
        }
    }

    void DressHero()
    {
        const float dressed = .5f;      // seconds
        if (hero is not { } figure || EntityManager.User is null) return;
        hero = null;
        figure.ShowUser();
        After(dressed, () => figure.Play(move));
    }
}
