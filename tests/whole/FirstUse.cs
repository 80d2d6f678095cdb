using Server;
using Tests.ClientRoom.Features.Story;

namespace Tests.Whole;

/// <summary>How a newcomer tries a function for the first time.</summary>
/// <param name="Quest">The one that pays for it, or with which the function has opened.</param>
/// <param name="Clicks">Each is the end of a button's path, the guide's sign for it, words on it in quotes,
/// or # and the item that it shows. After ~ it is held down; what follows > is typed.</param>
public sealed partial record FirstUse(string Name, int Quest, params string[] Clicks)
{
    const string gifts = "MainFunction|103", skills = "MainFunction|201", forge = "MainFunction|202";
    const string calendar = "MainFunction|102";
    const int caravanRun = 6, soloDungeons = 11, tower = 31, trial = 33, arena = 37, bossHunt = 40;

    public static readonly FirstUse[] All =
    [
        new("skill bar", 109, skills, "settingTab", "Main_Skill_Item_1", "confirmbtn")
            { Changes = _ => string.Concat(UserSkillManager.Instance.SkillPosDict.Values) },
        new("friends", 110, "Friend_Button", "togContacts", "btnAddition", "'Add them all'")
            { Changes = me => me.Kept<Contacts>().Friends.Count, NeedsCompany = true },
        new("signing in", 110, gifts, "'Sign-in'", "btnGetReward"),
        new("level gifts", 110, gifts, "'Level gifts'", "btnGetReward"),
        new("login days", 110, gifts, "'Login days'", "btnGetReward"),
        new("first days", 110, gifts, "'First days'", "btnGetReward"),
        new("time online", 112, gifts, "'Time online'", "btnGetReward"),
        new("gems", 112, "MainFunction|218", "'Ruby 1'"),
        new("money tree", 114, gifts, "'Money tree'", "button"),
        new("methods", 114, skills, "xinfaTab", "Learn_Button"),
        new("refining", 114, forge, "Refine_Toggle", "BtnRefine1"),
        new("achievements", 114, "MainFunction|252", "receiveBtn"),
        new("combining", 114, "bagButton", "#11101", "combinebtn", "Combine_Button"),
        new("inheriting", 116, forge, "Inherit_Toggle", "Pick", "candidates/ScrollView/View/Cells/0", "cost/btn"),
        new("shop", 116, "MainFunction|100", "'Bazaar'", "btnBuy"),
        new("forging", 117, forge, "Forge_Toggle", "btnNormal"),
        new("advancing", 117, forge, "Advance_Toggle", "Cells/4", "BtnAdvance"),
        new("wishing tree", 117, gifts, "'Wishing tree'") { Shows = EnumUIType.Panel_GiftUI },      // it is watered at the weekend
        new("team", 135, "Team_Tab", "Team_Tab", "Button_CreateTeam", "Button_LeaveTeam")
            { Changes = me => me.Server.Features.Get<Teams>().Of(me) },
        new("apprenticeship", 135, "Friend_Button", "'Mentors'", "Cells/0", "btnSignUpDisciple")
            { Changes = me => me.Kept<Apprenticeship>().Master, NeedsCompany = true },
        new("going on alone", 135, "Team_Tab", "Button_LeaveTeam")
            { Changes = me => me.Server.Features.Get<Teams>().Of(me), NeedsCompany = true },
        new("his quests again", 135, "Mission_Tab") { Changes = _ => Engine.Node.FindComponent<MissionUI>() },
        new("taking apart", 117, "bagButton", "decomposeBtn", "'White'", "'Green'", "addBtn", "btnDecompose"),
        new("a dungeon", 120, calendar, Join(soloDungeons), "'Quicksand Fort'") { Outing = soloDungeons },
        new("bosses", 120, "MainFunction|113", "btnFight") { Outing = bossHunt },
        new("honour", 121, "bagButton", "Title_Toggle", "levelupBtn"),
        new("attack mode", 121, "'Peace'", "'Spares your'") { Changes = me => me.Sheet[Stat.PKMode] },
        new("mount", 121, "bagButton", "#37012", "usebtn", "closeButton", "MountButton")
            { Changes = _ => EntityManager.User!.isMount },
        new("a stronger salve", 124, "~Potion", "PotionChoice|111002")
            { Changes = _ => GuideGame.Button("Potion").GetAllBelow<Engine.UI.Picture>().FirstOrDefault()?.Texture },
        new("washing", 124, forge, "Wash_Toggle", "BtnWash"),
        new("war group", 124, "MainFunction|204", "batchApplyBtn", "okBtn")
            { Changes = me => me.Server.Features.Get<WarGroups>().Of(me)?.Id, NeedsCompany = true },
        new("companion", 125, "Pet_Button", "btnChuzhan") { Changes = _ => PetManager.Instance.GetPetState() },
        new("relics", 136, "MainFunction|208", "BtnUp"),
        new("market", 127, "MainFunction|101", "toggleSale", "0", "btnOn"),
        new("wings", 128, "bagButton", "#37013", "usebtn") { Changes = _ => EntityManager.User!.CurrentEquipInfo!.Wing },
        new("forms", 132, "bagButton", "#37014", "usebtn"),
        new("rebuilding", 133, forge, "Rebuild_Toggle", "BtnRebuild"),
        new("splendour", 133, "MainFunction|209", "Appellation_Toggle", "BtnUp"),
        new("ranks", 133, "MainFunction|104") { Shows = EnumUIType.RankUI },
        new("trial", 133, "MainFunction|1115", "singleBtn") { Outing = trial },
        new("tower", 133, calendar, Join(tower), "'Climb the tower'", "btnChallenge") { Outing = tower },
        new("arena", 133, calendar, Join(arena), "'Step into the ring'", "btnFight") { Outing = arena },
        Caravan,
    ];

    /// <summary>Is another thing after his last click.</summary>
    public Func<Player, object?> Changes { get; init; } = Fortune;

    /// <summary>For a function that he can only look at so far.</summary>
    public EnumUIType? Shows { get; init; }

    public bool NeedsCompany { get => field || Outing is not null; init; }

    /// <summary>The calendar's row of what his clicks have begun, and what he then sees through to its end.</summary>
    public int? Outing { get; init; }

    /// <summary>Without a team.</summary>
    static FirstUse Caravan =>
        new("caravan", 133, calendar, Join(caravanRun), "'Load my cart'", "sliderCount", "btnOK", "btnOK", "Cancle")
            { Outing = caravanRun };

    static string Join(int activity) => $"ActivityJoin|{activity}";

    static string Fortune(Player me) =>
        $"{me.Sheet[Stat.Fighting]} {string.Concat(me.Kept<Purse>().Amounts)} "
        + $"{me.Kept<Bag>().Stacks.Sum(stack => stack.Id * (long)stack.Count)}";
}
