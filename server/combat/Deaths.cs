namespace Server;

/// <summary>Shows a figure fall, pays for a monster, takes its body away and lets another come.</summary>
sealed class Deaths : Feature
{
    const int bodySeconds = 4;
    const int bosses = 100, highest = 70;       // rows: a boss's is that of 100 + its level

    /// <param name="Respawn">Seconds.</param>
    [Table("MonsterAttr")]
    sealed record WorthRow(long Exp, long SkillExp, int Respawn);

    sealed class Credit
    {
        public long LastTurn;
    }

    long turns;

    public void Fell(Figure victim, Figure killer)
    {
        killer = killer.Answerable;
        var fighters = victim.Fighter.Grudges.GroupBy(grudge => grudge.Key.Answerable, grudge => grudge.Value)
            .Where(harm => harm.Key.Place == victim.Place).OrderByDescending(harm => harm.Sum());
        Figure[] winners = [.. fighters.Select(harm => harm.Key).DefaultIfEmpty(killer)];
        victim.Stop();
        Get<Casts>().Interrupt(victim);
        Battles.Leave(victim);
        victim.Sheet.Push();
        victim.ShowOthers(Notice(victim, killer, isOwn: false));
        (victim as Player)?.Send(Notice(victim, killer, isOwn: true));
        Get<Buffs>().Clear(victim);
        victim.Did(new Died(killer));

        // In calls of their own: a full bag must not bring the dead back. The credit is his who did most, not who struck last.
        var winner = WinnerOf(victim, winners);
        Call.Then(() => winner.Did(new Killed(victim)));
        if (victim is not Npc monster) return;
        var worth = Tables.Find<WorthRow>(monster.Row.MonsterAttrId);
        Bury(monster, worth?.Respawn ?? 0);
        if (worth is null) return;
        var paid = winners.OfType<Player>().Where(player => !player.IsResident && Get<BossHomes>().IsForHim(player, monster)
            && Get<DungeonRuns>().IsForHim(player, monster)).ToList();
        foreach (var player in paid) Call.Then(() => Pay(player, monster, worth));
    }

    Figure WinnerOf(Figure victim, Figure[] fighters)
    {
        if (victim is not Npc monster) return fighters[0];
        if (monster.LootFor is { } id && World.Find(id) is { } owner && owner.Place == monster.Place) return owner;
        return MateInTurn(monster, fighters) ?? Traveller(monster, fighters) ?? fighters[0];
    }

    /// <summary>Residents who hunt in the open leave their share to a real player who has struck, too.</summary>
    static Player? Traveller(Npc monster, Figure[] fighters) => monster is { IsBoss: false, Place.IsCopy: false }
        ? fighters.OfType<Player>().FirstOrDefault(fighter => !fighter.IsResident) : null;

    /// <summary>
    /// In a team the credit, and so the loot, goes round among the real players who have struck. Who only assists comes last.
    /// </summary>
    Player? MateInTurn(Npc monster, Figure[] fighters)
    {
        if (fighters[0] is not Player best || Get<Teams>().Of(best) is not { } team) return null;
        var mates = fighters.OfType<Player>().Where(fighter => !fighter.IsResident && team.Members.Contains(fighter));
        var next = mates.MinBy(mate => (!Get<Spoils>().AreFor(mate, monster), mate.Note<Credit>().LastTurn));
        next?.Note<Credit>().LastTurn = ++turns;
        return next;
    }

    void Pay(Player player, Npc monster, WorthRow worth)
    {
        long room = Get<Levels>().RowOf(player).MaxSkillExp - player.Kept<Purse>()[Stat.SkillExp];
        var skillExp = Goods.Money(Stat.SkillExp, Math.Clamp(room, 0, worth.SkillExp));
        Get<Spoils>().Pay(player, monster, Goods.Exp(Get<WorldLevel>().Raise(player, ExpFor(player, monster, worth))) + skillExp);
    }

    /// <summary>Where foes come again and again, who has outgrown them earns no more than with those of his own level.</summary>
    long ExpFor(Player player, Npc monster, WorthRow worth)
    {
        if (monster is not { Spawn: not null, Place.IsCopy: false } || player.Level <= monster.Row.Level) return worth.Exp;
        int own = Math.Min(player.Level, highest) + (monster.IsBoss ? bosses : 0);
        return Math.Min(worth.Exp, Tables.Get<WorthRow>(own).Exp);
    }

    /// <summary>In a private copy the dead stay dead.</summary>
    void Bury(Npc monster, int respawnSeconds)
    {
        Clock.After(bodySeconds, monster.Remove);
        if (respawnSeconds > 0 && monster is { Spawn: { } spawn, Place: { IsCopy: false } place })
            Clock.After(respawnSeconds, () => place.Spawn(spawn));
    }

    static GCPushObjDie Notice(Figure victim, Figure killer, bool isOwn)
    {
        const int monster = 1;
        var notice = new GCPushObjDie { KillerID = killer.Id, IsTips = isOwn ? 1 : 0 };
        notice.AddObjectIds(victim.Id);
        if (killer is Npc npc) (notice.KillerType, notice.MonsterID) = (monster, npc.Row.Id);
        if (killer is Player player) notice.KillerName = player.Name;
        return notice;
    }
}
