using Engine.UI;

/// <summary>A picture of the opening story, or a group of them, and the clips that move it.</summary>
public sealed class StoryLayer : Component
{
    /// <summary>Played when a layer comes into view.</summary>
    const string shown = "shown";

    /// <summary>A drawing in the story's folder.</summary>
    [Setting] public string Drawing { get; set; } = "";

    [Setting] public List<StoryClip> Clips { get; set; } = [];

    public void Play(string state)
    {
        foreach (var clip in Clips.Where(clip => clip.State == state)) After(clip.Time, () => Begin(clip));
    }

    protected override void OnWake()
    {
        if (Drawing != "") Node.Get<Picture>()!.Texture = Resources.Load<Texture>(CreatePlayerStoryProcess.Folder + Drawing);
    }

    protected override void OnStart() => Play(shown);

    void Begin(StoryClip clip)
    {
        if (clip.Alpha >= 0) TweenAlpha.Begin(Node, clip.Lasts, clip.Alpha).Curve = clip.Curve;
        if (clip.Zoom >= 0) TweenScale.Begin(Node, clip.Lasts, new(clip.Zoom, clip.Zoom, 1)).Curve = clip.Curve;
        if (clip.Way != Vector3.Zero) TweenPosition.Begin(Node, clip.Lasts, Node.LocalPosition + clip.Way).Curve = clip.Curve;
        if (clip.Calls != StoryStep.None) After(clip.Lasts, () => Node.GetAbove<CreatePlayerStory>()?.Do(clip.Calls));
    }
}
