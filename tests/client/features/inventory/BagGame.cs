using Engine;
using Server;

namespace Tests.ClientRoom.Features.Inventory;

/// <summary>A player in the world with an empty bag and an empty purse, and the clicks that the bag's tests share.</summary>
public abstract class BagGame : IDisposable
{
    protected const int salve = 11001, pill = 11031, melon = 11045, stone = 11101, ore = 11102, free = 100_000;

    protected readonly TestGame game;

    protected BagGame(int level = 25, EnumLanguageType edition = EnumLanguageType.EN, string? serverFolder = null)
    {
        game = TestGame.InWorld(serverFolder: serverFolder, level: level, edition: edition);
        game.OnServer(me =>
        {
            var bag = me.Kept<Bag>();
            foreach (var stack in bag.Stacks.ToArray()) bag.Use(me, stack, stack.Count);
            me.Kept<Purse>().Amounts.Clear();
        });
        game.Until(() => Bag.totalItemNum == 0 && Owned(EnumAttributeType.Coin) == 0);
    }

    protected static PackageModule Bag => ModuleHelper.packageModule!;

    protected static ItemTipsPanel? Tip => UIControlCenter.UIManager.GetUI<ItemTipsPanel>(EnumUIType.ItemTipsUI);

    protected static int Count(int item) => Bag.GetItemNum((int)EnumBID.Item, item);

    protected static long Owned(EnumAttributeType type) => CostMoneyHelper.Owned(type);

    protected static Node Cell(int gid) => Node.FindComponent<PackageUI>()!.Node.GetBelow<CellList>()!.CellAt(gid)!;

    public void Dispose()
    {
        game.Dispose();
        GC.SuppressFinalize(this);
    }

    /// <summary>Goods as the tables write them.</summary>
    protected void Give(string goods, GoodsSource source = GoodsSource.Award)
    {
        game.OnServer(me => me.Trade(get: Goods.Parse(goods), source: source));
        game.Pass(.3);
    }

    protected PackageUI OpenBag()
    {
        ItemHelper.JumpToOrigin((int)EnumSystemOpen.PackageButton, 0);
        game.Pass(.5);
        return Node.FindComponent<PackageUI>()!;
    }

    /// <summary>Clicks a stack in the open bag, and a button of its tip.</summary>
    protected void Choose(int item, string button)
    {
        game.Click(Cell(Bag.GetPackItemBySid(item)!.pos));
        game.Click(Tip!, button);
        game.Pass(.3);
    }
}
