/*
 * Compares the figures that a page shows with what the player then gains or pays. The test first
 * gives him what the deeds use up, then goes from the bag to the shop, the smithy and the market
 * stall. One Keeps checks a single value against a figure that was read beforehand; the other
 * reads the rises from a smithy page itself and checks the whole list of attributes. Both note the
 * old values first, so the deed has to come as an action that hasn't run yet.
 */
using System.Text.RegularExpressions;
using Engine;
using Engine.UI;
using Server;
using Tests.ClientRoom.Features.Equipment;
using static EnumAttributeType;
using static EnumEquipOperateUIType;
using static Tests.ClientRoom.Features.Equipment.Smithy;
using static Tests.ClientRoom.Features.Shop.ShopScreens;

namespace Tests.Whole;

/// <summary>Reads what a page promises, does the deed, and looks into purse, bag and sheet.</summary>
public sealed partial class PromiseTests() : SmithyGame(level: 30)
{
    const int wine = 11022, rankJade = 25102;

    static readonly EnumAttributeType[] onTheSheet =
        [MaxHP, MinPhysicalAttack, MaxPhysicalAttack, MinMagicAttack, MaxMagicAttack, PhysicalDefense, MagicDefense];

    [Fact]
    public void What_a_page_promises_is_what_happens()
    {
        Give($"{wine},1|{Sand},9|{Whetstone},9|{rankJade},9|{ore + free},3|2004,90000|2003,5000|2001,500");
        OpenBag();
        Keeps(MinPhysicalAttack, FirstFigure(ItemPrototype.Of(wine)!.Desc), () => Choose(wine, "usebtn"));

        var shop = game.Open<ShopUI>(EnumUIType.ShopUI, Mall, 3, -1, -1, -1, salve);
        game.Pass(.5);
        long price = FirstFigure(Node.FindComponent<ShopDetail>()!.Node.Find("total/money")!.Get<Label>()!.Text);
        Keeps(Coin, -price, () => Press(shop, "btnBuy"));
        Assert.Equal(1, Count(salve));
        shop.Close();

        Keeps(Refine, "BtnRefine1", hat);
        Keeps(Strengthen, "BtnStrengthen", hat);
        Keeps(Advance, "BtnAdvance", hat);

        MarketStallManager.Instance.OnSalePackItem(Bag.GetPackItemBySid(ore + free)!, openStallUI: true);
        var stall = game.Shown<MarketStallOnSaleUI>(EnumUIType.Panel_MarskStallOnSaleUI);
        game.Pass(.5);
        // The sum has to arrive within the 60 seconds that pass after the piece is put on sale.
        Keeps(Gold, FirstFigure(stall.Says("price/labSumPrice")), () =>
        {
            Press(stall, "btnOn");
            game.Pass(60);
        });
    }

    /// <summary>
    /// Colour tags go first, because their digits would be taken for the figure: "[00ff00]+50[-] of
    /// 80" becomes "+50 of 80" and gives 50. A text without digits throws.
    /// </summary>
    static long FirstFigure(string text) => long.Parse(Figure().Match(Colours().Replace(text, "")).Value);

    void Keeps(EnumAttributeType what, long promised, Action deed)
    {
        long before = Owned(what);
        deed();
        Assert.Equal((what, before + promised), (what, Owned(what)));
    }

    /// <summary>A page of the smithy says by how much each attribute rises.</summary>
    void Keeps(EnumEquipOperateUIType page, string button, int part)
    {
        var window = OpenSmithy(page, part);
        // Maps the shown name of an attribute to its rise: a label with "(+12)" that has a node
        // "name" beside it gives 12. The same name twice would throw.
        var promised = window.Node.GetAllBelow<Label>()
            .Where(label => Rise().IsMatch(label.Text) && label.Node.Parent!.Find("name") is not null)
            .ToDictionary(label => label.Node.Parent!.Find("name")!.Get<Label>()!.Text, label => long.Parse(Rise().Match(label.Text).Groups[1].Value));
        Assert.NotEmpty(promised);
        var before = onTheSheet.ToDictionary(what => what, Owned);
        Press(window, button);
        game.Pass(.5);
        // An attribute without a promise counts as a rise of 0 and must stay as it was; one at 100
        // with a promise of 12 must reach 112.
        Assert.Equal(onTheSheet.Select(what => (what, before[what] + promised.GetValueOrDefault(CharacterHelp.GetAttributeName((int)what)))),
            onTheSheet.Select(what => (what, Owned(what))));
        window.Close();
    }

    [GeneratedRegex(@"\d+")]
    private static partial Regex Figure();

    [GeneratedRegex(@"\[[^\]]*\]")]
    private static partial Regex Colours();

    [GeneratedRegex(@"\(\+(\d+)\)")]
    private static partial Regex Rise();
}
