/*
 * Fills the bag through the package module, then times the character window in the states a player
 * meets it: first opening, opening after unused packages are released, and reopening. The order
 * matters, since each one-off figure depends on what earlier steps have loaded. The last Open
 * leaves the window up, and the frames at rest and while scrolling are measured on it.
 */
using Engine;
using Engine.UI;

namespace Bench;

/// <summary>A bag of 200 stacks in the character window, before drawing.</summary>
static class BagBench
{
    const int bagPage = 2;

    public static void Run()
    {
        WarmUp.Begin().Wait();
        using var game = new BenchGame();
        game.EnterCity(new(75, 0, 62));
        var items = PrototypeManager.Instance.GetTableList<ItemPrototype>();
        var bag = ModuleHelper.packageModule!;
        bag.openNum = PackageModule.TotalNum;
        for (int gid = 0; gid < bag.openNum; gid++)
        {
            // Prototypes are reused in turn when the bag has more places than the table has rows.
            // Stack sizes run from 1 to 99: gid 98 gives 99, gid 99 gives 1 again.
            int sid = items[gid % items.Count].PrototypeId;
            bag.RefreshPackItem(new() { Gid = gid, Pid = gid + 1, Bid = (int)EnumBID.Item, Sid = sid, Num = gid % 99 + 1 }, default);
        }

        Once("the rehearsal behind the first loading screen", Rehearse);
        Once("open it, the first time in a run", Open);
        Close();
        // The release goes on over several frames, so frames are run until it reports that it is
        // done.
        for (var release = Package.ReleaseUnused(); !release.Done;) Runtime.Frame(.05f);
        Once("open it, the first time after a change of scene", Open);
        Measure.Call("close it and open it again", Open);

        var view = Node.FindComponent<PackageUI>()!.Node.GetBelow<ScrollView>()!;
        int frame = 0;
        Measure.Call("a frame at rest", () =>
        {
            Runtime.Frame(.02f);
            return null;
        });
        Measure.Call("a frame of scrolling, 1,000 units a second", () =>
        {
            // The direction turns after 60 frames, so the list swings to and fro about one place.
            // 20 units in .02 s make the 1,000 a second.
            view.MoveRelative(new(0, frame++ / 60 % 2 == 0 ? 20 : -20, 0));
            Runtime.Frame(.02f);
            return null;
        });
    }

    static void Once(string what, Func<object?> call) => Console.WriteLine($"| {what} | {Measure.Milliseconds(() => call()):0} ms | |");

    static object? Rehearse()
    {
        for (var rehearsal = WarmUp.Rehearse(); rehearsal.MoveNext();) Runtime.Frame(.05f);
        Runtime.Frame(.05f);
        return null;
    }

    static void Close()
    {
        UIControlCenter.UIManager.CloseUI(EnumUIType.CharacterUI);
        Runtime.Frame(1);
        Runtime.Frame(1);
    }

    static object? Open()
    {
        // Closing first lets Measure.Call repeat this method, as each call then opens the window
        // anew.
        UIControlCenter.UIManager.CloseUI(EnumUIType.CharacterUI);
        UIControlCenter.UIManager.OpenUI(EnumUIType.CharacterUI, [bagPage]);
        for (int frame = 0; frame < 3; frame++) Runtime.Frame(.05f);
        return null;
    }
}
