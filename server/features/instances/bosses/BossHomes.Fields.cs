/*
 * Opens one shared copy of a boss scene for each realm, lets players in for a limited time, and
 * pays those who helped with a kill. Enter checks a player, finds or opens the field and notes his
 * boss and deadline in Visit; Arrive then shows him the time and calls residents in. Tally adds up
 * harm in the boss's Fight, which Tick pushes to those who struck. On death, Fall stores the
 * return time through Bury and has Pay charge and reward each player who is still there.
 */
namespace Server;

/// <summary>
/// The fights: a scene's bosses stand in one copy that all share, each player for a time of his own. The kill takes the attempt or
/// the ticket, so a broken line costs nothing.
/// </summary>
public sealed partial class BossHomes
{
    const int rivals = 2, activity = 40;
    const float rareChance = .25f, arrivesBefore = 8;

    /// <summary>A boss's.</summary>
    sealed class Fight
    {
        public BossRow? Boss;
        public Dictionary<Player, long> Damage = [];
        public bool HasChanged;
        public long NextPush;
    }

    sealed class Visit
    {
        public BossRow? Boss;
        /// <summary>
        /// It also tells one visit from the next: the timer set by Enter acts only while this still
        /// holds the moment it was set for.
        /// </summary>
        public long Until;
    }

    protected internal override void Tick(Place place)
    {
        if (Instances.Of(place, this) is null) return;
        // Many blows make one message: the ranking goes out only if harm has changed and a second
        // has passed since the last push.
        foreach (var npc in place.Npcs)
            if (npc.Note<Fight>() is { HasChanged: true } fight && Clock.Now >= fight.NextPush) TellDamage(place, fight);
    }

    /// <summary>
    /// With Attempts at 0 only the ticket counts; with Attempts at 3 and 3 spent, nothing is left
    /// and he can't afford it.
    /// </summary>
    static bool CanAfford(Player player, BossRow boss) => boss.TakesTickets ? player.CanPay(boss.Item) : AttemptsLeft(player, boss) > 0;

    /// <summary>Why a boss isn't for him, if it isn't.</summary>
    Refusal? Objection(Player player, BossRow boss)
    {
        // The first check that fails names the reason, so level comes before VIP rank and VIP rank
        // before identity. An identity of 0 means that he has none.
        int identity = player.Kept<Identity>().Camp;
        if (player.Level < boss.LevelMin) return new(Texts.LevelTooLow, boss.LevelMin);
        if (player.Level > boss.LevelMax) return new(Texts.Dungeon_LevelTooHigh, boss.LevelMax);
        if (Get<Vips>().LevelOf(player) < boss.VipMin) return new(Texts.VipTooLow, boss.VipMin);
        if (!boss.IsForIdentities) return null;
        if (identity == 0) return new(Texts.Boss_NeedsIdentity);
        // A boss with Identity 0 takes players of any identity; one with Identity 2 turns away a
        // player whose Camp is 1.
        return boss.Identity == 0 || boss.Identity == identity ? null : new(Texts.Boss_OtherIdentity);
    }

    /// <summary>
    /// Several bosses stand in a field: whoever has no attempt left, or isn't of their level, gains nothing from the others.
    /// </summary>
    internal bool IsForHim(Player player, Npc npc) => npc.Note<Fight>().Boss is not { } boss || IsForHim(player, boss);

    /// <summary>
    /// The answer changes as attempts are spent, so it is asked anew at the first blow, at payment
    /// and for the bosses that remain.
    /// </summary>
    bool IsForHim(Player player, BossRow boss) => Objection(player, boss) is null && CanAfford(player, boss);

    /// <summary>
    /// Bosses are matched by scene, not by their own id, so all bosses with one SceneId share a
    /// field. Null if none is open on this realm.
    /// </summary>
    Place? FieldOf(Realm realm, BossRow boss) =>
        Places.All.FirstOrDefault(place => place.Realm == realm && Instances.Of(place, this)?.Id == boss.SceneId);

