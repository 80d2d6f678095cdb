using System.Runtime.ExceptionServices;
using Microsoft.Data.Sqlite;

namespace Server;

/// <summary>
/// Runs a request or a timer as one whole, one after the other, so that rules need no locks. The documents it changed are
/// committed together, and only then do its messages leave. If it throws, all is as before and only a refusal leaves.
/// </summary>
public sealed class Call
{
    readonly GameServer server;
    readonly Lock turn = new();
    readonly List<(Session To, Letter Letter)> letters = [];
    readonly HashSet<Session> written = [];
    readonly List<Action> undoing = [], finals = [], following = [];
    readonly Queue<Action> next = [];
    readonly List<PacketDistributed> refusalAnswers = [];
    bool ended;

    internal Call(GameServer server) => this.server = server;

    /// <summary>Whose request this is; none in a tick or a timer.</summary>
    public Player? Asker { get; internal set; }

    /// <summary>The line that the request came over; before the world's login there is no player to refuse.</summary>
    internal Session? Line { get; set; }

    /// <summary>The figures whose sheets have to be pushed when the call ends.</summary>
    internal List<Figure> Stirred { get; } = [];

    /// <summary>The documents that this call changes have no share in any sheet.</summary>
    internal bool KeepsSheets { get; set; }

    /// <summary>One higher for each call.</summary>
    internal long Number { get; private set; }

    internal bool IsRunning => turn.IsHeldByCurrentThread;

    /// <summary>How to take back a change that lies in no document, should the call fail.</summary>
    public void Undo(Action undo)
    {
        if (!IsRunning) throw new InvalidOperationException("The game changes only within a call: use GameServer.Do.");
        undoing.Add(undo);
    }

    /// <summary>What the asker gets besides the tip if this call is refused: the reply that his client waits for.</summary>
    public void IfRefused(PacketDistributed answer) => refusalAnswers.Add(answer);

    /// <summary>Runs something as a call of its own, once this one has been kept.</summary>
    public void Then(Action work) => Run(work);

    internal void Run(Action work)
    {
        if (IsRunning)
        {
            following.Add(work);
            return;
        }
        lock (turn)
        {
            if (!Begin()) return;
            Guard(work);
            Finish();
        }
    }

    internal T Ask<T>(Func<T> question)
    {
        if (IsRunning) return question();
        lock (turn)
        {
            ObjectDisposedException.ThrowIf(!Begin(), server);
            T answer = default!;
            var fault = Try(() => answer = question());
            Finish();
            if (fault is not null) ExceptionDispatchInfo.Throw(fault);
            return answer;
        }
    }

    /// <summary>Runs when this call is over, kept or not.</summary>
    internal void Finally(Action work) => finals.Add(work);

    internal void Post(Session to, Letter letter)
    {
        if (IsRunning) letters.Add((to, letter));
        else Run(() => letters.Add((to, letter)));
    }

    internal void End()
    {
        lock (turn) ended = true;
    }

    /// <summary>What was due earlier happens first.</summary>
    bool Begin()
    {
        if (ended) return false;
        long now = server.Clock.Read();
        while (server.Clock.TakeDue(now) is { } due)
        {
            Guard(due);
            RunFollowers();
        }
        return true;
    }

    void Finish()
    {
        RunFollowers();
        foreach (var session in written) session.Flush();
        written.Clear();
    }

    void RunFollowers()
    {
        const int endless = 100_000;
        for (int count = 0; next.TryDequeue(out var work); count++)
        {
            if (count < endless) Guard(work);
            else if (count == endless) server.Log("Calls keep setting each other off; the rest is dropped.");
        }
    }

    void Guard(Action work)
    {
        if (Try(work) is not { } fault) return;
        if (fault is not Refusal) server.Log(fault.ToString());
        var (asker, line) = (Asker, Line);
        var refusal = fault as Refusal ?? new(fault is SqliteException ? Texts.CantSave : Texts.WentWrong);
        PacketDistributed[] answers = [.. refusalAnswers];
        Try(() =>
        {
            if (asker is null) line?.Refuse(refusal.Text);
            else refusal.TellTo(asker);
            foreach (var answer in answers) asker?.Send(answer);
        });
    }

    Exception? Try(Action work)
    {
        (Asker, Line, KeepsSheets) = (null, null, false);
        Number++;
        refusalAnswers.Clear();
        var fault = Keep(work);
        if (fault is null) Deliver();
        else TakeBack();
        letters.Clear();
        following.Clear();
        undoing.Clear();
        Stirred.Clear();
        foreach (var final in finals) final();
        finals.Clear();
        return fault;
    }

    Exception? Keep(Action work)
    {
        try
        {
            work();
            foreach (long owner in KeepsSheets ? [] : server.Store.ChangedOwners()) server.World.Find(owner)?.Sheet.Rework();
            for (int i = 0; i < Stirred.Count; i++) Stirred[i].Sheet.Push();
            server.Store.Commit();
            return null;
        }
        catch (Exception e) { return e; }
    }

    void Deliver()
    {
        foreach (var (session, letter) in letters)
        {
            session.Write(letter);
            written.Add(session);
        }
        foreach (var work in following) next.Enqueue(work);
    }

    void TakeBack()
    {
        for (int i = undoing.Count - 1; i >= 0; i--) undoing[i]();
        server.Store.Revert();
    }
}
