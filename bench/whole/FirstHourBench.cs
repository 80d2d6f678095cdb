using Tests.Whole;

namespace Bench;

/// <summary>The first hour of every profession, with a diary of its pace.</summary>
static class FirstHourBench
{
    public static void Run()
    {
        Engine.Log.Print = static (_, _) => { };
        foreach (var profession in
            (EnumProfession[])[EnumProfession.JianDun, EnumProfession.ChangDao, EnumProfession.ChangGong, EnumProfession.FaShi])
            Console.WriteLine($"| {profession} | {FirstHourTests.Play(profession, Console.WriteLine, residents: true):0} minutes |");
    }
}
