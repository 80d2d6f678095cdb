using Engine.UI;

/// <summary>One picture of the opening story. Its file says what it shows and tells, for how long, and what follows.</summary>
public sealed class CreatePlayerStory : Component
{
    const float growth = .012f;     // a second: the picture comes slowly nearer

    [Setting] public string picture { get; set; } = "";
    [Setting] public FirstStoryChangeType changeType { get; set; }

    /// <summary>Seconds.</summary>
    [Setting] public float showTime { get; set; } = 6;

    /// <summary>Empty for the last one.</summary>
    [Setting] public string nextStoryPath { get; set; } = "";

    /// <summary>The row of its text in the message table.</summary>
    [Setting] public int storyTextID { get; set; }

    Timer? change;

    public CreatePlayerStoryProcess Process { get; set; } = null!;

    float Fading => changeType switch { FirstStoryChangeType.Sand => 1.6f, FirstStoryChangeType.Cut => .3f, _ => .9f };

    /// <summary>Shows the picture and its text, and goes over to the next in time.</summary>
    public void Play()
    {
        Node.Get<Picture>()!.Texture = Resources.Load<Texture>(CreatePlayerStoryProcess.Folder + picture);
        Node.Get<Picture>()!.Alpha = 0;
        TweenAlpha.Begin(Node, Fading, 1);
        MessageController.Instance.SendNotification(FirstStoryTextUI.ChangeText, this, storyTextID);
        change = After(showTime, () =>
        {
            if (nextStoryPath == "") Process.DissolveEnd();
            else Process.Show(nextStoryPath);
        });
    }

    /// <summary>Another picture comes in over this one.</summary>
    public void Retire()
    {
        const float covered = 2;
        change?.Cancel();
        After(covered, () => Node.Destroy());
    }

    protected override void OnStep()
    {
        if (UIRoot.Current is not { } root) return;
        float cover = Math.Max(root.Width / UIRoot.DesignWidth, root.Height / UIRoot.DesignHeight);
        float grown = Node.LocalScale.X / cover + growth * Clock.Delta;
        Node.LocalScale = new(cover * Math.Clamp(grown, 1, 1.2f), cover * Math.Clamp(grown, 1, 1.2f), 1);
    }
}
