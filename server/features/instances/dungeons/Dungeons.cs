namespace Server;

/// <summary>A player is about to be let into a dungeon: a rule may refuse, or count the entry.</summary>
public sealed record EntersDungeon(DungeonRow Dungeon) : Deed;

/// <summary>A player wants out of his dungeon: a rule may refuse.</summary>
public sealed record AsksToLeaveDungeon : Deed;

/// <summary>A player has been paid for a dungeon.</summary>
public sealed record PassedDungeon(DungeonRow Dungeon) : Deed;

/// <summary>Lets players into dungeons and out again.</summary>
public sealed class Dungeons : Feature
{
    const int enter = 1, leave = 2, done = 1;
    const float apart = 2;          // metres between the captain and his team at the entrance

    /// <summary>Opens a dungeon that nobody is in yet. Its script starts when the first player has loaded it.</summary>
    /// <param name="eventId">Where the script takes up.</param>
    public Place Open(DungeonRow row, Realm realm, int eventId)
    {
        var place = Get<Instances>().Open(this, row.Id, realm, row.SceneId, row.Seconds);
        Get<Scripts>().Prepare(place, row.EventId, eventId);
        return place;
    }

    /// <summary>Takes a party in, from the first event on.</summary>
    public void Enter(DungeonRow row, IReadOnlyList<Player> party)
    {
        RequireFree(party);
        foreach (var member in party)
        {
            Require(member.Level >= row.Level, Texts.LevelTooLow, row.Level);
            member.Did(new EntersDungeon(row));
        }
        var place = Open(row, party[0].Realm, row.EventId);
        foreach (var member in party)
        {
            TellEntry(member, row, row.EventId);
            member.Enter(place, member == party[0] ? null : place.Ground.Nearest(place.Scene.Start + Dice.Direction() * apart));
            Get<Stakes>().Note(member, this);
        }
    }

    static void RequireFree(IEnumerable<Player> party)
    {
        foreach (var member in party)
            Require(member is { IsPresent: true, Place.IsCopy: false }, Texts.Dungeon_MemberAway, member.Name);
    }

    bool HasQuestIn(Player player, DungeonRow row) =>
        Get<Quests>().Of(player).Any(quest => !quest.Held.IsComplete && quest.Row.Work.Scene == row.SceneId);

    static void TellEntry(Player player, DungeonRow row, int eventId) =>
        player.Send(new GCEnterInstancingResult { Result = done, Type = enter, Id = row.Id, Schedule = eventId });

    /// <summary>Pays each in a call of his own: one full bag must not cost the others their reward.</summary>
    internal void Win(Place place)
    {
        const int secondsToLeave = 120;
        if (Instances.Of(place, this) is not { } instance || !Get<Instances>().Finish(place, secondsToLeave)) return;
        var row = Tables.Get<DungeonRow>(instance.Id);
        foreach (var player in place.Players) Get<Stakes>().Settle(player, this);
        foreach (var player in place.Players.Where(player => !player.IsResident && Get<DungeonRuns>().Counts(player, row)))
            Call.Then(() =>
            {
                Get<Mail>().GiveOrSend(player, row.Reward + Get<Spoils>().Settle(player));
                player.Did(new PassedDungeon(row));
            });
    }

    [On]
    void Resume(Player player, Readmitted deed)
    {
        if (Instances.Of(deed.Place, this) is { } run) TellEntry(player, Tables.Get<DungeonRow>(run.Id), Scripts.EventAt(deed.Place));
    }

    [On]
    void Ask(Player player, CGEnterInstancing wish)
    {
        if (wish.Type == leave)
        {
            player.Did(new AsksToLeaveDungeon());
            Instances.Leave(player, this);
            return;
        }
        Call.IfRefused(new GCEnterInstancingResult { Result = 0, Id = wish.Id, Type = wish.Type });
        var row = Tables.Get<DungeonRow>(wish.Id);
        var party = Get<Teams>().Party(player);
        Require(wish.Type == enter, Refusal.NoClick);
        Require(!player.IsLoading, Refusal.Silent);     // a double click asks twice
        if (row.IsForTeams) Get<TeamVotes>().Redeem(player, VoteKind.TeamDungeon, row.Id);
        else Require(party is [_], Texts.Dungeon_OnlyAlone);
        Require(row.IsForTeams || player.Level <= row.LevelMax, Texts.Dungeon_LevelTooHigh, row.LevelMax);
        Require(row.ActId != 0 || HasQuestIn(player, row), Refusal.NoClick);        // the story's own
        Enter(row, party);
    }

    [On]
    void CheckVote(Player captain, VoteAsked vote)
    {
        if (vote.Kind != VoteKind.TeamDungeon) return;
        var row = Tables.Get<DungeonRow>(vote.Subject);
        Require(row.IsForTeams, Refusal.NoClick);
        var party = Get<Teams>().Party(captain);
        Require(party.Length >= row.TeamSizes[0], Texts.Dungeon_TooFew, row.TeamSizes[0]);
        RequireFree(party);
        foreach (var mate in party.Except([captain]))
            mate.Send(new GCSendEnterDungeonAsk { DungeonID = row.Id, PlayerName = captain.Name });
    }

    /// <summary>Residents go home by themselves.</summary>
    [On]
    void Desert(Player player, LeftTeam deed)
    {
        if (!player.IsResident && Instances.Of(player.Place, this) is { } run && Tables.Get<DungeonRow>(run.Id).IsForTeams) player.GoBack();
    }

    [On]
    void TellExit(Player player, LeftInstance deed)
    {
        if (deed.Instance.Host != this) return;
        Get<Stakes>().Settle(player, this);
        player.Send(new GCEnterInstancingResult { Result = done, Type = leave, Id = deed.Instance.Id });
        if (deed.IsTimeUp) player.Tip(Texts.Instance_TimeUp);
    }

    [On]
    void Explain(Player player, StakeReturned deed)
    {
        if (deed.By == this) player.Tip(Texts.Dungeon_BrokenOff);
    }
}
