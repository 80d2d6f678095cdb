/*
 * Proves that ScreenCheck reports the faults it is meant to find. Each test builds a small faulty
 * screen under UIParent, lets two frames pass and searches the sentences that FaultsOf yields,
 * first with screens written as XML and then with one put together in code.
 */
using System.Xml.Linq;
using Engine.UI;

namespace Tests.Screens;

public class ScreenCheckTests
{
    /// <summary>
    /// The second value need only occur in one of the faults, so a case may cause others besides.
    /// The Chinese label counts as a fault only while the game shows English.
    /// </summary>
    [Theory]
    [InlineData("<label text='The caravan leaves at dawn' fit='Cut' size='90 30' />", "is cut off")]
    [InlineData("<button text='The caravan leaves at dawn' size='120 52' />", "runs over the edge")]
    [InlineData("<label text='The caravan' /><label text='leaves' at='40 4' />", "runs over \"leaves")]
    [InlineData("<label text='The caravan leaves' /><button at='120 0' />", "runs into")]
    [InlineData("<scroll size='100 200'><label text='The caravan leaves at dawn' /></scroll>", "cut by the side")]
    [InlineData("<scroll size='200 200' depth='-1'><label text='Dawn' /></scroll>", "drawn behind")]
    [InlineData("<button at='640 0' />", "leaves the window")]
    [InlineData("<button name='below' /><button at='20 0' />", "below lies under")]
    [InlineData("<label text='商队' />", "isn't translated")]
    public void A_fault_is_found(string inside, string fault)
    {
        using var game = TestGame.WithContent(new() { Languages = "English" });
        var screen = Pages.PageFiles.Compile("pages/Faulty.xml", XElement.Parse($"<panel>{inside}</panel>"))
            .Build(UIControlCenter.UIParent);
        game.Frames(2);
        Assert.Contains(ScreenCheck.FaultsOf(screen), found => found.Contains(fault));
    }

    [Fact]
    public void What_only_code_can_spoil_is_found_too()
    {
        using var game = TestGame.WithContent(new() { Languages = "English" });
        var screen = UIControlCenter.UIParent.AddChild("screen").Add<Panel>().Node;
        // The string isn't interpolated, so the braces stay in the text and match the placeholder
        // pattern.
        screen.AddWidget<Label>().Text = "Level {0}";
        screen.AddWidget<Sprite>().SpriteName = "no_such_sprite";
        game.Frames(2);
        game.TakeErrors();
        // Joining runs the checks once for both assertions.
        string faults = string.Join('\n', ScreenCheck.FaultsOf(screen));
        Assert.Contains("placeholder left", faults);
        Assert.Contains("no_such_sprite", faults);
    }
}
