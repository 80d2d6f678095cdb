/*
 * Keeps clients informed of their partners and of the progress of each bond. Tell sends the whole
 * state on arrival: the partners' records first, then counts and claimed goals through
 * TellProgress. After that, Push sends single changes, and ShowToPartners uses it to renew a
 * player's record with his partners when he logs in or out or is renamed. Stored ids become
 * players through MasterOf, PupilsOf and Known.
 */
namespace Server;

/// <summary>What clients are told of their partners.</summary>
public sealed partial class Apprenticeships
{
    /// <summary>An apprentice's own progress stands under this instead of an id.</summary>
    const long ownKey = 0;

    /// <summary>
    /// The first stands in the player's own push, the second in the record of a pupil who graduated
    /// while his master couldn't be told.
    /// </summary>
    const int graduated = 1, graduatedByItself = 2;

    enum Change { Add = 1, Remove }

    /// <summary>
    /// Null both for no master and for an id under which no character is found.
    /// </summary>
    public Player? MasterOf(Player pupil) => Of(pupil).Master is not 0 and var id ? Server.Players.Character(pupil.Realm, id) : null;

    public List<Player> PupilsOf(Player master) => Known(master, Of(master).Pupils);

    /// <summary>His client has its lists, and keeps them up to date.</summary>
    static bool Hears(Player player) => player is { Session: not null, IsArriving: false };

    /// <summary>
    /// Builds a new list without the ids that find no character, so a caller such as PartFromAll
    /// can loop over it while Part removes ids from the stored one.
    /// </summary>
    List<Player> Known(Player player, List<long> ids) => [.. ids.Select(id => Server.Players.Character(player.Realm, id)).OfType<Player>()];

    /// <summary>Partners who have been deleted leave their places free.</summary>
    [On]
    void Arrive(Player player, LoggedIn deed)
    {
        // Obstacle and RequireFree read the stored id and the list's count without looking the
        // characters up, so a stale id would go on taking a place.
        Of(player).Master = MasterOf(player)?.Id ?? 0;
        Of(player).Pupils = PupilsOf(player).ConvertAll(pupil => pupil.Id);
        ShowToPartners(player);
    }

    [On] void Depart(Player player, LoggedOut deed) => ShowToPartners(player);
    [On] void Rename(Player player, Renamed deed) => ShowToPartners(player);

    [Tells(Arrival.Quests)]
    internal void Tell(Player player)
    {
        var own = Of(player);
        var push = new GCLoginPushNovitiate { Status = own.HasGraduated ? graduated : 0, Num = own.Graduates, CdTime = own.WaitsUntil };
        if (MasterOf(player) is { } master) push.MasterInfo = Record(master, own.Since);
        foreach (var pupil in PupilsOf(player)) push.AddPupilInfos(Record(pupil, Of(pupil).Since));
        foreach (var pupil in Known(player, own.Untold)) push.AddPupilInfos(Record(pupil, Of(pupil).Since, graduatedByItself));
        player.Send(push);
        TellProgress(player);
        // Comes last, since TellProgress still reads the list.
        own.Untold.Clear();
    }

    /// <summary>Zeroes too: they overwrite what a client remembers of an earlier apprenticeship.</summary>
    void TellProgress(Player player)
    {
        var push = new GCLoginPushNovitiateAchive();
        if (Of(player).Master != 0) Add(ownKey, Of(player), Of(player).Claimed);
        foreach (var pupil in Known(player, [.. Of(player).Pupils, .. Of(player).Untold]))
            Add(pupil.Id, Of(pupil), Of(pupil).ClaimedByMaster);
        player.Send(push);

        void Add(long key, Apprenticeship bond, HashSet<int> claimed)
        {
            foreach (var kind in Enum.GetValues<LessonKind>())
                push.AddAchives(new() { Guid = key, Type = (int)kind, Param = bond.Counts.GetValueOrDefault(kind) });
            var rewards = new ReciveReward { Guid = key };
            foreach (int goal in claimed) rewards.AddReciveIds(goal);
            push.AddNeciveRewards(rewards);
        }
    }

    /// <summary>Clients never replace a record, so the old one goes first.</summary>
    void ShowToPartners(Player player)
    {
        foreach (var change in (Change[])[Change.Remove, Change.Add])
        {
            if (MasterOf(player) is { } master) Push(master, player, isMaster: false, change);
            foreach (var pupil in PupilsOf(player)) Push(pupil, player, isMaster: true, change);
        }
    }

    void Push(Player reader, Player partner, bool isMaster, Change change)
    {
        // Such a reader gets whole lists from Tell instead.
        if (!Hears(reader)) return;
        var update = new GCUpdateNovitiateInfo { Type = isMaster ? asMaster : asPupil, Operate = (int)change };
        // Since is kept with the apprentice: when the partner is the master, that is the reader.
        update.AddInfos(Record(partner, Of(isMaster ? reader : partner).Since));
        reader.Send(update);
    }

    NovitiateInfo Record(Player player, long since = 0, int status = 0) => new()
    {
        PlayerID = player.Id, Name = player.Name, Capper = player.Role.Profession, Level = player.Level, Time = since, Status = status,
        OnlineFlag = World.Find(player.Id) is { IsAway: false } ? 1 : 0, LastLoginTime = player.Role.Played,
    };
}
