/*
 * Checks from two sides that players are spoken to in their own language. One test switches a
 * running Chinese game to English and searches the labels of every window it opens; the other lets
 * a Chinese host receive a guest and reads the name and chat he gets. Both replace the static
 * Words.ReadsChinese, which outlives the game, and so must put it back in a finally block.
 */
using System.Text.RegularExpressions;
using Engine;
using Engine.UI;
using Server;

namespace Tests.Whole;

public partial class LanguageTests
{
    [Fact]
    public void After_a_change_to_English_no_window_and_no_name_speaks_Chinese()
    {
        // Asks at each call, so the answer follows the language change in the middle of the test.
        Words.ReadsChinese = static () => Fonts.Language.StartsWith("zh");
        try
        {
            using var game = TestGame.InWorld(level: 60, language: DeviceLanguage.ChineseSimplified);
            game.OnServer(static me => me.Server.Features.Get<Quests>().Give(me, 203));
            game.Pass(seconds: 1);
            // Shows that the search does find Chinese beforehand; otherwise finding none later
            // would prove nothing.
            Assert.NotEmpty(SpeaksChinese());

            Game.Instance.PlatformTools.LanguageList.Add(DeviceLanguage.English);
            Game.Instance.SetCurLanguage(DeviceLanguage.English);
            game.ReturnAfter(Game.Instance.ChangeLanguage);
            // The search is lazy, so it is run here, before any window opens.
            var faults = SpeaksChinese().ToHashSet();
            game.OpenEveryWindow(name => faults.UnionWith(SpeaksChinese().Select(words => $"{name}: {words}")));
            Assert.True(faults.Count == 0, string.Join('\n', faults));
        }
        finally { Words.ReadsChinese = static () => false; }
    }

    [Fact]
    public void A_guest_is_offered_a_name_and_spoken_to_in_his_own_language()
    {
        Words.ReadsChinese = static () => true;     // his host does
        try
        {
            using (var game = TestGame.AtLogin(edition: EnumLanguageType.CN))
            {
                game.Click(game.LogIn("yunxingke"), "login/enter");
                var name = game.Shown<CreatePlayerUI>(EnumUIType.CreatePlayerUI).Node.Find("name")!.Get<TextInput>()!;
                game.Until(() => name.Value != "");
                Assert.DoesNotMatch(ChineseSigns(), name.Value);
            }
            using var town = TestGame.InWorld(level: 30, residents: true);
            long resident = town.Server.World.Players.First(player => player.IsResident).Id;
            var chat = ChatModule.Instance;
            chat.SendChat(new(EnumChatBodyType.Text) { Channel = EnumChatChannel.Private, To = resident, Content = "Hello" });
            town.Pass(45);
            Assert.Equal("Wolf cub", PetManager.Instance.Name);
            var heard = chat.GetListByChannel(EnumChatChannel.Private, resident)
                .Concat(chat.GetListByChannel(EnumChatChannel.World)).Concat(chat.GetListByChannel(EnumChatChannel.Current)).ToList();
            // Assert.All passes on an empty list, so there must be some lines first.
            Assert.InRange(heard.Count, 3, 9);
            // No Chinese sign anywhere, and two small letters in a row somewhere: "Hello" passes,
            // "OK" doesn't.
            Assert.All(heard, line => Assert.Matches(@"^\P{IsCJKUnifiedIdeographs}*[a-z]{2}\P{IsCJKUnifiedIdeographs}*$", line.Content));
        }
        finally { Words.ReadsChinese = static () => false; }
    }

    static IEnumerable<string> SpeaksChinese() => UIRoot.Current!.Node.GetAllBelow<Label>()
        .Where(label => ChineseSigns().IsMatch(label.Text)).Select(label => $"{label.Node.Path} says {label.Text}");

    [GeneratedRegex(@"\p{IsCJKUnifiedIdeographs}")]
    private static partial Regex ChineseSigns();
}
