using Builder;

namespace Tests.BuilderRoom;

public class TableCheckTests
{
    const string Texts = """<t id="1" ChineseSimplified="灯 {0}" English="Lamp {0}"/>""";

    [Theory]
    [InlineData("SysConfig", "<p id='1' param='x'/>\n<p id='2' paramId='1'/>", "")]
    [InlineData("SysConfig", "<p id='1'/>\n<p id='2' paramId='one' param='x'/>", "SysConfig.xml(3): Row 2, paramId=\"one\": ")]
    [InlineData("SysConfig", "<p id='1'/>\n<p id='x'/>\n<p id='y'/>", "SysConfig.xml(4): Row y, id=\"y\": ")]
    [InlineData("SysConfig", "<p id='7'/>\n<p id='8'/>\n<p id='7'/>", "SysConfig.xml(4): Row 7, id: Line 2 has the same.")]
    [InlineData("SysConfig", "<p param='x'/>", "id: It is missing.")]
    [InlineData("SysConfig", "<p id='-4'/>", "SysConfig.xml(2): Row -4, id=\"-4\": ")]
    [InlineData("SysConfig", "<p id='2' paramId='9'/>", "Row 2, paramId: There is no text 9.")]
    [InlineData("SysConfig", "<p id='2' nameId='9'/>", "Row 2, nameId: There is no text 9.")]
    [InlineData("SysConfig", "<p id='2' icon='lamp'/>", "")]
    [InlineData("SysConfig", "<p id='2' icon='moon'/>", "Row 2, icon: There is no asset moon.")]
    [InlineData("SysConfig", "<p id='1'/><!-- note -->", "")]
    [InlineData("SysConfig", "<p id='2' name='灯 // Lamp'/>", "Row 2, name: Words in both languages stand in nameId.")]
    [InlineData("SysConfig", "<p id='2' nameId='灯 {0} // Lamp'/>", "SysConfig.xml(2): Row ")]
    [InlineData("SysConfig", "<p id='2' nameId='灯 // Lamp ;; 火'/>", "Row 2, nameId: \"火\" lacks a language")]
    [InlineData("Translate", "<t id='1' English='Lamp' Elvish='x'/>", "Row 1, Elvish=\"x\": No language is called Elvish.")]
    [InlineData("Translate", "<t id='1' English='Lamp'/>", "Row 1, ChineseSimplified: The text is missing.")]
    [InlineData("Translate", "<t id='1' English='Lamp {0}' ChineseSimplified='灯'/>",
        "Row 1, {0}: The languages don't fill in the same things.")]
    [InlineData("Guide", "<s id='1' guideType='1' buttonId='Moon|2'/>", "No screen has a button Moon|2.")]
    [InlineData("Item", "<i id='1' nameId='灯 // Lamp' icon='lamp'/>\n<i id='2' like='1'/>", "")]
    [InlineData("Item", "<i id='1' nameId='灯 // Lamp' icon='lamp'/>\n<i id='2' like='1' nameId='油 // Oil'/>",
        "Row 2, icon: lamp already stands for another thing")]
    [InlineData("Secret", "<p id='1'/>", "Secret.xml(0): The game doesn't load the table Secret")]
    public void A_fault_is_named_by_file_row_and_column(string table, string rows, string expected)
    {
        using var folder = new TempFolder();
        folder.Write("in/packages.xml", """<packages><package name="config" from="tables"/></packages>""");
        folder.Write("in/art/lamp.svg", "");
        Write("Translate", Texts);
        Write("Localization", "<l id='1' language='ChineseSimplified'/><l id='2' language='English'/>");
        Write(table, rows);
        var build = new ContentBuild(folder["in"], folder["out"], Steps.All);
        Assert.Equal(expected == "", build.Run());
        Assert.Contains(expected, string.Join('\n', build.Errors.Select(e => $"{e.File}({e.Line}): {e.Message}")));

        void Write(string name, string content)
        {
            string type = name switch
            {
                "Translate" or "Localization" => name + "Prototype",
                "Guide" => "GuideClientPrototype",
                _ => "SystemPrototype",
            };
            folder.Write($"in/tables/{name}.xml", $"<?xml version=\"1.0\" encoding=\"utf-8\"?><table type=\"{type}\">\n{content}</table>");
        }
    }
}
