/*
 * Checks how table text becomes typed rows: the column readers of BasePrototype, the parsers of
 * XmlUtil, and the loading and lookup of whole tables. Readers opens the row base's readers on one
 * sample row, while Table wraps rows in a SystemPrototype document for PrototypeManager. Tests
 * that need the managers or the log start a TestGame and name the errors they expect through
 * Expect. Much of what is pinned down here is the treatment of faulty input, which differs from
 * reader to reader.
 */
using System.Numerics;
using System.Xml.Linq;
using com.quarn.common.message;
using Engine;
using Tests.ClientRoom.Content;

namespace Tests.ClientRoom;

public class TableTests
{
    /// <summary>
    /// A table text has to begin with this declaration; without it LoadText drops the table.
    /// </summary>
    const string Head = "<?xml version=\"1.0\" encoding=\"utf-8\"?>";

    /// <summary>Opens the row base's readers.</summary>
    sealed class Readers : BasePrototype
    {
        /// <summary>
        /// Each attribute is one case: twice repeats a key, half lacks a value, strict has a blank
        /// piece, nest has a bad number and a trailing bar, and place uses full-width commas.
        /// </summary>
        public static readonly XElement Row = XElement.Parse("""
            <row pairs="1,2|3,4" twice="1,2|1,5" half="1|2" named="hp=10,a,mp=5" loose="1,a,3" strict="3,,5" nest="1,2|3,x|" place="1，2，3"
                 flat="1,2" long="1,2,3,4" turn="0,90,0" one="7" empty="" />
            """);

        protected override void OnLoadData(XmlRow element) { }

        public static Dictionary<int, int> IntPairs(string key) => GetPrototypeIntDictionary(Row, key);
        public static Dictionary<string, string> Pairs(string key) => GetPrototypeDictionary(Row, key);
        public static List<int> Strict(string key) => GetPrototypeList(Row, key, ',');
        public static List<int> Loose(string key) => GetPrototypeListInt(Row, key);
        /// <summary>
        /// An instance method, unlike its neighbours, so the test has to make a Readers object to
        /// call it.
        /// </summary>
        public List<List<int>> Nest(string key) => GetPrototypeListNest(Row, key);
        public static Vector3 First3(string key) => GetVector3(Row, key, ',');
        public static Quaternion Turn(string key) => GetQuaternion(Row, key, ',');
    }

    [Fact]
    public void Columns_hold_lists_pairs_and_places()
    {
        using var game = TestGame.Start();
        // The bad x in the nest column is logged rather than thrown.
        game.Expect("key:nest value:");
        Assert.Equal(new() { [1] = 2, [3] = 4 }, Readers.IntPairs("pairs"));
        // Key 1 comes twice in "1,2|1,5", and the second is refused instead of replacing the
        // first.
        Assert.Throws<ArgumentException>(() => Readers.IntPairs("twice"));
        // "1|2" has pairs without a value, which is a format fault here and not a default.
        Assert.Throws<FormatException>(() => Readers.IntPairs("half"));
        // The piece "a" has no equals sign and is skipped; hp and mp around it survive.
        Assert.Equal(new() { ["hp"] = "10", ["mp"] = "5" }, Readers.Pairs("named"));
        // The loose reader skips what is no number, so "1,a,3" gives 1 and 3; the strict one below
        // throws on the blank in "3,,5".
        Assert.Equal([1, 3], Readers.Loose("loose"));
        Assert.Empty(Readers.Loose("empty"));
        Assert.Throws<FormatException>(() => Readers.Strict("strict"));
        // A missing column gives an empty list even from the strict reader.
        Assert.Empty(Readers.Strict("missing"));
        // Bars separate the inner lists: "3,x" keeps its 3, and the nothing after the last bar
        // still makes an empty list.
        Assert.Equal([[1, 2], [3], []], new Readers().Nest("nest"));
        Assert.Equal(new(1, 2, 3), BasePrototype.GetAttribut_vector3(Readers.Row, "place"));
        // Two numbers are too few for a place: this reader answers zero, whereas GetVector3 below
        // throws on the same text.
        Assert.Equal(Vector3.Zero, BasePrototype.GetAttribut_vector3(Readers.Row, "flat"));
        // A fourth number is ignored.
        Assert.Equal(new(1, 2, 3), Readers.First3("long"));
        Assert.Throws<FormatException>(() => Readers.First3("flat"));
        // The angles are degrees: 90 about Y turns the Z axis onto the X axis. Rounding to four
        // places removes the float error of the turn.
        Assert.Equal(Vector3.UnitX, Round(Vector3.Transform(Vector3.UnitZ, Readers.Turn("turn"))));

        static Vector3 Round(Vector3 v) => new(MathF.Round(v.X, 4), MathF.Round(v.Y, 4), MathF.Round(v.Z, 4));
    }

