using com.quarn.common.message;
using Server;

namespace Tests.ServerRoom;

public sealed class MailRuleTests : IDisposable
{
    const int overflow = 4, salve = 11001, all = 1;

    readonly TestServer test = new(keeps: true);
    readonly RawClient lin;

    public MailRuleTests() => lin = test.Join();

    public void Dispose() => test.Dispose();

    static List<MailSimpleInfo> List(RawClient client) => [.. client.Hear(new CGGetMailListMsg()).OfType<GCMailList>().Last().mailListList];

    void Send(Goods? goods = null) => test.Do(lin, me => me.Server.Features.Get<Mail>().Send(me, overflow, goods));

    long Salves => test.Server.Ask(() => test[lin].Kept<Bag>().Count(salve));

    [Fact]
    public void What_fits_the_bag_is_claimed_once_and_the_rest_outlasts_deleting_all()
    {
        long before = Salves;
        Send(Goods.Item(salve, 1_000_000));
        var claim = new CGGetMailAccessory { Type = all, MailUid = -1 };
        var heard = lin.Hear(claim, claim, new CGDeleteMail { Type = all, MailUid = -1 });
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
    public void The_oldest_letter_without_goods_makes_room_and_the_rest_outlasts_a_restart_until_it_expires()
    {
        const int provisions = 2;
        for (int i = 0; i < Mail.Capacity; i++) Send(Goods.Item(salve));
        Send();
        Send();
        test.Restart();
        var back = test.Join();
        Assert.Equal([(provisions, 1), .. Enumerable.Repeat((overflow, 1), Mail.Capacity), (overflow, 0)],
            List(back).Select(mail => (mail.TempId, mail.AccessoryState)));
        test.Restart();
        test.Skip(TimeSpan.FromDays(31));
        Assert.Empty(List(test.Join()));
    }
}
