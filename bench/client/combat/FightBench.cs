/*
 * Puts 40 fighters into the city and lets random ones cast damaging skills at each other, while it
 * times every frame. Run casts, steps the engine and sleeps for the rest of the frame; Cast plays
 * the skill, the hurt number and the flash directly on the client, without a server. The result is
 * the median, the 99th percentile and the bytes allocated per frame.
 */
using System.Diagnostics;
using System.Numerics;
using com.quarn.common.message;
using Engine;
using Tests.ClientRoom.World;

namespace Bench;

/// <summary>What a brawl costs a frame before drawing: casts with their acts, effects, missiles, flashes and numbers.</summary>
static class FightBench
{
    const int fighters = 40, castsASecond = 30, framesASecond = 60, warmSeconds = 5;

    static readonly Vector3 square = new(75, 0, 62);
    static readonly int[] professions = [1, 2, 3, 5];

    public static List<SkillLogicPrototype> Skills =>
        PrototypeManager.Instance.GetTableList<SkillLogicPrototype>().FindAll(row => row is { level: 1, damageFactor: > 0 });

    /// <summary>In real time, because missiles wait by the clock.</summary>
    public static void Run(int seconds)
    {
        using var game = new BenchGame();
        game.EnterCity(square);
        var crowd = Enumerable.Range(0, fighters).Select(Fighter).ToArray();
        var skills = Skills;
        var (times, random) = (new List<double>(), new Random(1));
        long allocated = 0;
        // Frames below zero are the warm-up: -300 to -1 do the same work but aren't recorded. With
        // 10 seconds, frames 0 to 599 count.
        for (int frame = -warmSeconds * framesASecond; frame < seconds * framesASecond; frame++)
        {
            (long start, long before) = (Stopwatch.GetTimestamp(), GC.GetAllocatedBytesForCurrentThread());
            // 60 / 30 = 2, so every second frame has a cast. The division is whole, so the rate of
            // casts has to divide the frame rate.
            if (frame % (framesASecond / castsASecond) == 0)
                Cast(crowd[random.Next(fighters)], skills[random.Next(skills.Count)], crowd[random.Next(fighters)]);
            Runtime.Frame(1f / framesASecond);
            var took = Stopwatch.GetElapsedTime(start);
            if (frame >= 0)
            {
                times.Add(took.TotalMilliseconds);
                allocated += GC.GetAllocatedBytesForCurrentThread() - before;
            }
            // 1000 / 60 is 16 in whole milliseconds: a frame of 5.7 ms sleeps for 11, one of 20 ms
            // not at all.
            Thread.Sleep(Math.Max(0, 1000 / framesASecond - (int)took.TotalMilliseconds));
        }
        times.Sort();
        Console.WriteLine($"| {fighters} fighters, {castsASecond} casts a second | {times[times.Count / 2]:0.00} ms | "
            + $"{times[times.Count * 99 / 100]:0.00} ms | {allocated / times.Count:N0} B |");
    }

    static CharacterEntity Fighter(int i)
    {
        var place = square + new Vector3(i % 8 - 4, 0, i / 8 - 2) * 2;
        // Even numbers become players who take the four professions in turn, odd ones monsters of
        // five kinds.
        var record = i % 2 == 0
            ? Records.Player(1000 + i, place, profession: professions[i / 2 % professions.Length])
            : Records.Figure(1000 + i, EnumBID.Monster, Records.Wolf + i % 10, place);
        return record.Enter<CharacterEntity>();
    }

    public static void Cast(CharacterEntity caster, SkillLogicPrototype skill, CharacterEntity target)
    {
        caster.logicStateMgr!.PlaySkill(skill, target, [target.entityId]);
        target.PlayHurtInfo(CharacterHelp.ConvertHUDData(new HurtInfo { ObjectId = target.entityId, IsHit = 1, Damage = 1234 }));
        HitFlash.Play(target);
    }
}
