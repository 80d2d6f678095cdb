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

        int port = first.Own!.Port;
        using var before = new RawClient(second.Address, port);
        before.Play("Mei");
        first.Dispose();
        Assert.True(SpinWait.SpinUntil(() => second.Own is not null, TimeSpan.FromSeconds(20)));
        using var after = new RawClient(second.Address, port);
        Assert.Equal(before.Id, after.Play("Mei").MySelf.ObjId);
    }
}
