/// <summary>Leaves fading copies of a figure behind it. It ends by itself when its time is over and the last copy is gone.</summary>
public sealed class GhostEffect : Component
{
    /// <summary>Seconds.</summary>
    const float longestShow = 5;

    static readonly Colour blue = new(50 / 255f, 150 / 255f, 234 / 255f);
    static Node? ghostRoot;

    readonly List<(MeshRenderer Copy, double FadesAt)> ghosts = [];
    double nextTime, endTime;
    float intervalTime, fadeBeginTime, fadeTime;

    /// <summary>Starts a trail, in place of one that still runs. All times are milliseconds.</summary>
    /// <param name="beginTime">Until the first copy.</param>
    /// <param name="showTime">From then until the last.</param>
    /// <param name="fadeBeginTime">How long a copy stays before it fades.</param>
    public static void Begin(Node owner, float beginTime, float showTime, float intervalTime, float fadeBeginTime, float fadeTime)
    {
        const float second = 1000;
        owner.Need<GhostEffect>()
            .Init(beginTime / second, showTime / second, intervalTime / second, fadeBeginTime / second, fadeTime / second);
    }

    /// <summary>The copies go at once.</summary>
    public static void End(Node? owner) => owner?.Get<GhostEffect>()?.DestroyNow();

    protected override void OnLateStep()
    {
        if (Clock.Time >= nextTime && Clock.Time < endTime)
        {
            ShowGhost();
            nextTime = Math.Max(nextTime + intervalTime, Clock.Time);
        }
        for (int i = ghosts.Count - 1; i >= 0; i--)
        {
            var (copy, fadesAt) = ghosts[i];
            if (Clock.Time <= fadesAt) continue;
            copy.Fade = 1 - (float)(Clock.Time - fadesAt) / fadeTime;
            if (copy.Fade <= 0) Remove(i);
        }
        if (Clock.Time >= endTime && ghosts.Count == 0) Destroy();
    }

    protected override void OnDisabled()
    {
        while (ghosts.Count > 0) Remove(ghosts.Count - 1);
    }

    void Init(float beginTime, float showTime, float interval, float fadeBegin, float fade)
    {
        nextTime = Clock.Time + beginTime;
        endTime = nextTime + Math.Min(showTime, longestShow);
        (intervalTime, fadeBeginTime, fadeTime) = (interval, fadeBegin, fade);
    }

    void ShowGhost()
    {
        if (ghostRoot == null) (ghostRoot = new Node("ghostRoot")).KeepAcrossScenes();
        foreach (var figure in Node.GetAllBelow<FigureRenderer>())
        {
            var node = new Node("ghost", ghostRoot) { Layer = figure.Node.Layer };
            node.Place(figure.Node.Position, figure.Node.Rotation, figure.Node.Scale);
            var copy = node.Add<MeshRenderer>();
            copy.Mesh = figure.Bake();
            copy.Shader = nameof(Surface.Ghost);
            copy.Colour = blue;
            copy.CastsShadow = false;
            ghosts.Add((copy, Clock.Time + fadeBeginTime));
        }
    }

    void Remove(int index)
    {
        var copy = ghosts[index].Copy;
        ghosts.RemoveAt(index);
        copy.Mesh?.DestroyNow();
        copy.Node.DestroyNow();
    }
}
