using Builder;

// Usage: builder ASSETS OUTPUT. Errors come in the form that build tools and editors can jump to.
if (args is not [var assets, var output])
{
    Console.Error.WriteLine("Say which folder of assets to build, and where to.");
    return 2;
}
string user = Environment.GetFolderPath(Environment.SpecialFolder.LocalApplicationData, Environment.SpecialFolderOption.DoNotVerify);
var build = new ContentBuild(assets, output, Steps.All, new PackageCache(Path.Combine(user, "lamplit-builder")));
bool good = build.Run();
foreach (var error in build.Errors)
    Console.Error.WriteLine(
        $"{Path.GetFullPath(Path.Combine(assets, error.File))}({Math.Max(1, error.Line)}): error CONTENT: {error.Message}");
if (build.Rebuilt.Any()) Console.WriteLine($"Packed {string.Join(", ", build.Rebuilt)}.");
return good ? 0 : 1;
