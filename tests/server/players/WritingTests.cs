/*
 * Sends awkward words through the fields that a client can fill and compares what others get to
 * read. Write is the hub: it takes the name of a field, sends the matching request as Lin or from
 * a new account, and returns the words as they come out, or null where they are refused. The
 * server lives through all the words of one test case, so Write also clears away what one attempt
 * would leave for the next. InGroup sees to it that Lin has a group, and Said takes the words out
 * of a chat push.
 */
using System.Text.Json;
using com.quarn.common.message;
using Server;

namespace Tests.ServerRoom;

/// <summary>Lin writes where others read it: names and lines.</summary>
public sealed class WritingTests : IDisposable
{
    /// <summary>Words, and what others see of them; none where they are refused.</summary>
    static readonly (string Written, string? Seen)[] nasty =
    [
        ("_MESSAGE_5008", null), ("_ITEM_ 11001", null), (new('灯', 81), null),
        ("Mo\u3164\u200B\u034F\uFE0F", "Mo"), ("\u202EMi\u0007\n", "Mi"),
        ($"\u0301 \u0301Zo{new string('\u0301', 3)}\u200D{new string('\u0335', 17)}e", "Zo\u0301\u0301\u0301\u0335e"),
    ];

    const int loudspeaker = 40100602, nameCard = 30002, groupCard = 45001;

    readonly TestServer test = new(new() { Level = 40 });
    readonly RawClient lin, reader;

    public WritingTests()
    {
        (lin, reader) = (test.Join(), test.Join("Mei"));
        // Plenty of money and twenty of each item keep a refusal from meaning that Lin could not
        // pay.
        test.Do(lin, me =>
        {
            foreach (var money in (Stat[])[Stat.YuanBao, Stat.Gold, Stat.Coin]) me.Trade(get: Goods.Money(money, 9_000_000));
            foreach (int item in (int[])[loudspeaker, nameCard, groupCard]) me.Trade(get: Goods.Item(item, 20));
        });
    }

    public void Dispose() => test.Dispose();

    /// <summary>
    /// The client wraps a line in JSON under Content, and Said unwraps it with ChatBody.Read.
    /// </summary>
    static string Body(string words) => JsonSerializer.Serialize(new { Content = words });

    T Get<T>() where T : Feature => test.Server.Features.Get<T>();

    /// <summary>Sends words from a field of the client, and gives what others read now.</summary>
    string? Write(string field, string words)
    {
        // The reader's old messages are thrown away, because Said takes a single push of a channel
        // and throws when it finds two.
        test.Pass(61);
        reader.Hear();
        switch (field)
        {
            case "character":
                using (var desk = test.Connect())
                {
                    // The hash of the words serves as the account, so different words get accounts
                    // of their own and do not meet a character made before.
                    desk.LogIn($"{words.GetHashCode()}");
                    desk.Send(new C2LCreateRole { Career = 101, RoleName = words });
                    return desk.Expect<C2LCreateRoleResult>() is { Result: 1 } made ? made.Roles.RoleName : null;
                }
            // A rename is answered even when refused, so the result decides; for a pet the lack of
            // an answer is the refusal.
            case "name": return lin.Hear(new CGPlayerRenameMsg { PlayerID = lin.Id, NewName = words })
                .OfType<GCPlayerRenameResult>().Single().Result == 1 ? test[lin].Name : null;
            case "pet": return lin.Hear(new CGRenameMsg { PetName = words }).OfType<GCRenameResult>().SingleOrDefault()?.PetName;
            case "new group" or "first notice":
                var (name, notice) = field == "new group" ? (words, "Light") : ("Lamps", words);
                var wish = new CGCreatWarGroupMsg { Name = name, Notice = notice, Flag = 1 };
                var founded = lin.Hear(wish).OfType<GCCreatWarGroupResult>().SingleOrDefault()?.WarGroup.WarGroupBase1;
                // Lin gives the group up again, or he could not found one with the next words.
                if (founded is not null) test.Do(lin, me => Get<WarGroups>().Release(Get<WarGroups>().Of(me)!, me));
                return field == "new group" ? founded?.Name : founded?.Notice;
            case "group": return InGroup(new CGModifyNameMsg { Name = words }).OfType<GCModifyNameResult>().SingleOrDefault()?.Name;
            case "notice": return InGroup(new CGModifyNoticeMsg { Notice = words }).OfType<GCModifyNoticeResult>().SingleOrDefault()?.Notice;
            case "sign":
                var signs = InGroup(new CGWarGroupSignMsg { Content = words });
                test.Pass(24 * 60 * 60);        // he signs once a day
                return Said(signs, ChatChannel.Gang);
            case "plea":
                WarGroup group = null!;
                // Mei founds the group at the first plea and keeps it for those that follow.
                test.Do(reader, me => group = Get<WarGroups>().Of(me) ?? Get<WarGroups>().Found(me, "Lamps"));
                var plea = new CGApplyJoinMsg { ApplyMessage = words };
                plea.AddWarGroupId(group.Id);
                lin.Hear(plea);
                var applicants = reader.Hear(new CGGetApplyMemberMsg()).OfType<GCGetApplyMemberResult>().Single().applyMembersList;
                // Without this the next list would hold two pleas and SingleOrDefault would throw,
                // or an old plea would hide a refusal.
                test.Do(reader, me => Get<WarGroups>().Of(me)!.Applicants.Clear());
                return applicants.SingleOrDefault()?.ApplyMessage;
            case "blessing":
                lin.Hear(new CGSendRedPackMsg { PlatType = 1, TempId = RedPackets.GoldRow, Num = 10, Money = 1000, Desc = words });
                var packets = reader.Hear(new CGViewRedPackListMsg()).OfType<GCViewRedPackListResult>().Single();
                // The latest packet is taken to be the one just sent. A refused blessing gives
                // null only while the list is empty, which holds because the refused words stand
                // first in nasty; keep that order.
                return packets.worldInfoList.LastOrDefault()?.Desc;
            case "line": lin.Hear(new CGSendChatMsg { Channel = (int)ChatChannel.World, Content = Body(words) }); break;
            // Any field not named above lands here, "shout" among them, so a misspelt name would
            // test the loudspeaker.
            default: lin.Hear(new CGUseTrumpetMsg { Content = Body(words) }); break;
        }
        return Said(reader.Hear(), ChatChannel.World);
    }