    [Fact]
    public void What_an_item_a_rank_and_an_outfit_give_may_have_either_comma_and_lack_a_number()
    {
        // 3002 has no number. An item keeps it with 0, while a rank and an outfit leave it out.
        Assert.Equal(new() { [3001] = 500, [3002] = 0 }, Read<ItemPrototype>("attrInfo").attrList);
        Assert.Equal(new() { [3001] = 500 }, Read<HonorTitlePrototype>("attribute").attrList);
        Assert.Equal(new() { [3001] = 500 }, Read<IdentityEquipPrototype>("equipId").equipList);

        static T Read<T>(string column) where T : BasePrototype, new()
        {
            var row = new T();
            // The comma after 3001 is the full-width one, so the three row types must accept it.
            row.LoadData(new XElement("row", new XAttribute(column, "3001，500|3002")));
            return row;
        }
    }

    [Fact]
    public void Texts_hold_values_between_separators()
    {
        char[] bar = ['|'], comma = [','], both = ['|', ','];
        Assert.Equal([1, 2, 3], XmlUtil.ParseString<int>("1|2,3", both));
        // A blank piece becomes 0 and keeps its place, unlike in the loose reader of the row base.
        Assert.Equal([1, 0, 3], XmlUtil.ParseString<int>("1,,3", comma));
        Assert.Equal(new() { [1] = 10f, [2] = 20.5f }, XmlUtil.ParseString<int, float>("1,10|2,20.5", bar, comma));
        // A repeated key throws here too; the first value, 10, is not overwritten.
        Assert.Throws<ArgumentException>(() => XmlUtil.ParseString<int, int>("1,10|1,20", bar, comma));
        var place = Vector3.One;
        // With fewer than three pieces the vector passed by reference keeps its old value, here
        // One.
        XmlUtil.ParseString("1,2", comma, ref place);
        Assert.Equal(Vector3.One, place);
        // With three pieces the vector is written, and the unreadable x counts as 0.
        XmlUtil.ParseString("1,x,3", comma, ref place);
        Assert.Equal(new(1, 0, 3), place);
        var row = XElement.Parse("<row n=' 12 ' f='1.5' yes='2' no='-1' word='true' big='3000000000' />");
        // Spaces around the number are allowed.
        Assert.Equal(12, XmlUtil.GetAttribute<int>(row, "n"));
        Assert.Equal(1.5f, XmlUtil.GetAttribute<float>(row, "f"));
        // A flag is read as a number: 2 is true, but -1 is false.
        Assert.True(XmlUtil.GetAttribute<bool>(row, "yes"));
        Assert.False(XmlUtil.GetAttribute<bool>(row, "no"));
        // A fraction, a word and a number above the int limit of 2147483647 throw instead of being
        // cut or defaulted.
        foreach (string bad in (string[])["f", "word", "big"]) Assert.ThrowsAny<Exception>(() => XmlUtil.GetAttribute<int>(row, bad));
    }

    [Fact]
    public void A_later_row_takes_the_place_of_an_earlier_one_and_a_later_file_that_of_an_earlier_table()
    {
        using var game = TestGame.Start();
        var tables = PrototypeManager.Instance;
        tables.LoadText("System", Table("<p id='5' param='a'/><p id='3' param='b'/><p id='5' param='c'/>"));
        // The second row with id 5 replaces the first but keeps its position, so 5 with "c" still
        // comes before 3.
        Assert.Equal([("c", 5), ("b", 3)], tables.GetTableList<SystemPrototype>().Select(row => (row.param, row.PrototypeId)));
        // A table without rows does not wipe out the one already loaded, whose two rows remain.
        tables.LoadText("Empty", Table(""));
        Assert.Equal(2, tables.GetTableCount<SystemPrototype>());
        // One row is enough to replace the whole earlier table; rows are not merged, so 5 and 3
        // are gone. The negative id is logged as an error, yet the row is kept.
        tables.LoadText("Other", Table("<p id='-3'/>"));
        Assert.Equal([-3], tables.GetTableDic<SystemPrototype>().Keys);
        game.Expect("ID 为 -3,表出错了 。  表名：SystemPrototype");
        Assert.Null(tables.GetPrototype<SystemPrototype>(5));
        Assert.Null(tables.GetPrototype<MessagePrototype>(0));
        game.Expect("没有MessagePrototype表");
    }

