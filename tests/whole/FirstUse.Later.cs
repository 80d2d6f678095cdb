using Engine;
using Engine.UI;
using Server;

namespace Tests.Whole;

/// <summary>What is open by level 30, but takes longer than the first hour has room for, or keeps to its own hours.</summary>
public sealed partial record FirstUse
{
    const string warGroup = "MainFunction|204", bosses = "MainFunction|113", renown = "MainFunction|252", timed = "timeTab";
    const string greeting = "Well met", accept = "Button_Accept";
    const int treasureHunt = 2, teamHunt = 4, muster = 12, wall = 16, rite = 18, quiz = 30, teamTower = 32;
    const int colossus = 41, errands = 45, byPower = 2;

    /// <summary>In this order: merit before the group's skills, a team before its outings, timed ones by the clock.</summary>
    public static FirstUse[] AfterTheStory =>
    [
        Then("mail", "btnNewMail", "MailList_View/View/Cells/1", "GetReward_Button"),
        Then("titles", renown, "Glory_Toggle", "wearBtn") with { Changes = _ => EntityManager.User!.GloryId },
        Then("the ranks by power", "MainFunction|104", "tb/0/sons/1")
            with { Changes = _ => RankModule.Instance.GetRankList(byPower)?.Count },
        Then("the book of companions", "Pet_Button", "auth") with { Shows = EnumUIType.PetUI },      // it takes a second form
        Then("the raffle", "MainFunction|1110") with { Shows = EnumUIType.PreferenceLootingUI },
        Then("offers", "MainFunction|108") with { Shows = EnumUIType.Panel_PreferenceUI },
        Then("the first recharge", "MainFunction|105") with { Shows = EnumUIType.FirstChargeUI },
        Then("the starter pack", "MainFunction|1113") with { Shows = EnumUIType.NoviceGiftUI },
        Then("bosses beyond him", bosses, "'Ancients'", "'Sealed'", "'Feud'") with { Shows = EnumUIType.BossHomeUI },
        Then("chat", "Chat", "'World'", "text/bg", $">{greeting}", "text/send")
            with { Changes = _ => ChatModule.Instance.GetListByChannel(EnumChatChannel.World).Exists(line => line.Content == greeting) },
        Then("settings", "MainFunction|205", "hangTab", "pickGrid/0")
            with { Changes = _ => string.Concat(Node.FindComponent<HangUpPanel>()?.Node.GetAllBelow<Toggle>().Select(Ticked) ?? []) },
        Caravan,        // the second run brings his identity's second level, and with it thread
        LeavingTheTeam,
        Then("a treasure hunt", calendar, Join(treasureHunt), "'Look for lost goods'") with { Outing = treasureHunt },
        Then("the calendar's box", calendar, "treasureBtn"),
        Then("errands", calendar, Join(errands), "'errands for my war group'") with { Outing = errands },
        Then("thread", renown, "'Identity'", "receiveBtn"),
        Then("his identity's outfit", "MainFunction|206", "equipTab", "upgradeBtn"),
        Then("the group's roll", warGroup, "wealTab", "0/functionBtn"),
        Then("an offering", warGroup, "SacrificeTab", "sacrificeBtn"),
        Then("the group's skills", skills, "wargroupTab", "learnBtn"),
        Then("the quiz", calendar, timed, Join(quiz), "answerGrid/0") with { Outing = quiz },
        Then("his trade's foe", bosses, "'Guilds'", "btnFight") with { Outing = bossHunt },
        Then("company", "Team_Tab", "Button_Create", "Team_Tab", "Button_OneKeyCall", "Button_PopMenu",
                "Button_ApplyList", accept, accept)
            with { Changes = me => me.Server.Features.Get<Teams>().Of(me)?.Members.Count },
        Then("a team hunt", calendar, Join(teamHunt), "'Hunt shadows as a team'") with { Outing = teamHunt },
        Then("the Muster", calendar, Join(muster), "'The Muster'") with { Outing = muster },
        Then("the team tower", calendar, Join(teamTower), "'Climb with a team'", "btnChallenge") with { Outing = teamTower },
        LeavingTheTeam,
        Then("the Wall", calendar, timed, Join(wall), "'Sign me up'") with { Outing = wall, IsBattle = true },
        Then("the colossus", calendar, timed, Join(colossus), "'wake the colossus'") with { Outing = colossus },
        Then("the rite", calendar, timed, Join(rite), "'Join the rite'") with { Outing = rite, IsBattle = true },
        Then("the map", "Main_Map_Item", "toggleWorld", "2/textureIcon") with { Changes = me => me.Place?.Scene.Id },
    ];

    /// <summary>Its foes are players, whom he must go and find.</summary>
    public bool IsBattle { get; init; }

    static FirstUse LeavingTheTeam =>
        Then("leaving the team", "Team_Tab", "Button_LeaveTeam") with { Changes = me => me.Server.Features.Get<Teams>().Of(me) };

    static bool Ticked(Toggle box) => box.Value;

    static FirstUse Then(string name, params string[] clicks) => new(name, Newcomer.LastQuest, clicks);
}
