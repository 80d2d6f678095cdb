using Engine;
using Engine.UI;
using Server;
using Tests.ClientRoom.Features.Story;

namespace Tests.Whole;

/// <summary>How a newcomer tries a function for the first time.</summary>
/// <param name="Quest">The one that pays for it, or with which the function has opened.</param>
/// <param name="Clicks">Each is the end of a button's path, the guide's sign for it, words on it in quotes, # and the item that it
/// shows, or @ and the row of a figure in the world. After ~ it is held down; after ? it is a tab that may be in front already; what
/// follows > is typed.</param>
public sealed partial record FirstUse(string Name, int Quest, params string[] Clicks)
{
    const string gifts = "MainFunction|103", skills = "MainFunction|201", forge = "MainFunction|202", warGroup = "MainFunction|204";
    const string calendar = "MainFunction|102", bosses = "MainFunction|113", renown = "MainFunction|252", offers = "MainFunction|108";
    const string greeting = "Well met", accept = "Button_Accept";
    const int treasureHunt = 2, teamHunt = 4, caravanRun = 6, soloDungeons = 11, muster = 12, quiz = 30, bossHunt = 40, errands = 45;

    /// <summary>What costs nothing, in the order in which it opens on the way to level 30.</summary>
    public static readonly FirstUse[] All =
    [
        new("chat", 105, "Chat", "'World'", "text/bg", $">{greeting}", "text/send")
            { Changes = _ => ChatModule.Instance.GetListByChannel(EnumChatChannel.World).Exists(line => line.Content == greeting) },
        new("skill bar", 109, skills, "settingTab", "Main_Skill_Item_1", "confirmbtn")
            { Changes = _ => string.Concat(UserSkillManager.Instance.SkillPosDict.Values) },
        new("settings", 109, "MainFunction|205", "hangTab", "pickGrid/0")
            { Changes = _ => string.Concat(Node.FindComponent<HangUpPanel>()?.Node.GetAllBelow<Toggle>().Select(Ticked) ?? []) },
        new("friends", 110, "Friend_Button", "togContacts", "btnAddition", "'Add them all'")
            { Changes = me => me.Kept<Contacts>().Friends.Count },
        new("mail", 110, "btnNewMail", "MailList_View/View/Cells/1", "GetReward_Button"),
        new("titles", 110, renown, "Glory_Toggle", "wearBtn") { Changes = _ => EntityManager.User!.GloryId },
        new("signing in", 110, gifts, "'Sign-in'", "btnGetReward"),
        new("level gifts", 110, gifts, "'Level gifts'", "btnGetReward"),
        new("login days", 110, gifts, "'Login days'", "btnGetReward"),
        new("first days", 110, gifts, "'First days'", "btnGetReward"),
        new("time online", 112, gifts, "'Time online'", "btnGetReward"),
        new("gems", 112, "MainFunction|218", "'Ruby 1'"),
        new("the raffle", 112, "MainFunction|1110", "0/btnBuyReward"),
        new("money tree", 114, gifts, "'Money tree'", "button"),
        new("his other skills", 114, "btn_switchPage", "btn_switchPage") { Changes = _ => UserSkillManager.Instance.SkillStartIndex },
        new("methods", 114, skills, "xinfaTab", "Learn_Button"),
        new("refining", 114, forge, "Refine_Toggle", "BtnRefine1"),
        new("achievements", 114, renown, "receiveBtn"),
        new("combining", 114, "bagButton", "#11101", "combinebtn", "Combine_Button"),
        new("a treasure hunt", 114, calendar, Join(treasureHunt), "'Look for lost goods'") { Outing = treasureHunt },
        new("shop", 116, "MainFunction|100", "'Silver'", "btnBuy"),
        new("the day's free gift", 116, gifts, "'Daily packs'", "receiveBtn"),
        new("forging", 117, forge, "Forge_Toggle", "btnNormal"),
        new("advancing", 117, forge, "Advance_Toggle", "Cells/4", "BtnAdvance"),
        new("wishing tree", 117, gifts, "'Wishing tree'") { Shows = "Each watering grows a fruit" },      // it is watered at the weekend
        new("team", 135, "?Team_Tab", "Team_Tab", "Button_CreateTeam", "Button_LeaveTeam")
            { Changes = me => me.Server.Features.Get<Teams>().Of(me) },
        new("apprenticeship", 135, "Friend_Button", "'Masters'", "Cells/0", "btnSignUpDisciple")
            { Changes = me => me.Kept<Apprenticeship>().Master },
        LeavingTheTeam(135),
        new("taking apart", 117, "bagButton", "decomposeBtn", "'White'", "'Green'", "addBtn", "btnDecompose"),
        new("a dungeon", 120, calendar, Join(soloDungeons), "'Quicksand Fort'") { Outing = soloDungeons },
        new("bosses", 120, bosses, "btnFight") { Outing = bossHunt },
        new("the race to a level", 120, offers, "'Level rush'", "btnGetReward"),
        new("the calendar's box", 120, calendar, "treasureBtn"),
        new("honour", 121, "bagButton", "Title_Toggle", "levelupBtn"),
        new("attack mode", 121, "'Peace'", "'Others in Group'") { Changes = me => me.Sheet[Stat.PKMode] },
        new("mount", 121, "bagButton", "#37012", "usebtn", "closeButton", "MountButton")
            { Changes = _ => EntityManager.User!.isMount },
        Company(121),
        new("a team hunt", 121, calendar, Join(teamHunt), "'Hunt shadows as a team'") { Outing = teamHunt },
        LeavingTheTeam(121),
        Caravan(123),
        new("washing", 124, forge, "Wash_Toggle", "BtnWash", "BtnChange"),
        new("war group", 124, warGroup, "batchApplyBtn", "okBtn") { Changes = me => me.Server.Features.Get<WarGroups>().Of(me)?.Id },
        new("its members", 124, warGroup, "memberTab") { Shows = TestGame.Name },
        new("its errands", 124, calendar, Join(errands), "'errands for my war group'") { Outing = errands },
        new("its roll", 124, warGroup, "wealTab", "0/functionBtn"),
        new("an offering", 124, warGroup, "SacrificeTab", "sacrificeBtn"),
        new("its skills", 124, skills, "wargroupTab", "learnBtn"),
        new("its shop", 124, "MainFunction|200", "btnSubMoney", "6/btnOK", "btnBuy"),
        new("its quiz", 124, calendar, timed, Join(quiz), "answerGrid/0") { Outing = quiz },
        new("companion", 125, "Pet_Button", "btnChuzhan") { Changes = _ => PetManager.Instance.GetPetState() },
        new("relics", 136, "MainFunction|208", "BtnUp"),
        new("market", 127, "MainFunction|101", "toggleSale", "0", "btnOn"),
        Company(127),
        new("the Muster", 127, calendar, Join(muster), "'The Muster'") { Outing = muster },     // at 20 it kills who never dodges
        LeavingTheTeam(127),
        new("wings", 128, "bagButton", "#37013", "usebtn") { Changes = _ => EntityManager.User!.CurrentEquipInfo!.Wing },
        new("forms", 132, "bagButton", "#37014", "usebtn"),
        Caravan(133),       // by now he can pay for a load that brings his identity's second level, and with it thread
        new("thread", 133, renown, "'Identity'", "receiveBtn"),
        new("his identity's outfit", 133, "MainFunction|206", "equipTab", "upgradeBtn"),
        new("rebuilding", 133, forge, "Rebuild_Toggle", "BtnRebuild"),
        new("splendour", 133, "MainFunction|209", "Appellation_Toggle", "BtnUp"),
        new("ranks", 133, "MainFunction|104", "tb/0/sons/1") { Changes = _ => RankModule.Instance.GetRankList(byPower)?.Count },
        new("the map", 133, "Main_Map_Item", "toggleWorld", "3/textureIcon") { Changes = me => me.Place?.Scene.Id },
        // White and green are still ticked.
        new("taking more apart", 133, "bagButton", "decomposeBtn", "'Blue'", "addBtn", "btnDecompose"),
    ];