    Place OpenField(Player player, BossRow wanted)
    {
        var realm = player.Realm;
        var field = Get<Instances>().Open(this, wanted.SceneId, realm, wanted.SceneId, wanted.Seconds);
        // Only bosses that are due stand here from the start; the others are added by the timer of
        // AwaitReturn.
        foreach (var boss in Tables.All<BossRow>().Where(boss => boss.SceneId == wanted.SceneId && BackAt(realm, boss) <= Clock.Now))
            Spawn(field, boss, [player]);
        return field;
    }

    /// <summary>
    /// A boss at (50, 60) gives (50, 52), moved to the nearest ground. Bosses are spawned looking
    /// towards this side.
    /// </summary>
    static Vector2? Before(BossRow boss, Place field) => field.Ground.Nearest(boss.Position - Vector2.UnitY * arrivesBefore);

    void Spawn(Place field, BossRow boss, IEnumerable<Player> players)
    {
        // Both the opening of a field and a return timer spawn bosses; this keeps a living one
        // from being doubled.
        if (field.Npcs.Any(npc => npc.IsAlive && npc.Note<Fight>().Boss == boss)) return;
        var npc = field.Spawn(boss.NpcId, boss.Position, -Vector2.UnitY);
        npc.Note<Fight>().Boss = boss;
        if (boss.IsForIdentities) Get<Musters>().Arm(npc, Situation.IdentityBoss, players);
    }

    [On]
    void Enter(Player player, CGEnterBossHome wish)
    {
        var boss = Tables.Get<BossRow>(wish.TemplateId);
        Require(player.IsPresent, Refusal.Silent);      // a double click asks twice
        Instances.RequireOutside(player);
        // Nothing is taken here. These checks only keep out those who would gain nothing, and Pay
        // repeats them at the kill.
        if (Objection(player, boss) is { } objection) throw objection;
        Require(CanAfford(player, boss), Texts.Dungeon_NoRunsLeft);
        var field = FieldOf(player.Realm, boss) ?? OpenField(player, boss);
        long until = Clock.In(boss.Seconds);
        (player.Note<Visit>().Boss, player.Note<Visit>().Until) = (boss, until);
        // The deadline only ever moves back, for others may share the field. If it closes in 400
        // seconds and he may stay 600, it now closes in 600.
        if (field.Deadline < until) Places.CloseIn(field, boss.Seconds);
        Clock.At(until, () =>
        {
            // If he left and came in again, Until holds a later moment, and the timer of the first
            // visit must not throw him out.
            if (player.Place == field && player.Note<Visit>().Until == until) player.GoBack();
        });

        // To the bosses of identities, clients walk by themselves.
        Vector2? at = boss.IsForIdentities ? null : Before(boss, field);
        player.Send(new GCEnterBossHomeResult { Result = done });
        player.Enter(field, at);
        // Only a captain brings followers, and of those only residents who aren't in a copy
        // already. Real teammates have to enter by themselves.
        if (Get<Teams>().Of(player) is not { } team || team.Captain != player) return;
        foreach (var mate in team.Followers.Where(mate => mate is { IsResident: true, Place.IsCopy: false }).ToList())
            mate.Enter(field, at);
    }

    [On]
    void Arrive(Player player, EnteredInstance deed)
    {
        // Visit has a boss only for those who came through Enter, so followers brought along by a
        // captain stop here.
        if (deed.Instance.Host != this || player.Note<Visit>() is not { Boss: { } boss } visit) return;
        player.Send(new GCBossHomeSceneTime { LimitTime = visit.Until });
        if (BackAt(player.Realm, boss) > Clock.Now)
        {
            player.Tip(Texts.Boss_IsAway);
            return;
        }
        // Residents fill the field up to three: with him alone inside, 2 + 1 - 1 = 2 are missing;
        // with two inside, one is.
        int missing = rivals + 1 - deed.Place.Players.Count;
        // Bosses of identities are matched by the player's level, the others by their own.
        int level = boss.IsForIdentities ? player.Level : Tables.Get<NpcRow>(boss.NpcId).Level;
        Call.Then(() => Get<Musters>().BringRivals(player, missing, level, player.Position));
    }

