/*
 * Tests how letters and pictures share textures: when a full sheet begins anew, what a texture
 * reports as changed, and how many pixels a picture gets for a size. Three tests run frames
 * through UITest and then read draw calls, places or changes; the last one works on a bare
 * Texture.
 */
using Engine;
using Engine.UI;

namespace Tests.EngineRoom.UI;

public sealed class SheetTests : UITest
{
    static int Textures => Canvas.Calls.Select(call => call.Texture).Distinct().Count();

    [Fact]
    public void A_full_sheet_opens_a_page_and_then_begins_anew_with_what_is_shown()
    {
        var label = Root.Node.AddChild().Add<Label>();
        label.FontSize = 60;
        Frame();        // or the canvas would still hold the last test's picture
        // A hundred new signs replace the last hundred in each round, so the sheet fills with
        // signs no longer shown until one picture needs two textures. The check inside ends the
        // search after 208 rounds at the latest.
        for (int sign = 0x4E00; Textures < 2; sign += 100)
        {
            Assert.True(sign < 0x9F00, "The sheet never ran full.");
            label.Text = string.Concat(Enumerable.Range(sign, 100).Select(c => (char)c));
            Frame();
        }
        Frame(seconds: 11);
        Assert.Equal(1, Textures);
        int version = Sheet.Version;
        Frame(10);
        Assert.Equal(version, Sheet.Version);
        var call = Assert.Single(Canvas.Calls);
        var corner = Canvas.Vertices[call.FirstVertex].Uv * call.Texture.Width;
        var far = Canvas.Vertices[call.FirstVertex + 2].Uv * call.Texture.Width;
        bool drawn = false;
        // Vertex 0 has the smaller X and the larger Y, so the rows run from far.Y to corner.Y.
        // With a width of 512, the fourth byte of pixel (2, 1) is at (512 + 2) * 4 + 3 = 2059.
        for (int y = (int)far.Y; y < (int)corner.Y; y++)
            for (int x = (int)corner.X; x < (int)far.X; x++) drawn |= call.Texture.Pixels![(y * call.Texture.Width + x) * 4 + 3] == 255;
        Assert.True(drawn);
    }

    [Fact]
    public void The_clear_line_above_a_picture_goes_to_the_graphics_card_with_it()
    {
        Frame();
        var texture = Square(300).Texture;
        texture.Taken();
        var corner = Square(400).UvMin * texture.Width;
        Assert.Contains(texture.Changes, change => change.X == corner.X && change.Y == corner.Y - 1);

        static SheetPlace Square(int side) => new SpriteImage("square", new(side), default, _ => { }).Place;
    }

    [Fact]
    public void A_picture_that_has_been_shown_in_many_sizes_is_not_smeared_in_the_next()
    {
        Frame();
        var ring = new SpriteImage("ring", new(64), default, static _ => { });
        for (int height = 6; height > 0; height--) ring.At(new(64, height));
        // Half to twice the 66 rows asked for, 33 to 132. A copy stretched from the flat sizes
        // above, at most 6 high, would fall below that.
        Assert.InRange(PixelsOf(ring.At(new(66))), 33, 132);
        Assert.Equal(PixelsOf(ring.At(new(66))), PixelsOf(ring.At(new(70))));      // near enough to be stretched

        static float PixelsOf(SheetPlace place) => (place.UvMax.Y - place.UvMin.Y) * place.Texture.Width;
    }

    [Fact]
    public void Very_many_changes_between_two_drawings_become_one_of_the_whole_texture()
    {
        var texture = new Texture(1, 2000);
        for (int row = 0; row < texture.Height; row++) texture.Changed(0, row, 1, 1);
        Assert.Contains((0, 0, 1, 2000), texture.Changes);
    }
}
