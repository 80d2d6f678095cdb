using System.Diagnostics;
using Engine;
using Tests.Screens;
using Tests.Whole;

namespace Bench;

/// <summary>The long forms of the careless player and the careless server. FIRST_SEED says where they begin.</summary>
static class CarelessBench
{
    const int movesAnEvening = 2000, movesAtAScreen = 60, burstsAnEvening = 20, rounds = 20;

    static int FirstSeed => int.Parse(Environment.GetEnvironmentVariable("FIRST_SEED") ?? "1");

    public static void Player(int evenings)
    {
        Log.Print = static (_, _) => { };
        var (seen, watch, faults) = (new HashSet<EnumUIType>(), Stopwatch.StartNew(), 0);
        foreach (int seed in Enumerable.Range(FirstSeed, evenings))
            foreach (string fault in CarelessPlayer.Play(seed, movesAnEvening, setbacks: 1, seen))
                Console.WriteLine($"{++faults}. {fault}");
        Console.WriteLine(
            $"{evenings * movesAnEvening:N0} moves in {watch.Elapsed.TotalSeconds:0} s on {seen.Count} screens: {faults} faults");
        seen.Add(EnumUIType.WargroupBattleEndUI);       // its sample has no fight behind it, and only leaving one closes it
        foreach (var group in Samples.Groups.Where(PlaysInTheWorld))
            foreach (var (number, _) in group.All.Index().Where(one => one.Item.Screen is { } screen && seen.Add(screen)))
                foreach (string fault in CarelessPlayer.PlayAt(group, number, movesAtAScreen, seen))
                    Console.WriteLine($"{++faults}. {fault}");
        Console.WriteLine($"With {movesAtAScreen} moves at each of the others, {seen.Count} screens: {faults} faults");
        Console.WriteLine($"Not reached: {string.Join(' ', UIDefineAttribute.Rows.Keys.Except(seen))}");
        Bursts(evenings * burstsAnEvening);
    }

    public static void Bursts(int count)
    {
        Log.Print = static (_, _) => { };
        var (watch, faults) = (Stopwatch.StartNew(), 0);
        foreach (int seed in Enumerable.Range(FirstSeed, count))
            if (Burst.Play(seed) is { } fault) Console.WriteLine($"{++faults}. {fault}");
        Console.WriteLine($"{count} bursts in {watch.Elapsed.TotalSeconds:0} s: {faults} faults");
    }

    static bool PlaysInTheWorld(Samples group) => group.GetType().Namespace?.Contains(".Features") == true;

    public static void Server(int evenings)
    {
        Log.Print = static (_, _) => { };
        foreach (int seed in Enumerable.Range(FirstSeed, evenings))
        {
            var watch = Stopwatch.StartNew();
            CarelessServer.Play(seed, rounds);
            Console.WriteLine(
                $"Seed {seed}: {rounds} times {MessageDataFactory.Handled.Count()} messages in {watch.Elapsed.TotalSeconds:0.0} s");
        }
    }
}
