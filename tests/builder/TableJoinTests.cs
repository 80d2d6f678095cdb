using System.Xml.Linq;
using Engine;

namespace Tests.BuilderRoom;

public sealed class TableJoinTests : IDisposable
{
    readonly TempFolder folder = new();

    public TableJoinTests()
    {
        folder.Write("in/packages.xml",
            """<packages><package name="config" from="tables"/><package name="ui" from="screens"/></packages>""");
        folder.Write("in/screens/pond/Pond.xml", """<node name="Pond"><use control="Rod" name="rod" /></node>""");
        folder.Write("in/controls/pond/Rod.xml", """<label text="钓鱼 // Fish" />""");
        folder.Write("in/tables/ant/SysConfig.xml", """<t type="SystemPrototype"><p id="9" nameId="灯 // Lamp"/></t>""");
        folder.Write("in/tables/pond/SysConfig.xml",
            """<t type="SystemPrototype"><p id="2" nameId="灯 // Lamp" descId="灯 // Light"/></t>""");
    }

    public void Dispose()
    {
        Runtime.Stop();
        folder.Dispose();
    }

    [Fact]
    public void Files_of_one_name_are_one_table_and_their_words_get_numbers()
    {
        Assert.Equal("", TestBuild.Run(folder));
        var rows = Rows("SysConfig");
        Assert.Equal(["2", "9"], rows.Select(row => (string?)row.Attribute("id")));
        Assert.Equal("Lamp", English("Translate", (string?)rows[1].Attribute("nameId")));
        Assert.Equal("Light", English("Translate", (string?)rows[0].Attribute("descId")));
        Assert.Equal(2, Rows("Translate").Count);
    }

    [Fact]
    public void A_row_says_only_how_it_differs_from_its_files_root_and_from_the_row_that_it_is_like()
    {
        folder.Write("in/tables/ant/Catch.xml", """<t><c id="1" fish="3" chance="5" bait="7"/></t>""");
        folder.Write("in/tables/zoo/Catch.xml", """<t bait="8"><c id="2" like="1" chance="0"/><c id="3" like="1" bait="9"/></t>""");
        Assert.Equal("", TestBuild.Run(folder));
        Assert.Equal("""<c id="2" chance="0" bait="8" fish="3" />""", Rows("Catch")[1].ToString());
        Assert.Equal("""<c id="3" bait="9" fish="3" chance="5" />""", Rows("Catch")[2].ToString());
    }

    [Fact]
    public void A_text_tells_what_the_columns_pay_in_rows_like_it_too()
    {
        folder.Write("in/tables/zoo/Catch.xml", """
            <t><c id="1" lasts="90" pays="3001,500|3002,-7" fish="9,4" descId="{lasts/60}，{pays,3001}，{SysConfig.fish.param} // {pays,3001} for {lasts/60}, {SysConfig.fish.param}"/>
            <c id="2" like="1" lasts="120" pays="3001,800"/></t>
            """);
        folder.Write("in/tables/ant/SysConfig.xml", """<t type="SystemPrototype"><p id="9" param="dusk"/></t>""");
        Assert.Equal("", TestBuild.Run(folder));
        Assert.Equal(["500 for 1.5, dusk", "800 for 2, dusk"], Rows("Catch").Select(row => English("Translate", (string?)row.Attribute("descId"))));
    }

    [Theory]
    [InlineData("灯 // Lasts 5 minutes", "\"5\" is a promise")]
    [InlineData("灯 // Twice the light", "\"Twice\" is a promise")]
    [InlineData("亮十分钟 // Burns for long", "\"十分钟\" is a promise")]
    [InlineData("灯 // Lasts {lasts}", "The languages don't tell")]
    [InlineData("{oil} // {oil}", "{oil} names no figure")]
    public void A_promise_that_no_column_keeps_is_refused(string words, string fault)
    {
        folder.Write("in/tables/zoo/Catch.xml", $"""<t><c id="1" lasts="90" nameId="三灯 // 3 lamps" descId="{words}"/></t>""");
        Assert.StartsWith($"tables/zoo/Catch.xml(1): Row 1, descId: {fault}", TestBuild.Run(folder));
    }

    [Fact]
    public void An_id_that_two_features_use_is_refused_with_both_places()
    {
        folder.Write("in/tables/zoo/SysConfig.xml", "<t type='SystemPrototype'>\n<p id='9'/></t>");
        Assert.Equal("tables/zoo/SysConfig.xml(2): Row 9, id: tables/ant/SysConfig.xml(1) has the same.", TestBuild.Run(folder));
    }

    [Fact]
    public void A_label_keeps_its_Chinese_words_and_finds_the_others_also_in_a_screen_added_later()
    {
        TestBuild.Run(folder);
        folder.Write("in/screens/zoo/Zoo.xml", """<label text="喂 // Feed" />""");
        Assert.Equal("", TestBuild.Run(folder));

        Runtime.Start(new Devices());
        var screens = Package.Open(folder["out/dud/ui.dud"])!;
        var rod = ((Node)screens.Load<EngineObject>("Pond")!).Find("rod")!;
        Assert.Equal("钓鱼", rod.Get<Engine.UI.Label>()!.Text);
        Assert.Equal("Fish", English("UILabelLanguagePrototype", rod.Get<UILabelText>()!.id));
        Assert.Equal("Feed", English("UILabelLanguagePrototype", ((Node)screens.Load<EngineObject>("Zoo")!).Get<UILabelText>()!.id));
    }

    [Fact]
    public void The_servers_own_tables_stay_out_of_the_package()
    {
        folder.Write("in/tables/pond/Catch.xml", """<t><catch id="1" chance="5"/></t>""");
        Assert.Equal("", TestBuild.Run(folder));
        Assert.Single(Rows("Catch"));
        Assert.False(Package.Open(folder["out/dud/config.dud"])!.Contains("Catch"));
    }

    List<XElement> Rows(string table) => [.. XElement.Load(folder[$"out/tables/{table}.xml"]).Elements()];

    string? English(string table, string? id) =>
        (string?)Rows(table).Single(row => (string?)row.Attribute("id") == id).Attribute("English");
}
