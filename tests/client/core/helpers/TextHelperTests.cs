/*
 * Checks the helpers that turn values into text and text into values: times, placeholders, text
 * lengths, colours, points, parameter lists, addresses and rows of XML. Each test is a table of
 * inputs or a row of direct calls, without a running game. Much of it pins what comes back for
 * malformed input, which for most of these helpers is a default value and not an exception.
 */
using System.Numerics;

namespace Tests.ClientRoom;

public class TextHelperTests
{
    /// <summary>
    /// Parts of a second are dropped and negative times count as zero. 90,061,000 is a day, an
    /// hour, a minute and a second: the first form writes the day, the text and 01:01:01, the
    /// second adds the day's 24 hours and writes 25.
    /// </summary>
    [Theory]
    [InlineData(-1, "00:00:00", "00:00:00")]
    [InlineData(999, "00:00:00", "00:00:00")]
    [InlineData(3_723_000, "01:02:03", "01:02:03")]
    [InlineData(86_400_000, "1580500:00:00", "24:00:00")]       // text 5805 stands for itself without tables
    [InlineData(90_061_000, "1580501:01:01", "25:01:01")]
    [InlineData(360_000_000, "4580504:00:00", "100:00:00")]
    public void Times_left_are_written_with_days_or_with_all_their_hours(long milliseconds, string withDays, string withHours) =>
        Assert.Equal((withDays, withHours), (Utilities.GetTimeColddownString(milliseconds), Utilities.GetTimeHourString(milliseconds)));

    [Theory]
    [InlineData(0, "00:00")]
    [InlineData(5, "00:05")]
    [InlineData(599, "09:59")]
    [InlineData(6000, "100:00")]
    public void An_hour_and_more_is_written_in_minutes(long seconds, string text) => Assert.Equal(text, Utilities.GetTimeString2(seconds));

    /// <summary>
    /// Counting starts at {0} and stops at the first number missing, so {2} without {1} leaves 1.
    /// The text fits two values when {0} and {1} stand in rising order, but filling takes them in
    /// any order. A text that can't be filled comes back unchanged.
    /// </summary>
    [Theory]
    [InlineData("{0} and {1}", 2, true, "a and b")]
    [InlineData("{1} and {0}", 2, false, "b and a")]
    [InlineData("{0}{0}", 1, false, "aa")]
    [InlineData("{0} and {2}", 1, false, "{0} and {2}")]
    [InlineData("50% {", 0, false, "50% {")]
    [InlineData("{0}{1}{2}{3}{4}", 0, false, "{0}{1}{2}{3}{4}")]
    public void Placeholders_are_counted_matched_and_filled(string text, int leading, bool fits, string filled)
    {
        Assert.Equal(leading, Utilities.CheckStringFormatNum(text, 5));
        Assert.Equal(fits, Utilities.CheckStringFormatParam(text, ["a", "b"]));
        Assert.Equal(filled, Utilities.FormatFailReturnOrigin(text, "a", "b"));
    }

    /// <summary>
    /// The two measures differ: "，?か" has a length of 3, one for each sign, yet needs a size of 6.
    /// </summary>
    [Theory]
    [InlineData("ab中文", 6, false, 6)]
    [InlineData("中文", 4, true, 4)]
    [InlineData("，?か", 3, false, 6)]
    [InlineData("", 0, false, 0)]
    public void Chinese_signs_count_twice(string text, int length, bool chinese, int weight)
    {
        Assert.Equal((length, chinese), (Utilities.GetTextLength(text), Utilities.IsChinese(text)));
        // The weight is the smallest size the text fits, so one less must fail.
        Assert.True(Utilities.CalclateTextSize(text, weight) && !Utilities.CalclateTextSize(text, weight - 1));
    }

    /// <summary>
    /// Commas of both widths part the values. A fourth is the opacity, 51 of 255 being 0x33, and a
    /// fifth is ignored. Fewer than three give false and white.
    /// </summary>
    [Theory]
    [InlineData("255,0，0", true, "#FF0000FF")]
    [InlineData("255,0,0,51,9", true, "#FF000033")]
    [InlineData("255,0", false, "#FFFFFFFF")]
    [InlineData(null, false, "#FFFFFFFF")]
    public void Colours_come_as_values_up_to_255(string? text, bool right, string colour)
    {
        Assert.Equal(right, Utilities.TryConvertToColor(text, out var read));
        Assert.Equal(colour, read.ToString());
    }

    [Fact]
    public void Points_have_two_or_three_numbers_and_parameters_come_in_pairs()
    {
        Assert.Equal(new Vector3(1, 2, 0), Utilities.TryParse("1,2"));
        Assert.Equal(new Vector3(1, 2.5f, -3), Utilities.TryParse("1,2.5，-3"));
        // Four numbers give zero, which can't be told from a real point at zero.
        Assert.Equal(Vector3.Zero, Utilities.TryParse("1,2,3,4"));
        Assert.Equal(["a", "1", "b", "2"], Utilities.Params2Array(" a=1;b=2; "));
        // One part without "=" empties the whole array, while the dictionary below gives such a
        // part the default. A second "=", as in c=3=4, also leads to the default.
        Assert.Empty(Utilities.Params2Array("a=1;b"));
        Assert.Equal(new() { ["a"] = "1", ["b"] = "x", ["c"] = "x" }, Utilities.Params2Dictionary("a=1; b;c=3=4;", "x"));
        // Each digit is stored under its place, zeros too, and carries the sign: -3 hundreds, 0
        // tens, -5.
        Assert.Equal(new() { [1] = -5, [10] = 0, [100] = -3 }, Utilities.FactorizationNumber(-305));
        // The tenth place is the last an int can hold; ten times more would overflow.
        Assert.Equal(10, Utilities.FactorizationNumber(1_000_000_000).Count);
    }

    /// <summary>
    /// A leading zero passes in a number of three digits, but not in one of two.
    /// </summary>
    [Theory]
    [InlineData("255.255.255.255", true)]
    [InlineData("010.1.1.1", true)]
    [InlineData("01.2.3.4", false)]
    [InlineData("256.1.1.1", false)]
    [InlineData("1.2.3", false)]
    [InlineData("x1", false)]
    public void An_address_has_four_numbers_up_to_255(string text, bool right) =>
        Assert.Equal(right, FileTools.ValidationIsIPAddress(text));

    [Fact]
    public void Rows_of_a_text_count_up_to_the_first_that_is_wrong()
    {
        // Names and values lose the blanks around them, and a field without content counts as an
        // empty text. Rows without fields aren't returned.
        var rows = FileTools.ParseXmlString(
            "<t><row><f name=' a '> 1 </f><f name='b'/></row><x><row><!-- no field --></row></x><row/></t>");
        Assert.Equal(new() { ["a"] = "1", ["b"] = "" }, Assert.Single(rows));
        // A document type that draws in a file gives no rows, and no exception either.
        Assert.Empty(FileTools.ParseXmlString(
            "<!DOCTYPE t [<!ENTITY e SYSTEM 'file:///etc/passwd'>]><t><row><f name='a'>&e;</f></row></t>"));
    }
}
