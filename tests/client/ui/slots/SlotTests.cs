using com.quarn.common.message;
using Engine;
using Engine.UI;

namespace Tests.ClientRoom;

public sealed class SlotTests : IDisposable
{
    const int Ore = 111101, Silver = (int)EnumAttributeType.Coin;

    readonly TestGame game = TestGame.WithContent();
    readonly UIItemNormalScr slot;

    public SlotTests()
    {
        slot = Make("PackageItem").Get<UIItemNormalScr>()!;
        game.Connect();
    }

    public void Dispose() => game.Dispose();

    static Node Make(string control) => UIControlCenter.UIParent.AddChild(UIUtility.LoadUIControl(control)!);

    /// <summary>What the player sees in the slot: every part that isn't hidden, with its words.</summary>
    string Seen => string.Join(" ", slot.m_itemMembers.Where(part => part.m_mono!.Node.Active)
        .Select(part => part.m_mono is Label label ? $"{part.m_itemInfoType}={label.Text}" : $"{part.m_itemInfoType}"));

    static void Become(int profession, int level, int silver = 0)
    {
        var player = new PBCharacterInfo { ObjId = 1 };
        foreach (var (key, value) in new[] { (EnumAttributeType.Profession, profession),
            (EnumAttributeType.Level, level), (EnumAttributeType.Coin, silver) })
            player.AddCharAttr(new() { Key = (int)key, Value = value });
        EntityManager.Instance.CreateUser(player);
    }

    void PutIntoBag(PacketDistributed push)
    {
        bool heard = false;
        void Hear(Notification _) => heard = true;
        MessageController.Instance.AddNotification(NotificationNames.REFRESH_PACKAGE_ALL_ITEM, Hear);
        MessageController.Instance.AddNotification(NotificationNames.REFRESH_PACKAGE_ITEM, Hear);
        game.Server.SendAll(push);
        game.Until(() => heard);
        MessageController.Instance.RemoveNotification(NotificationNames.REFRESH_PACKAGE_ALL_ITEM, Hear);
        MessageController.Instance.RemoveNotification(NotificationNames.REFRESH_PACKAGE_ITEM, Hear);
    }

    static BackpackInfo Stack(int place, int item, int count) => new() { Gid = place, Bid = (int)EnumBID.Item, Sid = item, Num = count };

    [Fact]
    public void A_slot_shows_what_it_was_given_last_and_nothing_of_what_was_there_before()
    {
        UIItemFreshUtility.FreshUIPackNormalItem(slot, (int)EnumBID.Item, Ore, 20, isBind: true);
        Assert.Equal("Quality Icon Bind Num=20", Seen);
        UIItemFreshUtility.FreshUIPackNormalItem(slot, (int)EnumBID.Item, Ore, 0, isLock: true);
        Assert.Equal("Quality Icon Lock", Seen);
        UIItemFreshUtility.FreshUIPackNormalItem(slot, (int)EnumBID.Money, Silver, 7);
        Assert.Equal("Quality Icon Num=7", Seen);
        TestGame.PutRows<ItemPrototype>("""<i id="1" quality="0" icon="icon_ore" /><i id="2" quality="7" icon="icon_ore" />""");
        UIItemFreshUtility.FreshUIPackNormalItem(slot, (int)EnumBID.Item, 1, 1);
        Assert.Equal("Icon Num=1", Seen);
        game.Expect("物品表里配置的品质超出了品质图标数量 2");
        UIItemFreshUtility.FreshUIPackNormalItem(slot, (int)EnumBID.Item, 2, 1);
        Assert.Equal("Icon Num=1", Seen);
        UIItemFreshUtility.FreshUIPackNormalItem(slot, null);
        Assert.Equal("", Seen);
    }

    [Fact]
    public void Money_keeps_no_mark_of_the_item_that_the_slot_held_before()
    {
        TestGame.PutRows<ItemPrototype>("""<i id="1" quality="1" icon="icon_ore" bindingWay="1" />""");
        UIItemFreshUtility.FreshUIItemWithName(slot, (int)EnumBID.Item, 1, 3);
        Assert.Equal("Quality Icon Bind Num=3", Seen);
        UIItemFreshUtility.FreshUIItemWithName(slot, (int)EnumBID.Money, Silver, 7);
        Assert.Equal("Quality Icon Num=7", Seen);
    }

