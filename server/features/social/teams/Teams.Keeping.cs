/*
 * Writes the teams that have a real player into a stored Roster and builds them again from it.
 * Recall gives each team a new id, keeps the order of its members, and starts the usual wait for
 * its real players through Await.
 */
namespace Server;

/// <summary>Teams of real players outlast a server whose place another window takes.</summary>
public sealed partial class Teams
{
    const int secondsBetweenNotes = 30;

    sealed class Roster
    {
        public sealed record Entry(int Target, int Least, int Most, long[] Members);

        public List<Entry> Teams = [];
        public long Noted;
    }

    void Keep()
    {
        var kept = all.Where(team => team.HasRealPlayer)
            .Select(team => new Roster.Entry(team.Target.Id, team.Levels.Least, team.Levels.Most, [.. team.Members.Select(member => member.Id)]))
            .ToList();
        var roster = Store.Get<Roster>();
        // Skipped only if there are no teams now and none noted before. An emptied list is
        // written, or teams since dissolved would come back.
        if (kept.Count + roster.Teams.Count > 0) (roster.Teams, roster.Noted) = (kept, Clock.Now);
    }

    /// <summary>Its players are all offline, and have as long to come back as from a broken line.</summary>
    void Recall()
    {
        var roster = Store.Get<Roster>();
        // 300 seconds, compared as 300,000 milliseconds.
        if (Clock.Now - roster.Noted > graceSeconds * TimeSpan.MillisecondsPerSecond) return;
        foreach (var (target, least, most, ids) in roster.Teams)
        {
            var members = ids.Select(Character).OfType<Player>().ToList();
            // Characters no longer found are left out; a team without any, or whose target has no
            // row, is passed over.
            if (members is [] || Tables.Find<TeamTargetRow>(target) is not { } row) continue;
            var team = new Team(++lastId, row) { Levels = (least, most) };
            all.Add(team);
            foreach (var member in members)
            {
                team.Members.Add(member);
                byMember[member.Id] = team;
            }
            foreach (var member in members.Where(member => !member.IsResident)) Await(member, team);
        }
    }

    /// <summary>
    /// An entry holds no realm, so each realm is tried in turn.
    /// </summary>
    Player? Character(long id) =>
        Server.Realms.Select(realm => Server.Players.Character(realm, id)).FirstOrDefault(player => player is not null);
}
