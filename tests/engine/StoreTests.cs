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
        Store.SetFloat("volume", .5f);
        Store.File = Store.File;        // as a new start would
        Assert.Equal((3, "云行客", 1f), (Store.GetInt("level"), Store.GetText("name"), Store.GetFloat("volume", 1)));
    }

    [Theory]
    [InlineData("""{ "level": """)]
    [InlineData("""{ "level": 3, "level": 4 }""")]
    public void A_damaged_file_gives_defaults_and_can_be_written_again(string damaged)
    {
        File.WriteAllText(Store.File!, damaged);
        Assert.Equal(7, Store.GetInt("level", 7));
        Store.SetInt("level", 8);
        Store.Save();
        Store.File = Store.File;
        Assert.Equal(8, Store.GetInt("level"));
    }
}
