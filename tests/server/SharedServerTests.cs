/*
 * Checks how several holders of one folder share a server. The first Join starts it, a later one
 * for the same folder gets its address but no server of its own, and takes over once the first is
 * disposed. The other tests cover starts that fail, because the data has a newer format or the
 * folder can't be written. They work on real temporary folders, and wait with Frames.Await because
 * the takeover happens in its own time.
 */
using Server;

namespace Tests.ServerRoom;

public sealed class SharedServerTests
{
    [Fact]
    public void A_second_window_joins_the_first_and_takes_over_when_that_closes()
    {
        using TempFolder folder = new(), elsewhere = new();
        var first = SharedServer.Join(new() { Folder = folder.Path });
        using var second = SharedServer.Join(new() { Folder = folder.Path });
        using var stranger = SharedServer.Join(new() { Folder = elsewhere.Path });
        Assert.Equal((first.Address, null), (second.Address, second.Own));
        Assert.NotEqual(first.Address, stranger.Address);

        // The port is read while the first server lives and used again after its end: the heir has
        // to listen at the same place. The equal ObjId shows that it also took over the
        // characters.
        int port = first.Own!.Port;
        using var before = new RawClient(second.Address, port);
        before.Play("Mei");
        first.Dispose();
        Frames.Await(() => second.Own is not null);
        using var after = new RawClient(second.Address, port);
        Assert.Equal(before.Id, after.Play("Mei").MySelf.ObjId);
    }

    [Fact]
    public void The_heir_tries_on_when_the_server_can_not_be_started_at_once_and_says_so()
    {
        using var folder = new TempFolder();
        using var missed = new ManualResetEventSlim();
        var obstacle = Directory.CreateDirectory(folder["ports"]);      // only keeps others from joining
        // This short life leaves a game.db whose format can be changed below.
        SharedServer.Join(new() { Folder = folder.Path }).Dispose();
        obstacle.Delete();
        var first = SharedServer.Join(new() { Folder = folder.Path });
        using var second = SharedServer.Join(new() { Folder = folder.Path });
        second.Missing += _ => missed.Set();
        // The first server is already running and isn't disturbed; only the heir's start meets the
        // number.
        SetFormat(folder, 1000);
        first.Dispose();
        Frames.Await(() => missed.IsSet);
        SetFormat(folder, 1);
        Frames.Await(() => second.Own is not null);
        using var client = new RawClient(second.Address, second.Own!.Port);
        client.Play("Mei");
    }

    /// <summary>1000 as if a newer game had written the characters.</summary>
    static void SetFormat(TempFolder folder, int version)
    {
        // Without pooling the file is closed along with the connection, and isn't held open
        // against the next server.
        using var database = new Microsoft.Data.Sqlite.SqliteConnection($"Data Source={folder["game.db"]};Pooling=False");
        database.Open();
        using var command = database.CreateCommand();
        command.CommandText = $"PRAGMA user_version = {version}";
        command.ExecuteNonQuery();
    }

    [Fact]
    public void A_start_that_can_save_nothing_says_so_and_leaves_the_characters_for_the_next()
    {
        using var folder = new TempFolder();
        long id = PlayOnce();
        string file = Path.Combine(folder.Path, "game.db");

        // Obstacles that stop whoever may write everywhere, too: a file in a folder's place, and a folder in the log's.
        Assert.Throws<UnwritableFolderException>(() => SharedServer.Join(new() { Folder = Path.Combine(file, "below") }));
        var obstacle = Directory.CreateDirectory(file + "-wal");
        Assert.Throws<UnwritableFolderException>(() => SharedServer.Join(new() { Folder = folder.Path }));
        obstacle.Delete();
        Assert.Equal(id, PlayOnce());

        // Comes last, since the folder can't be started again with this number in it.
        SetFormat(folder, 1000);
        Assert.Throws<NewerCharactersException>(() => SharedServer.Join(new() { Folder = folder.Path }));

        long PlayOnce()
        {
            using var shared = SharedServer.Join(new() { Folder = folder.Path });
            using var client = new RawClient(shared.Address, shared.Own!.Port);
            return client.Play("Mei").MySelf.ObjId;
        }
    }
}
