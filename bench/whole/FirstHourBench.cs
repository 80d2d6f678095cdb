using Tests.Whole;

namespace Bench;

/// <summary>The first hour of every profession, with a diary of its pace.</summary>
static class FirstHourBench
{
    static readonly EnumProfession[] professions =
        [EnumProfession.JianDun, EnumProfession.ChangDao, EnumProfession.ChangGong, EnumProfession.FaShi];

    /// <param name="only">The number of one profession; any other stands for all.</param>
    public static void Run(int only)
    {
        Engine.Log.Print = static (_, _) => { };
        foreach (var profession in professions.Contains((EnumProfession)only) ? [(EnumProfession)only] : professions)
            Console.WriteLine($"| {profession} | {FirstHourTests.Play(profession, Console.WriteLine, goesOn: true):0} minutes |");
    }
}
