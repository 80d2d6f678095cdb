/*
 * Feeds small SVG pictures to the builder and checks the atlases and textures that come out, or
 * the fault that it reports. Each test writes its pictures with Write and then calls Build, which
 * gives the errors as text, empty when all went well. A package is opened, and its pixels read,
 * only after such a clean build. The constructor's packages.xml makes one package of the folder
 * art.
 */
using System.Numerics;
using Engine;
using Engine.UI;

namespace Tests.BuilderRoom;

public sealed class ArtTests : IDisposable
{
    readonly TempFolder folder = new();

    public ArtTests() => folder.Write("in/packages.xml", """<packages><package name="art" from="art"/></packages>""");

    public void Dispose()
    {
        Runtime.Stop();
        folder.Dispose();
    }

    string Build() => TestBuild.Run(folder);

    void Write(string file, string inside, string size = "width='20' height='10'") =>
        folder.Write("in/art/" + file, $"<svg xmlns='http://www.w3.org/2000/svg' {size}>\n{inside}\n</svg>");

    [Fact]
    public void Folders_become_atlases_and_textures_keep_their_names()
    {
        Write("test_frames/panel.svg", "<path fill='#FF0000' d='M0 0h20v10h-20z'/>", "width='20' height='10' data-slice='4 2 4 3'");
        Write("textures/icon_rope.svg", "<circle fill='#00FF00' r='5'/>");
        Assert.Equal("", Build());
        var package = Package.Open(folder["out/dud/art.dud"])!;
        var panel = package.Load<Atlas>("test_frames")!.Find("panel")!;
        Assert.Equal((new Vector2(20, 10), new Vector4(4, 2, 4, 3)), (panel.Size, panel.Slice));
        var (sheet, uv, _) = panel.Place;
        // Rows follow each other with four bytes to a pixel: in a sheet 64 wide, row 2 and column
        // 3 begin at (2 * 64 + 3) * 4 = 524.
        int first = ((int)(uv.Y * sheet.Height) * sheet.Width + (int)(uv.X * sheet.Width)) * 4;
        Assert.Equal([255, 0, 0, 255], sheet.Pixels![first..(first + 4)]);
        Assert.Equal((20, 10), package.Load<Texture>("icon_rope") is { } icon ? (icon.Width, icon.Height) : default);
    }

    /// <summary>
    /// In the last case 8 + 8 is more than the height of 10, while 4 + 4 would fit either way.
    /// </summary>
    [Theory]
    [InlineData("<path d='M0 0h5'>", "width='20' height='10'", "a/x.svg(3): ")]
    [InlineData("<path d='M0 0hello'/>", "width='20' height='10'", "a/x.svg(2): The path's d makes no sense")]
    [InlineData("<pth d='M0 0h5'/>", "width='20' height='10'", "a/x.svg(2): Pictures here have no <pth>")]
    [InlineData("<path fill='url(#gold)' d='M0 0h5'/>", "width='20' height='10'", "a/x.svg(2): fill asks for url(#gold)")]
    [InlineData("<path fill='#12' d='M0 0h5'/>", "width='20' height='10'", "a/x.svg(2): #12 is no colour")]
    [InlineData("<path d='M0 0h5'/>", "width='20'", "a/x.svg(1): The picture needs its height")]
    [InlineData("<path d='M0 0h5'/>", "width='20' height='10' data-slice='4 8 4 8'", "a/x.svg(1): data-slice cuts off more")]
    public void A_broken_picture_is_refused_with_its_place(string inside, string size, string fault)
    {
        Write("a/x.svg", inside, size);
        Assert.StartsWith("art/" + fault, Build());
    }

    [Fact]
    public void Two_sprites_of_one_name_are_refused()
    {
        Write("a/Panel.svg", "<circle r='5'/>");
        Write("a/panel.2.svg", "<circle r='5'/>");
        Assert.StartsWith("art/a/panel.2.svg(0): The atlas already has a sprite panel, made from art/a/Panel.svg", Build());
    }
}
