namespace Server;

/// <summary>Lets appellations, fashions and wings grow, and gives their owner their attributes.</summary>
sealed class FancyDress : Feature
{
    sealed record Kind(string Table, int Function);

    static readonly Kind appellation = new("Salutation", 1301), fashion = new("Clothes", 1302), wings = new("Limb", 1303);

    /// <summary>By table, then by group.</summary>
    public sealed class GrownLooks { public Dictionary<string, Dictionary<int, Progress>> Tables = []; }

    protected internal override void AddTo(Sums sums, Figure figure)
    {
        if (figure is not Player player) return;
        foreach (var (table, groups) in player.Kept<GrownLooks>().Tables)
            foreach (var progress in groups.Values) sums.Add(Of(player, table).Attributes(progress));
    }

    [Tells(Arrival.Looks)]
    void Tell(Player player)
    {
        var (titles, clothes, limbs) =
            (new GCPushSalutationInfo { Operate = 0 }, new GCPushClothesInfo { Operate = 0 }, new GCPushLimbInfo { Operate = 0 });
        foreach (var group in Standings(player, appellation)) titles.AddSalutations(group.Salutation);
        foreach (var group in Standings(player, fashion)) clothes.AddClothess(group.Clothes);
        foreach (var group in Standings(player, wings)) limbs.AddLimbs(group.Limb);
        player.Send(titles);
        player.Send(clothes);
        player.Send(limbs);
    }

    [On]
    void Feed(Player player, CGAddSalutationExp wish)
    {
        var (before, now) = Feed(player, appellation, wish.TemplateID, wish.Item, wish.Type);
        player.Send(new GCAddSalutationExpResult { Result = 1, TemplateID = before, Salutation = now.Salutation });
    }

    [On]
    void Feed(Player player, CGAddClothesExp wish)
    {
        var (before, now) = Feed(player, fashion, wish.TemplateID, wish.Item, wish.Type);
        player.Send(new GCAddClothesExpResult { Result = 1, TemplateID = before, Clothes = now.Clothes });
    }

    [On]
    void Feed(Player player, CGAddLimbExp wish)
    {
        var (before, now) = Feed(player, wings, wish.TemplateID, wish.Item, wish.Type);
        player.Send(new GCAddLimbExpResult { Result = 1, TemplateID = before, Limb = now.Limb });
    }

    (int RowBefore, Standing Now) Feed(Player player, Kind kind, int rowId, int item, int type)
    {
        Get<Functions>().RequireOpen(player, kind.Function);
        player.Kept<GrownLooks>().Tables.TryAdd(kind.Table, []);
        var growing = Of(player, kind.Table);
        var (row, closet) = (growing.Row(rowId), player.Kept<Closet>());
        Require(HasOne(closet.Fashions, row.Exterior) && HasOne(closet.Wings, row.Wings), Texts.Transform_Not_Get);
        var (before, after) = growing.Feed(rowId, item, type, oneLevel: true);
        return (before.Row, StandingOf(growing, after));

        static bool HasOne(Rack rack, int[] ids) => ids is [] || ids.Any(rack.Until.ContainsKey);
    }

    Growing Of(Player player, string table) =>
        new(player, Tables.AllIn<GrowthRow>(table), player.Kept<GrownLooks>().Tables.GetValueOrDefault(table) ?? []);

    IEnumerable<Standing> Standings(Player player, Kind kind)
    {
        var growing = Of(player, kind.Table);
        return growing.All.Select(progress => StandingOf(growing, progress));
    }

    Standing StandingOf(Growing growing, Progress progress) =>
        new(progress.Row, progress.Exp, (int)Get<Power>().Of(growing.Attributes(progress)), growing.Row(progress.Row).Group);

    /// <summary>A group, as each kind's message tells it.</summary>
    sealed record Standing(int Row, int Exp, int Power, int Group)
    {
        public Salutation Salutation => new() { TemplateID = Row, Exp = Exp, Power = Power, GroupID = Group };
        public Clothes Clothes => new() { TemplateID = Row, Exp = Exp, Power = Power, GroupID = Group };
        public Limb Limb => new() { TemplateID = Row, Exp = Exp, Power = Power, GroupID = Group };
    }
}
