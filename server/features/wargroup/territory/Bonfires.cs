/*
 * Lights a fire when a territory opens, seats guests around it and pays experience in rounds until
 * it goes out. Light sets the end and starts Burn, which schedules itself again while the fire
 * lasts. Drink and Welcome add the drinkers who raise the pay, and Tell shows the state to the
 * audience. The Fire note belongs to the place, while the limits for each player are kept in his
 * TerritoryDay.
 */
namespace Server;

/// <summary>
/// Burns a while for those who open the territory: it brings experience, and more with every bowl of wine. What somebody has drunk
/// counts at every fire to which he comes that day.
/// </summary>
sealed class Bonfires : Feature
{
    const int drinkPrice = 3037;        // setting
    const int fireEffect = 15101, burnSeconds = 600, warmSeconds = 10, guests = 4, bowls = 5, expPerLevel = 8;

    /// <summary>Per cent.</summary>
    const int plainBonus = 100, bonusPerBowl = 20;

    sealed class Fire
    {
        public long Ends;
        public HashSet<long> Drinkers = [];

        public bool IsFull => Drinkers.Count >= bowls;
        /// <summary>
        /// Burn adds this to a base of 100, so two drinkers give 140 here and 240 per cent in pay.
        /// Welcome adds drinkers even to a full fire, hence the cap.
        /// </summary>
        public int Bonus => plainBonus + Math.Min(Drinkers.Count, bowls) * bonusPerBowl;
    }

    Territories Territories => Get<Territories>();

    [On]
    void Light(Player player, OpenedTerritory deed)
    {
        const float ringRadius = 3.6f;
        var place = deed.Place;
        var flames = place.Npcs.First(npc => npc.Row.Id == fireEffect);
        place.Note<Fire>().Ends = Clock.In(burnSeconds);
        foreach (var (seat, guest) in Get<Musters>().BringMembers(deed.Group, place, guests, flames.Position, ringRadius).Index())
        {
            // Four guests share a circle cut into five, so they sit at -108, -36, 36 and 108
            // degrees, with a gap at 180.
            var (sin, cos) = MathF.SinCos((seat - (guests - 1) / 2f) * MathF.Tau / (guests + 1));
            guest.JumpTo(flames.Position + new Vector2(sin, cos) * ringRadius, new(-sin, -cos));
        }
        Clock.After(warmSeconds, () => Burn(place, flames));
    }

    [On]
    void Welcome(Player player, EnteredInstance deed)
    {
        if (deed.Instance.Host != Territories || player.IsResident) return;
        if (Territories.DayOf(player).Drank && Warms(player)) deed.Place.Note<Fire>().Drinkers.Add(player.Id);
        if (Burns(deed.Place)) Tell(deed.Place);
        else player.Send(new GCPushWarGroupExpMsg { Type = 0 });        // it may have gone out while his line was broken
    }

    [On]
    void SeeOff(Player player, LeftInstance deed)
    {
        if (deed.Instance.Host == Territories && !player.IsResident) Call.Then(() =>
        {
            // This runs deferred, so the place may have closed since he left.
            if (!deed.Place.IsClosed && Burns(deed.Place)) Tell(deed.Place);
        });
    }

    [On]
    void Drink(Player player, CGExpDrinkMsg wish)
    {
        var place = Need(Territories.Of(player), Refusal.Silent);
        var (fire, day) = (place.Note<Fire>(), Territories.DayOf(player));
        // DayTurned clears the day's mark but not the fire's set, which still stops a second bowl
        // at the same fire after the day has changed.
        Require(!day.Drank && !fire.Drinkers.Contains(player.Id), Texts.WARGROUP_DRINKED);
        Require(Burns(place) && !fire.IsFull, Texts.WARGROUP_ALL_DRINKED);
        Require(Warms(player), Texts.Bonfire_WarmsNoMore);
        player.Trade(pay: Goods.Money(Stat.YuanBao, Tables.Setting<int>(drinkPrice)));
        day.Drank = true;
        fire.Drinkers.Add(player.Id);
        player.Send(new GCExpDrinkResult { Result = 1 });
        Tell(place);
    }

    bool Burns(Place place) => Clock.Now < place.Note<Fire>().Ends;

    /// <summary>A whole fire a day.</summary>
    bool Warms(Player player) => Territories.DayOf(player).Warmings < burnSeconds / warmSeconds;

    void Burn(Place place, Npc flames)
    {
        if (place.IsClosed) return;
        foreach (var player in place.Audience.Where(Warms))
        {
            Territories.DayOf(player).Warmings++;
            player.Trade(get: Goods.Exp(player.Level * expPerLevel * (100L + place.Note<Fire>().Bonus) / 100));
        }
        // The end is checked after the pay, so rounds at 10, 20 and on to 600 seconds make up the
        // 60 that Warms allows.
        if (Burns(place))
        {
            Clock.After(warmSeconds, () => Burn(place, flames));
            return;
        }
        flames.Remove();
        place.Send(new GCPushWarGroupExpMsg { Type = 0 });
    }

    void Tell(Place place)
    {
        var fire = place.Note<Fire>();
        foreach (var player in place.Audience)
        {
            player.Send(new GCPushWarGroupExpMsg
            {
                Type = 1, EndTime = fire.Ends, AddOdds = fire.Bonus, JoinNum = place.Players.Count,
                DrinkState = Territories.DayOf(player).Drank ? 1 : 0, FullState = fire.IsFull ? 1 : 0,
            });
        }
    }
}
