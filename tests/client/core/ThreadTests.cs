/*
 * Checks that a SubThread goes on looping after an error until it is stopped, and how Intercept
 * holds markup tags for reversed text.
 */
namespace Tests.ClientRoom;

public class ThreadTests
{
    [Fact]
    public void A_looping_thread_outlives_its_errors_and_ends_when_it_is_stopped()
    {
        var queue = new BlockingQueue<int>();
        var ended = new ManualResetEventSlim();
        int passes = 0;
        var thread = new SubThread().OnInit(0, () =>
        {
            // Submitted before the throw, so pass 1 is seen too. GetItem waits for each number,
            // and 2 and 3 can arrive only if the loop survived the error.
            queue.Submit(++passes);
            if (passes == 1) throw new InvalidOperationException("the first pass");
        });
        // Set before the thread starts, so its end can't be missed.
        thread.OnQuitEvent = ended.Set;
        thread.Start();
        Assert.Equal([1, 2, 3], [queue.GetItem(), queue.GetItem(), queue.GetItem()]);
        thread.OnStop();
        Frames.Await(() => ended.IsSet);
    }

    [Theory]
    [InlineData("[-]", "[-]", true, false)]
    [InlineData("[ff8800]", "[0088ff]", false, true)]
    [InlineData("[sub]", "[sub]", false, true)]
    [InlineData("[b]", "[b]", false, false)]
    public void Tags_are_held_so_that_they_read_right_in_a_reversed_text(string tag, string held, bool closes, bool opens)
    {
        var piece = new Intercept(tag);
        Assert.Equal((held, closes, opens), (piece.NewInfo, piece.left, piece.right));
        // The digits replace the tag in NewInfo and are held back to front.
        piece.AddNum("1234");
        Assert.Equal("4321", piece.NewInfo);
    }
}
