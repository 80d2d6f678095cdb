/*
 * Checks the potion button of the main window without a server's logic behind it. The constructor
 * connects, makes the user from a hand-written record and opens the window; the tests then push
 * packets as the server would and look at what the client has sent. Give fills the bag and Choose
 * picks a row of the open list, while InitDrug sets the potion directly where the list is not
 * under test.
 */
using com.quarn.common.message;
using Engine;
using Engine.UI;
using static EnumAttributeType;

namespace Tests.ClientRoom.Combat;

public sealed class PotionTests : IDisposable
{
    const int smallPotion = 111001, mediumPotion = 111002;

    readonly TestGame game = TestGame.WithContent(TestGame.InChinese);
    readonly MainUI main;

    public PotionTests()
    {
        game.Connect();
        var record = new PBCharacterInfo { ObjId = 7 };
        // Level 5 is enough for the small potion but too low for the medium one, and the last test
        // rests on that.
        record.AddCharAttr(new() { Key = (int)Level, Value = 5 });
        EntityManager.Instance.CreateUser(record);
        SystemOpenLimitManager.Instance.InitOpenFunction();
        main = game.Open<MainUI>(EnumUIType.MainUI);
        game.Frames();
    }

    public void Dispose() => game.Dispose();

    void Give(int item, int count)
    {
        var pushed = new GCPushItemAdd();
        // The subtraction gives the small potion Gid 0 and the medium one Gid 1, so the two never
        // share a place in the bag.
        pushed.AddBackpackInfo(new() { Gid = item - smallPotion, Pid = item, Bid = (int)EnumBID.Item, Sid = item, Num = count });
        game.Server.Sessions[0].Send(pushed);
        game.Until(() => ModuleHelper.packageModule!.GetItemNum((int)EnumBID.Item, item) == count);
    }

    Node Slot => ObjectCommon.GetChild(main.Node, "UseDrug")!;

    void Choose(int row)
    {
        var list = game.Shown<MainDrugListPanel>(EnumUIType.MainDrugListPanel);
        game.Click(list.Node.GetAllBelow<ShowHangUpDrugTemplate>()[row].Node);
        game.Frames(20);
    }

    [Fact]
    public void A_click_asks_for_a_potion_first_and_drinks_it_from_then_on()
    {
        Give(smallPotion, 3);
        // With no potion chosen the click opens the list. The choice is reported with CGSetDrug,
        // and only the second click sends CGUseItem.
        game.Click(Slot);
        Choose(0);
        game.Until(() => game.Server.Received<CGSetDrug>() is { DrugId: smallPotion });
        Assert.Equal("3", Slot.Find("Num")!.Get<Label>()!.Text);
        game.Click(Slot);
        game.Until(() => game.Server.Received<CGUseItem>() is { Pid: smallPotion, Num: 1 });
    }

    [Fact]
    public void The_count_at_hand_follows_the_bag_whatever_has_changed_it()
    {
        Give(smallPotion, 9);
        UseDrugManager.Instance.InitDrug(smallPotion, UseDrugManager.Single);
        var changed = new GCUpdateBackpackInfoList();
        changed.AddBackpackInfo(Stack(slot: 0, 8));
        var tidied = new GCPushArrangeBackpack { Result = 1 };
        tidied.AddBackpackInfo(Stack(slot: 3, 7));
        var sold = new GCPushSellItem { Result = 1, BackpackInfo = Stack(slot: 3, 6) };
        // Each packet carries another count, so every step can be seen by itself. Tidying also
        // moves the stack from slot 0 to 3, and the click at the end must ask for Gid 3, not for
        // the old place.
        foreach (var (push, left) in ((PacketDistributed, string)[])[(changed, "8"), (tidied, "7"), (sold, "6")])
        {
            game.Server.Sessions[0].Send(push);
            game.Until(() => Slot.Find("Num")!.Get<Label>()!.Text == left);
        }
        game.Click(Slot);
        game.Until(() => game.Server.Received<CGUseItem>() is { Gid: 3 });

        static BackpackInfo Stack(int slot, int count) =>
            new() { Gid = slot, Pid = smallPotion, Bid = (int)EnumBID.Item, Sid = smallPotion, Num = count };
    }

    [Fact]
    public void A_long_press_only_opens_the_list_and_strong_potions_wait_for_their_level()
    {
        Give(mediumPotion, 1);
        UseDrugManager.Instance.InitDrug(smallPotion, UseDrugManager.Single);
        // The pointer must rest on the button, and the button must be visible, before the press
        // begins. Seventy frames count as a long press, and letting go afterwards must leave the
        // list open for Choose.
        game.Mouse.Next.Pointer = UIRoot.Current!.ToPixels(Slot.ToWorld(default));
        game.Until(() => !Intent.IsUnseen(Slot));
        game.Mouse.Next.Primary = true;
        game.Frames(70);
        game.Mouse.Next.Primary = false;
        game.Frames();
        Choose(1);
        Assert.Equal(smallPotion, UseDrugManager.Instance.config!.itemId);
        // Besides the unchanged potion, no CGSetDrug may have gone out: the refusal happens on the
        // client.
        Assert.Null(game.Server.Received<CGSetDrug>());
    }
}
