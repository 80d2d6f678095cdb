/*
 * Checks that Store keeps saved values over a restart, puts damaged files aside and waits for a
 * file that is held elsewhere. Store is static, so each test points it at a file in its own folder
 * and Dispose puts the earlier path back. Assigning Store.File to itself drops what is in memory
 * and has the file read again.
 */
using Engine;

namespace Tests.EngineRoom;

public sealed class StoreTests : IDisposable
{
    readonly TempFolder folder = new();
    readonly string? usual = Store.File;

    public StoreTests() => Store.File = folder["store.json"];

    public void Dispose()
    {
        Store.File = usual;
        folder.Dispose();
    }

    [Fact]
    public void Values_outlast_the_program_once_they_are_saved()
    {
        Store.SetInt("level", 3);
        Store.SetText("name", "云行客");
        Store.Save();
        // Set after Save, so it is lost and the default 1 comes back.
        Store.SetFloat("volume", .5f);
        Store.File = Store.File;        // as a new start would
        Assert.Equal((3, "云行客", 1f), (Store.GetInt("level"), Store.GetText("name"), Store.GetFloat("volume", 1)));
    }

    [Theory]
    [InlineData("""{ "level": """)]
    [InlineData("""{ "level": 3, "level": 4 }""")]
    public void A_damaged_file_is_put_aside_and_gives_defaults(string damaged)
    {
        File.WriteAllText(Store.File!, damaged);
        Assert.Equal(7, Store.GetInt("level", 7));
        Store.SetInt("level", 8);
        Store.Save();
        Store.File = Store.File;
        Assert.Equal(8, Store.GetInt("level"));
        Assert.Equal(damaged, File.ReadAllText(Store.File + ".1.unreadable"));
    }

    [Fact]
    public void A_file_that_another_program_holds_for_a_while_is_never_written_over_and_keeps_all_values()
    {
        File.WriteAllText(Store.File!, """{ "name": "Lin", "level": 3 }""");
        using (File.Open(Store.File!, FileMode.Open, FileAccess.ReadWrite, FileShare.None))
        {
            Assert.Equal("", Store.GetText("name"));
            Store.SetInt("level", 4);
            Store.Save();
        }
        // Once the file is free, its name is read in beside the level set meanwhile, and 4 wins
        // over the file's 3.
        Assert.Equal("Lin", Store.GetText("name"));
        Store.Save();
        Store.File = Store.File;
        Assert.Equal(("Lin", 4), (Store.GetText("name"), Store.GetInt("level")));
    }
}
