using com.quarn.common.message;
using static EnumAttributeType;

namespace Tests.ClientRoom.World;

public class EntityTests
{
    static PBCharacterInfo Record(long id, params (EnumAttributeType Key, int Value)[] numbers)
    {
        var record = new PBCharacterInfo { ObjId = id, Bid = (int)EnumBID.Player };
        foreach (var (key, value) in numbers) record.AddCharAttr(new() { Key = (int)key, Value = value });
        return record;
    }

    [Fact]
    public void Screens_hear_of_the_players_new_numbers_but_not_of_the_first()
    {
        using var game = TestGame.WithContent();
        var heard = new List<string>();
        void Hear(Notification n) => heard.Add($"{n.GetParam<int>(0)} {n.GetParam<long>(2)} to {n.GetParam<long>(1)}");
        MessageController.Instance.AddNotification(NotificationNames.PLAYER_ATTRIBUTE_LEVEL_CHANGE, Hear);
        MessageController.Instance.AddNotification(NotificationNames.REFRESH_USER_MONEY, Hear);
        SingletonManager.RegisteSingleton(EntityManager.Instance);

        EntityManager.Instance.CreateUser(Record(7, (Level, 1), (Coin, 50)));
        Assert.Empty(heard);
        var user = EntityManager.User!;
        Assert.True(ReferenceEquals(user, EntityManager.Instance.GetEntity<PlayerEntity>(7))
            && EntityManager.Instance.GetEntity(7) is null);

        var news = new GCFreashPlayerAttr { CharInfo = Record(7, (Level, 2), (Coin, 50), (Honor, 3)) };
        EntityManager.Instance.RefreshPlayerAttribute(news);
        Assert.Equal(["1001 1 to 2", "2010 -1 to 3"], heard);
        Assert.Equal((2, 0), (user.level, user.curHp));
        MessageController.Instance.RemoveAllNotification();
    }
}
