/*
 * Measures opening and closing the character's window, first once and then warm, and how much
 * memory stays after 200 more times. The warm-up and its rehearsal run to their end beforehand, so
 * their work isn't counted.
 */
using Engine;

namespace Bench;

/// <summary>The character's window with his figure, before drawing.</summary>
static class CharacterBench
{
    const int rounds = 200;

    public static void Run()
    {
        WarmUp.Begin().Wait();
        using var game = new BenchGame();
        game.EnterCity(new(75, 0, 62));
        for (var rehearsal = WarmUp.Rehearse(); rehearsal.MoveNext();) Runtime.Frame(.05f);
        Runtime.Frame(.05f);
        Console.WriteLine($"| open and close it, the first time in a run | {Measure.Milliseconds(() => OpenAndClose()):0} ms | |");
        Measure.Call("open and close it again", OpenAndClose);

        // Taken after the timed runs, so what they left in memory for good isn't counted as
        // growth.
        long before = GC.GetTotalMemory(forceFullCollection: true);
        for (int i = 0; i < rounds; i++) OpenAndClose();
        Console.WriteLine($"| memory that stays after {rounds} times | | {GC.GetTotalMemory(forceFullCollection: true) - before:N0} B |");
    }

    static object? OpenAndClose()
    {
        UIControlCenter.UIManager.OpenUI(EnumUIType.CharacterUI);
        for (int frame = 0; frame < 2; frame++) Runtime.Frame(.05f);
        // Without this check, a window that shows no figure would pass as a fast one.
        if (Node.FindComponent<ModelView>()?.Figure is null) throw new InvalidOperationException("The window shows no figure.");
        UIControlCenter.UIManager.CloseUI(EnumUIType.CharacterUI);
        for (int frame = 0; frame < 3; frame++) Runtime.Frame(.1f);
        return null;
    }
}
