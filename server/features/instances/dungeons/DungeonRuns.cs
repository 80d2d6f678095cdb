namespace Server;

/// <summary>Counts a character's runs by the calendar's daily limits, and knows who only assists his team.</summary>
public sealed class DungeonRuns : Feature
{
    const string assists = "1";

    sealed class PassedDungeons { public HashSet<int> Ids = []; }

    sealed class Intent { public bool Assists; }

    /// <summary>Whether a win would pay him.</summary>
    public bool Counts(Player player, DungeonRow row) =>
        !(row.IsForTeams && player.Note<Intent>().Assists)
        && (Tables.Find<ActivityRow>(row.ActId) is not { Number: > 0 } daily || Liveness.Joins(player, daily.Id) < daily.Number);

    /// <summary>What a boss brings is part of the reward; other foes pay whoever strikes them.</summary>
    internal bool IsForHim(Player player, Npc npc) => !npc.IsBoss
        || Instances.Of(npc.Place, Get<Dungeons>()) is not { } run || Counts(player, Tables.Get<DungeonRow>(run.Id));

    [On]
    static void Propose(Player captain, VoteAsked deed) => captain.Note<Intent>().Assists = false;

    [On]
    static void Declare(Player player, Voted deed) => player.Note<Intent>().Assists = deed.Param == assists;

    /// <summary>Without a run left he can still help a team.</summary>
    [On]
    void Check(Player player, EntersDungeon deed)
    {
        if (Counts(player, deed.Dungeon)) return;
        Require(deed.Dungeon.IsForTeams, Texts.Dungeon_NoRunsLeft);
        player.Tip(Texts.Dungeon_Assists);
    }

    [On]
    void Count(Player player, PassedDungeon deed)
    {
        if (deed.Dungeon.ActId == 0) return;
        player.Kept<PassedDungeons>().Ids.Add(deed.Dungeon.Id);
        player.Did(new DidActivity(deed.Dungeon.ActId));
        Tell(player);
    }

    [Tells(Arrival.Instances)]
    void Tell(Player player)
    {
        var data = new GCInstancingData();
        foreach (var row in Tables.All<DungeonRow>().Where(row => row.ActId != 0))
        {
            var record = new InstancingData { DungeonId = row.Id, GroupId = row.ActId, CurrentNum = Liveness.Joins(player, row.ActId) };
            if (player.Kept<PassedDungeons>().Ids.Contains(row.Id)) record.AddPassDungeonId(row.Id);
            data.AddInstancings(record);
        }
        player.Send(data);
    }
}
