using com.quarn.common.message;

namespace Tests.ClientRoom.UI;

public sealed class PendingTests : IDisposable
{
    const string table = """
        <function id="1" ui="270" name="Friends" />
        <function id="2" ui="1080" name="Daily gift" limitType="2" limitParam="10" />
        """;

    readonly TestGame game = TestGame.WithContent();

    public PendingTests() => TestGame.PutRows<SystemOpenLimitPrototype>(table);

    public void Dispose() => game.Dispose();

    [Fact]
    public void Unread_friends_light_their_point_until_all_are_read()
    {
        var friends = Assert.IsType<PendingFriend>(PendingManager.Instance.CreatePending(EnumSystemOpen.Social_Friend));
        foreach (var (change, lit) in new (Action, bool)[] { (() => friends.Addition(5), true),
            (() => friends.Addition(5), true), (() => friends.Remove(5), false) })
        {
            change();
            PendingManager.Instance.CreateOrRefreshPending(EnumSystemOpen.Social_Friend);
            Assert.Equal(lit, HasRedPoint(EnumSystemOpen.Social_Friend));
        }
    }

    [Fact]
    public void What_waits_in_a_closed_function_shows_when_it_opens_and_goes_when_it_is_taken()
    {
        var player = new PBCharacterInfo { ObjId = 1 };
        player.AddCharAttr(new() { Key = (int)EnumAttributeType.Level, Value = 9 });
        EntityManager.Instance.CreateUser(player);
        PendingManager.Instance.CreateOrRefreshPending(EnumSystemOpen.DayGift);
        Assert.False(PendingManager.Instance.GetPendingData(EnumSystemOpen.DayGift)!.HasPending);
        var record = new PBCharacterInfo { ObjId = 1 };
        record.AddCharAttr(new() { Key = (int)EnumAttributeType.Level, Value = 10 });
        EntityManager.Instance.RefreshPlayerAttribute(new() { CharInfo = record });
        MessageController.Instance.SendNotification(NotificationNames.SYSTEM_OPEN_FUNCTION);
        Assert.True(HasRedPoint(EnumSystemOpen.DayGift));
        PendingManager.Instance.RemovePending(EnumSystemOpen.DayGift);
        Assert.False(HasRedPoint(EnumSystemOpen.DayGift));
    }
}
