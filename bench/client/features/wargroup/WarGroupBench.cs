/*
 * Fills a war group to its limit and times three steps in each of nine rounds: the server
 * recording the group, the member page opening and the list being sorted by name. The sort needs
 * the page that the step before it has opened. Each round ends by hiding the window, so the next
 * one opens it again.
 */
using Tests;
using Tests.ClientRoom.Features.WarGroups;

namespace Bench;

/// <summary>What the list of a full war group costs, before drawing.</summary>
static class WarGroupBench
{
    const int members = 100, rounds = 9;

    public static void Run()
    {
        using var game = TestGame.InWorld(level: 60);
        game.JoinWarGroup(others: members - 1);
        List<double> asking = [], opening = [], sorting = [];
        for (int round = 0; round < rounds; round++)
        {
            asking.Add(Time(() => game.OnServer(me => game.Groups().Record(game.Groups().Own(me)))));
            var window = game.OpenWarGroup();
            opening.Add(Time(() => window.Node.GetBelow<TabPages>()!.Show((int)WarGroupPanel.EnumTab.Member)));
            sorting.Add(Time(() => window.Node.GetBelow<WarGroupMemberUI>()!.RefreshListView(EWarGroupSortType.Name)));
            WarGroupManager.Instance.HideWarGroupUI();
            game.Pass(1);
        }
        foreach (var (name, times) in
            new[] { ("the server lists them", asking), ("the page opens", opening), ("it sorts by name", sorting) })
            Console.WriteLine($"| {name} | {times.Order().ElementAt(rounds / 2):0.0} ms | {times[0]:0} ms |");

        // The frames after the work belong to the measured time, so work put off until the next
        // frame is counted as well.
        double Time(Action work) => Measure.Milliseconds(() =>
        {
            work();
            game.Frames();
        });
    }
}
