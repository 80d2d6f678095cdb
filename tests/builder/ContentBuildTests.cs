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
        return (build.Run(), string.Join(' ', build.Rebuilt),
            string.Join('\n', build.Errors.Select(e => $"{e.File}({e.Line}): {e.Message}")));
    }

    VersionInfo Version => VersionInfo.Parse(File.ReadAllText(folder["out/dud/version.cfg"]));

    [Fact]
    public void Only_packages_with_changed_sources_are_made_anew_and_raise_the_version()
    {
        Assert.Equal((true, "one two", ""), Build());
        var first = Version;
        Assert.Equal(["two.dud"], first.FindItem("one.dud")!.Dep);
        Assert.Equal((true, "", ""), Build());
        Assert.Equal(first.ConfigVersion, Version.ConfigVersion);

        folder.Write("in/c.txt", "4");
        Assert.Equal((true, "two", ""), Build());
        Assert.True(Version.ConfigVersion > first.ConfigVersion);
        Assert.Equal(first.FindItem("one.dud")!.Hash, Version.FindItem("one.dud")!.Hash);
        Assert.NotEqual(first.FindItem("two.dud")!.CRC, Version.FindItem("two.dud")!.CRC);

        File.Delete(folder["in/c.txt"]);
        folder.Write("in/b/third.txt", "5");
        folder.Write("in/packages.xml", """<packages><package name="one" from="a"/><package name="two" from="b"/></packages>""");
        Assert.Equal((true, "two", ""), Build());
        Assert.Equal(["second", "third"], Package.Open(folder["out/dud/two.dud"])!.Entries.Select(e => e.Name));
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
