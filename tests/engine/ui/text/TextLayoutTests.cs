/*
 * Tests text layout: colour markup, line breaking in several scripts, cutting and shrinking,
 * right-to-left order, and carets. The tests lay out a string with Texts.Layout and examine the
 * resulting block. Where line breaks matter, Lines turns the block back into a string that can be
 * compared with the expected one.
 */
using System.Numerics;
using System.Text;
using Engine.UI;

namespace Tests.EngineRoom.UI;

public class TextLayoutTests
{
    /// <summary>The text with a | where a new line begins.</summary>
    static string Lines(TextBlock block)
    {
        var shown = new StringBuilder();
        for (int i = 0; i < block.Text.Length; i++)
        {
            if (i > 0 && block.CaretAt(i).Y < block.CaretAt(i - 1).Y) shown.Append('|');
            shown.Append(block.Text[i]);
        }
        return shown.ToString();
    }

    /// <summary>
    /// A colour is exactly six hexadecimal digits in brackets, and [-] ends it. Five or seven
    /// digits, other letters and empty brackets stay as text. A [-] with nothing open is dropped
    /// too, and a colour left open does no harm.
    /// </summary>
    [Theory]
    [InlineData("[6FDB80]gain[-] loss", "gain loss")]
    [InlineData("[6FDB80]a[FF7163]b[-]c[-][-]d", "abcd")]
    [InlineData("[colour][Sword][-]", "[colour][Sword]")]
    [InlineData("[12345][1234567][xyzxyz][]", "[12345][1234567][xyzxyz][]")]
    [InlineData("open [6FDB80]to the end[", "open to the end[")]
    public void Only_colours_are_markup(string text, string shown) => Assert.Equal(shown, Texts.Layout(text, new(18)).Text);

    /// <summary>
    /// A width of 0 breaks only at line feeds. At 18 a sign, six Chinese signs fill 108, but the
    /// seventh is a comma that may not begin a line, so the sixth moves down with it. An opening
    /// bracket likewise may not end a line, and a word wider than the room is split.
    /// </summary>
    [Theory]
    [InlineData("one two three", 75, "one two |three")]
    [InlineData("one two (3 / 10)", 110, "one two |(3 / 10)")]
    [InlineData("one\ntwo\n", 0, "one\n|two\n")]
    [InlineData("one\r\ntwo", 35, "one\r\n|two")]
    [InlineData("incomprehensible", 60, "incom|prehen|sible")]
    [InlineData("中文也会换行，标点不在行首", 108, "中文也会换|行，标点不在|行首")]
    [InlineData("得到（金币）一千", 60, "得到|（金|币）一|千")]
    [InlineData("한국어는 띄어쓰기에서", 100, "한국어는 |띄어쓰기에서")]
    [InlineData("ยินดีต้อนรับสู่ตลาดตะวันตกและเมืองเก่า", 180, "ยินดีต้อนรับสู่ตลาดตะ|วันตกและเมืองเก่า")]
    public void Lines_break_where_their_language_allows(string text, float width, string lines) =>
        Assert.Equal(lines, Lines(Texts.Layout(text, new(18) { Fit = TextFit.Wrap, MaxWidth = width })));

    /// <summary>
    /// The first text has 19 signs of 20 units, 380 in all, so it needs two lines of at most 356.
    /// Seventeen signs would fit on the first, yet it ends after the eleventh, at the comma.
    /// </summary>
    [Theory]
    [InlineData("招式比普通攻击更有力，用过要等一会儿。", "招式比普通攻击更有力，|用过要等一会儿。")]
    [InlineData("Nobody lights every lamp on this road alone", "Nobody lights every |lamp on this road alone")]
    [InlineData("\n第一行\n\n", "\n|第一行\n|\n")]
    [InlineData("1\n2", "1\n|2")]
    public void Centred_lines_have_a_similar_length_and_end_where_a_sentence_pauses(string text, string lines) =>
        Assert.Equal(lines, Lines(Texts.Layout(text, new(20) { Fit = TextFit.Wrap, MaxWidth = 356, Align = TextAlign.Centre })));

