/*
 * Moves stacks between bag and warehouse and takes equipment apart, by the buttons and tips of the
 * bag window. Open gives the goods and switches to the wanted view, and the tests go on from there
 * with clicks. They compare the client's storage, bag and equipment modules with what the server
 * keeps. One test alters the server's state directly and then breaks the line, to see that the
 * open view catches up.
 */
using Server;

namespace Tests.ClientRoom.Features.Inventory;

/// <summary>The bag's two other views: the warehouse, and taking pieces apart.</summary>
public sealed class StorageTests : BagGame
{
    const int fang = 111301, whiteHelm = 1201, greenHelm = 1202, blueSword = 1102, orangeSword = 1104;

    /// <summary>
    /// Gives the goods before the bag opens, so they are there when the view is first drawn. Goods
    /// are passed on as text, the form that Give takes.
    /// </summary>
    PackageUI Open(Goods goods, string view)
    {
        Give($"{goods}", GoodsSource.ToPackage);
        var window = OpenBag();
        game.Click(window, view);
        game.Frames(2);
        return window;
    }

    [Fact]
    public void A_stack_is_stored_on_a_page_that_was_just_bought_and_taken_out_again()
    {
        var window = Open(Goods.Item(fang, 7) + Goods.Money(Stat.LockYuanBao, 20), "storageBtn");
        var storage = ModuleHelper.storageModule!;
        game.Click(window, "pageGrid/4");
        game.Click(game.Shown<MessageCostMoneyUI>(EnumUIType.Panel_MessageCostMoneyUI), "btnOK");
        // Pages count from 0: with two opened, the one just bought is page 1 and is already
        // selected. The stack below is therefore looked for at page 1, slot 0.
        game.Until(() => storage is { MaxOpenedPage: 2, selectPage: 1 });
        game.Click(window, "clearupBtn");
        game.Pass(seconds: .5);

        Choose(fang, "toStorageBtn");
        game.Until(() => storage.GetIteminfo(1, 0) is { num: 7 });
        Assert.Equal(0, Bag.totalItemNum);

        game.Frames(20);
        game.Click(window, "itemGrid/0");
        game.Click(game.Shown<ItemTipsPanel>(EnumUIType.ItemTipsUI), "toPackageBtn");
        game.Until(() => storage.GetIteminfo(1, 0) is null);
        Assert.Equal(7, Count(fang));
    }

    [Fact]
    public void A_stack_whose_storing_was_answered_as_the_line_broke_lies_in_the_open_warehouse_afterwards()
    {
        var window = Open(Goods.Item(fang, 17), "storageBtn");
        game.OnServer(me =>
        {
            var stacks = me.Kept<Bag>().Stacks;
            // Does on the server what storing does, but sends the client no answer. The stacks
            // must be copied before Clear, which empties the very list they are read from.
            me.Kept<Warehouse.Shelves>().Pages[0].AddRange(stacks);
            stacks.Clear();
        });
        game.Server.DropAll();
        game.Answer(ok: true);
        // Both sides have to follow after the new connection: the stack leaves the bag and its 17
        // appears in the warehouse, without the view being opened again.
        game.Until(() => Bag.totalItemNum == 0 && TestGame.Reads("17", window.Node.GetBelow<StorageUI>()));
    }

    [Fact]
    public void A_piece_goes_into_the_warehouse_and_comes_back_by_its_tip()
    {
        var window = Open(Goods.Piece(blueSword), "storageBtn");
        // The pid names this one sword, so the last check proves that the same piece came back and
        // not just one of its kind.
        long pid = Bag.GetPackItemBySid(blueSword)!.pid;
        game.Click(Cell(0));
        game.Click(game.Shown<EquipTipsPanel>(EnumUIType.EquipTipsUI), "btnToStorage");
        game.Pass(seconds: .5);
        Assert.Equal(0, Bag.totalItemNum);
        game.Click(window, "itemGrid/0");
        game.Click(game.Shown<EquipTipsPanel>(EnumUIType.EquipTipsUI), "btnToBag");
        game.Until(() => Bag.GetPackItemByPid(pid) is not null);
    }

    [Fact]
    public void A_click_on_the_bags_tab_leaves_the_warehouse_and_brings_the_figure_back()
    {
        var window = Open(Goods.Item(fang), "storageBtn").Node.GetAbove<CharacterUI>()!;
        // The figure's ring of equipment is absent while the warehouse is shown, which gives the
        // check after the click its meaning.
        Assert.Null(window.Node.GetBelow<EquipRing>());
        game.Click(window, "Grid/Bag_Toggle");
        Assert.Null(window.Node.GetBelow<StorageUI>());
        Assert.NotNull(window.Node.GetBelow<EquipRing>());
    }

    [Fact]
    public void The_ticked_qualities_are_taken_apart_for_the_shown_sum()
    {
        var pieces = Goods.Piece(whiteHelm, 2) + Goods.Piece(greenHelm) + Goods.Piece(blueSword) + Goods.Piece(orangeSword);
        var window = Open(pieces, "decomposeBtn");
        var equipment = EquipModule.Instance;
        Assert.Null(equipment.GetDecomposeData(4));
        // Ticks qualities 1 and 2 and adds what matches: two white helms and the green one. One is
        // then taken out again by its tip, so white and green make up the shown sum.
        foreach (string button in (string[])["gd/1", "gd/2", "addBtn"]) game.Click(window, button);
        game.Click(window, "listviewleft/View/Cells/0");
        game.Click(game.Shown<EquipTipsPanel>(EnumUIType.EquipTipsUI), "btnUnDecompose");
        game.Frames(20);
        long shown = equipment.GetDecomposeMoney(), before = Silver();
        Assert.True(shown > 0 && TestGame.Reads($"{shown}", window));

        game.Click(window, "bagBtn");
        // Refusing the question keeps the view and its selection as they are.
        game.Answer(ok: false);
        game.OnServer(me => me.Trade(get: Goods.Piece(greenHelm)));
        game.Frames(20);
        // Unticks quality 1, so that adding brings in the new green helm but not the white one
        // that was taken out.
        game.Click(window, "gd/1");
        game.Click(window, "addBtn");
        Assert.True(equipment.GetDecomposeMoney() > shown);
        var gone = Enumerable.Range(0, 5).Select(equipment.GetUnDecomposeData).Last(piece => piece?.Data.PrototypeId == greenHelm)!;
        // Sells a chosen helm past the window. The selection must drop a piece that has left the
        // bag, and the sum returns to what it was.
        PackageModule.SendSellItem(ModuleHelper.packageModule!.GetPackItemByPid(gone.Info.Pid)!.info!, 1);
        game.Frames(20);
        game.Click(window, "gd/1");
        Assert.Equal(shown, equipment.GetDecomposeMoney());
        // Read again because the sale has paid silver in the meantime; the old value would make
        // the difference wrong.
        before = Silver();
        game.Click(window, "btnDecompose");
        game.Answer(ok: true);
        game.Until(() => !equipment.IsDecomposeLeftNotEmpty());
        Assert.Equal(before + shown, Silver());
        // Of the five first pieces and the later helm, one white and one green were taken apart
        // and one green was sold, which leaves these three.
        Assert.Equal([whiteHelm, blueSword, orangeSword], game.Me.Kept<Bag>().Stacks.Select(stack => stack.Id));
        Assert.Equal([1, 2], equipment.GetDecomposeQualityList());

        long Silver() => game.Me.Kept<Purse>()[Stat.Coin];
    }
}
