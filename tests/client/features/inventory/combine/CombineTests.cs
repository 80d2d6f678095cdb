using Engine;
using static EnumAttributeType;

namespace Tests.ClientRoom.Features.Inventory;

public sealed class CombineTests : BagGame
{
    const int thread = 11110, gem = 20101;

    public CombineTests() => PackageModule.SkipCombineTips = false;

    ItemCombineUI Combine(int material)
    {
        OpenBag();
        Choose(material, "combinebtn");
        game.Pass(.5);
        return Node.FindComponent<ItemCombineUI>()!;
    }

    [Theory]
    [InlineData(true, 3, 10, 2, 3, 7, 1, 1)]
    [InlineData(false, 12, 0, 2, 0, 10, 0, 2)]
    [InlineData(false, 12, 4, 3, 3, 12, 1, 2)]
    [InlineData(true, 3, 0, 1, 5, 0, 0, 0)]
    [InlineData(false, 3, 1, 1, 2, 3, 0, 0)]
    public void A_result_is_bound_if_any_of_its_pieces_is(
        bool chosenIsBound, int own, int twin, int results, int boundPieces, int freePieces, int boundResults, int freeResults) =>
        Assert.Equal(new(boundPieces, freePieces, boundResults, freeResults, BoundShort: own + twin < 5 * results, FreeShort: false),
            CombineShares.Of(chosenIsBound, own, twin, per: 5, results));

    [Fact]
    public void Mixing_asks_first_until_the_player_has_had_enough_and_gold_makes_up_for_silver()
    {
        Give($"{stone + free},12|{stone},9|2004,200|2003,5");
        var page = Combine(stone + free);
        game.Click(page, "Add_Button");
        Assert.Equal(("Unbound: 10", "Unbound: 2"), (page.Says("Source/labFree"), page.Says("Target/labFree")));
        game.Click(page, "Add_Button");
        Assert.Equal(("Bound: 3", "Bound: 1"), (page.Says("Source/labBind"), page.Says("Target/labBind")));

        game.Click(page, "Combine_Button");
        var warning = game.Shown<CombineMsgBoxUI>(EnumUIType.Panel_CombineMsgBoxUI);
        game.Click(warning, "togTips");
        game.Click(warning, "btnOK");
        game.Pass(.3);
        game.Click(Node.FindComponent<MoneyExchangePanel>()!, "exchangeBtn");
        game.Until(() => Count(ore) == 1 && Count(ore + free) == 2 && Owned(Gold) == 4);

        Give($"{stone + free},1|2004,100");
        game.Click(page, "Combine_Button");
        game.Until(() => Count(ore) == 2);
    }

    [Theory]
    [InlineData(stone), InlineData(stone + free)]
    public void Who_looks_for_more_of_something_is_led_to_what_makes_it_and_not_to_spending_it(int material)
    {
        Give($"{material},5|{ore},4|2004,1000");
        ItemHelper.JumpToOrigin((int)EnumSystemOpen.Intensify_combine, ore);
        game.Pass(.5);
        game.Click(Node.FindComponent<ItemCombineUI>()!, "Combine_Button");
        game.Until(() => Count(ore) + Count(ore + free) == 5);
    }

    [Fact]
    public void The_picker_holds_materials_but_no_gems_and_keeps_the_choice_when_the_bag_changes()
    {
        Give($"{stone},5|{gem},3|{salve},1|{thread},4");
        var page = Combine(stone);
        var picker = page.Node.GetBelow<MarketStallSimpleBag>()!;
        Assert.Equal([stone, thread], picker.ListDatas.Select(item => item.prototypeId));
        game.Click(picker.Node.GetBelow<CellList>()!.CellAt(1)!);
        game.Click(picker.Node.GetBelow<CellList>()!.CellAt(2)!);
        game.Click(page, "Combine_Button");
        game.Pass(.3);
        Assert.True(TestGame.Reads("Not enough Silk thread"));

        Give($"{thread},11");
        game.Click(page, "Max_Button");
        Give($"{salve},1");
        Assert.Equal(("3", 1), (page.Says("labCount"), picker.Node.GetBelow<CellList>()!.SelectedIndex));
    }
}
