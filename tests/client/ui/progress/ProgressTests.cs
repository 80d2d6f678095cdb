using Engine.UI;

namespace Tests.ClientRoom;

public sealed class ProgressTests : IDisposable
{
    const EnumUIType Bar = EnumUIType.Panel_SmallProgress, Ring = EnumUIType.ProgressCollectUI;

    readonly TestGame game = TestGame.WithContent();
    readonly List<string> heard = [];

    public void Dispose() => game.Dispose();

    static SmallProgressManager Manager => SmallProgressManager.Instance;

    ActionQueue Say(string what, Action? then = null)
    {
        var queue = new ActionQueue();
        queue.QueueAction(() => { heard.Add(what); then?.Invoke(); });
        return queue;
    }

    void Begin(string what, float seconds, EnumUIType screen, bool replace = true, Action? then = null) =>
        Manager.ShowSmallProgress(seconds, new(what), Say(what + " done", then), Say(what + " failed"), screen, hideAll: false, replace);

    [Fact]
    public void Its_row_says_how_long_using_an_item_takes()
    {
        TestGame.PutRows<ItemPrototype>("""<i id="1" useSchedule="2500" />""");
        Manager.ShowSmallProgress((int)EnumBID.Item, 1, Say("done"), null, Bar);
        game.Frames(10, .125f);
        var bar = UIControlCenter.UIManager.GetUI<SmallProgressUI>(Bar)!.Node.Find("group/loading_progressbar")!.Get<ProgressBar>()!;
        Assert.Equal(.5f, bar.Value, .001f);
        Assert.Empty(heard);
        game.Frames(10, .125f);
        Assert.Equal(["done"], heard);
        Assert.False(IsOpen(Bar));
        game.Expect("CreateSmallProgress Error");
        Manager.ShowSmallProgress((int)EnumBID.Item, 2, Say("never"), null, Bar);
        Assert.False(Manager.ContainKey(Bar));
    }

    [Fact]
    public void Each_screen_shows_one_at_a_time()
    {
        Begin("dig", 3, Bar);
        Begin("wait", 3, Bar, replace: false);
        Begin("read", 3, Bar);
        Begin("pick", 3, Ring);
        game.Frames(4, .25f);
        Assert.Equal(["dig failed"], heard);
        Assert.Equal(2, Manager.GetProgress(Bar, SmallProgressShowType.CountDown), .001f);
        Manager.StopSmallProgress(false);
        Assert.Equal(["dig failed", "read failed", "pick failed"], heard);
        Assert.True(!IsOpen(Bar) && !IsOpen(Ring));
    }

    [Fact]
    public void The_end_of_one_can_begin_the_next_on_the_same_screen()
    {
        Begin("first", 1, Bar, then: () => Begin("second", 1, Bar));
        game.Frames(5, .25f);
        Assert.True(Manager.ContainKey(Bar));
        Assert.Equal("second", UIControlCenter.UIManager.GetUIObject(Bar)!.Find("group/Label_tiemname")!.Get<Label>()!.Text);
        game.Frames(5, .25f);
        Assert.Equal(["first done", "second done"], heard);
    }
}
