namespace Server;

/// <summary>He wears another look now, or one less.</summary>
public sealed record ChangedLook : Deed;

/// <summary>Sells looks, puts them on and off, and takes them back when their time is over.</summary>
public sealed partial class Wardrobe : Feature
{
    const double secondsADay = 86400;
    const int needsLevel = 1, firstMount = 1, mountLevel = 20;

    sealed record Shelf(string Table, int Function, int Condition);

    static readonly Dictionary<LookKind, Shelf> shelves = new()
    {
        [LookKind.Fashion] = new("Exterior", 500, Condition: 4),
        [LookKind.Mount] = new("Mount", 501, Condition: 5),
        [LookKind.Wings] = new("Wings", 502, Condition: 3),
        [LookKind.Form] = new("Transformers", 503, Condition: 2),
    };

    sealed class NextExpiry { public Alarm? Alarm; }

    public LookRow Row(LookKind kind, int id) => Need(Tables.AllIn<LookRow>(shelves[kind].Table).FirstOrDefault(row => row.Id == id),
        Refusal.NoClick);

    /// <summary>Gives him a look for its row's time, on top of what he has of that look and colour.</summary>
    public void Grant(Player player, LookKind kind, int id)
    {
        var (row, rack) = (Row(kind, id), player.Kept<Closet>().Of(kind));
        Require(row.TransformWing == 0 && (kind != LookKind.Fashion || row.SexLimit == player.Role.Sex), Texts.EquipNotForYou);
        long left = 0;
        foreach (var (alike, until) in rack.Until.ToArray())
        {
            if (Row(kind, alike) is var other && (other.ModelGroupId, other.ColourId) != (row.ModelGroupId, row.ColourId)) continue;
            Require(until != Rack.Forever, Texts.Transform_IsForever);
            left = Math.Max(0, until - Clock.Now);
            rack.Until.Remove(alike);
            if (rack.Worn == alike) rack.Worn = id;
        }
        rack.Until[id] = row.TimeLimit < 0 ? Rack.Forever : Clock.In(row.TimeLimit * secondsADay) + left;
        Watch(player);
    }

    protected internal override void AddTo(Sums sums, Figure figure)
    {
        if (figure is not Player player) return;
        foreach (var kind in shelves.Keys)
            foreach (var (id, until) in player.Kept<Closet>().Of(kind).Until)
                if (until == Rack.Forever && Tables.AllIn<LookRow>(shelves[kind].Table).FirstOrDefault(row => row.Id == id) is { } row)
                    sums.Add(row.Gains);
    }

    protected internal override void Dress(ChangeEquipInfo looks, Player player)
    {
        if (player.IsResident) return;      // their rows dress them
        var closet = player.Kept<Closet>();
        (looks.FashionClothes, looks.Wing) = (closet.Fashions.Worn, closet.Wings.Worn);
    }

    [On]
    void Season(Player player, Seasoned deed)
    {
        if (deed.Level < mountLevel || player.IsResident) return;
        var mounts = player.Kept<Closet>().Mounts;
        (mounts.Until[firstMount], mounts.Worn) = (Rack.Forever, firstMount);
    }

    [On]
    void Use(Player player, ItemUsed use)
    {
        var kind = (LookKind)use.Item.TypeDetail;
        if (use.Item.Type != 0 || !shelves.ContainsKey(kind)) return;
        int[] ids = Columns.Read<int[]>(use.Item.StringParam);
        int id = ids is [] ? use.Item.IntParam : ids[Math.Min(player.Role.Sex, ids.Length - 1)];
        for (int used = 0; used < use.Count; used++) Grant(player, kind, id);
        Wear(player, kind, id);      // its word names the look; the one for a purchase would come on top
        TellAll(player, kind);
        use.Done();
    }

