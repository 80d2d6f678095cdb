/*
 * Checks how FontUtility cuts a text to a width in pixels, from the front and, for Arabic, from
 * the back. A label made in the constructor is the template for both the cutting and the
 * measuring, so the expected cuts follow its font and hold no fixed numbers.
 */
using Engine;
using Engine.UI;

namespace Tests.ClientRoom;

public class TextMeasuringTests
{
    const string text = "The road is long and the lamps are lit 灯火长路";

    readonly Label template;

    public TextMeasuringTests()
    {
        Runtime.Start(new Devices());
        template = new Node().Add<Label>();
    }

    float WidthOf(string piece) => FontUtility.Measure(template, piece).X;

    [Theory]
    [InlineData(40)]
    [InlineData(100)]
    [InlineData(333)]
    public void A_text_is_cut_where_the_line_ends(int width)
    {
        var pieces = FontUtility.SubString(text, 1, width, out int left, template);
        Assert.Equal((text, 0), (string.Concat(pieces), left));
        // The first piece is the longest that stays under the width: with one more sign it would
        // reach it.
        Assert.True(WidthOf(pieces[0]) < width && WidthOf(text[..(pieces[0].Length + 1)]) >= width);

        // The pieces come from the end of the text, so they are joined in reverse. The limit here
        // is five less than the width: the first piece just reaches it, and falls short without
        // its foremost sign.
        var backwards = FontUtility.SubStringArab(text, 1, width, out left, template);
        Assert.Equal((text, 0), (backwards[1] + backwards[0], left));
        Assert.True(WidthOf(backwards[0]) >= width - 5 && WidthOf(backwards[0][1..]) < width - 5);
    }

    [Fact]
    public void A_text_that_fits_stays_whole_and_tells_what_is_left()
    {
        // Rounded up, because a width cut down to an int would be too narrow for the text.
        int width = (int)MathF.Ceiling(WidthOf(text));
        Assert.Equal([text], FontUtility.SubString(text, 1, width, out int left, template));
        Assert.Equal(0, left);
        FontUtility.SubString(text, 1, width + 10, out left, template);
        Assert.Equal(10, left);
    }

    [Fact]
    public void A_sign_of_two_halves_is_never_cut_through()
    {
        const string faces = "😀😀😀😀";
        // Each of these faces takes two chars, so a piece of odd length would hold half of one.
        // Trying each width puts the limit in the middle of a face too.
        for (int width = 5; width < WidthOf(faces); width++)
            foreach (var pieces in new[]
            {
                FontUtility.SubString(faces, 1, width, out _, template), FontUtility.SubStringArab(faces, 1, width, out _, template),
            })
                Assert.DoesNotContain(pieces, piece => piece.Length % 2 == 1);
    }
}
