/*
 * Lists what a player tries once the story is over, as further entries of the same record that
 * holds the first hour's list. The order carries state from entry to entry: Company gathers the
 * team that the team tower needs and LeavingTheTeam ends it, and the login gifts come before the
 * outfit that is put on and then taken off in the wardrobe. FirstHourTests reads the clicks of
 * both lists to find main-screen functions that nobody uses, so dropping an entry here can fail
 * the first hour too.
 */
using Server;

namespace Tests.Whole;

/// <summary>What opens at level 30, keeps to its own hours, or costs money.</summary>
public sealed partial record FirstUse
{
    /// <summary>
    /// The shop's sign must keep its exact form, as FirstHourTests compares whole clicks with
    /// "MainFunction|" and the row's number. The tab stands before Join in a chain, and the quiz in
    /// the other list needs it too.
    /// </summary>
    const string timed = "timeTab", shop = "MainFunction|100";
    /// <summary>
    /// All but the last are activities. The same number goes into Outing and, except for the trial,
    /// into Join, so that he sees through what he has joined: 31 gives the click "ActivityJoin|31"
    /// and Outing 31. The last one picks a ranking list instead.
    /// </summary>
    const int wall = 16, rite = 18, tower = 31, teamTower = 32, trial = 33, arena = 37, colossus = 41, robbers = 46, byPower = 2;
    const int robberChief = 15102;

    /// <summary>
    /// In this order: an offer that ends soon, the companion before it may fall, a team before its outings, timed ones by the clock, and
    /// money last, as it makes him stronger.
    /// </summary>
    public static FirstUse[] AfterTheStory =>
    [
        Then("an hour's offer", "MainFunction|1089", "btnGet"),
        Then("the book of companions", "Pet_Button", "auth") with { Shows = "Under the moon" },      // it takes a second form
        Then("the trial", "MainFunction|1115", "singleBtn") with { Outing = trial },
        Then("the tower", calendar, Join(tower), "'Climb the tower'", "btnChallenge") with { Outing = tower },
        Then("the arena", calendar, Join(arena), "'Step into the ring'", "btnFight") with { Outing = arena },
        Then("its shop", "MainFunction|200", "btnSubMoney", "5/btnOK") with { Shows = "Ruby 2" },      // it takes more wins
        Company(Newcomer.LastQuest),
        Then("the team tower", calendar, Join(teamTower), "'Climb with a team'", "btnChallenge") with { Outing = teamTower },
        Then("his trade's foe", bosses, "'Guilds'", "btnFight") with { Outing = bossHunt },
        LeavingTheTeam(Newcomer.LastQuest),
        Then("bosses beyond him", bosses, "'Ancients'", "'Sealed'", "'Feud'") with { Shows = "The road-breaker" },
        Then("robbers", calendar, Join(robbers), $"@{robberChief}", "'draw your blade'") with { Outing = robbers },
        Then("the Wall", calendar, timed, Join(wall), "'Sign me up'") with { Outing = wall, IsBattle = true },
        Then("the colossus", calendar, timed, Join(colossus), "'wake the colossus'") with { Outing = colossus },
        Then("the rite", calendar, timed, Join(rite), "'Join the rite'") with { Outing = rite, IsBattle = true },
        Then("the shop of honour", "MainFunction|200", "btnSubMoney", "4/btnOK", "btnBuy"),
        Then("an offer for his level", "MainFunction|1107", "btnGet"),
        Then("the starter pack", "MainFunction|1113", "Node/button"),
        Then("jade", shop, "'Buy jade'", "packs/View/Cells/0"),
        Then("the prize for it", "MainFunction|105", "Node/btn"),
        Then("a card", gifts, "'Cards'", "0/buyBtn"),
        Then("a daily pack", gifts, "'Daily packs'", "0/buyBtn"),
        Then("the VIP gift", shop, "'VIP'", "free/take"),
        Then("the total's reward", offers, "'Total top-up'", "btnGetReward"),
        Then("the trader", offers, "'Roving trader'", "3/btnBuy"),
        Then("a festive gift", "Friend_Button", "togContacts", "0/Menu_Button", "SendGifts_Button", "0/ButtonSend"),
        Then("its list", "MainFunction|1114") with { Shows = TestGame.Name },
        Then("what he has missed", gifts, "'Catch-up'", "sprNode/prices/btnGetNormal") with { Nights = 2, StaysAway = true },
        Then("four days' gifts", gifts, "'Login days'", "btnGetReward", "btnGetReward", "btnGetReward") with { Nights = 4 },
        Then("the outfit among them", "bagButton", "#37011", "usebtn") with
            { Changes = _ => EntityManager.User!.CurrentEquipInfo!.FashionClothes },
        Then("the wardrobe", "MainFunction|203", "toggleExterior", "Cells/0", "buttonGetOff") with
            { Changes = _ => EntityManager.User!.CurrentEquipInfo!.FashionClothes },
        Then("a weekend's water", gifts, "'Wishing tree'", "button") with
            { Changes = _ => GiftNodeWishingTreeModule.Instance.WishData.Num },
    ];

    /// <summary>Its foes are players, whom he must go and find.</summary>
    public bool IsBattle { get; init; }

    /// <summary>
    /// Ties an entry to the story's last quest. Without a Changes of its own it keeps Fortune,
    /// which reads his fighting value, purse and bag.
    /// </summary>
    static FirstUse Then(string name, params string[] clicks) => new(name, Newcomer.LastQuest, clicks);
}
