using Engine.UI;

/// <summary>Finds free places for names and words: clear of the main screen, which they would shine through, of news, and of each other.</summary>
public sealed partial class UIHeadPanel
{
    /// <summary>A name is wide: what lies beside it counts as half as far.</summary>
    static readonly Vector2 wide = new(.5f, 1);

    /// <summary>How far a speaker's face is below the usual place of his words.</summary>
    public const float FaceBelowWords = 50;

    readonly List<Bounds> covers = [], tips = [], said = [], speakers = [], taken = [], nearby = [];

    /// <summary>Whether a piece of the main screen lies there.</summary>
    public bool IsCovered(Bounds place) => place.Across(covers) is not null;

    /// <summary>Whether the player's own figure or name is seen there.</summary>
    public bool IsPlayer(Bounds place) =>
        IsHero(place) || EntityManager.User?.uiHeadInfo is { } ownName && place.Overlaps(ownName.Place);

    /// <summary>How far something has to move sideways to lie clear of the main screen; none when that is farther than it may.</summary>
    public float? WayAside(Bounds place, float most) => place.WayAside(covers, most);

    /// <summary>How far something has to sink to be read below the pieces of the main screen that lie there.</summary>
    public float WayBelow(Bounds place)
    {
        float way = 0;
        foreach (var cover in covers) if (cover.Overlaps(place)) way = Math.Max(way, place.Max.Y - cover.Min.Y);
        return way;
    }

    /// <summary>The main screen's pieces come, go and fold.</summary>
    public void FindCovers()
    {
        NameCover.HaveChanged = false;
        covers.Clear();
        foreach (var cover in NameCover.All) covers.Add(Bounds.Of(cover.Node, space: _objectEnable));
    }

    /// <summary>Who spoke first keeps his place. None covers the player, or another speaker: he would seem to say it.</summary>
    public void KeepWordsApart(float deltaTime)
    {
        const float toChest = .8f;
        const float nameAndGap = 40;      // who stands behind news has his name above them
        said.Clear();
        if (ChatBubble.All.Count == 0) return;
        TakeFixed(nameAndGap);
        taken.Add(hero);
        if (EntityManager.User?.uiHeadInfo is { } ownName) taken.Add(ownName.Place);
        foreach (var words in ChatBubble.All)
        {
            speakers.Clear();
            foreach (var other in ChatBubble.All)
                if (other != words && other.Place is not null) speakers.Add(FigureBelow(other.Speaker, toChest));
            words.KeepReadable(deltaTime);
            if (words.Place is { } place) said.Add(place);
        }
    }

    /// <summary>Where there is no other room, the latest words lie over older ones.</summary>
    public Vector2? RoomForWords(ChatBubble words, Bounds room, Vector2 last)
    {
        const float most = 480, row = .1f, halfBody = 40;
        var beside = new Vector2(room.Size.X / 2 + halfBody, -room.Size.Y / 2 - FaceBelowWords);
        return NearestRoom(words, room, last, most, row, beside, Doubt, taken, speakers, said)
            ?? NearestRoom(words, room, last, most, row, beside, Doubt, taken, speakers);

        static float Doubt(ChatBubble words, Vector2 way) => words.Doubt(way);
    }

    /// <summary>The way to the free place that is near the usual one, and near the last; none within reach.</summary>
    /// <param name="row">It rises and sinks by whole rows: the higher they are, the less it follows each step of others.</param>
    /// <param name="beside">From its usual place to the one beside the face of whoever it belongs to; zero where that doesn't matter.</param>
    /// <param name="doubt">What else speaks against a way, in units of the interface.</param>
    Vector2? NearestRoom<T>(T who, Bounds room, Vector2 last, float most, float row, Vector2 beside, Func<T, Vector2, float> doubt,
        params ReadOnlySpan<List<Bounds>> others)
    {
        float least = float.PositiveInfinity;
        Vector2? nearest = null;
        nearby.Clear();
        var reach = new Vector2(2 * most, most);
        var area = new Bounds(room.Min - reach, room.Max + reach);
        foreach (var list in others) foreach (var other in list) if (other.Overlaps(area)) nearby.Add(other);
        Try(0);
        Try(last.Y);
        if (beside.Y != 0) Try(beside.Y);
        foreach (var other in nearby)
        {
            Try(MathF.Ceiling((other.Max.Y - room.Min.Y) / row) * row);
            Try(MathF.Floor((other.Min.Y - room.Max.Y) / row) * row);
        }
        return nearest;

        void Try(float rise)
        {
            if (Math.Abs(rise) >= Math.Min(most, least)) return;
            TryFrom(new(0, rise));
            if (last.X != 0) TryFrom(new(last.X, rise));
            if (beside.X == 0) return;
            TryFrom(new(-beside.X, rise));
            TryFrom(new(beside.X, rise));
        }

        void TryFrom(Vector2 from)
        {
            if (room.Moved(from).WayAside(nearby, 2 * most) is not { } aside) return;
            var way = from + new Vector2(aside, 0);
            float cost = Detour(way) + Detour(way - last) / 2;
            if (cost >= least || Detour(way) > most) return;
            cost += doubt(who, way);
            if (cost < least) (nearest, least) = (way, cost);
        }

        // Below is the face.
        static float Detour(Vector2 way) => (way * wide * new Vector2(1, way.Y < 0 ? 1.5f : 1)).Length();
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
