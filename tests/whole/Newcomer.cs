using Engine;
using Engine.UI;
using Server;
using Tests.ClientRoom.Features.Story;
using static Tests.ClientRoom.Features.Story.GuideGame;
using static Tests.ClientRoom.Features.Story.QuestGame;

namespace Tests.Whole;

/// <summary>
/// A new player with nothing but a mouse and keys. He reads every line, does what the guide asks, closes what it has shown him, and
/// clicks his quest whenever he stands idle. He drinks when it hurts, never dodges, and tries each function once.
/// </summary>
public sealed partial class Newcomer(TestGame game)
{
    public const int LastQuest = 133;

    const int shadowHunt = 1, thirstyAt = 50;
    const float lettersASecond = 20, secondsToReact = 1, secondsInAWindow = 5, longestStandstill = 120;

    /// <summary>The frames of one who only reads or waits are longer; it saves a third of the work.</summary>
    const float watching = .25f;

    readonly Controls hand = new(game);
    readonly long began = game.Server.Clock.Now;
    (string What, double Since) progress = ("", 0);

    /// <summary>Each step of the guide that he has done, and when.</summary>
    public Dictionary<int, double> Lessons { get; } = [];

    /// <summary>Hears of each new quest and each step of the guide.</summary>
    public Action<string>? Diary { get; init; }

    public double Minutes => TimeSpan.FromMilliseconds(game.Server.Clock.Now - began).TotalMinutes;

    /// <summary>In percent.</summary>
    long Health => game.Me.Sheet[Stat.HP] * 100 / game.Me.Sheet[Stat.MaxHP];

    static MissionManager Missions => MissionManager.Instance;

    /// <summary>None after its last lamp: the level that it waits for then is hours away.</summary>
    static MissionInfo? Story => IsDone(LastQuest) ? null
        : Missions.GetMissionDic().Values.FirstOrDefault(quest => quest.table_Mission.type == EnumMissionType.Main);

    /// <summary>A quest that waits for the end of a dungeon goes on by itself, too.</summary>
    static bool IsIdle => Missions.GetMissionInfo(Missions.CurRuningMissionId) is not { } quest || !Missions.IsRunning(quest);

    static bool IsAnnouncing => Node.FindComponent<NewFeatureOpen>() is { Running: true };

    public void PlayTheStory() => PlayUntil(() => IsDone(LastQuest) && game.Me.Kept<Guides.GuideProgress>().Step == 0 && Due is null);

    public void PlayUntil(Func<bool> done)
    {
        for (int quest = 0; !done(); Wait(.5f))
        {
            Assert.True(game.Me.IsAlive, $"He has died in {Doing}.");
            if (Doing != progress.What) progress = (Doing, Minutes);
            Assert.True((Minutes - progress.Since) * 60 < longestStandstill,
                $"Stuck in {Doing} at {game.Me.Position}: {WayBack.OpenScreens}");
            if (Missions.curCompleteMissionId != quest) Note($"quest {quest = Missions.curCompleteMissionId}");
            Act();
        }
    }

    static string Doing =>
        $"event {Event}, step {Step}, quests "
        + string.Join(' ', Missions.GetMissionDic().Values.Select(held => $"{held.missionId}:{held.TaskInformation.Num}"));

    void Act()
    {
        Assert.False(CinemaManager.HasScreen && MissionSubtitleUI.IsOpen, "A page of the story covers a cut-scene.");
        if (CinemaManager.IsShowing || IsAnnouncing) return;
        if (game.Box is not null) game.Answer(ok: TopWindow() is not null);      // yes to his own choices, no to invitations
        else if (NoviceGuideUI.Shown?.Step is { } step) Obey(step);
        else if (Screen(EnumUIType.Panel_MissionDialogueUI) is { } talk) Read(talk);
        else if (Screen(EnumUIType.Panel_MissionSubtitleUI) is { } page) Read(page);
        else if (SceneParamManager.Instance.SceneId == OldGate) game.Fight();
        else if (Screen(EnumUIType.Panel_MissionItemListUI) is { } items) game.Click(items, "btnOK");
        else if (Screen(EnumUIType.Panel_NPCDialogueUI) is { } npc) game.Click(npc, "Item_Button");
        else if (TopWindow() is { } window) Use(window);
        else if (Health < thirstyAt) _ = Press("Potion") || Press("rightCornerControl");
        else if (Due is not null && HasTime) TryOut(Due);
        else if (IsIdle) ClickQuest();
    }

