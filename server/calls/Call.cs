using System.Runtime.ExceptionServices;
using Microsoft.Data.Sqlite;

namespace Server;

/// <summary>
/// Runs a request or a timer as one whole, one after the other, so that rules need no locks. The documents it changed are
/// committed together, and only then do its messages leave. If it throws, all is as before and only a refusal leaves.
/// While the disk takes nothing, requests are refused; what nobody waits for stays in line until it can be kept, and the
/// clock stands.
/// </summary>
public sealed class Call
{
    /// <summary>What SQLite says to a disk or a file that may soon take something again.</summary>
    const int busy = 5, locked = 6, readOnly = 8, full = 13;

    readonly GameServer server;
    readonly Lock turn = new();
    readonly List<(Session To, Letter Letter)> letters = [];
    readonly HashSet<Session> written = [];
    readonly List<Action> undoing = [], finals = [], following = [];
    readonly Queue<Action> next = [];
    readonly List<(Player? To, PacketDistributed Answer)> refusalAnswers = [];
    long nextTry, tellAt;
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

    /// <summary>The disk takes nothing at the moment, and calls wait for it.</summary>
    internal bool IsHeld { get; private set; }

    /// <summary>How to take back a change that lies in no document, should the call fail.</summary>
    public void Undo(Action undo)
    {
        if (!IsRunning) throw new InvalidOperationException("The game changes only within a call: use GameServer.Do.");
        undoing.Add(undo);
    }

    /// <summary>What the asker gets besides the tip if this call is refused: the reply that his client waits for.</summary>
    /// <param name="other">Who gets it instead, if it is he who is in the way.</param>
    public void IfRefused(PacketDistributed answer, Player? other = null) => refusalAnswers.Add((other, answer));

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
            if (!Guard(work)) next.Enqueue(work);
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

    /// <summary>What waits for the disk gets a few seconds more.</summary>
    internal void End()
    {
        const int mostTries = 10, pause = 300;
        lock (turn)
        {
            for (int tries = 0; IsHeld && tries < mostTries; tries++)
            {
                nextTry = 0;
                if (!RunFollowers()) Thread.Sleep(pause);
            }
            if (IsHeld) server.Log($"The disk took nothing to the end: {next.Count} calls are lost.");
            ended = true;
        }
    }

    /// <summary>What was due earlier happens first.</summary>
    bool Begin()
    {
        if (ended) return false;
        long now = server.Clock.Read();
        while (RunFollowers())
        {
            if (server.Clock.TakeDue(now) is not { } due) return true;
            next.Enqueue(due);
        }
        server.Clock.StandUntil(nextTry);
        return true;
    }

    void Finish()
    {
        RunFollowers();
        foreach (var session in written) session.Flush();
        written.Clear();
    }

    /// <summary>False while the disk takes nothing: the first of them waits, and the others behind it.</summary>
    bool RunFollowers()
    {
        const int endless = 100_000;
        if (IsHeld && server.Clock.Read() < nextTry) return false;
        for (int count = 0; next.TryPeek(out var work); count++)
        {
            if (count < endless && !Guard(work)) return false;
            if (count == endless) server.Log("Calls keep setting each other off; the rest is dropped.");
            next.Dequeue();
        }
        IsHeld = false;
        return true;
    }

    /// <summary>False if it has to be tried again.</summary>
    bool Guard(Action work)
    {
        if (Try(work) is not { } fault) return true;
        var (asker, line) = (Asker, Line);
        if (line is null && fault is SqliteException { SqliteErrorCode: busy or locked or readOnly or full })
        {
            Hold(fault);
            return false;
        }
        if (fault is not Refusal) server.Log(fault.ToString());
        var refusal = fault as Refusal ?? new(fault is SqliteException ? Texts.CantSave : Texts.WentWrong);
        if (refusal.Text == Refusal.NoClick && asker is { IsResident: false }) server.Tell(refusal);
        (Player? To, PacketDistributed Answer)[] answers = [.. refusalAnswers];
        Try(() =>
        {
            if (asker is not null) refusal.TellTo(asker);
            else if (line is not null) refusal.TellTo(line);
            foreach (var (to, answer) in answers)
            {
                if ((to ?? asker) is { } player) player.Send(answer);
                else line?.Send(answer);
            }
        });
        return true;
    }

    /// <summary>Players hear of it when it lasts longer than a moment.</summary>
    void Hold(Exception fault)
    {
        const int pause = 100, moment = 2000;
        long now = server.Clock.Read();
        nextTry = now + pause;
        if (!IsHeld)
        {
            (IsHeld, tellAt) = (true, now + moment);
            server.Log($"The disk takes nothing, so the world waits: {fault.Message}");
        }
        if (now < tellAt) return;
        tellAt = long.MaxValue;
        Try(() =>
        {
            foreach (var player in server.World.Players.Where(player => !player.IsResident)) player.Tip(Texts.WorldWaits);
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
