using Engine.UI;

/// <summary>
/// Where many meet, their names would cover each other. A name keeps its place beside its own head as long as it can be read there, else it
/// goes to the nearest free one, and fades when none is near. The less important ones make way; a pet's is read over its own
/// head alone, and across nobody else. All that hangs over heads is gone behind the main screen, which it would shine through.
/// </summary>
public sealed partial class UIHeadPanel
{
    const float comePerSecond = 5, goPerSecond = 2;      // most find room again soon

    readonly List<Bounds> bodies = [];
    readonly List<UIHeadInfo> restless = [];

    /// <summary>What numbers are read beside: the main screen, the names of friends and mates, and last the player's own figure.</summary>
    readonly List<Bounds> besideNumbers = [];

    /// <summary>The most important first, whether they are in view or not.</summary>
    readonly List<UIHeadInfo> byRank = [];

    /// <summary>The player's own head and body, which no name covers; none while he has no figure.</summary>
    Bounds hero;

    /// <summary>For whom they are in order; none when somebody has come or gone.</summary>
    long? rankedTarget;

    /// <summary>Whether a number can't be read there, across the main screen, what is told, a mate's name, or somebody's words.</summary>
    public bool IsHidden(Bounds place) => place.Across(tips) is not null || place.Across(said) is not null
        || place.Across(besideNumbers) is { } other && other != hero;

    /// <summary>How far numbers have to move sideways to be read beside all that; none beyond the most.</summary>
    public float? WayOfNumbers(Bounds place, float most) => place.WayAside(besideNumbers, most);

    /// <summary>Whether the player's own figure is seen there.</summary>
    public bool IsHero(Bounds place) => place.Overlaps(hero);

    protected override void OnLastStep()
    {
        if (NameCover.HaveChanged) FindCovers();
        tips.Clear();
        UIControlCenter.UIPanelManager.GetUI<MessageTipsMiddleUI>(EnumUIType.Panel_MessageTipsMiddleUI)?.AddPlacesOfTips(tips);
        KeepWordsApart(Clock.Delta);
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

        static (NameRank, int, long) Order(UIHeadInfo plate) => (plate.Rank, plate.Metres, plate.Entity!.entityId);
    }

    /// <summary>Among equals, whoever can stay does so before the others look for room: none takes another's place.</summary>
    void KeepNamesApart(float deltaTime)
    {
        const float toNeck = .2f;
        besideNumbers.Clear();
        besideNumbers.AddRange(covers);
        TakeFixed();
        hero = FigureBelow(EntityManager.User?.GetHeadUIBone(), toNeck);
        taken.Add(hero);
        bodies.Clear();
        foreach (var plate in byRank) if (plate.Rank < NameRank.Things && IsSeen(plate)) bodies.Add(BodyOf(plate));
        foreach (var plate in byRank)
        {
            if (restless is [var other, ..] && other.Rank != plate.Rank) FindRooms();
            if (!IsSeen(plate)) plate.Alpha = 0;        // it comes into view once it has a place there
            else if (Stays(plate)) taken.Add(plate.Place);
            else if (plate.Rank == NameRank.Pets) (plate.HasRoom, plate.Way) = (false, default);
            else restless.Add(plate);
        }
        FindRooms();
        foreach (var plate in byRank) if (IsSeen(plate)) Show(plate, deltaTime);
        besideNumbers.Add(hero);
    }

    static bool IsSeen(UIHeadInfo plate) => plate.Node.ActiveInTree && plate.IsInView;

    /// <summary>Who had to make way, or has no room, looks for a better place now and then.</summary>
    bool Stays(UIHeadInfo plate)
    {
        var place = plate.HasRoom ? plate.Place : WithMargin(plate.Place);
        if (place.Across(taken) is not null || plate.Rank == NameRank.Pets && place.Across(bodies) is not null) return false;
        if (plate.Way != Vector2.Zero) return Clock.Time < plate.NextLook && DoubtOf(plate, plate.Way) <= 50;
        return plate.HasRoom = true;
    }

    void FindRooms()
    {
        const float patience = 1, ofMates = .2f;      // theirs is back before it has faded
        foreach (var plate in restless)
        {
            if (!plate.HasRoom && Clock.Time < plate.NextLook) continue;
            var way = NearestRoom(plate);
            float rest = way is null && plate.Rank <= NameRank.Fellows ? ofMates : patience;
            (plate.HasRoom, plate.Way, plate.NextLook) = (way is not null, way ?? default, Clock.Time + rest);
            if (plate.HasRoom) taken.Add(plate.Place);
        }
        restless.Clear();
    }