    static string? Said(IEnumerable<PacketDistributed> heard, ChatChannel channel) =>
        heard.OfType<GCPushChatMsg>().SingleOrDefault(push => push.Channel == (int)channel) is { } line
            ? ChatBody.Read(line.chatInfosList.Single().Content)!.Content
            : null;

    List<PacketDistributed> InGroup(PacketDistributed request)
    {
        test.Do(lin, me =>
        {
            // A group is founded at first use and then kept; without one a request would fail for
            // that reason and look like refused words.
            if (Get<WarGroups>().Of(me) is null) Get<WarGroups>().Found(me, "Lamps");
        });
        return lin.Hear(request);
    }

    /// <summary>
    /// In the last of the nasty words the marks before the first letter vanish, and of the 3 and 17
    /// marks after the "o" the first four stay: three of U+0301 and one of U+0335. The joiner
    /// between them is dropped.
    /// </summary>
    [Theory]
    [InlineData("character"), InlineData("name"), InlineData("pet"), InlineData("new group"), InlineData("first notice")]
    [InlineData("group"), InlineData("notice"), InlineData("plea"), InlineData("blessing"), InlineData("line"), InlineData("shout"),
     InlineData("sign")]
    public void Others_read_only_what_can_be_seen_fits_and_speaks_for_its_writer(string field) =>
        Assert.All(nasty, words => Assert.Equal(words.Seen, Write(field, words.Written)));

    /// <summary>
    /// The name must come back character for character, so the Vietnamese one written with separate
    /// marks may not be composed into the other spelling.
    /// </summary>
    [Theory]
    [InlineData("Nguyễn Thị Ánh"), InlineData("Nguye\u0302\u0303n Thi\u0323 A\u0301nh")]
    [InlineData("น้ำผึ้ง"), InlineData("김하늘"), InlineData("João Ibáñez"), InlineData("مُحَمَّد")]
    [InlineData("\u064A\u0654\u0651\u064E")]        // one Arabic letter with three marks
    public void Names_of_all_languages_keep_their_accents(string name) => Assert.Equal(name, Write("character", name));

    /// <summary>
    /// Case does not make a name new, so "lIN" collides with Lin, while "Ling" merely contains it
    /// and is free.
    /// </summary>
    [Theory]
    [InlineData("lIN", false), InlineData("系统", false), InlineData("system", false), InlineData("Ling", true), InlineData("xX_Mo_Xx", true)]
    public void A_name_that_another_or_the_game_has_is_taken(string name, bool isFree) =>
        Assert.Equal(isFree, Write("character", name) is not null);

    /// <summary>
    /// One whole msg:4 link passes with words around it; the same link twice, cut short, with
    /// 11001x or with 9 for 4000 is refused. A line that passes reaches the reader unchanged.
    /// </summary>
    [Theory]
    [InlineData("[msg:8:Join us:1|1]", false)]
    [InlineData("[msg:4:a:3:4000|11001|1][msg:4:a:3:4000|11001|1]", false)]
    [InlineData("[msg:4:a:3:4000|11001|1] for sale [msg:2:5]", true)]
    [InlineData("_MAKETEAM_5008,1,1,1,1,x", false)]
    [InlineData("[msg:4:1,2]", false), InlineData("[msg:4:a:3:4000|99]", false), InlineData("[msg:6:none]", false)]
    [InlineData("[msg:4:a:3:4000|11001x]", false), InlineData("[msg:4:a:3:9|11001|1]", false)]
    [InlineData("[msg:4:a:3:5000|9301|0|0|0|0||0|0][msg:6:none|12]", true)]
    public void A_link_counts_for_what_it_shows_and_only_the_game_makes_those_to_teams(string line, bool isHeard) =>
        Assert.Equal(isHeard ? line : null, Write("line", line));
}
