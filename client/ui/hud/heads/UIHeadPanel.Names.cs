using Engine.UI;

/// <summary>
/// Where many meet, their names would cover each other: the less important one steps aside where they only touch, else it is raised,
/// and fades when there is no room left. All that hangs over heads is read above news, and is gone behind the main screen, which it
/// would shine through.
/// </summary>
public sealed partial class UIHeadPanel
{
    const int metresBeside = 5;
    const float mostRise = 90, mostWay = 320, mostBeside = 30;
    const float movePerSecond = 300, leavePerSecond = 900, comePerSecond = 5, goPerSecond = 2;      // most find room again soon

    readonly List<Bounds> taken = [], covers = [], tips = [], said = [], outside = [], blocked = [];

    /// <summary>What numbers are read beside: the names of friends and mates, and last the player's own figure.</summary>
    readonly List<Bounds> besideNumbers = [];

    /// <summary>The most important first, whether they are in view or not.</summary>
    readonly List<UIHeadInfo> byRank = [];

    /// <summary>The player's own head and body, which no name covers; none while he has no figure.</summary>
    Bounds hero;

    /// <summary>For whom they are in order; none when somebody has come or gone.</summary>
    long? rankedTarget;

    /// <summary>Whether a piece of the main screen lies there.</summary>
    public bool IsCovered(Bounds place) => place.Across(covers) is not null;

    /// <summary>Whether a number can't be read there, across the main screen, what is told, a mate's name, or somebody's words.</summary>
    public bool IsHidden(Bounds place) => IsCovered(place) || place.Across(tips) is not null || place.Across(said) is not null
        || place.Across(besideNumbers) is { } other && other != hero;

    /// <summary>How far something has to move sideways to lie clear of the main screen; none when that is farther than it may.</summary>
    public float? WayAside(Bounds place, float most) => place.WayAside(covers, most);

    /// <summary>How far numbers have to move sideways to be read beside mates' names and the player's figure; none beyond the most.</summary>
    public float? WayOfNumbers(Bounds place, float most) => place.WayAside(besideNumbers, most);

    /// <summary>Whether the player's own figure is seen there.</summary>
    public bool IsHero(Bounds place) => place.Across([hero]) is not null;

    /// <summary>How far something has to rise to be read above what is told; none when that is farther than it may.</summary>
    public float? WayAboveTips(Bounds place, float most) => place.WayUp(tips, most);

    protected override void OnLastStep()
    {
        if (NameCover.HaveChanged) FindCovers();
        tips.Clear();
        UIControlCenter.UIPanelManager.GetUI<MessageTipsMiddleUI>(EnumUIType.Panel_MessageTipsMiddleUI)?.AddPlacesOfTips(tips);
        said.Clear();
        foreach (var bubble in ChatBubble.All) if (bubble.Place is { } place) said.Add(place);
        if (rankedTarget != TargetManager.Instance.curTargetId) Rank();
        KeepNamesApart(Clock.Delta);
    }

    /// <summary>Who walks past another has time to be ranked anew.</summary>
    void Rank()
    {
        rankedTarget = TargetManager.Instance.curTargetId;
        byRank.Clear();
        var user = EntityManager.User?.position ?? default;
        foreach (var plate in m_HeadInfos.Values)
        {
            if (plate.Entity is not { } entity) continue;
            (plate.Rank, plate.Metres) = (RankOf(entity), (int)CommonMathUtils.DistanceRejectY(user, entity.position));
            byRank.Add(plate);
        }
        byRank.Sort(static (one, other) => Order(one).CompareTo(Order(other)));

        // In a fight now this mate is nearer, now that one: their names would change places.
        static (NameRank, int, long) Order(UIHeadInfo plate) =>
            (plate.Rank, plate.Rank == NameRank.Mates ? 0 : plate.Metres, plate.Entity!.entityId);
    }

    void KeepNamesApart(float deltaTime)
    {
        besideNumbers.Clear();
        taken.Clear();
        taken.AddRange(tips);
        hero = FindHero();
        taken.Add(hero);
        FindOutside();
        foreach (var plate in byRank)
            if (plate.Node.ActiveInTree && plate.IsInView) FindRoom(plate, deltaTime);
            else plate.Alpha = 0;        // it comes into view once it has a place there
        besideNumbers.Add(hero);
    }

