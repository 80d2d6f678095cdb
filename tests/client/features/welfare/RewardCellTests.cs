/*
 * Fills one reward cell twice, first with a bound item and then with money, to show that reusing a
 * cell clears the bind mark.
 */
using Engine;
using Engine.UI;

namespace Tests.ClientRoom.Features.Welfare;

public class RewardCellTests
{
    [Fact]
    public void Money_does_not_keep_the_marks_of_what_its_cell_held_before()
    {
        using var game = TestGame.InWorld();
        var cell = new Node("cells").AddChild(UIUtility.LoadUIControl("Gift_LevelRewardItem")!).Get<GiftLevelRewardItem>()!;
        var bound = PrototypeManager.Instance.GetTableList<ItemPrototype>().First(item => item.bindingWay == 1);
        var mark = cell.Node.Get<UIItemNormalScr>()!.GetMemberInfo(EItemInfoType.Bind)!.m_mono!.Node;
        // The mark must be seen on first, or its absence after the money would prove nothing.
        cell.SetContent((int)EnumBID.Item, bound.PrototypeId, 1);
        Assert.True(mark.Active);

        cell.SetContent((int)EnumBID.Money, (int)EnumAttributeType.Coin, 100);
        Assert.False(mark.Active);
    }
}
