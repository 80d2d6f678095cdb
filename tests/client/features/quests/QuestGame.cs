using Engine;
using Engine.UI;
using Server;

namespace Tests.ClientRoom.Features.Story;

/// <summary>What tests of quests do with a game.</summary>
static class QuestGame
{
    extension(TestGame game)
    {
        /// <summary>Gives quests to the player, and waits until he holds them.</summary>
        public void Give(params int[] quests)
        {
            foreach (int id in quests) game.OnServer(me => me.Server.Features.Get<Quests>().Give(me, id));
        }

        public void ClickTracker() => game.Click(Node.FindComponent<MissionUI>()!, "gridList/0");

        /// <summary>Lets time pass and clicks on through talks and pages, until something is so.</summary>
        public void ReadOnUntil(Func<bool> done, int seconds = 240, Action? meanwhile = null)
        {
            const float step = .1f;
            for (int i = 0; !done(); i++)
            {
                if (i * step > seconds) Assert.Fail($"Stuck at {game.Me.Position}, level {game.Me.Level}: {string.Join(" / ", Tracker)}");
                SystemSettingManager.Instance.StayAwake();
                game.Pass(step);
                if (TestGame.IsLoading) game.Until(() => !TestGame.IsLoading);
                if (i % 5 == 0 && (IsOpen(EnumUIType.Panel_MissionDialogueUI) || MissionSubtitleUI.IsOpen)) game.ClickAt(new(0, -100, 0));
                meanwhile?.Invoke();
            }
        }
    }

    public static string[] Tracker => [.. Node.FindComponent<MissionUI>()?.Node.GetAllBelow<Label>().Select(label => label.Text) ?? []];

    public static bool IsDone(int quest) => MissionManager.Instance.IsCompeleteMission(quest);

    public static TestGame Start(int level = 1, EnumProfession profession = EnumProfession.JianDun)
    {
        var game = TestGame.InWorld(level: level, profession: profession, language: DeviceLanguage.English);
        game.Pass(seconds: 1);
        return game;
    }
}
