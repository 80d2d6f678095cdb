using System.Security.Cryptography;

namespace Server;

/// <summary>
/// Lets players into the world, in line while it is full. Each gets a ticket: a key for what he sends from then on, and
/// a word that proves, once, who comes with it.
/// </summary>
public sealed class Gate
{
    readonly GameServer server;
    readonly List<Visit> line = [];
    readonly Dictionary<string, Ticket> tickets = [];

    sealed record Visit(Session Session, long Account, long Role);

    internal sealed record Ticket(Realm Realm, long Account, long Role, string Key, long Given);

    internal Gate(GameServer server) => this.server = server;

    internal void Ask(Session session, long account, long role)
    {
        if (line.Exists(visit => visit.Session == session)) return;
        line.Add(new(session, account, role));
        session.Ended += () =>
        {
            if (line.RemoveAll(visit => visit.Session == session) > 0) Advance();
        };
        Advance();
    }

    /// <summary>Lets in as many as there is room for, and tells the others their place. Whoever changes the room calls it.</summary>
    public void Advance()
    {
        foreach (var realm in server.Realms)
        {
            int coming = tickets.Values.Count(ticket => ticket.Realm == realm && Fresh(ticket));
            int room = realm.MostPlayers - server.World.Playing(realm) - coming, place = 0;
            foreach (var visit in line.Where(visit => visit.Session.Realm == realm).ToArray())
                if (place == 0 && room-- > 0) LetIn(visit);
                else visit.Session.Send(new L2CQueueResult { Index = ++place });
        }
    }

    /// <summary>What a ticket's word stands for; none the second time.</summary>
    internal Ticket? Take(string word) => tickets.Remove(word, out var ticket) && Fresh(ticket) ? ticket : null;

    void LetIn(Visit visit)
    {
        line.Remove(visit);
        foreach (string old in tickets.Where(ticket => !Fresh(ticket.Value)).Select(ticket => ticket.Key).ToArray()) tickets.Remove(old);
        string key = server.NewKey(), word = RandomNumberGenerator.GetHexString(32, lowercase: true);
        tickets.Add(word, new(visit.Session.Realm, visit.Account, visit.Role, key, server.Clock.Now));
        visit.Session.Send(new L2CGateResult { Address = $"127.0.0.1:{visit.Session.Realm.Entry}", LoginKey = $"{key}@{word}" });
    }

    bool Fresh(Ticket ticket) => server.Clock.Now - ticket.Given < TimeSpan.MillisecondsPerMinute;
}
