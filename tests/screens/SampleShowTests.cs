/*
 * Checks that Find falls back to the name of a screen's file when no sample is so named.
 */
namespace Tests.Screens;

public class SampleShowTests
{
    [Theory]
    [InlineData("RankUI", "RankUI-1")]
    [InlineData("Panel_Team", "TeamUI-Finding")]
    public void A_screen_is_found_by_the_name_of_its_file(string file, string sample) =>
        Assert.Equal(sample, SampleShow.Find(file)?.Sample.Name);
}
