/*
 * Tests mail: reading, claiming, deleting, sorting, the time left and the wording. Some tests open
 * the mail window in a world, act through its buttons and check the labels as well as the bag or
 * mailbox on the server. Others make letters by hand, partly with Letter, and call the client's
 * methods on them directly. Letters reach the client some time after the game has started, so a
 * test has to wait or let time pass before it relies on them.
 */
using com.quarn.common.message;
using Engine;
using Engine.UI;
using Server;
using Tests.ClientRoom.Features.Activities;
using Tests.ClientRoom.Features.Character;

namespace Tests.ClientRoom.Features.Social;

public sealed class MailTests
{
    const int salve = 11001;

    /// <summary>
    /// Makes a letter with only its short form filled in. State 0 is unread, attachment 0 is none,
    /// sent is in milliseconds, and hours is how long the letter lasts from then on.
    /// </summary>
    static MailInformation Letter(long id, int state = 0, int attachment = 0, long sent = 0, int hours = 0) =>
        new(id) { MailInfoSimp =
            new() { MailUid = id, State = state, AccessoryState = attachment, SendTime = sent, ContinueTime = hours } };

    [Fact]
    public void The_letter_on_the_main_screen_leads_to_mail_that_is_read_claimed_and_deleted()
    {
        using var game = TestGame.InWorld();
        game.Pass(1);
        var icon = Node.FindComponent<MainNewMail>()!;
        game.Use(icon, "btnNewMail");
        var window = game.Shown<SocialUI>(EnumUIType.Panel_SocialUI);
        game.Until(() => window.Part("Right").Active);
        Assert.StartsWith($"Dear {TestGame.Name},", window.Says("Content_Label"));

        game.Use(window, "MailList_View/View/Cells/1");
        // Both letters have been opened by now, so there is nothing new left to announce.
        Assert.False(icon.Part("btnNewMail").Active);
        game.Use(window, "Delete_Button");
        // A letter whose goods are unclaimed isn't deleted without a question. The refusal below
        // must leave it in place, as its goods are claimed next.
        Assert.Equal(Lang.Mail_Delete_Reward, game.Box);
        game.Answer(ok: false);
        game.Pass(.5);
        long before = game.Me.Kept<Bag>().Count(salve);
        game.Use(window, "GetReward_Button");
        Assert.Equal(before + 5, game.Me.Kept<Bag>().Count(salve));
        Assert.NotEqual(default, window.Part("viewReward/View/Cells/0/Icon").Get<Picture>()!.Look);

        game.Use(window, "EasyDelete_Button");
        game.Answer(ok: true);
        game.Until(() => window.Says("Count_Label") == "0/50");
        Assert.False(window.Part("Right").Active);
        Assert.False(window.Part("EasyDelete_Button").Get<Button>()!.Interactive);
    }

    [Fact]
    public void Who_pays_for_a_pack_with_a_full_bag_is_told_that_it_came_by_mail()
    {
        const int pack = 18, sword = 201102;
        using var game = TestGame.InWorld(level: 30);
        game.OnServer(me =>
        {
            // Emptied first and then filled with swords until not one more fits, so there is no
            // room for what the pack brings.
            me.Kept<Bag>().Stacks.Clear();
            while (me.CanCarry(Goods.Piece(sword))) me.Trade(get: Goods.Piece(sword));
        });
        game.Pass(5);
        game.Recharge(pack);
        Assert.True(TestGame.Reads(Lang.Mail_BagWasFull));
        Assert.Contains(game.Me.Kept<Mailbox>().Pieces, letter => letter.Row == Mail.BagWasFull);
    }

    /// <summary>
    /// After a deletion the next letter can stand under the same button. Exactly one may go,
    /// whether the clicks are a tenth of a second or three seconds apart.
    /// </summary>
    [Theory]
    [InlineData(.1)]
    [InlineData(.6)]
    [InlineData(3)]
    public void A_second_click_on_Delete_spares_the_next_letter(double apart)
    {
        using var game = TestGame.InWorld(level: 30);
        game.Pass(1);
        SocialUI.Open(EnumSystemOpen.Social_Mail);
        var window = game.Shown<SocialUI>(EnumUIType.Panel_SocialUI);
        game.Pass(1);
        int letters = MailModule.Instance.GetListAllData().Count;
        game.DoubleClick(window, "Delete_Button", apart);
        Assert.Equal(letters - 1, MailModule.Instance.GetListAllData().Count);
    }

    /// <summary>
    /// The first click claims everything, so the second finds nothing and has to keep quiet about
    /// it.
    /// </summary>
    [Fact]
    public void A_double_click_on_Claim_all_is_not_told_that_nothing_is_left()
    {
        using var game = TestGame.InWorld(level: 30);
        game.Pass(1);
        SocialUI.Open(EnumSystemOpen.Social_Mail);
        game.DoubleClick(game.Shown<SocialUI>(EnumUIType.Panel_SocialUI), "EasyGetReward_Button");
        Assert.DoesNotContain(game.Me.Kept<Mailbox>().Pieces, static letter => letter.HoldsGoods());
        Assert.False(TestGame.Reads(Lang.Mail_NothingToClaim));
    }

