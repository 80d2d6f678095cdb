/*
 * Checks that MessageID and PacketDistributed.CreatePacket agree with each other and with the
 * ranges in blocks. The first test compares the enum with blocks, the second makes a message for
 * each number in the enum, and the last tries numbers outside it. A new message therefore needs
 * its number in blocks and a higher total in the first test.
 */
using com.quarn.common.message;

namespace Tests.Protocol;

public class FactoryTests
{
    /// <summary>First and last number of every schema.</summary>
    static readonly (int First, int Last)[] blocks =
    [
        (200, 250), (300, 323), (400, 413), (1000, 1029), (2000, 2013), (3000, 3032), (4000, 4029), (5000, 5023), (6000, 6019),
        (7000, 7022), (7100, 7105), (7200, 7215), (7300, 7323), (7400, 7427), (7500, 7510), (7600, 7611), (7700, 7705), (7800, 7810),
        (7900, 7907), (8000, 8022), (8100, 8110), (8200, 8256), (8300, 8308), (8400, 8408), (8500, 8516), (8600, 8649), (8700, 8709),
        (8800, 8846), (8900, 8907), (9000, 9008), (9100, 9121), (9200, 9206), (9300, 9306), (9400, 9418), (9500, 9503), (9600, 9601),
        (9700, 9709), (9800, 9835), (9900, 9931), (10000, 10002), (10100, 10102), (10200, 10203), (10300, 10306), (10400, 10402),
        (10500, 10509), (10600, 10606), (10700, 10703), (10800, 10816), (10900, 10905), (11000, 11008), (11100, 11103), (11200, 11203),
        (11300, 11307), (11400, 11402), (11500, 11503), (11600, 11611), (11700, 11703), (11800, 11802), (11900, 11907), (12000, 12015),
        (13000, 13003), (14000, 14006), (15000, 15007), (16000, 16005), (17000, 17004), (18000, 18004), (19000, 19005), (20000, 20004),
        (21000, 21003), (22000, 22006), (23000, 23018), (24000, 24003), (25000, 25003), (26000, 26003), (27000, 27012), (28000, 28010),
        (29000, 29002), (30000, 30004), (31000, 31004), (32000, 32009), (33000, 33005), (34000, 34004), (35000, 35001), (36000, 36006),
        (37000, 37010), (38000, 38005), (39000, 39007), (40000, 40007),
    ];

    [Fact]
    public void Every_message_of_the_servers_is_there()
    {
        // Both ends belong to a block, hence the + 1: (300, 323) gives 24 numbers.
        var numbers = blocks.SelectMany(static block => Enumerable.Range(block.First, block.Last - block.First + 1));

        Assert.Equal(1101, Enum.GetValues<MessageID>().Length);
        // GetValues sorts by number, so blocks must stay in ascending order. It also repeats a
        // number that has two names, which would fail here.
        Assert.Equal(numbers, Enum.GetValues<MessageID>().Select(static id => (int)id));
    }

    [Fact]
    public void Every_number_makes_the_message_of_its_name()
    {
        foreach (var id in Enum.GetValues<MessageID>())
        {
            var message = PacketDistributed.CreatePacket(id)!;
            // The type is found by number but compared by name, so enum entry and class must be
            // renamed together.
            Assert.Equal(id.ToString(), message.GetType().Name);
            Assert.Equal(id, message.getMessageID());
        }
        // Its number 0 lies outside the blocks, so the loop never reaches this message.
        Assert.Equal(0, (int)new GCPushErrorMsg().getMessageID());
    }

    /// <summary>
    /// 199 and 251 lie just outside the first block and 40008 just past the last. The cast accepts
    /// any int, so CreatePacket itself has to answer null.
    /// </summary>
    [Theory]
    [InlineData(0), InlineData(2), InlineData(-1), InlineData(199), InlineData(251), InlineData(40008),
        InlineData(int.MinValue), InlineData(int.MaxValue)]
    public void A_number_without_a_message_makes_none(int id) => Assert.Null(PacketDistributed.CreatePacket((MessageID)id));
}
