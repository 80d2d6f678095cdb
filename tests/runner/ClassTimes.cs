/*
 * Loads the times of earlier runs when made, takes new ones through Note from several threads at
 * once, and writes them back in Save; classes that didn't run keep their old times.
 */
using System.Collections.Concurrent;
using System.Text.Json;

namespace Tests.Runner;

/// <summary>How many seconds each class of tests took when it last ran on this machine.</summary>
sealed class ClassTimes
{
    const double Unknown = 1;

    static readonly string file = Path.Combine(Pictures.Root(), "build", "test-times.json");

    readonly ConcurrentDictionary<string, double> seconds =
        File.Exists(file) ? JsonSerializer.Deserialize<ConcurrentDictionary<string, double>>(File.ReadAllText(file))! : [];

    public double Of(string testClass) => seconds.GetValueOrDefault(testClass, Unknown);

    public void Note(string testClass, double took) => seconds[testClass] = took;

    public void Save()
    {
        // Moving a finished file into place spares readers a half-written one.
        string part = $"{file}.{Environment.ProcessId}";
        File.WriteAllText(part, JsonSerializer.Serialize(seconds.OrderByDescending(time => time.Value).ToDictionary()));
        File.Move(part, file, overwrite: true);
    }
}