    [Theory]
    [InlineData("<t type='SystemPrototype'><p id='1'/></t>", "Bad")]
    [InlineData(Head + "<!-- note --><t type='SystemPrototype'><p id='1'/></t>", "Bad")]
    [InlineData(Head + "<t><p id='1'/></t>", "Bad")]
    [InlineData(Head + "<t type='Game'><p id='1'/></t>", "Game")]
    [InlineData(Head + "<t type='SystemPrototype'><p id='1'/><!-- note --></t>", "Bad")]
    [InlineData(Head + "<t type='SystemPrototype'><p id='1'/>\n<p id='two'/></t>", "line 2, id two")]
    [InlineData(Head + "<t type='SystemPrototype'><p id='1'/></t></t>", "Bad")]
    public void One_fault_drops_the_whole_table_and_the_log_names_it(string text, string named)
    {
        using var game = TestGame.Start();
        game.Expect("name = Bad");
        game.Expect(named);
        PrototypeManager.Instance.LoadText("Bad", text);
        Assert.Equal(0, PrototypeManager.Instance.GetTableCount<SystemPrototype>());
    }

    [Fact]
    public void Settings_fall_back_and_what_is_kept_of_them_goes_with_the_tables()
    {
        using var game = TestGame.Start();
        var tables = PrototypeManager.Instance;
        tables.LoadText("System", Table("""
            <p id="8" param="10,5|20，5||30"/><p id="7" param="3,20"/><p id="9" param="FFFFFF"/><p id="10" param="00FF80"/>
            <p id="2093" param="4"/><p id="4011" param="5,17"/><p id="32" param=""/><p id="2024" param="many"/>
            """));
        // Either comma separates level from amount; the blank piece and the "30" without an amount
        // are skipped.
        Assert.Equal(new() { [10] = 5, [20] = 5 }, SystemPrototype.GetAutoOpenPackageLevel());
        // The tuple is evaluated from left to right, so cost has been set by the call before it is
        // read.
        Assert.Equal((3, 20), (SystemPrototype.GetOpenPackageNumCost(out int cost), cost));
        // Quality 0 takes its colour from row 9 and quality 2 from row 10.
        Assert.Equal("[FFFFFF]a[-][00FF80]b[-]",
            SystemPrototype.GetColorStringByQuality(0, "a") + SystemPrototype.GetColorStringByQuality(2, "b"));
        // Hexadecimal 80 is 128, so blue is 128 / 255.
        Assert.Equal(new Colour(0, 1, 128 / 255f), SystemPrototype.GetColorByQuality(2));
        // No row here gives a usable number for this setting or the next three, so each answers
        // with its own fallback: 100, 0, 0 and -1.
        Assert.Equal(100, SystemPrototype.GetMaxPackageNum());
        Assert.Equal(0, SystemPrototype.GetTargetCampEffectId(EnumCamp.UnFriendly));
        Assert.Equal((0, -1), (SystemPrototype.GetMaxAttribute(3041), SystemPrototype.GetMaxAttribute(5)));
        Assert.True(SystemPrototype.ContainExclusiveUI(17));
        Assert.Equal(4, SystemPrototype.GetIntConfig(EnumSystemIntParam.ReviveFreeNum));

        // The getters above have already been used, so values they keep must be discarded with the
        // old table. Otherwise 4 and the exclusive 17 would still be found.
        tables.LoadText("System", Table("<p id='2093' param='6'/><p id='4011' param='5'/><p id='8' param='1,1'/>"));
        Assert.Equal(6, SystemPrototype.GetIntConfig(EnumSystemIntParam.ReviveFreeNum));
        Assert.False(SystemPrototype.ContainExclusiveUI(17));
        Assert.Equal([1], SystemPrototype.GetAutoOpenPackageLevel().Keys);
    }

