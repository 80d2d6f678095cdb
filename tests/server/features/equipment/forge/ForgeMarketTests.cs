/*
 * Checks for each recipe, in both ways of forging, that nobody can buy the materials, forge a
 * piece and sell it to residents at a profit. The forging goes through the client's packet, so the
 * piece that is priced is one that the server really made.
 */
using com.quarn.common.message;
using Server;

namespace Tests.ServerRoom;

public class ForgeMarketTests
{
    [Table("EquipForge")]
    sealed record RecipeRow(
        int Id, Goods CommonCost1, Goods CommonCost2, Goods CommonCost3, [Column("strengthenCost4")] Goods PlusCost, [Column("cost5")] int Silver);

    [Fact]
    public void No_recipe_turns_goods_of_the_market_into_a_piece_for_which_residents_pay_more()
    {
        const int percentAfterTax = 90;
        using var test = new TestServer(new() { Level = 60 });
        var lin = test.Join();
        var (tables, buyers) = (test.Server.Tables, test.Server.Features.Get<Townsfolk>());
        var recipes = tables.All<RecipeRow>().SelectMany(recipe => new[] { (recipe, Kind: 1), (recipe, Kind: 2) });
        foreach (var (recipe, kind) in recipes)
        {
            // The second kind costs the extra goods on top of the common ones.
            var costs = recipe.CommonCost1 + recipe.CommonCost2 + recipe.CommonCost3 + (kind == 2 ? recipe.PlusCost : Goods.None);
            test.Do(lin, me =>
            {
                // An empty bag makes the forged piece the one stack left, which Single below
                // relies on.
                me.Kept<Bag>().Stacks.Clear();
                me.Trade(get: costs + Goods.Money(Stat.Coin, recipe.Silver));
            });
            lin.Hear(new CGMakeEquip { Id = recipe.Id, Type = kind });
            var forged = test[lin].Kept<Bag>().Stacks.Single();
            long spent = costs.Sum(cost => cost.Count * SalesRow.Of(tables, tables.Get<ItemRow>(cost.Id).Twin)!.Price);
            // The silver isn't counted in what was spent, which makes the bound stricter. If
            // residents pay 1000 at most, 900 remain after tax, and the goods must cost more than
            // that.
            Assert.True(MostPaid(forged) * percentAfterTax / 100 < spent, $"Recipe {recipe.Id} costs {spent} and brings {MostPaid(forged)}.");
            // Without this a piece that nobody buys would pass, since 0 is less than any cost.
            Assert.True(MostPaid(forged) >= 60);
        }

        // Tries each price from 10 to 5000 in steps of ten and takes the highest at which
        // residents would buy, or 0 if there is none.
        int MostPaid(BagStack piece) => test.Server.Ask(() => Enumerable.Range(1, 500).Select(tens => tens * 10)
            .LastOrDefault(price => buyers.WhenTheyBuy(test[lin], new() { Goods = piece, Price = price }) > 0));
    }
}