    [Fact]
    public void An_emptied_icon_tells_nothing_of_what_it_showed()
    {
        var icon = Make("CommonIconItem").Get<CommonIcon>()!;
        icon.Init((int)EnumBID.Item, Ore);
        icon.InitEmpty();
        game.Click(icon.Node);
        Assert.False(IsOpen(EnumUIType.ItemTipsUI));
        icon.Init((int)EnumBID.Item, Ore);
        game.Click(icon.Node);
        Assert.True(IsOpen(EnumUIType.ItemTipsUI));
    }

    [Theory]
    [InlineData(1, 1, 10, 30, "EquipUp")]
    [InlineData(1, 1, 30, 10, "EquipDown")]
    [InlineData(1, 1, 10, 10, "")]
    [InlineData(1, 1, 0, 10, "EquipUp")]                // wears nothing there
    [InlineData(1, 50, 10, 30, "UnUseable EquipUp")]    // will fit some day
    [InlineData(2, 1, 10, 30, "UnUseable")]             // another profession's
    [InlineData(5, 1, 10, 30, "UnUseable")]             // another people's
    public void Equipment_says_whether_it_fits_and_is_better(int profession, int level, int worn, int found, string expected)
    {
        TestGame.PutRows<EquipPrototype>(
            $"""<i id="1" pos="3" quality="2" icon="icon_armor" level="{level}" race="1" profession="1" attribute="3007,1,9,1" />""");
        Become(profession, level: 20);
        EquipInfo Piece(int defence)
        {
            var piece = new EquipInfo { Sid = 1 };
            piece.AddCharAttr(new() { Key = 3007, Value = defence });
            return piece;
        }
        if (worn > 0) ModuleManager.Instance.GetModule<EquipModule>()!.UpdateEquip(Piece(worn));
        var item = new PackageItem();
        item.Refresh(new() { Bid = (int)EnumBID.Equip, Sid = 1, Num = 1, EquipInfo = Piece(found) });
        UIItemFreshUtility.FreshUIPackNormalItem(slot, item);
        Assert.Equal($"Quality Icon {expected}".TrimEnd(), Seen);
    }

    [Theory]
    [InlineData(EnumBID.Item, Ore, 5, "Quality Icon Num=5/5")]
    [InlineData(EnumBID.Item, Ore, 6, "Quality Icon Black Num=[FF8D78]5/6[-]")]
    [InlineData(EnumBID.Money, Silver, 80, "Icon Num=80/80")]
    [InlineData(EnumBID.Money, Silver, 81, "Icon Black Num=[FF8D78]80/81[-]")]
    public void A_cost_turns_red_when_the_player_has_too_little(EnumBID kind, int id, int cost, string expected)
    {
        Become(profession: 1, level: 1, silver: 80);
        var push = new GCPushItemAdd();
        push.AddBackpackInfo(Stack(0, Ore, 3));
        push.AddBackpackInfo(Stack(7, Ore, 2));
        PutIntoBag(push);
        UIItemFreshUtility.FreshUICostItem(slot, (int)kind, id, 0, cost, EFreshCountType.CostWithTotalNum, showBlack: true);
        Assert.Equal(expected, Seen);
    }

    [Fact]
    public void An_icon_keeps_its_count_in_step_with_the_bag()
    {
        var icon = Make("CommonIconItem").Get<CommonIcon>()!;
        icon.Init((int)EnumBID.Item, Ore, 5, 0, isShowTotalNum: true);
        icon.BindItemChange(Ore);
        Assert.Equal("[FF8D78]0[-]/5", icon.LblNum!.Text);
        var add = new GCPushItemAdd();
        add.AddBackpackInfo(Stack(0, Ore, 9));
        PutIntoBag(add);
        Assert.Equal("9/5", icon.LblNum.Text);
        var change = new GCUpdateBackpackInfoList();
        change.AddBackpackInfo(Stack(0, Ore, 4));
        PutIntoBag(change);
        Assert.Equal("[FF8D78]4[-]/5", icon.LblNum.Text);
    }
}
