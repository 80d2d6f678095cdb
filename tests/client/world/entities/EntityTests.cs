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
    public void Who_hears_of_new_health_finds_the_new_most_beside_it()
    {
        var heard = new List<(long, long)>();
        var numbers = new AttributeData();
        numbers.SetAttributeValue([], Health(100, 100));
        numbers.Initial(new Listener(_ => heard.Add((numbers.GetLongValue((int)EnumAttributeType.HP), numbers.GetLongValue((int)EnumAttributeType.MaxHP)))));
        numbers.SetAttributeValue([], Health(300, 300));
        Assert.Equal([(300, 300), (300, 300)], heard);

        static List<com.quarn.common.message.PBAttr> Health(long now, long most) =>
            [new() { Key = (int)EnumAttributeType.HP, Value = now }, new() { Key = (int)EnumAttributeType.MaxHP, Value = most }];
    }

    [Fact]
    public void A_number_that_comes_several_times_at_once_is_told_each_time_it_changes()
    {
        const int id = (int)Honor;
        var heard = new List<long>();
        var numbers = new AttributeData();
        numbers.SetAttributeValue([new() { Key = id, Value = 5 }], null);
        numbers.Initial(new Listener(heard.Add));
        numbers.SetAttributeValue([new() { Key = id, Value = 7 }, new() { Key = id, Value = 7 }], [new() { Key = id, Value = 9 }]);
        Assert.Equal([7, 9], heard);
    }

    sealed class Listener(Action<long> heard) : BaseEntity
    {
        public override void AttributeChange(int key, long curValue, long lastValue) => heard(curValue);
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
