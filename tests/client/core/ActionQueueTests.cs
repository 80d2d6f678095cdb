/*
 * Calls leave their marks in one string, which shows in what order a queue ran them, with which
 * arguments and how often.
 */
namespace Tests.ClientRoom;

public class ActionQueueTests
{
    readonly ActionQueue queue = new();
    string ran = "";

    void Note(string what) => ran += what;
    int Count(int number) { ran += number; return number; }

    [Fact]
    public void Calls_keep_their_arguments_and_run_again_until_the_queue_is_emptied()
    {
        int number = 1;
        queue.QueueAction(Note, "a");
        queue.QueueAction(Count, number);
        number = 2;
        queue.QueueAction(() => queue.QueueAction(Note, "d"));
        queue.CallAllFun();
        Assert.Equal(("a1", 4), (ran, queue.CurActionNum));
        // Three calls were kept, and the fourth, added during the first pass, waited. This pass
        // runs all four and also the d added meanwhile, hence dd.
        queue.CallAllFun(true);
        Assert.Equal("a1a1dd", ran);
        Assert.True(queue.Empty());
    }

    [Fact]
    public void A_call_that_throws_leaves_the_rest_for_later()
    {
        queue.QueueAction(() => throw new InvalidOperationException());
        queue.QueueAction(Note, "b");
        Assert.Throws<InvalidOperationException>(() => queue.CallAllFun(true));
        // The call that threw is already gone, so this runs b; the next finds the queue empty and
        // does nothing.
        queue.CallFun();
        queue.CallFun();
        Assert.Equal("b", ran);
    }
}
