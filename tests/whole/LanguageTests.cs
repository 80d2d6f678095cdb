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
        Words.ReadsChinese = static () => Fonts.Language.StartsWith("zh");
        try
        {
            using var game = TestGame.InWorld(level: 60, language: DeviceLanguage.ChineseSimplified);
            game.OnServer(static me => me.Server.Features.Get<Quests>().Give(me, 203));
            game.Pass(seconds: 1);
            Assert.NotEmpty(SpeaksChinese());

            Game.Instance.PlatformTools.LanguageList.Add(DeviceLanguage.English);
            Game.Instance.SetCurLanguage(DeviceLanguage.English);
            game.ReturnAfter(Game.Instance.ChangeLanguage);
            var faults = SpeaksChinese().ToHashSet();
            game.OpenEveryWindow(name => faults.UnionWith(SpeaksChinese().Select(words => $"{name}: {words}")));
            Assert.True(faults.Count == 0, string.Join('\n', faults));
        }
        finally { Words.ReadsChinese = static () => false; }
    }

    static IEnumerable<string> SpeaksChinese() => UIRoot.Current!.Node.GetAllBelow<Label>()
        .Where(label => ChineseSigns().IsMatch(label.Text)).Select(label => $"{label.Node.Path} says {label.Text}");

    [GeneratedRegex(@"\p{IsCJKUnifiedIdeographs}")]
    private static partial Regex ChineseSigns();
}
