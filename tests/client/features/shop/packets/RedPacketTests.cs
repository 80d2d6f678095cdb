using Engine;
using Engine.UI;
using Server;
using Tests.ClientRoom.Features.WarGroups;

namespace Tests.ClientRoom.Features.Shop;

public class RedPacketTests
{
    static RedPacketManager Packets => RedPacketManager.Instance;
    static Node Notice => Node.FindComponent<RedPacketNotice>()!.Node.Find("redPacket")!;

    static long Gold(TestGame game) => game.Me.Kept<Purse>()[Stat.Gold];

    [Fact]
    public void A_residents_packet_is_taken_from_the_main_screen_once()
    {
        using var game = TestGame.InWorld(level: 30, residents: true);
        game.Skip(TimeSpan.FromSeconds(91));
        game.Until(() => Notice.Active);
        game.Click(Notice);
        var detail = game.Shown<RedPacketDetailPanel>(EnumUIType.RedPacketDetailPanel);
        Assert.True(TestGame.Reads(TestGame.Name, detail));
        Assert.Matches("^[A-Z][a-z ]+!?$", detail.Part("Head/desc").Get<Label>()!.Text);
        Assert.False(Notice.Active);

        RedPacketModule.SendRobRedPacket(game.NewestPacket());
        game.Pass(1);
        Assert.Equal((1, RedPacketManager.Taken), (Packets.receiveNum, Packets.WorldRedList.Single().State));
    }

    [Fact]
    public void His_own_packet_is_paid_for_and_emptied_to_the_last_coin()
    {
        using var game = TestGame.InWorld(level: 30, residents: true);
        long gold = Gold(game);
        var window = game.Open<CharacterUI>(EnumUIType.CharacterUI);
        game.Click(window, "RedPacket_Toggle");
        game.Frames(30);
        game.Click(window, "sendBtn");
        var form = game.Shown<SendRedPacketPanel>(EnumUIType.SendRedPacketPanel);
        foreach (string button in (string[])["worldType", "packetNum/jiaBtn", "packetMoney/jiaBtn", "sendBtn"]) game.Click(form, button);
        game.Until(() => Packets.PlayerRedList is [{ Money: 200 }]);
        Assert.Equal((gold - 200, 200), (Gold(game), Packets.point));

        game.Skip(TimeSpan.FromSeconds(61));
        game.Frames(30);
        game.Click(window, "myListview/View/Cells/0");
        game.Until(() => Packets.DetailList.Count == 1);
        var shares = Packets.DetailList[0].infoList;
        Assert.Equal((4, 200), (shares.DistinctBy(share => share.PlayerId).Count(), shares.Sum(share => share.TakeMoney)));
        Assert.Equal(RedPacketManager.Missed, Packets.WorldRedList[0].State);
    }

    [Fact]
    public void Residents_leave_a_friend_his_share_of_a_players_packet_though_its_sender_takes_one_too()
    {
        using var game = TestGame.InWorld(level: 30, residents: true);
        using var friend = new OtherPlayer(game);
        game.SendToWorld("For Mo", shares: 3);
        game.Skip(TimeSpan.FromSeconds(61));
        RedPacketModule.SendRobRedPacket(game.NewestPacket());
        game.Pass(1);
        friend.Do(his =>
        {
            RedPacketModule.SendRobRedPacket(his.NewestPacket());
            his.Pass(1);
        });
        Assert.Equal(RedPacketManager.Taken, friend.Do(_ => Packets.WorldRedList.Single().State));
    }

    [Fact]
    public void The_open_page_shows_a_packet_that_somebody_sends()
    {
        using var game = TestGame.InWorld(level: 30, residents: true);
        var window = game.Open<CharacterUI>(EnumUIType.CharacterUI);
        game.Click(window, "RedPacket_Toggle");
        game.Frames(30);
        game.Click(window, "tableGroup/world");
        game.Skip(TimeSpan.FromSeconds(91));
        game.Until(() => window.Part("listview").GetAllBelow<RedPacketItem>().Exists(packet => packet.Node.ActiveInTree));
    }

