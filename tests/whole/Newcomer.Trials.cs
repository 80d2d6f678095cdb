using Engine;
using Engine.UI;
using Server;
using static Tests.ClientRoom.Features.Story.GuideGame;
using static Tests.ClientRoom.Features.Story.QuestGame;

namespace Tests.Whole;

/// <summary>Between two quests he tries what has opened meanwhile.</summary>
public sealed partial class Newcomer
{
    const int patience = 40;        // looks at the screen, a second apart
    const int minutesADay = 24 * 60;
    const int stopFrames = 5;

    static readonly EnumUIType[] news =
        [EnumUIType.NewTitle, EnumUIType.NewAchievementUI, EnumUIType.Panel_NewSurfaceUI, EnumUIType.Panel_MessageCostMoneyUI];

    public List<FirstUse> Untried { get; } = [.. FirstUse.All];

    FirstUse? Due => Untried.Find(use => IsDone(use.Quest));

    /// <summary>No lesson is about to begin, and nobody bites him, unless no quest leads him away from there.</summary>
    static bool HasTime => !ModuleHelper.noviceGuideModule!.HasLessonAfter(Missions.curCompleteMissionId)
        && (!PopUps.WouldCoverFight && !PopUps.IsAmongHunters || TeamModule.Follows || IsDone(LastQuest));

    public void TryTheRest()
    {
        Untried.AddRange(FirstUse.AfterTheStory);
        PlayUntil(() => Due is null);
    }

    void TryOut(FirstUse use)
    {
        Wait(secondsToReact);
        if (!IsIdle) game.Hold(stopFrames, Key.W);
        if (Step != 0 || IsAnnouncing || !IsIdle || TopWindow() is not null || game.Box is not null) return;
        if (Minutes < use.Nights * minutesADay)
        {
            Note("sleeps");
            game.Skip(TimeSpan.FromDays(use.StaysAway ? use.Nights : 1));
            progress = (Doing, Minutes);
            return;
        }
        if (use.Outing is { } timed && !IsUnderWay(timed))
        {
            Wait(secondsInAWindow, watching);
            progress = (Doing, Minutes);
            return;
        }
        Note($"tries {use.Name}");
        if (IsTopMenuFolded) Press("topControl");
        int joins = Joins(use.Outing ?? 0);
        object? before = null;
        if (use.Clicks.FirstOrDefault(button => !Comes(() => Remember() && Press(button))) is { } missing)
            Assert.Fail($"{use.Name}: no {missing} in {Sight}");
        if (use.Outing is { } activity) SeeThrough(activity, joins, use.IsBattle);
        else if (use.Shows is { } words) Await(() => TestGame.Reads(words, TopWindow()), $"{use.Name}: no {words}");
        else
        {
            if (!Comes(HasChanged)) Press(use.Clicks[^1]);      // the button had moved from under his finger
            Await(HasChanged, $"{use.Name}: no effect");
        }
        Untried.Remove(use);
        progress = (Doing, Minutes);

        bool Remember()
        {
            before = use.Changes(game.Me);
            return true;
        }

        bool HasChanged() => !Equals(before, use.Changes(game.Me));
    }

    /// <summary>As on each battleground, where he may still stand after the last fight.</summary>
    bool IsTopMenuFolded => hand.Targets().Exists(target => target.Node.Name == "topControl" && target.Node.Get<Toggle>()!.Value);

    void Await(Func<bool> done, string complaint)
    {
        if (!Comes(done)) Assert.Fail($"{complaint} in {Sight}");
    }

    /// <summary>What he is asked without having clicked for it: whether he looks for a master, and later for an apprentice.</summary>
    static string[] Advice => [Lang.Novitiate_Need_Teacher, Lang.Novitiate_Need_Disciple];

    /// <summary>
    /// Meanwhile he does what a lesson asks, reads on in a talk, agrees to questions, and closes news and offers that have come up in front.
    /// </summary>
    bool Comes(Func<bool> done)
    {
        for (int look = 0; !done(); look++, Wait(secondsToReact))
        {
            if (look == patience) return false;
            if (game.Box is { } question) game.Answer(ok: !Advice.Contains(question));
            else if (NoviceGuideUI.Shown?.Step is { } step) Obey(step);
            else if (Screen(EnumUIType.Panel_MissionDialogueUI) is { } talk) Read(talk);       // he had just arrived there when he turned off
            else if (TopWindow() is { } top && news.Contains(top.UIType)) CloseWindow(top);
            else if (Screen(EnumUIType.Panel_CombineMsgBoxUI) is not null) Press("btnOK");
            else if (Screen(EnumUIType.CharacterUI) is not null) Scroll();
            else if (Screen(EnumUIType.ActivityPanel) is not null) Scroll();
            else if (look % 2 == 1) Press("rightCornerControl");
        }
        Wait(secondsToReact);
        return true;
    }

    string Sight => $"{WayBack.OpenScreens}: {string.Join(", ", hand.Targets().Select(Describe))}";

    static string Describe(Target target) =>
        $"{target.Node.Parent?.Name}/{target.Node.Name} {target.Node.GetAllBelow<Label>().FirstOrDefault()?.Text}";

    void CloseWindow(BaseUI window) => ClickIfThere(window.Node.GetAllBelow<CloseButton>()[0].Node);

    /// <summary>Something may have come in front just now.</summary>
    void ClickIfThere(Node button)
    {
        foreach (var target in hand.Targets().Where(target => target.Node == button)) hand.Click(target.Pixel);
    }

    void Scroll() => game.DragMouse(hand.Window * new System.Numerics.Vector2(.3f, .4f), by: new(0, 100));

    bool Press(string button)
    {
        if (button is ['>', .. var text])
        {
            hand.Type(text);
            return true;
        }
        if (button is ['?', .. var tab])
            return hand.Targets().Exists(target => target.Node.Name == tab && target.Node.Get<UITab>() is { selected: true }) || Press(tab);
        if (button is ['@', .. var figure]) return ClickFigure(int.Parse(figure));
        var target = hand.Targets().Find(target => button switch
        {
            ['\'', .. var words, '\''] => IsPlain(target) && TestGame.Reads(words, target.Node.Get<HitBox>()),
            ['#', .. var item] => IsPlain(target) && target.Node.GetAllBelow<Picture>().Exists(icon => icon.Texture?.Name == IconOf(item)),
            _ => target.Node.Path.EndsWith($"/{button}")
                || target.Node.Get<ButtonScript>()?.IsMatching(button.TrimStart('~')) == true,
        });
        if (target.Node is null) return false;
        if (button.StartsWith('~')) game.HoldDown(target.Node);
        else hand.Click(target.Pixel);
        return true;

        static bool IsPlain(Target target) => target.Node.GetAllBelow<HitBox>().Count == 1;

        static string IconOf(string item) => PrototypeManager.Instance.GetPrototype<ItemPrototype>(int.Parse(item))!.Icon;
    }
}
