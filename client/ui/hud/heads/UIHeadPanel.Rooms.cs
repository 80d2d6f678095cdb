using Engine.UI;

/// <summary>What names and words keep clear of: the main screen, which they would shine through, news, and each other.</summary>
public sealed partial class UIHeadPanel
{
    readonly List<Bounds> covers = [], tips = [], said = [], names = [], namesOfMates = [], bodies = [], taken = [], hidesNumbers = [];

    /// <summary>Whether a piece of the main screen lies there.</summary>
    public bool IsCovered(Bounds place) => place.Across(covers) is not null;

    /// <summary>Chooses a place for something that is told, clear of the main screen.</summary>
    public void KeepClear(KeptPlace place, Bounds usual, ReadOnlySpan<Vector2> ways)
    {
        if (NameCover.HaveChanged) FindCovers();
        place.Choose(usual, ways, covers);
    }

    /// <summary>How far something has to move sideways to lie clear of the main screen; none when that is farther than it may.</summary>
    public float? WayAside(Bounds place, float most) => place.WayAside(covers, most);

    /// <summary>The main screen's pieces come, go and fold.</summary>
    public void FindCovers()
    {
        NameCover.HaveChanged = false;
        covers.Clear();
        foreach (var cover in NameCover.All) covers.Add(Bounds.Of(cover.Node, space: _objectEnable));
    }

    /// <summary>Who spoke first chooses first. None covers the player, who would seem to say it.</summary>
    public void KeepWordsApart(float deltaTime)
    {
        const float nameAndGap = 40;      // who stands behind news has his name above them
        said.Clear();
        if (ChatBubble.All.Count == 0) return;
        TakeFixed(nameAndGap);
        taken.Add(hero);
        if (EntityManager.User?.uiHeadInfo is { } ownName) taken.Add(ownName.Room.Moved(ownName.Offset));
        foreach (var words in ChatBubble.All)
        {
            words.KeepReadable(taken, deltaTime);
            if (words.Place is not { } place) continue;
            said.Add(place);
            taken.Add(place);
        }
    }

    /// <summary>
    /// They come last: all that keeps its place is read beside them, but in a crowd, where they would drift far from their heads, only
    /// the names of friends and mates. What they can't pass they fade behind.
    /// </summary>
    void KeepNumbersApart(float deltaTime)
    {
        TakeFixed();
        taken.AddRange(said);
        taken.AddRange(isCrowd ? namesOfMates : names);
        hidesNumbers.Clear();
        hidesNumbers.AddRange(taken);
        taken.Add(FigureBelow(EntityManager.User?.GetHeadUIBone(), from: 0));
        foreach (var numbers in HUDText.All) numbers.KeepReadable(taken, hidesNumbers, deltaTime);
    }

    /// <summary>The next step on the way to a new place.</summary>
    public static Vector2 Glide(Vector2 now, Vector2 way, float deltaTime)
    {
        const float movePerSecond = 300;
        var (rest, most) = (way - now, movePerSecond * deltaTime);
        return rest.Length() <= most ? way : now + rest * most / rest.Length();
    }

    /// <summary>The main screen, news, and what lies beyond each of the window's edges.</summary>
    void TakeFixed(float aboveNews = 0)
    {
        taken.Clear();
        taken.AddRange(covers);
        foreach (var tip in tips) taken.Add(new(tip.Min, tip.Max + new Vector2(0, aboveNews)));
        const float far = float.PositiveInfinity;
        var corner = new Vector2(UIRoot.Current!.Width, UIRoot.Current.Height) / 2;
        taken.Add(new(new(-far), new(-corner.X, far)));
        taken.Add(new(new(corner.X, -far), new(far)));
        taken.Add(new(new(-far), new(far, -corner.Y)));
        taken.Add(new(new(-far, corner.Y), new(far)));
    }
}
