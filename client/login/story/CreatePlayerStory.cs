using Engine.UI;

/// <summary>One piece of the opening story. Its file says what it shows and tells, for how long, and what follows.</summary>
public sealed class CreatePlayerStory : Component
{
    const float growth = .012f;     // a second: the picture comes slowly nearer

    [Setting] public string picture { get; set; } = "";
    [Setting] public FirstStoryChangeType changeType { get; set; }

    /// <summary>Seconds.</summary>
    [Setting] public float showTime { get; set; } = 6;

    /// <summary>Seconds after which it gives way, whatever it waits for.</summary>
    [Setting] public float allTime { get; set; } = 20;

    /// <summary>Seconds that it waits for the battle before it offers a way on.</summary>
    [Setting] public float waitDissolveTime { get; set; } = 4;

    [Setting] public string nextStoryPath { get; set; } = "";

    /// <summary>The next piece has a file for each profession, and for each sex.</summary>
    [Setting] public bool jobBase { get; set; }

    [Setting] public bool sexBase { get; set; }

    /// <summary>It leads into the first battle.</summary>
    [Setting] public bool loadScene { get; set; }

    /// <summary>The row of its text in the message table.</summary>
    [Setting] public int storyTextID { get; set; }

    /// <summary>What the player's own figure does in it, where it has a place for him.</summary>
    [Setting] public string move { get; set; } = "";

    ModelView? hero;
    bool isPlay, isWaitDissolveTime = true;

    public CreatePlayerStoryProcess Process { get; set; } = null!;

    float Fading => changeType switch { FirstStoryChangeType.Sand => 1.6f, FirstStoryChangeType.Cut => .3f, _ => .9f };

    public void Play()
    {
        Node.Get<Picture>()!.Texture = Resources.Load<Texture>(CreatePlayerStoryProcess.Folder + picture);
        Node.Get<Picture>()!.Alpha = 0;
        TweenAlpha.Begin(Node, Fading, 1);
        (isPlay, hero) = (loadScene || nextStoryPath != "", Node.GetBelow<ModelView>());
        MessageController.Instance.SendNotification(FirstStoryTextUI.ChangeText, this, storyTextID);
        if (nextStoryPath == "") MessageController.Instance.SendNotification(FirstStoryTextUI.HideSkipButton, this);
    }

    /// <summary>Another picture comes in over this one.</summary>
    public void Retire()
    {
        const float covered = 2;
        isPlay = false;
        After(covered, () => Node.Destroy());
    }

    protected override void OnStep()
    {
        Grow();
        ShowHero();
        if (!isPlay) return;
        (showTime, allTime) = (showTime - Clock.Delta, allTime - Clock.Delta);
        if (loadScene) AwaitBattle();
        else if (allTime <= 0) Process.SkipStory();
        else if (showTime <= 0) Process.Show(nextStoryPath, sexBase, jobBase);
    }

    void AwaitBattle()
    {
        if (!CreatePlayerStoryProcess.IsSceneLoaded()) return;
        if (allTime <= 0 || showTime <= 0 && Process.CanDissolve())
        {
            isPlay = false;
            Node.GetBelow<ModelView>()?.Clear();
            Process.ActiveScene();
        }
        else if (showTime <= 0 && isWaitDissolveTime && (waitDissolveTime -= Clock.Delta) < 0)
        {
            isWaitDissolveTime = false;
            MessageController.Instance.SendNotification(FirstStoryTextUI.ShowFirstBattleSkipButton, this);
        }
    }

    /// <summary>The world gets ready behind the pictures, so the player may come later than his piece.</summary>
    void ShowHero()
    {
        const float dressed = .5f;      // seconds
        if (hero is not { } figure || EntityManager.User is null) return;
        hero = null;
        figure.ShowUser();
        After(dressed, () => figure.Play(move));
    }

    void Grow()
    {
        if (UIRoot.Current is not { } root) return;
        float cover = Math.Max(root.Width / UIRoot.DesignWidth, root.Height / UIRoot.DesignHeight);
        float grown = Node.LocalScale.X / cover + growth * Clock.Delta;
        Node.LocalScale = new(cover * Math.Clamp(grown, 1, 1.2f), cover * Math.Clamp(grown, 1, 1.2f), 1);
    }
}
