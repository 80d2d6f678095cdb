using com.quarn.common.message;
using Engine;
using Server;

namespace Tests.ClientRoom.Features.Equipment;

/// <summary>A seasoned guardian with an empty bag, and the clicks that the tests of equipment share.</summary>
public abstract class SmithyGame(int level, EnumLanguageType edition = EnumLanguageType.EN) : Inventory.BagGame(level, edition)
{
    protected const int weapon = 1, hat = 2;

    protected static EquipTipsPanel? PieceTip => Smithy.Screen<EquipTipsPanel>(EnumUIType.EquipTipsUI);

    protected static EquipOperateUI? Window => Smithy.Screen<EquipOperateUI>(EnumUIType.EquipOperateUI);

    protected static string[] Buttons() =>
        [.. Children.Find(PieceTip!.Node, "btns")!.Children.Where(button => button.ActiveInTree).Select(button => button.Name)];

    protected static EquipInfo InBag(int sid) => Bag.GetPackItemBySid(sid)!.info!.EquipInfo;

    protected EquipOperateUI OpenSmithy(EnumEquipOperateUIType page, int part = weapon)
    {
        EquipOperateUI.Open(page, Smithy.WornOn(part)!.Pid);
        game.Pass(.5);
        return Window!;
    }

    protected EquipTipsPanel? ShowTip(EquipInfo? piece, EnumItemViewType view)
    {
        TipsManager.Instance.ShowEquipTips(piece, view);
        game.Pass(.3);
        return PieceTip;
    }

    protected EquipTipsPanel ClickInBag(int sid)
    {
        game.Click(Cell(Bag.GetPackItemBySid(sid)!.pos));
        game.Pass(.3);
        return PieceTip!;
    }

    /// <summary>Clicks, and waits for the server.</summary>
    protected void Press(Component screen, string path)
    {
        game.Click(screen, path);
        game.Pass(.3);
    }

    /// <summary>Seeds the dice so that the next attempt to strengthen comes out that way.</summary>
    protected void Fix(bool luck) => game.OnServer(me => me.Server.Dice.Seed(
        Enumerable.Range(0, 1000).First(seed => new Random(seed).NextDouble() is var roll && (luck ? roll < .1 : roll > .95))));
}
