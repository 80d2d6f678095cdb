using com.quarn.common.message;
using Engine;

namespace Tests.ClientRoom.UI;

public sealed class WaitingTests : IDisposable
{
    readonly TestGame game = TestGame.WithContent();

    public void Dispose() => game.Dispose();

    static UIPanelManager Top => UIControlCenter.UIPanelManager;

    static bool Shown => Top.GetTopUIObj(EnumUIType.theConnectUI) is { } panel && ObjectCommon.GetChild(panel, "Sprite")!.Active;

    [Fact]
    public void The_connecting_panel_shows_when_it_takes_long_and_gives_up()
    {
        Top.OpenConnectingUI(msg: "a");
        Top.OpenConnectingUI(isImidate: true);      // it is open: nothing changes
        game.Frames(19, .1f);
        Assert.False(Shown);
        game.Frames(5, .1f);
        Assert.True(Shown);
        game.Frames(100, .1f);
        Assert.Null(Top.GetTopUIObj(EnumUIType.theConnectUI));
        Assert.NotNull(Node.FindComponent<MessageTips>());
    }

    [Fact]
    public void Whoever_waits_can_say_what_happens_in_the_end_and_hears_nothing_after_an_answer()
    {
        var ends = new ActionQueue();
        int ended = 0;
        ends.QueueAction(() => ended++);
        Top.OpenConnectingUI(isImidate: true, showTime: 1, ends);
        game.Frames(12, .1f);
        Assert.Equal((1, true), (ended, Shown));
        Top.CloseConnectingUI();
        Top.OpenConnectingUI(isImidate: true, showTime: 1, ends);
        Top.CloseConnectingUI();
        game.Frames(12, .1f);
        Assert.Equal(1, ended);
    }

    [Fact]
    public void Offers_wait_for_the_second_level_and_for_each_other()
    {
        int opened = 0;
        var offers = OpenUIManager.Instance;
        offers.AddOpenAction(OpenOrder.PurchaseGiftUI, () => opened++);
        offers.AddOpenAction(OpenOrder.PurchaseGiftUI, () => opened += 10);
        offers.OnMainUILoadFinish();
        Level(1);
        game.Frames(20, .1f);
        Assert.Equal(0, opened);
        Level(2);
        game.Frames(6, .1f);
        Assert.Equal(1, opened);
        offers.AddOpenAction(OpenOrder.None, () => opened++);
        offers.OnOpenUIClose(OpenOrder.PurchaseGiftUI);
        Assert.Equal(2, opened);
        OpenUIManager.Reset();
        Assert.False(OpenUIManager.Instance.IsMainLoadFinish);

        static void Level(int level)
        {
            var record = new PBCharacterInfo { ObjId = 1 };
            record.AddCharAttr(new() { Key = (int)EnumAttributeType.Level, Value = level });
            EntityManager.Instance.CreateUser(record);
        }
    }
}
