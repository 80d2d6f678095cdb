/*
 * Plays the war group's weekly money, its sacrifices and its count of weekly merit through the
 * client's own window against a test server. Each test starts a world of its own, joins a group
 * and then opens a page, in that order. Clicks take the player's way, while direct calls on
 * WarGroupModule ask the server for what it should refuse. The outcome is read from
 * WarGroupManager, the page's labels and the character as the server keeps him.
 */
using Server;

namespace Tests.ClientRoom.Features.WarGroups;

public class WealTests
{
    [Fact]
    public void He_signs_with_his_own_words_and_claims_the_money_that_his_week_has_earned()
    {
        using var game = TestGame.InWorld(level: 30);
        game.JoinWarGroup();
        var window = game.OpenGroupPage("wealTab");
        game.Click(window, "0/modifyBtn");
        var words = game.Shown<WarGroupSignUI>(EnumUIType.WarGroupSignUI);
        // Sixteen letters are not taken: SignText keeps its old words, and the same box is still
        // there for the shorter ones.
        words.Node.GetBelow<CountedInput>()!.Value = new('x', 16);
        game.Click(words, "okBtn");
        Assert.Equal("A lamp for all.", WarGroupSignUI.SignText);
        words.Node.GetBelow<CountedInput>()!.Value = "Here I am";
        game.Click(words, "okBtn");
        game.Pass(1);

        // Nothing is earned before he signs, so the page promises 0 and offers no claim.
        Assert.True(TestGame.Reads("0 silver for this week's merit", window) && !window.Shows("1/functionBtn"));

        int merit = WarGroupManager.Instance.contributeNow;
        game.Click(window, "0/functionBtn");
        // This second request goes round the button. Merit must rise by 20 and not by 40, and the
        // channel must hold his typed words alone, without "twice".
        WarGroupModule.SendWarGroupSignMsg("twice");
        game.Pass(1);
        Assert.Equal(merit + 20, WarGroupManager.Instance.contributeNow);
        Assert.Equal("Here I am", Assert.Single(ChatModule.Instance.GetListByChannel(EnumChatChannel.Gang)).Content);
        Assert.False(window.Shows("0/functionBtn"));

        // Read only after signing, since the amount depends on that merit. It is a promise until
        // the week turns, so the claim button stays hidden.
        int promised = WarGroupWealItem.GetRewardMoney();
        Assert.True(TestGame.Reads($"{promised} silver for this week's merit", window) && !window.Shows("1/functionBtn"));
        game.Skip(TimeSpan.FromDays(7));
        game.Until(() => !WarGroupManager.Instance.signState);
        Assert.Equal(promised, WarGroupManager.Instance.rewardMoney);
        Assert.True(window.Shows("0/functionBtn") && window.Shows("1/functionBtn"), "the new day passes the open page by");
        long silver = game.Me.Kept<Purse>()[Stat.Coin];
        game.Click(window, "1/functionBtn");
        // Asks again without the button; the purse must grow by the promised sum once.
        WarGroupModule.SendGetAwardMoneyRequest();
        game.Pass(1);
        Assert.Equal(silver + promised, game.Me.Kept<Purse>()[Stat.Coin]);

        game.Click(window, "2/functionBtn");
        game.Shown<ShopUI>(EnumUIType.ShopUI);
        UIControlCenter.UIManager.CloseAllMutexUI();
        game.Click(game.OpenGroupPage("wealTab"), "4/functionBtn");
        game.Shown<CharacterUI>(EnumUIType.CharacterUI);
        UIControlCenter.UIManager.CloseAllMutexUI();
        game.Pass(.5);
        // Another panel is opened first so that the next click can be seen to close it before he
        // stands by the NPC.
        UIControlCenter.UIManager.OpenMutexUI(EnumUIType.ActivityPanel);
        game.Click(game.OpenGroupPage("wealTab"), "3/functionBtn");
        Assert.False(IsOpen(EnumUIType.ActivityPanel));
        game.Until(() => IsOpen(EnumUIType.Panel_NPCDialogueUI), seconds: .1f);
        Assert.InRange(game.Me.DistanceTo(new System.Numerics.Vector2(72, 85)), 0, 4);
    }

    [Fact]
    public void Three_offerings_a_day_earn_boxes_that_open_once_and_stay_open_over_a_restart()
    {
        // Declared before the game and so disposed after it: the folder outlives the server that
        // saves into it.
        using var folder = new TempFolder();
        using var game = TestGame.InWorld(serverFolder: folder.Path, level: 30);
        game.JoinWarGroup();
        var (window, group) = (game.OpenGroupPage("SacrificeTab"), WarGroupManager.Instance);
        // No offering has been made yet, so the first box must stay shut.
        WarGroupModule.SendTakeSacrificeBox(1);
        game.Pass(1);
        Assert.Empty(group.sacrificeBoxList);

        // Four double clicks press the button eight times for three offerings, so the count has to
        // stop at 3/3.
        for (int click = 0; click < 4; click++)
        {
            game.DoubleClick(window.Node.GetBelow<WarGroupSacrificeItemUI>()!, "sacrificeBtn");
            game.Pass(4);
        }
        WarGroupModule.SendWarGroupSacrifice(1);        // the page has spared the server this one
        game.Pass(4);
        Assert.Equal("3/3", window.Says("lastNum"));
        Assert.True(group.curSacrificeContribute > 30, "the residents have offered too");
        game.Click(window, "box1/touch");
        WarGroupModule.SendTakeSacrificeBox(1);
        game.Pass(1);
        Assert.Equal([1], group.sacrificeBoxList);
        Assert.True(window.Shows("box1/openIcon"));
        game.Click(window.Node.GetBelow<WarGroupSacrificeUI>()!, "historyBtn");
        game.Until(() => group.sacrificeHistoryList.Count == 12);

        game.ReturnToNewServer();
        // The new server knows the count and the opened box only from what the old one saved in
        // the folder.
        game.Until(() => WarGroupManager.Instance is { sacrificeCount: 3, sacrificeBoxList: [1] });
    }

    [Fact]
    public void Who_is_away_for_a_week_has_earned_nothing_in_it()
    {
        using var game = TestGame.InWorld(level: 30);
        game.JoinWarGroup(others: 1);
        var absent = game.OnServer(me => game.Groups().Of(me)!.Members[1]);
        // The other member never plays, so his merit is written straight into his purse on the
        // server.
        game.OnServer(_ => game.Server.Players.Character(game.Me.Realm, absent.Id)!.Kept<Purse>().Amounts[Stat.WeekBangGong] = 500);
        Assert.Equal(500, MeritOfWeek());
        game.Skip(TimeSpan.FromDays(7));
        Assert.Equal(0, MeritOfWeek());

        int MeritOfWeek()
        {
            // Closes and reopens the window before reading, so that the answer does not rest on a
            // page left open since before the week turned.
            UIControlCenter.UIManager.CloseAllMutexUI();
            game.Pass(1);
            game.OpenWarGroup();
            return WarGroupManager.Instance.GetMemberData(absent.Id)!.ContriWeek;
        }
    }
}