    void FindRoom(UIHeadInfo plate, float deltaTime)
    {
        // He always sees his own, his foe's, his mates', and that of a fellow who stands beside him.
        bool isOwn = plate.Rank <= NameRank.Mates || plate is { Rank: NameRank.Fellows, Metres: <= metresBeside };
        var place = plate.Room;
        float sunk = WayBelowTop(place);
        float beside = plate.Entity!.IsUser ? 0 : WayBesideHero(plate, place.Moved(new(0, sunk)));
        float aside = beside + (plate.Rank == NameRank.First ? 0 : place.Moved(new(beside, sunk)).WayAside(taken, mostBeside) ?? 0);
        float? rise = sunk + place.Moved(new(aside, sunk)).WayUp(taken, mostRise);
        if (rise > sunk && place.Max.Y + rise > UIRoot.Current!.Height / 2) rise = null;      // it would be cut in two
        var way = new Vector2(aside, rise ?? plate.Rise);
        var goal = plate.IsAway ? WithMargin(place.Moved(way)) : place.Moved(way);
        bool isHidden = IsCovered(goal);
        bool mustLeave = isOwn && (isHidden || rise is null || goal.Across(outside) is not null);
        if (mustLeave && RoomFor(plate, place) is { } room) (way, rise, isHidden) = (room, room.Y, false);
        if (plate.Alpha == 0 || IsCovered(place.Moved(new(plate.Aside, plate.Rise))))
            (plate.Aside, plate.Rise) = (way.X, way.Y);     // at once, or it would shine through what it makes way for
        plate.IsAway = mustLeave || beside != 0;
        if (rise is not null) taken.Add(place.Moved(way));
        if (plate.Rank is NameRank.Friends or NameRank.Mates) besideNumbers.Add(place.Moved(way));
        float most = (mustLeave ? leavePerSecond : movePerSecond) * deltaTime;
        plate.Aside += Math.Clamp(way.X - plate.Aside, -most, most);
        plate.Rise += Math.Clamp(way.Y - plate.Rise, -most, most);
        plate.Alpha = isHidden ? 0 : Math.Clamp(plate.Alpha + (rise is null ? -goPerSecond : comePerSecond) * deltaTime, 0, 1);
    }

    static Bounds FindHero()
    {
        const float neck = .2f, waist = 1.3f, halfWidth = .35f;      // metres, the first two below his name
        if (EntityManager.User?.GetHeadUIBone() is not { } name || Camera.Main is not { } camera) return Bounds.None;
        var side = camera.Node.Right * halfWidth;
        return Bounds.None.With(Seen(name.Position - side - new Vector3(0, neck, 0))).With(Seen(name.Position + side - new Vector3(0, waist, 0)));

        Vector2 Seen(Vector3 point)
        {
            var seen = camera.WorldToViewport(point);
            return UIRoot.Current!.FromView(new(seen.X, seen.Y)).AsVector2();
        }
    }

    /// <summary>How far a name has to move sideways that would cover the player's own figure. Once there, it stays on its side.</summary>
    float WayBesideHero(UIHeadInfo plate, Bounds place)
    {
        const float most = 200, gap = 4, worthChange = 60;
        if (plate.IsAway) place = WithMargin(place);
        float left = hero.Min.X - place.Max.X - gap, right = hero.Max.X - place.Min.X + gap;
        if (left > 0 || right < 0 || place.Min.Y > hero.Max.Y || place.Max.Y < hero.Min.Y) return 0;
        float way = right + left < Math.Sign(plate.Aside) * worthChange ? right : left;
        return Math.Abs(way) < most ? way : 0;
    }

    /// <summary>How far a name has to sink that the window's top would cut.</summary>
    static float WayBelowTop(Bounds place)
    {
        float top = UIRoot.Current!.Height / 2;
        return place.Min.Y < top ? Math.Min(0, top - place.Max.Y) : 0;
    }

