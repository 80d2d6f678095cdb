using com.quarn.common.message;
using static EnumSystemOpen;

namespace Tests.ClientRoom.UI;

public sealed class UnlockTests : IDisposable, IRedPointable
{
    const string table = """
        <function id="1" ui="200" name="Character" type="1" location="1" locationIndex="2" children="202|215" />
        <function id="2" ui="202" name="Forge" limitType="2" limitParam="10" limitParam1="12" messageId="6402"
          messageId2="90001" showNum="2" />
        <function id="3" ui="215" name="Emblem" limitType="3" />
        <function id="4" ui="9" name="Auto-fight" limitType="2" limitParam="5" messageId="6402" messageId2="90001"
                  type="1" location="1" locationIndex="1" showNum="1" />
        <function id="5" ui="13" name="Off" limitType="5" limitParam="0" />
        """;

    readonly TestGame game = TestGame.WithContent(TestGame.InChinese);
    readonly List<string> points = [];
    int told;

    public UnlockTests()
    {
        TestGame.PutRows<SystemOpenLimitPrototype>(table);
        MessageController.Instance.AddNotification(NotificationNames.SYSTEM_OPEN_FUNCTION, Count);
        MainUIRedPointListioner.RegisterRedPoint(this);
    }

    static SystemOpenLimitManager Functions => SystemOpenLimitManager.Instance;

    void Count(Notification _) => told++;

    void IRedPointable.RefreshRedPoint(EnumSystemOpen systemOpen, bool show) => points.Add($"{systemOpen} {show}");

    public void Dispose()
    {
        MessageController.Instance.RemoveNotification(NotificationNames.SYSTEM_OPEN_FUNCTION, Count);
        MainUIRedPointListioner.UnResgisterRedPoint(this);
        game.Dispose();
    }

    static void Level(int level)
    {
        var record = new PBCharacterInfo { ObjId = 1 };
        record.AddCharAttr(new() { Key = (int)EnumAttributeType.Level, Value = level });
        if (EntityManager.User is null) EntityManager.Instance.CreateUser(record);
        else EntityManager.Instance.RefreshPlayerAttribute(new() { CharInfo = record });
    }

    [Fact]
    public void Functions_open_with_levels_and_by_the_server_and_stay_open_until_they_are_closed()
    {
        Assert.Equal((true, false, false), (Functions.IsOpen(CharacterButton), Functions.IsOpen(HangUp), Functions.IsOpen(Drug)));
        Level(4);
        Functions.InitOpenFunction();
        told = 0;
        Assert.Equal("5级开启", Functions.GetLimitText(SystemOpenLimitPrototype.GetPrototypeByUI((int)HangUp)!));
        Level(5);
        Assert.Equal((true, 1), (Functions.IsOpen(HangUp), told));
        Level(6);
        Assert.Equal(1, told);
        Assert.Equal(["Auto-fight", "Character"],
            SystemOpenLimitPrototype.GetProtoListByPosition(EnumPosition.RightCorner).Select(row => row.Name));

        Functions.Open((int)Emblem, 77);
        Functions.Open((int)Emblem, 0);
        Assert.Equal((true, 77), (Functions.IsOpen(Emblem), Functions.GetEndTime((int)Emblem)));
        Functions.Close((int)Emblem);
        Assert.Equal((false, 0), (Functions.IsAlreadyOpen(Emblem), Functions.GetEndTime((int)Emblem)));
    }

    [Fact]
    public void A_red_point_waits_for_its_function_and_shows_on_the_way_there()
    {
        game.Expect("faulty listener");
        var faulty = new Faulty();
        MainUIRedPointListioner.UnResgisterRedPoint(this);
        MainUIRedPointListioner.RegisterRedPoint(faulty);
        MainUIRedPointListioner.RegisterRedPoint(this);
        MainUIRedPointListioner.UpdateRedPointState(Emblem, true);
        MainUIRedPointListioner.UnResgisterRedPoint(faulty);
        Assert.False(HasRedPoint(CharacterButton));
        points.Clear();
        Functions.Open((int)Emblem, 0);
        Assert.Equal(["Emblem True", "CharacterButton True"], points);
        Assert.True(HasRedPoint(CharacterButton) && HasRedPoint(Emblem));
        MainUIRedPointListioner.UpdateRedPointState(Emblem, false);
        Assert.Equal(["Emblem False", "CharacterButton False"], points[2..]);
        Assert.False(HasRedPoint(CharacterButton));
    }

    sealed class Faulty : IRedPointable
    {
        void IRedPointable.RefreshRedPoint(EnumSystemOpen systemOpen, bool show) => throw new InvalidOperationException("faulty listener");
    }

    [Fact]
    public void The_next_function_is_announced_and_explained()
    {
        Level(4);
        var foreshow = UIUtility.LoadAndInstance<SystemForeshowUI>(UIControlCenter.UIParent, "MainSystemForeshow")!;
        Assert.Equal("Auto-fight", foreshow.Node.Find("systemName")!.Get<Engine.UI.Label>()!.Text);
        game.Frames();
        game.Click(foreshow.Node);
        game.Frames(3);
        var panel = UIControlCenter.UIManager.GetUI<SystemOpenTipPanel>(EnumUIType.SystemOpenTipPanel)!;
        Assert.Equal("5级开启", panel.Node.Find("openLevel")!.Get<Engine.UI.Label>()!.Text);
        game.Click(panel, "closeBtn");
        Assert.False(IsOpen(EnumUIType.SystemOpenTipPanel));
        Level(5);
        Functions.InitOpenFunction();
        Assert.Equal("Forge", foreshow.Node.Find("systemName")!.Get<Engine.UI.Label>()!.Text);
        Level(10);
        Functions.InitOpenFunction();
        Assert.False(foreshow.Node.Active);
    }
}