    /// <summary>Is another thing after his last click.</summary>
    public Func<Player, object?> Changes { get; init; } = Fortune;

    /// <summary>For a function that he can only look at so far: what he reads in its window.</summary>
    public string? Shows { get; init; }

    /// <summary>How often he must have slept first.</summary>
    public int Nights { get; init; }

    /// <summary>He doesn't play on the days between those nights.</summary>
    public bool StaysAway { get; init; }

    /// <summary>The calendar's row of what his clicks have begun, and what he then sees through to its end.</summary>
    public int? Outing { get; init; }

    /// <summary>Without a team.</summary>
    static FirstUse Caravan(int quest) =>
        new("caravan", quest, calendar, Join(caravanRun), "'Load my cart'", "sliderCount", "btnOK", "btnOK", "Cancle")
            { Outing = caravanRun };

    static FirstUse Company(int quest) =>
        new("company", quest, "?Team_Tab", "Button_Create", "Team_Tab", "Button_OneKeyCall", "Button_PopMenu", "Button_ApplyList",
                accept, accept)
            { Changes = me => me.Server.Features.Get<Teams>().Of(me)?.Members.Count };

    static FirstUse LeavingTheTeam(int quest) =>
        new("leaving the team", quest, "?Team_Tab", "Button_LeaveTeam") { Changes = me => me.Server.Features.Get<Teams>().Of(me) };

    static string Join(int activity) => $"ActivityJoin|{activity}";

    static bool Ticked(Toggle box) => box.Value;

    static string Fortune(Player me) =>
        $"{me.Sheet[Stat.Fighting]} {string.Concat(me.Kept<Purse>().Amounts)} "
        + $"{me.Kept<Bag>().Stacks.Sum(stack => stack.Id * (long)stack.Count)}";
}
