using com.quarn.common.message;

namespace Tests.Protocol;

public class FactoryTests
{
    [Fact]
    public void Every_number_makes_the_message_of_its_name()
    {
        foreach (var id in Enum.GetValues<MessageID>())
        {
            var message = PacketDistributed.CreatePacket(id)!;
            Assert.Equal(id.ToString(), message.GetType().Name);
            Assert.Equal(id, message.getMessageID());
        }
        Assert.Equal(0, (int)new GCPushErrorMsg().getMessageID());
    }

    [Theory]
    [InlineData(0), InlineData(2), InlineData(-1), InlineData(199), InlineData(251), InlineData(40008), InlineData(int.MinValue), InlineData(int.MaxValue)]
    public void Other_numbers_make_nothing(int id) => Assert.Null(PacketDistributed.CreatePacket((MessageID)id));
}
