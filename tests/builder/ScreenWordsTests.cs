using Builder;
using Engine;

namespace Tests.BuilderRoom;

public class ScreenWordsTests
{
    [Theory]
    [InlineData("<l id='7' ChineseSimplified='灯' English='Lamp'/>", "")]
    [InlineData("<l id='7' ChineseSimplified='火' English='Fire'/>", "screens/Hall.xml(2): \"灯\" would stay Chinese")]
    public void A_screens_Chinese_words_find_their_translation_or_the_build_says_which_lack_it(string rows, string expected)
    {
        using var folder = new TempFolder();
        folder.Write("in/packages.xml", """<packages><package name="ui" from="screens"/></packages>""");
        folder.Write("in/screens/Hall.xml",
            "<node name=\"Hall\">\n<node name=\"Title\"><Label text=\"灯\" /></node>"
            + "<node name=\"Count\"><Label text=\"12\" /></node></node>");
        folder.Write("in/tables/UILabelLanguagePrototype.xml",
            $"<?xml version=\"1.0\" encoding=\"utf-8\"?><labels type=\"UILabelLanguagePrototype\">{rows}</labels>");
        var build = new ContentBuild(folder["in"], folder["out"], Steps.All);
        Assert.Equal(expected == "", build.Run());
        Assert.Contains(expected, string.Join('\n', build.Errors.Select(e => $"{e.File}({e.Line}): {e.Message}")));
        if (expected != "") return;

        Runtime.Start(new Devices());
        var hall = (Node)Package.Open(folder["out/dud/ui.dud"])!.Load<EngineObject>("Hall")!;
        Assert.Equal("7", hall.Find("Title")!.Get<UILabelText>()!.id);
        Assert.Null(hall.Find("Count")!.Get<UILabelText>());
        Runtime.Stop();
    }
}
