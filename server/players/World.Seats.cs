namespace Server;

/// <summary>Takes players back after a broken line, without a login.</summary>
public sealed partial class World
{
    /// <summary>Who a session's key was given to; so a player whose line broke can come back without a login.</summary>
    readonly Dictionary<string, Seat> seats = [];

    /// <param name="Place">Where he stood when the line broke.</param>
    sealed record Seat(long Account, Player Player, Place? Place = null);

    /// <summary>
    /// Where the seats are noted for the server that takes this one's place, the latest first: beside the database, so that a copy of that
    /// gives no key away.
    /// </summary>
    string? SeatFile => server.Settings.Folder is { } folder ? Path.Combine(folder, "secret") : null;

    /// <summary>Knows again whom the last server on this machine gave a key: to their clients it was a broken line.</summary>
    internal void Recall()
    {
        var keys = new List<string>();
        foreach (string line in File.Exists(SeatFile) ? File.ReadAllLines(SeatFile) : [])
        {
            // An older game kept something else there.
            if (line.Split(' ') is not [{ Length: GameServer.KeyLength } key, var accountText, var roleText]) continue;
            if (!long.TryParse(accountText, out long account) || !long.TryParse(roleText, out long role)) continue;
            if (server.Players.Character(role) is not { } player) continue;
            seats[key] = new(account, player);
            keys.Add(key);
        }
        server.Keys = [.. keys];
    }

    /// <summary>After this a client whose line breaks has to log in.</summary>
    internal void ForgetKeys(long account)
    {
        foreach (var (key, _) in seats.Where(seat => seat.Value.Account == account).ToArray()) seats.Remove(key);
        NoteSeats();
    }

    void GiveSeat(Gate.Ticket ticket, Player player)
    {
        ForgetKeys(ticket.Account);
        seats[ticket.Key] = new(ticket.Account, player);
        NoteSeats();
    }

    void NoteSeats()
    {
        if (SeatFile is null) return;
        var lines = server.Keys.Where(seats.ContainsKey).Select(key => $"{key} {seats[key].Account} {seats[key].Player.Id}");
        try { File.WriteAllLines(SeatFile, lines); }
        catch (Exception e) when (e is IOException or UnauthorizedAccessException) { }      // after a restart they log in
    }

    void RememberPlace(Player player)
    {
        foreach (var (key, seat) in seats.Where(seat => seat.Value.Player == player).ToArray())
            seats[key] = seat with { Place = player.Place };
    }

    /// <summary>The client has kept its scene, but forgotten who is in it, and has missed whatever it was told meanwhile.</summary>
    void Return(Session session, C2GRelogin wish)
    {
        server.Call.IfRefused(new G2CRelogin());
        // What sees him off may still wait for the disk, and would take him away again.
        var seat = server.Call.IsHeld ? null : seats.GetValueOrDefault(session.Key ?? "");
        if (seat is not { Player: var player } || (seat.Account, player.Id) != (wish.AccountID, wish.PlayerID) || !MayReturn(seat))
        {
            session.Send(new G2CRelogin());
            return;
        }
        var place = player.Place ?? seat.Place;
        Connect(player, session);
        if (place is not { IsClosed: false } || player.IsLoading)
        {
            Bring(player);
            return;
        }
        if (player.Place is null)
        {
            Join(player);
            place.Add(player, player.Position);
        }
        player.View.Clear();
        player.Sheet.Forget();
        player.ForgetLooks();
        player.Appear();
        player.JumpTo(player.Position);     // he may have walked on unheard
        server.Features.Tell(player, loaded: false);
        server.Features.Tell(player, loaded: true);
    }

    /// <summary>Whoever may not is told why at the login.</summary>
    bool MayReturn(Seat seat) =>
        server.Players.Find(seat.Account)?.Suspended(server.Clock.Now) == false && seat.Player.Role.Id != 0 && seat.Player.IsKnown();
}
