using Builder;

namespace Tests.BuilderRoom;

/// <summary>Packs a folder's "in" into its "out" with every kind of source there is.</summary>
static class TestBuild
{
    /// <summary>The errors, a line each; empty when all is well.</summary>
    public static string Run(TempFolder folder)
    {
        var build = new ContentBuild(folder["in"], folder["out"], Steps.All);
        build.Run();
        return string.Join('\n', build.Errors.Select(e => $"{e.File}({e.Line}): {e.Message}"));
    }
}
