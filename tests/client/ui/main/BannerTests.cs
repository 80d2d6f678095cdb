using Engine;
using Engine.UI;

namespace Tests.ClientRoom.UI;

public sealed class BannerTests : IDisposable
{
    readonly TestGame game = TestGame.WithContent();

    public void Dispose() => game.Dispose();

    static Node Place<T>() where T : BannerNode =>
        UIRoot.Current!.Node.AddChild((Node)AssetBundleManager.Instance.LoadUIControl(typeof(T).Name)!);

    static string[] Shown(Node place) => [.. place.GetAllBelow<Label>().Select(l => l.Block.Text)];

    /// <summary>All messages in the order in which they came, once the last is gone.</summary>
    List<string> Watch(Node place)
    {
        var seen = new List<string>();
        for (int quiet = 0; quiet < 10; quiet = Shown(place).Length == 0 ? quiet + 1 : 0)
        {
            if (Shown(place) is [var text] && text != seen.LastOrDefault()) seen.Add(text);
            game.Frames(1, .1f);
        }
        return seen;
    }

    [Fact]
    public void Announcements_follow_each_other_by_priority_also_after_a_very_long_one()
    {
        var place = Place<MainNodeMarquee>();
        string longest = string.Concat(Enumerable.Repeat("The gate closes at dusk. ", 30));
        MessageTipsManager.ShowMessageForMarquee(longest, 9);
        foreach (var (text, priority) in new[] { ("5", 5), ("1", 1), ("3", 3), ("1b", 1) })
            MessageTipsManager.ShowMessageForMarquee(text, priority);
        Assert.Equal([longest, "1", "1b", "3", "5"], Watch(place));
    }

    [Fact]
    public void Names_keep_clear_of_an_announcement_while_it_runs()
    {
        var lane = Place<MainNodeMarquee>().GetBelow<NameCover>(inactiveToo: true)!;
        MessageTipsManager.ShowMessageForMarquee("The gate closes at dusk", 1);
        game.Frames(2);
        Assert.Contains(lane, NameCover.All);
        game.Pass(seconds: 12);
        Assert.DoesNotContain(lane, NameCover.All);
    }

    [Fact]
    public void Each_shout_takes_the_place_of_the_last()
    {
        var place = Place<MainNodeAcustic>();
        MessageTipsManager.ShowMessageForAcoustic("a");
        game.Frames(20);
        MessageTipsManager.ShowMessageForAcoustic("b");
        game.Frames();
        Assert.Equal(["b"], Shown(place));
        Assert.Equal(["b"], Watch(place));
    }

    [Fact]
    public void Messages_at_the_top_keep_their_order_and_hurry_while_others_wait()
    {
        var place = Place<MainNodeTopMsg>();
        foreach (var (text, number) in new[] { ("a", 3), ("b", 2), ("c", 1) })      // here a number is no priority
            MessageTipsManager.Instance.ShowMessageForType(EnumMessageTipsChannel.TopPop, text, number);
        game.Frames(57);        // 0.95 s
        Assert.Equal(["a"], Shown(place));
        game.Frames(60);
        Assert.Equal(["b"], Shown(place));
        game.Frames(60 + 50);
        Assert.Equal(["c"], Shown(place));
        game.Frames(20);
        Assert.Empty(Shown(place));
    }
}