    /// <summary>Foes' and strangers' names don't go far, and none where one takes it for another's.</summary>
    Vector2? NearestRoom(UIHeadInfo plate)
    {
        const float far = 110, near = 60, row = 10, mostDoubt = 30;
        return NearestRoom((Panel: this, Plate: plate), WithMargin(plate.Room), plate.Way, plate.Rank <= NameRank.Folk ? far : near, row, default,
            static (name, way) => name.Panel.DoubtOf(name.Plate, way) is <= mostDoubt and var doubt ? 2 * doubt : float.PositiveInfinity, taken);
    }

    /// <summary>How much nearer to another's head than to its own it stands there: one takes it for his name.</summary>
    float DoubtOf(UIHeadInfo plate, Vector2 way)
    {
        var body = BodyOf(plate);
        var head = new Vector2(body.Centre.X, body.Max.Y) + way;        // whom it would name there
        float own = DistanceTo(body), nearest = own;
        foreach (var other in bodies) nearest = Math.Min(nearest, DistanceTo(other));
        return own - nearest;

        float DistanceTo(in Bounds other) => ((head - Vector2.Clamp(head, other.Min, other.Max)) * wide).Length();
    }

    /// <summary>From the head down.</summary>
    static Bounds BodyOf(UIHeadInfo plate)
    {
        const float belowName = 25, height = 80, halfWidth = 10;
        var head = plate.Node.LocalPosition.AsVector2() - new Vector2(0, belowName);
        return new(head - new Vector2(halfWidth, height), head + new Vector2(halfWidth, 0));
    }

    /// <summary>It glides to its place, but never across the main screen, which it would shine through.</summary>
    void Show(UIHeadInfo plate, float deltaTime)
    {
        var now = new Vector2(plate.Aside, plate.Rise);
        bool isCovered = IsCovered(plate.Room.Moved(now));
        if (plate.HasRoom)
        {
            now = plate.Alpha > 0 && !isCovered ? Glide(now, plate.Way, deltaTime) : plate.Way;
            (plate.Aside, plate.Rise) = (now.X, now.Y);
            if (plate.Rank is NameRank.Friends or NameRank.Mates) besideNumbers.Add(plate.Place);
        }
        float change = (plate.HasRoom ? comePerSecond : -goPerSecond) * deltaTime;
        plate.Alpha = isCovered && !plate.HasRoom ? 0 : Math.Clamp(plate.Alpha + change, 0, 1);
    }

    /// <summary>Where one sees somebody down to his waist.</summary>
    /// <param name="from">Metres below his name.</param>
    static Bounds FigureBelow(Node? name, float from)
    {
        const float toWaist = 1.3f, halfWidth = .35f;
        if (name is null || Camera.Main is not { } camera) return Bounds.None;
        var side = camera.Node.Right * halfWidth;
        return Bounds.None.With(Seen(name.Position - side - new Vector3(0, from, 0))).With(Seen(name.Position + side - new Vector3(0, toWaist, 0)));

        Vector2 Seen(Vector3 point)
        {
            var seen = camera.WorldToViewport(point);
            return UIRoot.Current!.FromView(new(seen.X, seen.Y)).AsVector2();
        }
    }

    /// <summary>What has left a place comes back only when there is a little more room than it needs, or it would flicker at an edge.</summary>
    static Bounds WithMargin(Bounds place)
    {
        var margin = new Vector2(6, 2);
        return new(place.Min - margin, place.Max + margin);
    }

    static NameRank RankOf(CharacterEntity entity) => entity.GetEntityType() switch
    {
        EEntityType.User => NameRank.First,
        _ when entity.entityId == TargetManager.Instance.curTargetId => NameRank.First,
        EEntityType.Player => RankOf((PlayerEntity)entity),
        EEntityType.Npc => entity.EntityBid is EnumBID.Monster or EnumBID.ArenaRobot ? NameRank.Foes : NameRank.Folk,
        EEntityType.Pet or EEntityType.UserPet => NameRank.Pets,
        _ => NameRank.Things,
    };

    static NameRank RankOf(PlayerEntity player) =>
        FriendManager.IsFriend(EnumFriendType.Friend, player.entityId) ? NameRank.Friends
        : TeamModule.GetMember(player.entityId) is not null ? NameRank.Mates
        : player.warGroupId > 0 && player.warGroupId == EntityManager.User?.warGroupId ? NameRank.Fellows
        : TargetManager.Instance.GetTargetCamp(player) == EnumCamp.UnFriendly ? NameRank.Foes
        : NameRank.Strangers;
}