    [Fact]
    public void A_text_is_cut_or_shrinks_to_its_room_but_never_below_the_least_size()
    {
        var style = new TextStyle(24) { MaxWidth = 200, MaxLines = 1 };
        const string text = "What the room can't hold is left out";
        var cut = Texts.Layout(text, style with { Fit = TextFit.Cut });
        Assert.Equal(1, cut.LineCount);
        Assert.InRange(cut.Size.X, 180, 200);
        var fits = Texts.Layout("Just too long for it", style with { Fit = TextFit.Shrink });
        Assert.Equal((1, true, true), (fits.LineCount, fits.LetterSize is > TextStyle.Least and < 24, fits.Size.X <= 200));
        // This text is too long even at the least size: the letters stop shrinking there, and the
        // block still keeps to one line and to the width.
        var least = Texts.Layout(text, style with { Fit = TextFit.Shrink });
        Assert.Equal((1, TextStyle.Least, true), (least.LineCount, least.LetterSize, least.Size.X <= 200));
        // Without a limit on lines, shrinking may also wrap, so the text fits the height with
        // letters above the least size.
        var box = Texts.Layout(text, new(24) { Fit = TextFit.Shrink, MaxWidth = 200, MaxHeight = 75 });
        Assert.True(box.LineCount > 1 && box.Size.Y <= 75 && box.LetterSize > TextStyle.Least);
    }

    /// <summary>
    /// The expected strings hold the signs as they are seen from left to right. An editor may turn
    /// the Arabic in them round once more, so edit them with care. Digits and Latin words keep
    /// their own direction: 120 stands left of the Arabic word but still reads 1, 2, 0.
    /// </summary>
    [Theory]
    [InlineData("abc 123", "abc 123")]
    [InlineData("سعر", "رعس")]
    [InlineData("سعر 120", "120 رعس")]
    [InlineData("سعر 1,280 (Level 25) هنا", "انه )Level 25( 1,280 رعس")]
    [InlineData("Item سعر: off", "Item رعس: off")]
    public void Arabic_runs_to_the_left_and_what_it_holds_keeps_its_way(string text, string seen)
    {
        var block = Texts.Layout(text, new(20));
        // brackets are drawn mirrored where the text runs to the left
        var order = Enumerable.Range(0, text.Length).OrderBy(i => block.SidesOf(i).Left).Select(i => text[i]);
        Assert.Equal(seen, string.Concat(order));
    }

    [Fact]
    public void Arabic_letters_join()
    {
        var style = new TextStyle(40);
        // Three letters that didn't join would be three times as wide as one; joined, they must
        // stay below 2.5 times.
        Assert.True(Texts.Layout("ببب", style).Size.X < Texts.Layout("ب", style).Size.X * 2.5f);
    }

    [Theory]
    [InlineData("Wolf & fjord 灯火长路\n\n第二行", TextAlign.Left)]
    [InlineData("right\naligned 右\n", TextAlign.Right)]
    [InlineData("a long line that wraps twice at least", TextAlign.Centre)]
    [InlineData("سعر 120", TextAlign.Left)]
    public void Every_caret_is_found_again_at_its_place(string text, TextAlign align)
    {
        var block = Texts.Layout(text, new(20) { Plain = true, Align = align, Fit = TextFit.Wrap, MaxWidth = 160 });
        // Half a line height down puts the point inside the line instead of on its edge. Places
        // are compared, not indices, so two indices that share a place both pass. The loop
        // includes the caret behind the last sign.
        for (int i = 0; i <= text.Length; i++)
            Assert.Equal(block.CaretAt(i), block.CaretAt(block.IndexAt(block.CaretAt(i) - new Vector2(0, block.LineHeight / 2))));
    }
}
