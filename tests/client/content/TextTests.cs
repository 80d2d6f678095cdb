/*
 * Checks which words the player sees: texts by id and language, labels that translate themselves,
 * tokens inside system messages, and texts that carry several languages. Start boots a game in the
 * wished language and puts in rows that refer to each other: a message id leads to a translation
 * id, and that row holds one column per language. A text that can't be found mostly shows its id
 * or stays as it is, so a gap is visible.
 */
using Engine;
using Engine.UI;

namespace Tests.ClientRoom;

public class TextTests
{
    [Fact]
    public void Texts_follow_the_shown_language_and_missing_ones_show_what_is_missing()
    {
        using var game = Start("English");
        Assert.Equal("Welcome", BasePrototype.GetString(40));
        Assert.Equal("translate not find id:77", BasePrototype.GetString(77));
        // The blank between the two bars is kept, so later pieces do not move up.
        Assert.Equal(["a", "b", "", "c"], BasePrototype.GetString(41, '|'));
        Assert.Equal("99999", LangStringDefine.GetString(99999));
        // Message 1 leads to translation 50, "{0} lamps", which takes the 7.
        Assert.Equal("7 lamps", LangStringDefine.GetString(1, 7));
        // One value is too few for two places, so the text comes back unfilled instead of
        // throwing.
        Assert.Equal("{0} and {1}", LangStringDefine.GetString(2, 7));
        // Day 7 leads through message 1184 to translation 52; day 8 does not exist and gives an
        // empty text.
        Assert.Equal(("Sunday", ""), (LangStringDefine.GetWeekDayStr(7), LangStringDefine.GetWeekDayStr(8)));
        // Row 53 exists but has no English column, so language and id are shown.
        Assert.Equal("English_53", BasePrototype.GetString(53));
    }

    [Theory]
    [InlineData("ChineseSimplified", "作者的话")]
    [InlineData("English", "Log in")]
    [InlineData("French", "French_5001")]
    public void A_label_keeps_its_words_in_Chinese_and_takes_those_of_its_id_in_other_languages(string language, string shown)
    {
        using var game = Start(language);
        if (language == "French") game.Expect("Id:5001 不包含French的文字配表。");
        var label = new Node("label").Add<Label>();
        label.Text = "作者的话";
        // The node is off while the component is added, so that it has its id before it first
        // becomes active.
        label.Node.Active = false;
        label.Node.Add<UILabelText>().id = "5001";
        label.Node.Active = true;
        game.Frames();
        // In Chinese the label keeps its own words although the row holds others for that id.
        Assert.Equal(shown, label.Text);
    }

    /// <summary>
    /// Item 120 has quality 4, whose colour is setting 12. An unknown item, a token without a
    /// number and a player's name containing a token stay as they are. The event form gives the
    /// name without colour, and setting 56, which has no row, leaves its number.
    /// </summary>
    [Theory]
    [InlineData("_ITEM_120", "[C893FF]Lamp oil[-]")]
    [InlineData("_ITEM_120_ITEM_", "[C893FF]Lamp oil[-]")]
    [InlineData("_ITEM_121", "_ITEM_121")]
    [InlineData("xX_ITEM_Xx", "xX_ITEM_Xx")]
    [InlineData("_EVENT_4000:120", "Lamp oil")]
    [InlineData("_EVENT_", "_EVENT_")]
    [InlineData("_SYSCONFIG_55", "FFF3DC")]
    [InlineData("_SYSCONFIG_56", "56")]
    [InlineData("_MESSAGE_1184", "Sunday")]
    [InlineData("_MAKETEAM_1,", "_MAKETEAM_1,")]
    [InlineData("no token", "no token")]
    public void Names_take_the_place_of_tokens_and_players_may_be_called_like_one(string text, string expected)
    {
        using var game = Start("English");
        TestGame.PutRows<ItemPrototype>("<i id='120' name='Lamp oil' quality='4'/>");
        TestGame.PutRows<SystemPrototype>("<p id='12' param='C893FF'/><p id='55' param='FFF3DC'/>");
        Assert.Equal(expected, LocalizationConfig.AnalyzeSystemMessage(text));
    }

    /// <summary>
    /// Two forms are tried, "id|text#id|text" and JSON with language ids as keys; in both, 10 is
    /// English. Each reader must leave the other's form untouched. Thai alone gives the split
    /// reader's not-found message, and JSON with a lone surrogate comes back whole.
    /// </summary>
    [Theory]
    [InlineData("10|Hello#40|你好", "Hello", "10|Hello#40|你好")]
    [InlineData("36|สวัสดี", "无法找到语言：English的配置信息。", "36|สวัสดี")]
    [InlineData("half | and # sign", "half | and # sign", "half | and # sign")]
    [InlineData("""{"10":"Hi","99":"x"}""", """{"10":"Hi","99":"x"}""", "Hi")]
    [InlineData("""{"name":"Hi"}""", """{"name":"Hi"}""", """{"name":"Hi"}""")]
    [InlineData("""{"10":"half a face: \ud83d"}""", """{"10":"half a face: \ud83d"}""", """{"10":"half a face: \ud83d"}""")]
    [InlineData("", "", "")]
    public void One_text_is_taken_out_of_those_for_all_languages(string text, string split, string json)
    {
        using var game = Start("English");
        Assert.Equal((split, json),
            (LocalizationConfig.GetLocalizationSplitString(text), LocalizationConfig.GetLocalizationJsonString(text)));
    }

    static TestGame Start(string languages)
    {
        var game = TestGame.Start(new() { Languages = languages });
        TestGame.PutRows<TranslatePrototype>("""
            <t id="40" English="Welcome" ChineseSimplified="欢迎"/><t id="41" English="a|b||c"/><t id="50" English="{0} lamps"/>
            <t id="51" English="{0} and {1}"/><t id="52" English="Sunday"/>
            <t id="53" ChineseSimplified="欢迎"/>
            """);
        TestGame.PutRows<MessagePrototype>("<m id='1' ChineseId='50'/><m id='2' ChineseId='51'/><m id='1184' ChineseId='52'/>");
        TestGame.PutRows<UILabelLanguagePrototype>("<l id='5001' English='Log in' ChineseSimplified='登录'/>");
        return game;
    }
}