    [Fact]
    public void A_cut_line_leaves_the_reader_at_his_letter()
    {
        using var game = TestGame.InWorld();
        game.Pass(1);
        SocialUI.Open(EnumSystemOpen.Social_Mail);
        var window = game.Shown<SocialUI>(EnumUIType.Panel_SocialUI);
        game.Use(window, "MailList_View/View/Cells/1");
        var (title, text) = (window.Says("Right/Content/Title_Label"), window.Says("Content_Label"));
        game.CutLine();
        game.Pass(1);
        Assert.Equal((title, text, true),
            (window.Says("Right/Content/Title_Label"), window.Says("Content_Label"), window.Part("Right").Active));
        // The labels could be left over from before the cut, so the page's own current letter is
        // checked too.
        var page = window.Node.GetBelow<SocialEmailUI>()!;
        Assert.Equal(title, page.CurrentMail!.GetTitle());
    }

    [Fact]
    public void Names_of_goods_have_the_ink_of_the_letter_not_the_colour_of_their_quality()
    {
        using var game = TestGame.WithContent();
        var whole = new GCMailInfo { TempId = 11201 };
        whole.AddContentParam("_ITEM_111101");
        whole.AddContentParam("90");
        // A colour tag in front of the name would break this beginning.
        Assert.StartsWith("While you were away, your Bluestone found", new MailInformation(1) { MailInfoDetail = whole }.GetContent());
    }

    [Fact]
    public void A_failed_claim_or_view_changes_nothing()
    {
        using var game = TestGame.InWorld();
        game.Until(() => MailModule.Instance.GetListAllData().Count == 2);
        var parcel = MailModule.Instance.GetListAllData().Single(mail => mail.HoldsReward);
        // Result 0 is a failure. The refusal names a real parcel, so a client that took it for a
        // success would clear the goods.
        var refusal = new GCGetMailAccessoryResult { Result = 0 };
        refusal.AddMailUid(parcel.Key);
        game.OnServer(me => me.Send(refusal));
        game.OnServer(me => me.Send(new GCMailInfo { Result = 0, MailUid = 7 }));
        game.Pass(.5);
        Assert.Equal((true, 2), (parcel.HoldsReward, MailModule.Instance.GetListAllData().Count));
    }

    /// <summary>
    /// The read state counts first, so 3 comes last though it is newer than 1 and 2. Among the
    /// unread, 2 has no attachment and leads although it is the oldest.
    /// </summary>
    [Fact]
    public void Unread_mail_comes_first_and_parcels_last_among_their_like()
    {
        MailInformation[] mails =
            [Letter(1, attachment: 1, sent: 10), Letter(2, sent: 9), Letter(3, state: 1, sent: 11), Letter(4, attachment: 2, sent: 12)];
        Assert.Equal([2, 1, 4, 3], mails.Order(Comparer<MailInformation>.Create(SocialEmailUI.Compare)).Select(mail => mail.Key));
    }

    [Theory]
    [InlineData(70 * 3600, "剩余 2天"), InlineData(5400, "剩余 1小时"), InlineData(3570, "剩余 59分"), InlineData(-9000, "剩余 1分")]
    public void The_time_left_is_told_in_its_largest_unit(int seconds, string words)
    {
        using var game = TestGame.WithContent(TestGame.InChinese);
        // Sent at such a time that the 100 hours end the given seconds from now. 70 hours give 2
        // days and 5400 seconds 1 hour, both rounded down; a letter 9000 seconds past its end
        // still says 1 minute. With 3570 there are 30 seconds to spare before 59 minutes would
        // become 58.
        long sent = TimeManager.Instance.GetUnixMilliseconds() + (seconds - 100 * 3600) * 1000L;
        Assert.Equal(words, Letter(1, sent: sent, hours: 100).GetVaildDate());
    }

    [Fact]
    public void A_letter_with_goods_says_that_it_is_kept()
    {
        using var game = TestGame.InWorld();
        game.Until(() => MailModule.Instance.GetListAllData().Exists(mail => mail.HoldsReward));
        Assert.All(MailModule.Instance.GetListAllData(), mail => Assert.Equal(mail.HoldsReward, mail.GetExpiry() == "Kept until claimed"));
        var parcel = MailModule.Instance.GetListAllData().Find(mail => mail.HoldsReward)!;
        // Reads the variable and not the letter it held at first, so after the assignment below it
        // tells the time of the fresh letter.
        string Until() => parcel.GetVaildDate();

        MailModule.SendMsgCGGetMailAccessory(parcel.Key, MailModule.One);
        game.Until(() => parcel.IsGetReward());
        string left = Until();
        // What the client works out by itself after the claim must agree with what a new list from
        // the server says.
        MailModule.SendMsgCGGetMailListMsg();
        game.Pass(.5);
        parcel = MailModule.Instance.GetMailInformation(parcel.Key)!;
        Assert.Equal(("29d left", "29d left"), (left, Until()));
    }
}