    /// <summary>The field's own safe point is so far away that his auto-battle wouldn't find the boss again.</summary>
    [On]
    void Return(Player player, Revived deed)
    {
        // Whoever revives on the spot stays where he is; only one sent elsewhere within the field
        // is moved back to his boss.
        if (deed.IsHere || Instances.Of(player.Place, this) is null || player.Note<Visit>().Boss is not { } boss) return;
        if (Before(boss, player.Place!) is { } at) player.JumpTo(at, Vector2.UnitY);
    }

    [On]
    void Leave(Player player, CGLeaveBossHome wish) => Instances.Leave(player, this);

    [On]
    void SeeOff(Player player, LeftInstance deed)
    {
        // The answer hangs on the deed and not on the request, so Leave itself sends nothing.
        if (deed.Instance.Host == this) player.Send(new GCLeaveBossHomeResult { Result = done });
    }

    [On]
    void Tally(Npc npc, Hurt deed)
    {
        if (Instances.Of(npc.Place, this) is null || deed.By.Answerable is not Player by) return;
        var fight = npc.Note<Fight>();
        // He is warned at his first blow only, as the next line enters him in Damage. His harm
        // still counts in the ranking.
        if (!fight.Damage.ContainsKey(by) && !IsForHim(by, npc)) by.Tip(Texts.Boss_NoLoot);
        (fight.Damage[by], fight.HasChanged) = (fight.Damage.GetValueOrDefault(by) + deed.Amount, true);
    }

    [On]
    void Fall(Npc npc, Died deed)
    {
        if (Instances.Of(npc.Place, this) is null || npc.Note<Fight>() is not { Boss: { } boss } fight) return;
        Bury(npc.Place!.Realm, boss);
        // Taken now, because the payment below runs in a later call and needs the place and spot
        // of the death.
        var (field, spot) = (npc.Place, npc.Position);
        Call.Then(() =>
        {
            foreach (var player in fight.Damage.Keys.Where(player => !player.IsResident && player.Place == field))
                Call.Then(() => Pay(player, boss, spot));
        });
    }

    void Pay(Player player, BossRow boss, Vector2 spot)
    {
        // He may have spent his last attempt on another boss since his first blow.
        if (!IsForHim(player, boss))
        {
            player.Tip(Texts.Boss_NoLoot);
            return;
        }
        if (boss.TakesTickets) player.Trade(pay: boss.Item);
        else Spend(player, boss, attempts: 1);
        // A drop whose third number is 0 is always found; any other has one chance in four, rolled
        // for each player and drop.
        var found = boss.Drops.Where(drop => drop[2] == 0 || Dice.Chance(rareChance));
        Get<Drops>().Strew(player, [.. found.Select(drop => new Good((EnumBID)drop[0], drop[1], 1))], spot, isPaidFor: true);
        // This must follow the charge: if that took his last attempt, the living bosses no longer
        // count for him and he is told that he is finished. Without a place the result is null,
        // and no tip is sent.
        bool isLast = player.Place?.Npcs.Any(npc => npc is { IsBoss: true, IsAlive: true } && IsForHim(player, npc)) == false;
        if (isLast) player.Tip(Texts.Boss_HasFallen);
        player.Did(new DidActivity(activity));
        Tell(player, boss);
    }

    void TellDamage(Place field, Fight fight)
    {
        (fight.HasChanged, fight.NextPush) = (false, Clock.In(1));
        var ranking = new GCPushHurtRank();
        // Residents who struck are listed too, the greatest harm first.
        foreach (var (player, damage) in fight.Damage.OrderByDescending(entry => entry.Value))
            ranking.AddInfos(new() { Name = player.Name, Damage = damage, Career = player.Role.Profession });
        // Only those who have struck and are still in the field get the list; one who merely
        // watches doesn't.
        foreach (var player in fight.Damage.Keys.Where(player => player.Place == field && !player.IsLoading)) player.Send(ranking);
    }
}
