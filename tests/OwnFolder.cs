using System.Runtime.CompilerServices;
using Engine;

// The game is one program with one main thread and process-wide services, so a process runs its tests one after another.
[assembly: CollectionBehavior(DisableTestParallelization = true)]

namespace Tests;

static class OwnFolder
{
    /// <summary>Tests never touch what the player has on this machine.</summary>
    [ModuleInitializer]
    internal static void Use()
    {
        string folder = App.DataFolder = Directory.CreateTempSubdirectory("lamplit-tests-").FullName;
        Store.File = null;
        AppDomain.CurrentDomain.ProcessExit += (_, _) => Directory.Delete(folder, recursive: true);
    }
}
