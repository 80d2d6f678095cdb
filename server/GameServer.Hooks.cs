using System.Collections.Concurrent;

namespace Server;

/// <summary>What tests ask of the server, from any thread.</summary>
public sealed partial class GameServer
{
    readonly ConcurrentDictionary<Type, (PacketDistributed Last, int Count)> received = [];

    /// <summary>Hears every message before its handler, inside its call.</summary>
    public event Action<Session, PacketDistributed>? Heard;

    /// <summary>A player asked something that no feature answers.</summary>
    public event Action<PacketDistributed>? Unanswered;

    /// <summary>A player asked something that no click in the game should; the exception says where it was refused.</summary>
    public event Action<Refusal>? Unforeseen;

    /// <summary>While somebody holds this, the clients' requests wait.</summary>
    public Lock Door { get; } = new();

    /// <summary>Those connected now, the latest last.</summary>
    public Session[] Sessions { get { lock (sessions) return [.. sessions]; } }

    /// <summary>The last message of a kind that any client sent.</summary>
    public T? Received<T>() where T : PacketDistributed => received.TryGetValue(typeof(T), out var seen) ? (T)seen.Last : null;

    /// <summary>How many messages of a kind have come.</summary>
    public int CountOf<T>() where T : PacketDistributed => received.GetValueOrDefault(typeof(T)).Count;

    public void SendAll(PacketDistributed message)
    {
        foreach (var session in Sessions) session.Send(message);
    }

    /// <summary>Cuts every connection, as a broken line would.</summary>
    public void DropAll()
    {
        foreach (var session in Sessions) session.Drop();
    }

    internal void Tell(Refusal unforeseen) => Unforeseen?.Invoke(unforeseen);

    void Note(Session session, PacketDistributed message)
    {
        Call.Finally(() => received[message.GetType()] = (message, received.GetValueOrDefault(message.GetType()).Count + 1));
        Heard?.Invoke(session, message);
    }
}
