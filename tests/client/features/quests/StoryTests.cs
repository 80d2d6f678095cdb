using Server;
using static Tests.ClientRoom.Features.Story.QuestGame;

namespace Tests.ClientRoom.Features.Story;

public class StoryTests
{
    const int qigong = 118, levelGate = 120, identity = 123, pelts = 128, last = 133, shadowHunt = 16001;

    static MissionManager Missions => MissionManager.Instance;

    [Fact]
    public void Every_quest_leads_to_a_place_that_can_be_walked_to()
    {
        using var test = new ServerRoom.TestServer();
        var client = test.Join();
        List<string> faults = [];
        foreach (var row in test.Server.Tables.All<QuestRow>().Where(row => row.Work.Scene > 0))
            test.Do(client, me =>
            {
                me.Enter(row.Work.Scene);
                var (ground, at) = (me.Place!.Ground, row.Work.At);
                bool reached = ground.Path(me.Place.Scene.Start, at) is [.., var end] && System.Numerics.Vector2.Distance(end, at) < 1;
                if (!ground.CanStand(at) || !reached) faults.Add($"{row.Id} at {at}: try {ground.Nearest(at)}");
            });
        Assert.True(faults is [], string.Join('\n', faults));
    }

    /// <summary>He wears none of his rewards and raises no skill. A mage has no qigong to choose.</summary>
    [Theory]
    [InlineData(EnumProfession.JianDun)]
    [InlineData(EnumProfession.FaShi)]
    public void A_new_character_plays_the_whole_story_with_a_click_wherever_it_asks_something_of_him(EnumProfession profession)
    {
        using var game = Start(profession: profession);
        long begin = game.Server.Clock.Now;
        game.ClickTracker();
        if (profession != EnumProfession.FaShi)
        {
            Play(() => IsOpen(EnumUIType.Panel_SkillLearnUI));
            Assert.NotNull(Missions.GetMissionInfo(qigong));
            UIControlCenter.UIManager.CloseAllMutexUI();
            SkillModule.SendLearnQiGong((int)EnumProfession.Thunder, operate: 0);
        }

        Play(() => Missions.GetMissionInfo(levelGate) is not null);
        Assert.False(Missions.GetIsAutoMission());
        Assert.True(SystemOpenLimitManager.Instance.IsOpen(EnumSystemOpen.DayMission));
        InteractManager.Instance.SelectInteractivePrototype(shadowHunt, null);
        Play(() => IsDone(levelGate));

        Missions.ReceiveMainMission();
        Play(() => IsOpen(EnumUIType.GetIdentityPanel));
        Assert.NotNull(Missions.GetMissionInfo(identity));
        NetManager.Instance.Send(new com.quarn.common.message.CGSelectidentity { Type = (int)EnumIdentityType.BusinessMan });
        Play(() => IsDone(identity));
        UIControlCenter.UIManager.CloseAllMutexUI();

        Play(() => IsOpen(EnumUIType.Panel_NPCDialogueUI));
        Assert.NotNull(Missions.GetMissionInfo(pelts));
        game.Click(game.Shown<NPCDialogueUI>(EnumUIType.Panel_NPCDialogueUI), "Item_Button");
        game.Click(game.Shown<MissionItemListUI>(EnumUIType.Panel_MissionItemListUI), "btnOK");
        Play(() => IsDone(last));

        double minutes = TimeSpan.FromMilliseconds(game.Server.Clock.Now - begin).TotalMinutes;
        Assert.InRange(game.Me.Level, 30, 34);
        Assert.InRange(minutes, 0, 60);

        void Play(Func<bool> until) => game.ReadOnUntil(until, seconds: 1200, meanwhile: () => Assert.True(game.Me.IsAlive, Tracker[0]));
    }
}
