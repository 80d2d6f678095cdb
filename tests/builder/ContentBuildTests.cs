/*
 * Checks when the builder makes packages anew, what it writes into version.cfg, and how it reports
 * wrong sources. The constructor lays out two packages: one takes the folder a and needs two, and
 * two takes the folder b and the file c.txt. Tests change files in that folder and call Build
 * again, so each result depends on what the builds before it left in out.
 */
using Builder;
using Engine;

namespace Tests.BuilderRoom;

public sealed class ContentBuildTests : IDisposable
{
    readonly TempFolder folder = new();

    public ContentBuildTests()
    {
        folder.Write("in/packages.xml",
            """<packages><package name="one" from="a" needs="two"/><package name="two" from="b c.txt"/></packages>""");
        folder.Write("in/a/first.txt", "1");
        folder.Write("in/b/second.xml", "<x/>");
        folder.Write("in/c.txt", "3");
    }

    public void Dispose()
    {
        Runtime.Stop();
        folder.Dispose();
    }

    (bool Good, string Rebuilt, string Errors) Build()
    {
        var build = new ContentBuild(folder["in"], folder["out"], Steps.All);
        // The parts of a tuple are worked out from left to right, so Run is through before Rebuilt
        // and Errors are read.
        return (build.Run(), string.Join(' ', build.Rebuilt),
            string.Join('\n', build.Errors.Select(e => $"{e.File}({e.Line}): {e.Message}")));
    }

    /// <summary>
    /// Reads the list from disk at each use; a test that compares two builds must keep the earlier
    /// value in a variable.
    /// </summary>
    VersionInfo Version => VersionInfo.Parse(File.ReadAllText(folder["out/dud/version.cfg"]));

    [Fact]
    public void Only_packages_with_changed_sources_are_made_anew()
    {
        Assert.Equal((true, "one two", ""), Build());
        var first = Version;
        Assert.Equal(["two.dud"], first.FindItem("one.dud")!.Dep);
        Assert.Equal((true, "", ""), Build());

        // Only two takes c.txt. The package one merely needs two, and that doesn't get it rebuilt:
        // its hash stays.
        folder.Write("in/c.txt", "4");
        Assert.Equal((true, "two", ""), Build());
        Assert.Equal(first.FindItem("one.dud")!.Hash, Version.FindItem("one.dud")!.Hash);
        Assert.NotEqual(first.FindItem("two.dud")!.CRC, Version.FindItem("two.dud")!.CRC);

        // A source that is gone and a source that is new both count as a change to two. For one,
        // only the needs attribute goes, its sources stay the same, and so it isn't rebuilt.
        File.Delete(folder["in/c.txt"]);
        folder.Write("in/b/third.txt", "5");
        folder.Write("in/packages.xml", """<packages><package name="one" from="a"/><package name="two" from="b"/></packages>""");
        Assert.Equal((true, "two", ""), Build());
        Assert.Equal(["second", "third"], Package.Open(folder["out/dud/two.dud"])!.Entries.Select(e => e.Name));
    }

    [Fact]
    public void The_same_sources_give_the_same_list_on_any_machine_at_any_time()
    {
        folder.Write("in/packages.xml", """<packages version="7"><package name="one" from="a"/><package name="two" from="b"/></packages>""");
        Assert.True(Build().Good);
        string first = Version.ToString();
        Assert.Equal(7, Version.ConfigVersion);
        // Without the old output everything is made from nothing, so an equal list can't come from
        // packages that were merely kept.
        Directory.Delete(folder["out"], recursive: true);
        Assert.True(Build().Good);
        Assert.Equal(first, Version.ToString());
    }

    [Fact]
    public void A_damaged_package_is_made_anew()
    {
        Build();
        string package = folder["out/dud/two.dud"];
        byte[] bytes = File.ReadAllBytes(package);
        // One flipped bit leaves the file's length as it was, so only a look at the contents can
        // find the damage.
        bytes[bytes.Length / 2] ^= 1;
        File.WriteAllBytes(package, bytes);
        Assert.Equal((true, "two", ""), Build());
        Assert.Equal(Version.FindItem("two.dud")!.Hash, PackageCheck.Hash(package));
    }

    [Theory]
    [InlineData("in/b/second.xml", "<x>\n<y></x>", "b/second.xml(2): ")]
    [InlineData("in/b/what.xyz", "?", "b/what.xyz(0): ")]
    [InlineData("in/b/c.txt", "a second c", "c.txt(0): The package already has a text named c")]
    [InlineData("in/packages.xml", "<packages>\n<package name='one' from='z'/></packages>", "packages.xml(2): The package one takes z")]
    [InlineData("in/packages.xml", "<packages>\n<package name='one' needs='z'/></packages>", "packages.xml(2): The package one needs z")]
    public void A_wrong_source_is_named_with_its_line(string file, string text, string expected)
    {
        folder.Write(file, text);
        var (good, _, errors) = Build();
        Assert.False(good);
        Assert.StartsWith(expected, errors);
    }
}
