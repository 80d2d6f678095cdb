using Engine.UI;

/// <summary>
/// Where many meet, their names would cover each other: the less important one is raised, and fades when there is no room left.
/// Names are also gone behind the main screen, which they would shine through.
/// </summary>
public sealed partial class UIHeadPanel
{
    const float mostRise = 90, mostAside = 90, risePerSecond = 300, fadePerSecond = 5;

    readonly List<Bounds> taken = [], covers = [];
    readonly List<UIHeadInfo> shown = [];

    /// <summary>Whether a piece of the main screen lies there.</summary>
    public bool IsCovered(Bounds place) => place.Across(covers) is not null;

    /// <summary>How far something has to move sideways to lie clear of the main screen; none when that is farther than it may.</summary>
    public float? WayAside(Bounds place, float most) => place.WayAside(covers, most);

    protected override void OnLastStep() => KeepNamesApart(Clock.Delta);

    void KeepNamesApart(float deltaTime)
    {
        taken.Clear();
        shown.Clear();
        UIControlCenter.UIPanelManager.GetUI<MessageTipsMiddleUI>(EnumUIType.Panel_MessageTipsMiddleUI)?.AddPlacesOfTips(taken);
        foreach (var plate in m_HeadInfos.Values)
        {
            plate.Rank = plate.Entity is { } entity && plate.Node.ActiveInTree && plate.IsInView ? RankOf(entity) : NameRank.None;
            if (plate.Rank != NameRank.None) shown.Add(plate);
            else plate.Alpha = 0;       // it comes into view once it has a place there
        }
        shown.Sort(static (one, other) => (one.Rank, one.Metres).CompareTo((other.Rank, other.Metres)));
        foreach (var plate in shown) FindRoom(plate, deltaTime);
    }

    void FindRoom(UIHeadInfo plate, float deltaTime)
    {
        var place = plate.Room;
        float rise = 0;
        while (rise <= mostRise && place.Moved(new(0, rise)).Across(taken) is { } other) rise = other.Max.Y - place.Min.Y + 1;
        bool hasRoom = rise <= mostRise || plate.Rank == NameRank.First;
        if (rise > mostRise) rise = 0;
        if (hasRoom) taken.Add(place.Moved(new(0, rise)));
        var there = place.Moved(new(0, rise));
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