    /// <summary>What lies beyond each of the window's edges.</summary>
    void FindOutside()
    {
        const float far = float.PositiveInfinity;
        var corner = new Vector2(UIRoot.Current!.Width, UIRoot.Current.Height) / 2;
        outside.Clear();
        outside.Add(new(new(-far), new(-corner.X, far)));
        outside.Add(new(new(corner.X, -far), new(far)));
        outside.Add(new(new(-far), new(far, -corner.Y)));
        outside.Add(new(new(-far, corner.Y), new(far)));
    }

    /// <summary>
    /// The way to a place where a name can be read. As its head moves it glides along what is in its way, and leaps only to a place that
    /// is much nearer, or has been nearer for a while. The player's own head keeps its place, and its name stays beside it.
    /// </summary>
    Vector2? RoomFor(UIHeadInfo plate, Bounds place)
    {
        const float worthLeap = 60, worthWait = 20, patience = 1;
        blocked.Clear();
        blocked.AddRange(outside);
        blocked.AddRange(covers);
        blocked.AddRange(taken);
        var nearest = NearestRoom(WithMargin(place));
        var near = plate is { IsAway: true, Entity.IsUser: false } ? Glide(place, new(plate.Aside, plate.Rise)) : null;
        float detour = near?.Length() - (nearest?.Length() ?? mostWay) ?? 0;
        plate.Astray = detour > worthWait ? plate.Astray + Clock.Delta : 0;
        return detour < worthLeap && plate.Astray < patience ? near ?? nearest : nearest;
    }

    /// <summary>The shortest step from where it stands to where it can be read.</summary>
    Vector2? Glide(Bounds place, Vector2 from)
    {
        const float most = 40;
        place = place.Moved(from);
        Vector2? shortest = null;
        Try(place.WayAside(blocked, most), Vector2.UnitX);
        Try(place.WayUp(blocked, most), Vector2.UnitY);
        Try(place.WayUp(blocked, -most), Vector2.UnitY);
        return from + shortest;

        void Try(float? way, Vector2 axis)
        {
            if (way is { } step && Math.Abs(step) < (shortest?.Length() ?? float.PositiveInfinity)) shortest = step * axis;
        }
    }

    /// <summary>What has left a place comes back only when there is a little more room than it needs, or it would flicker at an edge.</summary>
    static Bounds WithMargin(Bounds place)
    {
        var margin = new Vector2(6);
        return new(place.Min - margin, place.Max + margin);
    }

    /// <summary>The way to the nearest place that is free.</summary>
    Vector2? NearestRoom(Bounds place)
    {
        const float row = 20;
        Vector2? nearest = null;
        float most = mostWay;
        for (float rise = 0; Math.Abs(rise) < most; rise = rise < 0 ? -rise : -rise - row)
            if (place.Moved(new(0, rise)).WayAside(blocked, most) is { } aside
                && new Vector2(aside, rise) is var way && way.Length() < most)
                (nearest, most) = (way, way.Length());
        return nearest;
    }

    /// <summary>The main screen's pieces come, go and fold.</summary>
    public void FindCovers()
    {
        NameCover.HaveChanged = false;
        covers.Clear();
        foreach (var cover in NameCover.All) covers.Add(Bounds.Of(cover.Node, space: _objectEnable));
    }

    static NameRank RankOf(CharacterEntity entity) => entity.GetEntityType() switch
    {
        EEntityType.User => NameRank.First,
        _ when entity.entityId == TargetManager.Instance.curTargetId => NameRank.First,
        EEntityType.Player => RankOf(entity.entityId, (entity as PlayerEntity)?.warGroupId ?? 0),
        _ when entity.EntityBid is EnumBID.NPC or EnumBID.Monster => NameRank.Residents,
        _ => NameRank.Last,
    };

    static NameRank RankOf(long player, long warGroup) =>
        FriendManager.IsFriend(EnumFriendType.Friend, player) ? NameRank.Friends
        : TeamModule.GetMember(player) is not null ? NameRank.Mates
        : warGroup > 0 && warGroup == EntityManager.User?.warGroupId ? NameRank.Fellows
        : NameRank.Players;
}
