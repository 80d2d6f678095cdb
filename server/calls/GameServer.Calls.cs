namespace Server;

/// <summary>The ways into a call, from any thread.</summary>
public sealed partial class GameServer
{
    readonly Dictionary<Type, Action<Session, PacketDistributed>> handlers = [];

    /// <summary>Hears a kind of message from any session, in place of the feature that would; the last handler set counts.</summary>
    public void On<T>(Action<Session, T> handler) where T : PacketDistributed =>
        handlers[typeof(T)] = (session, message) => handler(session, (T)message);

    /// <summary>Runs something as a call of its own: at once, or after the call that is running on this thread.</summary>
    public void Do(Action work) => Call.Run(work);

    /// <summary>Runs a call and gives its answer; what it throws is thrown here, a <see cref="Refusal"/> too.</summary>
    public T Ask<T>(Func<T> question) => Call.Ask(question);

    /// <summary>Runs the ticks and timers that are due.</summary>
    public void CatchUp() => Call.Run(static () => { });

    /// <summary>Whether anybody answers this kind of request.</summary>
    public bool Knows(Type request) => handlers.ContainsKey(request) || Features.Answers(request);

    internal void Handle(Session session, PacketDistributed message) => Call.Run(() =>
    {
        (Call.Asker, Call.Line) = (session.Player, session);
        Note(session, message);
        if (handlers.TryGetValue(message.GetType(), out var handler)) handler(session, message);
        else if (session.Player is { } player) Answer(player, message);
    });

    internal void Answer(Player player, PacketDistributed request)
    {
        Call.Asker = player;
        if (!Features.Answer(player, request)) Unanswered?.Invoke(request);
    }
}
