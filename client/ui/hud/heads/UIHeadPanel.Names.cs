using Engine.UI;

/// <summary>
/// Where many meet, their names would cover each other: the less important one is raised, and fades when there is no room left.
/// Names are also gone behind the main screen, which they would shine through.
/// </summary>
public sealed partial class UIHeadPanel
{
    const float mostRise = 90, mostAside = 90, gap = 8, risePerSecond = 300, fadePerSecond = 5;

    readonly List<Bounds> taken = [], covers = [];

    /// <summary>Whether a piece of the main screen lies there.</summary>
    public bool IsCovered(Bounds place) => Across(covers, place, 0) is not null;

    /// <summary>How far something has to move sideways to lie clear of the main screen; none when that is farther than it may.</summary>
    public float? WayAside(Bounds place, float most) => WayAside(covers, place, most);

    public static float? WayAside(List<Bounds> others, Bounds place, float most)
    {
        if (Across(others, place, 0) is null) return 0;
        float? shortest = null;
        foreach (var other in others)
            foreach (float way in (ReadOnlySpan<float>)[other.Min.X - place.Max.X - gap, other.Max.X - place.Min.X + gap])
            {
                var there = new Vector2(way, 0);
                if (Math.Abs(way) < Math.Abs(shortest ?? most) && Across(others, new(place.Min + there, place.Max + there), 0) is null)
                    shortest = way;
            }
        return shortest;
    }

    protected override void OnLastStep() => KeepNamesApart(Clock.Delta);

    void KeepNamesApart(float deltaTime)
    {
        taken.Clear();
        UIControlCenter.UIPanelManager.GetUI<MessageTipsMiddleUI>(EnumUIType.Panel_MessageTipsMiddleUI)?.AddPlacesOfTips(taken);
        foreach (var plate in m_HeadInfos.Values)
        {
            plate.Rank = plate.Entity is { } entity && plate.Node.ActiveInTree && plate.IsInView ? RankOf(entity) : NameRank.None;
            if (plate.Rank == NameRank.None) plate.Alpha = 0;       // it comes into view once it has a place there
        }
        for (var rank = NameRank.First; rank <= NameRank.Last; rank++)
            foreach (var plate in m_HeadInfos.Values) if (plate.Rank == rank) FindRoom(plate, deltaTime);
    }

    void FindRoom(UIHeadInfo plate, float deltaTime)
    {
        var place = plate.Room;
        float rise = 0;
        while (rise <= mostRise && Across(taken, place, rise) is { } other) rise = other.Max.Y - place.Min.Y + 1;
        bool hasRoom = rise <= mostRise || plate.Rank == NameRank.First;
        if (rise > mostRise) rise = 0;
        if (hasRoom) taken.Add(Raised(place, rise));
        var there = Raised(place, rise);
        float? aside = plate.Rank == NameRank.First ? WayAside(there, mostAside) : IsCovered(there) ? null : 0;     // he always sees his own
        plate.Aside = aside ?? 0;
        plate.Rise += Math.Clamp(rise - plate.Rise, -risePerSecond * deltaTime, risePerSecond * deltaTime);
        plate.Alpha = aside is null ? 0
            : plate.Alpha + Math.Clamp((hasRoom ? 1 : 0) - plate.Alpha, -fadePerSecond * deltaTime, fadePerSecond * deltaTime);
    }

    /// <summary>The main screen's pieces come, go and fold.</summary>
    public void FindCovers()
    {
        covers.Clear();
        foreach (var cover in NameCover.All) covers.Add(Bounds.Of(cover.Node, space: _objectEnable));
    }

    static Bounds Raised(Bounds place, float rise) => new(place.Min + new Vector2(0, rise), place.Max + new Vector2(0, rise));

    static Bounds? Across(List<Bounds> others, Bounds place, float rise)
    {
        foreach (var other in others)
            if (place.Min.X < other.Max.X && place.Max.X > other.Min.X
                && place.Min.Y + rise < other.Max.Y && place.Max.Y + rise > other.Min.Y) return other;
        return null;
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
        TeamModule.GetMember(player) is not null ? NameRank.Team
        : warGroup > 0 && warGroup == EntityManager.User?.warGroupId || FriendManager.IsFriend(EnumFriendType.Friend, player) ? NameRank.Friends
        : NameRank.Players;
}