    /// <summary>
    /// His outfits become hers, or hers his: the one with the same picture and colour, for the same time. Somebody may have both
    /// from the days when they stayed as they were.
    /// </summary>
    [On]
    void Tailor(Player player, ChangedSex deed)
    {
        var (fashions, sex) = (player.Kept<Closet>().Fashions, player.Role.Sex);
        var rows = Tables.AllIn<LookRow>(shelves[LookKind.Fashion].Table);
        fashions.Until = fashions.Until.GroupBy(owned => Like(owned.Key), owned => owned.Value)
            .ToDictionary(alike => alike.Key, alike => alike.Contains(Rack.Forever) ? Rack.Forever : alike.Max());
        if (fashions.Worn > 0) fashions.Worn = Like(fashions.Worn);

        int Like(int id)
        {
            var old = Row(LookKind.Fashion, id);
            return Need(rows.FirstOrDefault(row => row.SexLimit == sex
                && (row.Icon, row.ColourId, row.TimeLimit) == (old.Icon, old.ColourId, old.TimeLimit)), Refusal.NoClick).Id;
        }
    }

    void Buy(Player player, LookKind kind, int id)
    {
        Get<Functions>().RequireOpen(player, shelves[kind].Function);
        var (row, closet) = (Row(kind, id), player.Kept<Closet>());
        Require(!closet.Of(kind).Until.ContainsKey(id), Refusal.Silent);        // a second click mustn't pay twice
        foreach (int[] condition in row.ConditionLimit)
        {
            var (type, param) = (condition[0], condition[1]);
            if (type == needsLevel) Require(player.Level >= param, Texts.Transform_Limit_Level, param);
            else Require(closet.Of(shelves.First(shelf => shelf.Value.Condition == type).Key).Until.ContainsKey(param),
                Texts.LookNeedsAnother);
        }
        player.Trade(pay: row.ItemCost);
        Grant(player, kind, id);
        TellUnlocked(player, kind, id);
        if (kind == LookKind.Mount && closet.Mounts.Worn == 0) closet.Mounts.Worn = id;     // "Ride" stands there from now on
        TellAll(player, kind);
    }

    /// <param name="id">0 takes it off.</param>
    static void Wear(Player player, LookKind kind, int id)
    {
        var rack = player.Kept<Closet>().Of(kind);
        Require(id == 0 || rack.Until.ContainsKey(id), Texts.Transform_Not_Get);
        rack.Worn = id == 0 && kind == LookKind.Form ? Closet.FirstForm : id;
        player.Send(Worn(kind, rack));
        player.Did(new ChangedLook());
    }

    [Tells(Arrival.Looks)]
    void Tell(Player player)
    {
        foreach (var kind in shelves.Keys) TellAll(player, kind);
        Expire(player);
    }

    [On]
    static void StopWatching(Player player, LoggedOut deed) => player.Note<NextExpiry>().Alarm?.Cancel();

    void Watch(Player player)
    {
        var next = player.Note<NextExpiry>();
        next.Alarm?.Cancel();
        long soonest = shelves.Keys.SelectMany(kind => player.Kept<Closet>().Of(kind).Until.Values)
            .Where(until => until != Rack.Forever).DefaultIfEmpty().Min();
        next.Alarm = soonest == 0 ? null : Clock.At(soonest, () => Expire(player));
    }

    void Expire(Player player)
    {
        foreach (var kind in shelves.Keys)
        {
            var rack = player.Kept<Closet>().Of(kind);
            foreach (var (id, until) in rack.Until.Where(look => look.Value != Rack.Forever && look.Value <= Clock.Now).ToArray())
            {
                rack.Until.Remove(id);
                bool worn = rack.Worn == id;
                if (worn && kind == LookKind.Form) rack.Worn = Closet.FirstForm;
                player.Send(Expired(kind, rack, id, until));
                int next = kind == LookKind.Mount ? rack.Until.Keys.LastOrDefault() : 0;       // nobody walks who has another horse
                if (worn && kind != LookKind.Form) Wear(player, kind, next);
            }
        }
        Watch(player);
    }
}
