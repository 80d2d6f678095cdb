using Engine.UI;

/// <summary>
/// Where many meet, their names would cover each other. So each has a few fixed places about its head, keeps the one that it has as
/// long as that is free, and fades when none is; the most important choose first, and in a crowd titles go. All that hangs over heads
/// is gone behind the main screen, which it would shine through.
/// </summary>
public sealed partial class UIHeadPanel
{
    /// <summary>The most important first, whether they are in view or not.</summary>
    readonly List<UIHeadInfo> byRank = [];

    /// <summary>The player's own head and body, which no name covers; none while he has no figure.</summary>
    Bounds hero;

    /// <summary>So many are in view that their names stand alone.</summary>
    bool isCrowd;

    /// <summary>For whom they are in order; none when somebody has come or gone.</summary>
    long? rankedTarget;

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
        KeepNumbersApart(Clock.Delta);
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

        static (NameRank, bool, int, long) Order(UIHeadInfo plate) =>
            (plate.Rank, plate.Offset != Vector2.Zero, plate.Metres, plate.Entity!.entityId);
    }

    void KeepNamesApart(float deltaTime)
    {
        const float toNeck = .2f;
        const int most = 12, few = 10;
        names.Clear();
        namesOfMates.Clear();
        TakeFixed();
        hero = FigureBelow(EntityManager.User?.GetHeadUIBone(), toNeck);
        taken.Add(hero);
        int seen = 0;
        foreach (var plate in byRank)
        {
            if (plate.Node.ActiveInTree && plate.IsInView)
            {
                seen++;
                if (plate.Rank < NameRank.Things) bodies.Add(BodyOf(plate));
                else if (plate.Rank == NameRank.Pets) TakeBodies();
                Show(plate, deltaTime);
            }
            else plate.Alpha = 0;       // it comes into view once it has a place there
        }
        bodies.Clear();
        isCrowd = seen > (isCrowd ? few : most);
    }

    /// <summary>One would take a pet's name for that of whom it lies over.</summary>
    void TakeBodies()
    {
        taken.AddRange(bodies);
        bodies.Clear();
    }

    /// <summary>From the head down.</summary>
    static Bounds BodyOf(UIHeadInfo plate)
    {
        const float belowName = 25, height = 80, halfWidth = 10;
        var head = plate.Node.LocalPosition.AsVector2() - new Vector2(0, belowName);
        return new(head - new Vector2(halfWidth, height), head + new Vector2(halfWidth, 0));
    }

    /// <summary>Where all its rows have no room, the name stands alone. They glide, but never across the main screen.</summary>
    void Show(UIHeadInfo plate, float deltaTime)
    {
        bool isWhole = !isCrowd && Choose(plate.Whole, plate.Room);
        var (place, usual) = isWhole ? (plate.Whole, plate.Room) : (plate.Alone, plate.NameRoom);
        bool hasPlace = isWhole || Choose(place, usual), leaps = plate.Alpha == 0 || IsCovered(usual.Moved(plate.Offset));
        if (place.Way is { } way) plate.Offset = leaps ? way : Glide(plate.Offset, way, deltaTime);
        plate.Alpha = IsCovered(usual.Moved(plate.Offset)) ? 0 : Faded(plate.Alpha, hasPlace);
        plate.TitleAlpha = IsCovered(plate.Room.Moved(plate.Offset)) ? 0 : Faded(plate.TitleAlpha, isWhole);

        // Only friends, mates and the own group's have the last two places, and things and pets only the first.
        bool Choose(KeptPlace place, Bounds usual)
        {
            const float line = 24, halfBody = 45;
            var (half, side) = (usual.Size.X / 2 + 1, usual.Size.X / 2 + halfBody);
            ReadOnlySpan<Vector2> ways =
            [
                new(0, 0), new(0, line), new(-half, 0), new(half, 0), new(0, -line), new(0, 2 * line), new(0, -2 * line),
                new(-side, 0), new(side, 0), new(0, 4 * line), new(0, -4 * line),
            ];
            place.Choose(usual, ways[..(plate.Rank switch { <= NameRank.Fellows => 11, < NameRank.Things => 9, _ => 1 })], taken);
            if (place.Way is not { } way) return false;
            var room = usual.Moved(way);
            taken.Add(room);
            names.Add(room);
            if (plate.Rank is NameRank.Friends or NameRank.Mates) namesOfMates.Add(room);
            return true;
        }

        float Faded(float alpha, bool comes)
        {
            const float perSecond = 5;
            return Math.Clamp(alpha + (comes ? perSecond : -perSecond) * deltaTime, 0, 1);
        }
    }

    /// <summary>Where one sees somebody down to his waist.</summary>
    /// <param name="from">Metres below his name.</param>
    static Bounds FigureBelow(Node? name, float from)
    {
        const float toWaist = 1.3f, halfWidth = .35f;
        if (name is null || Camera.Main is not { } camera) return Bounds.None;
        var side = camera.Node.Right * halfWidth;
        return Bounds.None.With(Seen(name.Position - side - new Vector3(0, from, 0)))
            .With(Seen(name.Position + side - new Vector3(0, toWaist, 0)));

        Vector2 Seen(Vector3 point)
        {
            var seen = camera.WorldToViewport(point);
            return UIRoot.Current!.FromView(new(seen.X, seen.Y)).AsVector2();
        }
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
