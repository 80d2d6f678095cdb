namespace Server;

/// <summary>Decides when a quest's target is reached: it checks what a client reports, and counts kills and gathering itself.</summary>
sealed class QuestGoals : Feature
{
    /// <summary>Metres beyond a quest's own distance, for a position that is a moment old.</summary>
    const float slack = 3;

    sealed class Harvest
    {
        public long NextAt;
    }

    /// <summary>Clients report twice; the second time it is complete already.</summary>
    [On]
    void Report(Player player, CGFinishTask wish)
    {
        if (player.Kept<QuestBook>().Find(wish.TaskID) is not { IsComplete: false } held) return;
        var row = Tables.Get<QuestRow>(held.Id);
        switch (row.Goal)
        {
            case Goal.Dialogue or Goal.FindPath or Goal.UseProp:
                Require((row.Work.Scene > 0 ? row.Work : row.HandIn).IsNear(player), Texts.QuestTooFar);
                break;
            case Goal.LookingItem:
                Require(row.HandIn.IsNear(player), Texts.QuestTooFar);
                player.Trade(pay: Goods.Parse(row.CompleteParams));
                break;
            default:
                Require(IsMet(player, row), Texts.QuestNotDone);
                break;
        }
        held.IsComplete = true;
        Get<Quests>().Tell(player, held, Quests.Changed);
    }

    [On]
    void Gather(Player player, CGCollection wish)
    {
        var wanting = Open(player).Where(quest => quest.Row.Goal == Goal.Collection && quest.Row.Numbers[0] == wish.Sid).ToList();
        if (wanting is not [{ Row.Numbers: [_, _, _, var distance, ..] }, ..]) return;
        var device = player.Place?.Near<Device>(player.Position, distance + slack).FirstOrDefault(near => near.Sid == wish.Sid);
        Require(device is not null && player.IsAlive, Texts.TooFarToGather);
        var harvest = player.Note<Harvest>();
        Require(Clock.Now >= harvest.NextAt, Texts.QuestNotDone);
        harvest.NextAt = Clock.Now + Tables.Get<NpcRow>(wish.Sid).GatherTime / 2;       // half, for a line that stutters
        foreach (var (held, row) in wanting) Count(player, held, row);
        player.Did(new Gathered(device!));
    }

    /// <summary>What was summoned counts for its hunter wherever he stands, or he could summon it again.</summary>
    [On]
    void Hunt(Figure killer, Killed deed)
    {
        if (deed.Victim is not Npc monster) return;
        var hunters = killer is Player player ? Get<Teams>().Hunters(player) : [];
        foreach (var hunter in hunters.Union(QuestFoes.OwnersOf(monster))) CountKill(hunter, monster.Row);
    }

    void CountKill(Player player, NpcRow monster)
    {
        foreach (var (held, row) in Open(player))
        {
            bool counts = row.Goal switch
            {
                Goal.KillMonster => row.Numbers[0] == monster.Id,
                Goal.KillMonsterCamp => row.Work.IsSceneOf(player) && row.Numbers[..^1].Contains(monster.Camp),
                Goal.FBInstance => row.Work.IsSceneOf(player),
                _ => false,
            };
            if (counts) Count(player, held, row);
        }
    }

    /// <summary>What he has done there isn't kept: in the next copy he would be finished with foes still around him.</summary>
    [On]
    void BeginAnew(Player player, LeftInstance deed)
    {
        int scene = deed.Place.Scene.Id;
        foreach (var (held, row) in Open(player).Where(quest => quest.Row.Goal == Goal.FBInstance && quest.Row.Work.Scene == scene))
        {
            held.Count = 0;
            Get<Quests>().Tell(player, held, Quests.Changed);
        }
    }

    [On]
    void Rise(Player player, Levelled deed)
    {
        foreach (var (held, _) in Open(player).Where(quest => quest.Row.Goal == Goal.Level))
        {
            held.Count = player.Level;
            Get<Quests>().Tell(player, held, Quests.Changed);
        }
    }

    /// <summary>Never for what the server counts.</summary>
    static bool IsMet(Player player, QuestRow row) => row.Goal switch
    {
        Goal.Level => player.Level >= row.Numbers[0],
        Goal.QiGong => player.Kept<SkillBook>().Qigong != 0,
        Goal.Identity => player.Kept<Identity>().Camp != 0,
        _ => false,
    };

    IEnumerable<(HeldQuest Held, QuestRow Row)> Open(Player player) => Get<Quests>().Of(player).Where(quest => !quest.Held.IsComplete);

    void Count(Player player, HeldQuest held, QuestRow row)
    {
        held.IsComplete = ++held.Count >= row.Count;
        Get<Quests>().Tell(player, held, Quests.Changed);
    }
}