    [Fact]
    public void The_players_level_and_sex_decide_on_slots_and_pictures()
    {
        using var game = TestGame.Start();
        SingletonManager.RegisteSingleton(EntityManager.Instance);
        PrototypeManager.Instance.LoadText("System", Table("<p id='8' param='10,5|20,3|30,2'/>"));
        PrototypeManager.Instance.LoadText("Item",
            Head + "<t type='ItemPrototype'><p id='1' icon='his' icon_nv='hers'/><p id='2' icon='ours'/></t>");
        // Without a player the answer is 5 + 3 + 2 = 10, and the picture is the plain icon.
        Assert.Equal((10, "his"), (SystemPrototype.GetFreeOpenPackageNum(), Picture(1)));

        var woman = new PBCharacterInfo { ObjId = 7 };
        woman.AddCharAttr(new() { Key = (int)EnumAttributeType.Level, Value = 10 });
        woman.AddCharAttr(new() { Key = (int)EnumAttributeType.Sex, Value = 1 });
        // The item rows are not loaded again after this, so the icon must be chosen when it is
        // read and not when the row is loaded.
        EntityManager.Instance.CreateUser(woman);
        // Item 2 has no icon_nv and falls back to its icon.
        Assert.Equal((5, "hers", "ours"), (SystemPrototype.GetFreeOpenPackageNum(), Picture(1), Picture(2)));

        static string Picture(int id) => PrototypeManager.Instance.GetPrototype<ItemPrototype>(id)!.Icon;
    }

    [Fact]
    public void Tools_read_tables_from_any_file()
    {
        using var game = TestGame.Start();
        using var folder = new TempFolder();
        game.Expect("没有SystemPrototype表");
        game.Expect("prototypeID = 4");
        File.WriteAllText(folder["system.xml"], Table("<p id='3' param='a'/>"));
        var tables = EditorPrototypeManager.Instance;
        Assert.Equal(typeof(SystemPrototype), tables.LoadData(folder["system.xml"]));
        // The table is already loaded, so a second load of the same file reports null.
        Assert.Null(tables.LoadData(folder["system.xml"]));
        Assert.Equal("a", tables.GetPrototype<SystemPrototype>(3)!.param);
        Assert.Null(tables.GetPrototype<SystemPrototype>(4));
        tables.RemoveTable(typeof(SystemPrototype));
        Assert.Null(tables.GetTableDic<SystemPrototype>());

        game.Expect("Data/Config/Npc");
        game.Expect("name = Npc");
        EditorReadXml.Instance.LoadData("Npc");
        // After the failed load the list is empty, not null.
        Assert.Empty(EditorReadXml.Instance.GetTableList<NPCPrototype>());
        Assert.Null(EditorReadXml.Instance.GetPrototype<SystemPrototype>(1));
    }

    [Fact]
    public void The_games_own_tables_load_from_the_editions_package()
    {
        // Asked for before TestContent moves the install folder, because the real package is
        // copied from here.
        string packaged = AppConst.GetStreamingAssetsPath();
        using var content = new TestContent();
        var version = new VersionInfo { ConfigVersion = 1 };
        // The record is taken over unchanged, so its hash and checksum still fit the copied file.
        version.Adopt(VersionInfo.Parse(File.ReadAllText(Path.Combine(packaged, "version.cfg"))).FindItem("pkg_config.dud")!);
        // No package is written by TestContent in this test, so the folder has to be made by hand.
        Directory.CreateDirectory(content.Packaged);
        File.Copy(Path.Combine(packaged, "pkg_config.dud"), Path.Combine(content.Packaged, "pkg_config.dud"));
        content.Write(content.Packaged, version);
        using var game = TestGame.Start(new() { Languages = "English" });
        game.CheckPackages();

        PrototypeManager.Instance.LoadConfigData();
        Assert.Equal("Leave the Lamplit Road?", LangStringDefine.GetString(42));
        Assert.Equal(["简体中文", "English"], PrototypeManager.Instance.GetTableList<LocalizationPrototype>().Select(row => row.ShowName));
        // Once the tables are read, the package must be let go.
        Assert.False(AssetBundleManager.Instance.IsContainsAssetBundle("pkg_config.dud"));
    }

    static string Table(string rows) => $"{Head}\n<table type=\"SystemPrototype\">{rows}</table>";
}