    [Fact]
    public void A_titles_packet_needs_a_war_group_and_is_offered_only_until_it_is_sent()
    {
        using var game = TestGame.InWorld(level: 19);
        game.Server.Settings = game.Server.Settings with { OffersPopUp = true };
        game.OnServer(me => game.Server.Features.Get<Levels>().Raise(me, 20));
        game.Pass(15);
        UIControlCenter.UIManager.CloseAllMutexUI();
        game.Pass(8);
        Assert.False(IsOpen(EnumUIType.SendSystemRedPacketPanel));
        Assert.Single(Packets.SystemRedList);

        UIControlCenter.UIManager.OpenMutexUI(EnumUIType.ShopUI);
        game.JoinWarGroup();
        game.Pass(15);
        Assert.False(IsOpen(EnumUIType.SendSystemRedPacketPanel));
        UIControlCenter.UIManager.CloseAllMutexUI();
        var offer = game.Shown<SendSystemRedPacketPanel>(EnumUIType.SendSystemRedPacketPanel);
        Packets.receiveNum = Packets.maxNum;
        game.Frames(30);
        game.Click(offer, "sendBtn");
        game.Until(() => Packets.SystemRedList.Count == 0);
        RedPacketModule.SendViewRedPacketList();
        game.Until(() => Packets.WargroupRedList is [{ OperaType: 1 }]);
    }

    [Fact]
    public void A_title_that_came_with_another_is_offered_its_turn_and_a_double_click_sends_only_the_first_packet()
    {
        using var game = TestGame.InWorld(level: 19);
        game.JoinWarGroup();
        game.Server.Settings = game.Server.Settings with { OffersPopUp = true };
        game.OnServer(me =>
        {
            foreach (var glory in GloryPrototype.All.Where(glory => glory.redPackId > 0).Take(2)) me.Did(new EarnedGlory(glory.PrototypeId));
        });
        game.Pass(15);
        UIControlCenter.UIManager.CloseOtherAllMutexUI(EnumUIType.SendSystemRedPacketPanel);
        var offer = game.Shown<SendSystemRedPacketPanel>(EnumUIType.SendSystemRedPacketPanel);
        game.Frames(30);
        game.DoubleClick(offer, "sendBtn");
        game.Pass(1);
        Assert.Single(Packets.SystemRedList);
        game.Click(offer, "sendBtn");
        game.Until(() => offer.Destroyed && Packets.SystemRedList.Count == 0);
    }

    [Fact]
    public void A_double_click_pays_for_one_packet()
    {
        using var game = TestGame.InWorld(level: 30);
        long gold = Gold(game);
        var form = game.Open<SendRedPacketPanel>(EnumUIType.SendRedPacketPanel);
        game.Click(form, "worldType");
        game.DoubleClick(form, "sendBtn");
        game.Pass(1);
        Assert.Equal(gold - 100, Gold(game));
    }

    [Fact]
    public void Taking_ends_at_the_days_limit_and_what_nobody_took_goes_back()
    {
        using var game = TestGame.InWorld(level: 30);
        for (int packet = 0; packet <= Packets.maxNum; packet++) game.SendToWorld("", shares: 3, gold: 100);
        game.NewestPacket();
        foreach (var packet in Packets.WorldRedList.ToList()) RedPacketModule.SendRobRedPacket(packet.Uid);
        game.Pass(1);
        Assert.Equal(Packets.maxNum, Packets.receiveNum);

        game.Skip(TimeSpan.FromHours(25));
        Assert.True(Packets.MayTake);
        RedPacketModule.SendViewRedPacketList();
        game.Until(() => Packets.WorldRedList.Count == 0);
        Assert.Equal((0, 0), (Packets.receiveNum, Packets.curGoldNum));
    }

    [Fact]
    public void Shares_are_at_least_one_and_add_up()
    {
        var dice = new Dice(seed: 1);
        for (int money = 7; money < 200; money++)
        {
            var packet = new RedPacket { Money = money, Count = 7 };
            while (!packet.IsEmpty()) packet.Shares.Add(new(packet.Shares.Count, "", packet.Draw(dice)));
            Assert.Equal(0, packet.Rest());
            Assert.All(packet.Shares, share => Assert.True(share.Money >= 1));
        }
    }

    [Fact]
    public void An_amount_never_exceeds_the_allowance_that_is_left()
    {
        using var game = TestGame.InWorld(level: 30);
        Packets.CacheAllRedPacketInfo(new() { JinBiNum = Packets.maxGoldNum - 50 });
        var form = game.Open<SendRedPacketPanel>(EnumUIType.SendRedPacketPanel);
        var field = Children.Find(form.Node, "packetMoney/field")!.Get<TextInput>()!;
        foreach (string step in (string[])["packetMoney/jianBtn", "packetMoney/jiaBtn"])
        {
            game.Click(form, step);
            Assert.Equal("50", field.Value);
        }
        game.TypeInto(field.Node, "");
        game.Click(form, "sendBtn");
        game.Until(() => TestGame.Reads("Enter an amount first"));
    }
}
