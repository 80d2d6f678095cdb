using Engine.UI;

/// <summary>
/// Where many meet, their names would cover each other: the less important one steps aside where they only touch, else it is raised,
/// and fades when there is no room left. Names are also gone behind the main screen, which they would shine through.
/// </summary>
public sealed partial class UIHeadPanel
{
    const float mostRise = 90, mostAside = 90, mostBeside = 30, movePerSecond = 300, fadePerSecond = 5;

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
            if (plate.Rank == NameRank.None)
            {
                plate.Alpha = 0;        // it comes into view once it has a place there
                continue;
            }
            plate.Metres = (int)CommonMathUtils.DistanceRejectY(EntityManager.User?.position ?? default, plate.Entity!.position);
            shown.Add(plate);
        }
        shown.Sort(static (one, other) =>
            (one.Rank, one.Metres, one.Entity!.entityId).CompareTo((other.Rank, other.Metres, other.Entity!.entityId)));
        foreach (var plate in shown) FindRoom(plate, deltaTime);
    }

    void FindRoom(UIHeadInfo plate, float deltaTime)
    {
        bool isFirst = plate.Rank == NameRank.First;
        var place = plate.Room;
        float rise = 0, beside = isFirst ? 0 : place.WayAside(taken, mostBeside) ?? 0;
        place = place.Moved(new(beside, 0));
        while (rise <= mostRise && place.Moved(new(0, rise)).Across(taken) is { } other) rise = other.Max.Y - place.Min.Y + 1;
        bool hasRoom = rise <= mostRise || isFirst;
        if (rise > mostRise) rise = 0;
        var there = place.Moved(new(0, rise));
        if (hasRoom) taken.Add(there);
        float most = movePerSecond * deltaTime;
        float? aside = isFirst ? WayAside(there, mostAside)       // he always sees his own
            : IsCovered(there) ? null : plate.Aside + Math.Clamp(beside - plate.Aside, -most, most);
        plate.Aside = aside ?? 0;
        plate.Rise += Math.Clamp(rise - plate.Rise, -most, most);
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
