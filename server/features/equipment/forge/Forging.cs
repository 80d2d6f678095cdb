namespace Server;

/// <summary>A player has made a new piece.</summary>
public sealed record Forged : Deed;

/// <summary>Makes pieces from recipes; they carry their maker's name.</summary>
sealed class Forging : Feature
{
    const int function = 404, normal = 1, plus = 2;

    /// <param name="Normal">For each attribute the least and the most.</param>
    [Table("EquipForge")]
    sealed record Recipe(
        int EquipId, bool IsOpen, Goods CommonCost1, Goods CommonCost2, Goods CommonCost3,
        [Column("strengthenCost4")] Goods PlusCost, [Column("cost5")] int Silver,
        [Column("commonForgeAtt")] Dictionary<Stat, int[]> Normal,
        [Column("strengthenForgeAtt")] Dictionary<Stat, int[]> Plus);

    /// <summary>What the materials of a piece cost at the market, in gold; none for one that nobody can forge.</summary>
    public long? MaterialsOf(Piece piece)
    {
        if (Tables.All<Recipe>().FirstOrDefault(recipe => recipe.EquipId == piece.Id) is not { } recipe) return null;
        var costs = recipe.CommonCost1 + recipe.CommonCost2 + recipe.CommonCost3 + (piece.MakeType == plus ? recipe.PlusCost : Goods.None);
        return costs.Sum(cost =>
            cost.Count * (SalesRow.Of(Tables, cost.Id) ?? SalesRow.Of(Tables, Tables.Get<ItemRow>(cost.Id).Twin))?.Usual);
    }

    [On]
    void Forge(Player player, CGMakeEquip wish)
    {
        Get<Functions>().RequireOpen(player, function);
        var recipe = Tables.Get<Recipe>(wish.Id);
        Require(recipe.IsOpen && wish.Type is normal or plus, Refusal.NoClick);
        var (extra, ranges) = wish.Type == plus ? (recipe.PlusCost, recipe.Plus) : (Goods.None, recipe.Normal);
        player.Trade(pay: recipe.CommonCost1 + recipe.CommonCost2 + recipe.CommonCost3 + extra + Goods.Money(Stat.Coin, recipe.Silver));

        var stack = Bag.Make(player, new(EnumBID.Equip, recipe.EquipId, 1));
        var piece = stack.Piece!;
        piece.Roll(Dice, ranges);
        (piece.Maker, piece.MakeType) = (player.Name, wish.Type);
        piece.Rate(Tables);
        player.Kept<Bag>().PutIn(player, stack, GoodsSource.Make);
        player.Send(new GCMakeEquipResult { Result = 1, Sid = recipe.EquipId, Type = wish.Type });
        player.Did(new Forged());
    }
}