    void Obey(GuideClientPrototype step)
    {
        Wait(secondsToReact + step.dialogueContent.Length / lettersASecond, watching);
        Lessons[step.PrototypeId] = Minutes;
        Note($"step {step.PrototypeId}");
        if (step.isJoystick == 1) game.Hold(10, Key.W);
        else if (step.EndsByAnyClick) game.ClickAt(default);
        else if (step.Kind == NoviceGuideLogicEnum.Guide_LogicLongPress) game.HoldDown(Button(step.buttonId));
        else game.Click(Button(step.buttonId));
    }

    void Read(BaseUI screen)
    {
        Wait(secondsToReact + screen.Node.GetAllBelow<Typewriter>().Sum(words => words.Node.Get<Label>()!.Text.Length) / lettersASecond,
            watching);
        if (screen != null && Step == 0) game.ClickAt(new(0, -100, 0));
    }

    /// <summary>Makes the choice that his quest has opened it for; any other he looks at, and closes.</summary>
    void Use(BaseUI window)
    {
        Wait(secondsInAWindow, watching);
        if (window == null || window != TopWindow() || Step != 0 || game.Box is not null) return;
        Note($"window {window!.UIType}");
        bool showsPrices = window is GiftUI { CurrentType: (int)EnumSystemOpen.MonthCard };
        Assert.False(showsPrices && !IsDone(LastQuest), "The gifts greet him with a price.");
        var choice = (window.UIType, Story?.LogicType) switch
        {
            (EnumUIType.Panel_SkillLearnUI, EnumMissionLogicType.QiGong) => Offered("learnBtn"),
            (EnumUIType.GetIdentityPanel, EnumMissionLogicType.Identity) => Offered("selectBtn"),
            (EnumUIType.ActivityPanel, EnumMissionLogicType.Level) => Button($"ActivityJoin|{shadowHunt}"),
            _ => null,
        };
        ClickIfThere(choice ?? window.Node.GetAllBelow<CloseButton>()[0].Node);

        Node? Offered(string name) => hand.Targets().Find(target => target.Node.Name == name).Node;
    }

    /// <summary>A round before the story; side quests never.</summary>
    void ClickQuest()
    {
        Wait(secondsToReact);
        bool walks = AIController.Instance.GetAction<AStarFindEvent>(static walk => !walk.isDelete) is not null;
        var listed = Missions.GetMissionDic().Values.InOrder().Select(quest => quest.table_Mission.type).ToList();
        int row = Math.Max(listed.IndexOf(EnumMissionType.Ghost), Story is null ? -1 : listed.IndexOf(EnumMissionType.Main));
        var cells = Node.FindComponent<MissionUI>()?.Node.GetAllBelow<Mission_CellUI>();
        if (cells is null) Press("Mission_Tab");        // the team's page is in front
        if (walks || cells?.ElementAtOrDefault(row) is not { } cell) return;
        ClickIfThere(cell.Node);
    }

    static BaseUI? Screen(EnumUIType type) =>
        UIControlCenter.UIManager.GetUI<BaseUI>(type) is { State: EnumObjectState.Ready } open ? open : null;

    /// <summary>The offer of a better piece isn't one: it ends by itself.</summary>
    static BaseUI? TopWindow() => UIControlCenter.UIManager.OpenScreens.Select(open => Screen(open.UIType)).OfType<WindowUI>()
        .LastOrDefault(window => window is not EquipNewTips && window.Node.GetAllBelow<CloseButton>().Count > 0);

    /// <param name="frame">In seconds.</param>
    void Wait(float seconds, float frame = Controls.FrameSeconds)
    {
        SystemSettingManager.Instance.StayAwake();
        game.Pass(seconds, frame);
        if (TestGame.IsLoading) game.Until(() => !TestGame.IsLoading);
    }

    void Note(string what) =>
        Diary?.Invoke(
            $"{Minutes,5:0.0} min, level {game.Me.Level,2}, {Health,3} % health, {game.Me.Kept<Bag>().Stacks.Count,2} in the bag: {what}");
}
