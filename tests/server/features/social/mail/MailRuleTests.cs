/*
 * Checks the rules of the mailbox from the client's side: one player sends raw messages to a test
 * server that keeps its data over restarts, and the tests compare what he hears back. Letters go
 * in through the mail feature itself, and their state is read by asking for the list again. xUnit
 * builds the class anew for each test, so each has its own server.
 */
using com.quarn.common.message;
using Server;

namespace Tests.ServerRoom;

public sealed class MailRuleTests : IDisposable
{
    const int overflow = 4, unfetched = 5, salve = 11001, all = 1;

    readonly TestServer test = new(keeps: true);
    readonly RawClient lin;

    public MailRuleTests() => lin = test.Join();

    public void Dispose() => test.Dispose();

    static List<MailSimpleInfo> List(RawClient client) => [.. client.Hear(new CGGetMailListMsg()).OfType<GCMailList>().Last().mailListList];

    /// <summary>
    /// Letters of unfetched rewards are left out, so that the expected lists name just the letters
    /// a test has accounted for, even after a month is skipped.
    /// </summary>
    static IEnumerable<(int Row, int Goods)> States(RawClient client) =>
        List(client).Where(mail => mail.TempId != unfetched).Select(mail => (mail.TempId, mail.AccessoryState));

    void Send(Goods? goods = null) => test.Do(lin, me => me.Server.Features.Get<Mail>().Send(me, overflow, goods));

    long Salves => test.Server.Ask(() => test[lin].Kept<Bag>().Count(salve));

    [Fact]
    public void What_fits_the_bag_is_claimed_once_and_the_rest_outlasts_deleting_all()
    {
        long before = Salves;
        Send(Goods.Item(salve, 1_000_000));
        var claim = new CGGetMailAccessory { Type = all, MailUid = -1 };
        var heard = lin.Hear(claim, claim, new CGDeleteMail { Type = all, MailUid = -1 });
        // Two claims add 5 altogether, though a million salves lie in the mail: their letter is
        // still listed with state 1 after the deletion.
        Assert.Equal(before + 5, Salves);
        Assert.Contains(heard, message => message is GCPushErrorMsg { ErrorCode: Texts.Mail_NoRoom });
        Assert.Equal((overflow, 1), List(lin).Select(mail => (mail.TempId, mail.AccessoryState)).Single());
    }

    [Fact]
    public void Nobody_reads_claims_or_deletes_anothers_mail()
    {
        long id = List(lin)[0].MailUid;
        var heard =
            test.Join("Mei").Hear(new CGViewMail { MailUid = id }, new CGGetMailAccessory { MailUid = id },
                new CGDeleteMail { MailUid = id });
        Assert.DoesNotContain(heard, message => message is GCMailInfo or GCGetMailAccessoryResult);
        Assert.Equal((id, 0, 1), List(lin).Select(mail => (mail.MailUid, mail.State, mail.AccessoryState)).First());
    }

    [Fact]
    public void The_oldest_letter_without_goods_makes_room_and_only_those_with_goods_outlast_a_month()
    {
        const int provisions = 2;
        for (int i = 0; i < Mail.Capacity; i++) Send(Goods.Item(salve));
        Send();
        Send();
        test.Restart();
        var withGoods = Enumerable.Repeat((overflow, 1), Mail.Capacity).Prepend((provisions, 1)).ToList();
        // With the provisions, Capacity + 3 letters came in and Capacity + 2 are left: the second
        // letter without goods pushed out the first.
        Assert.Equal([.. withGoods, (overflow, 0)], States(test.Join()));
        test.Restart();
        test.Skip(TimeSpan.FromDays(31));
        var back = test.Join();
        Assert.Equal(withGoods, States(back));
        back.Hear(new CGGetMailAccessory { MailUid = List(back)[0].MailUid });
        Assert.Equal((provisions, 2), States(back).First());
        test.Skip(TimeSpan.FromDays(31));
        Assert.Equal(withGoods[1..], States(back));
    }

    [Fact]
    public void What_was_left_unfetched_waits_in_one_letter_until_that_is_read()
    {
        List<MailSimpleInfo> Letters() => List(lin).FindAll(mail => mail.TempId == unfetched);
        void Leave() => test.Do(lin, me => me.Server.Features.Get<Mail>().SendUnfetched(me, Goods.Item(salve, 2)));

        Leave();
        Leave();
        // Viewing closes the letter to further goods. The two lots of 2 were added up to 4 in it,
        // and the next lot opens a second letter.
        var letter = Assert.Single(lin.Hear(new CGViewMail { MailUid = Assert.Single(Letters()).MailUid }).OfType<GCMailInfo>());
        Assert.Equal((salve, 4), letter.accessoryListList.Select(good => (good.Sid, good.Num)).Single());
        Leave();
        Assert.Equal(2, Letters().Count);
        test.Do(lin, me => me.Server.Features.Get<Mail>().SendUnfetched(me, [.. Enumerable.Range(salve, 20).Select(id => new Good(EnumBID.Item, id, 1))]));
        Assert.Equal(4, Letters().Count);       // none that is too much for a bag
    }
}
