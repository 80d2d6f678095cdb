/*
 * Opens the wardrobe once, then goes through the kinds of look and selects each look of a kind in
 * turn. SetSurfaceType has to come before the selection, which acts on the current surface.
 */
using Tests;

namespace Bench;

/// <summary>How long it takes from picking a look until the frames that show it have run.</summary>
static class WardrobeBench
{
    const int framesToShow = 3;

    public static void Run()
    {
        using var game = TestGame.InWorld(level: 60);
        game.Open<SurfaceUI>(EnumUIType.Panel_SurfaceUI);
        game.Pass(1);
        Console.WriteLine("| trying on | median | slowest |");
        foreach (var kind in SurfaceManager.GetListTypes())
        {
            SurfaceManager.Instance.SetSurfaceType(kind);
            // ConvertAll runs at once and in list order, so all looks are timed before the sort.
            var times = AppearanceModule.Of(kind)!.GetDatas().ConvertAll(look => Measure.Milliseconds(() =>
            {
                SurfaceManager.Instance.GetCurrentSurface()!.SetSelectContent(look.PrototypeId);
                game.Frames(framesToShow);
            }));
            times.Sort();
            Console.WriteLine($"| {kind} | {times[times.Count / 2]:0.0} ms | {times[^1]:0.0} ms |");
        }
    }
}
