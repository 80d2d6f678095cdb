namespace Server;

/// <summary>Makes one better item of several. A result is bound if any of its pieces was.</summary>
sealed class Combining : Feature
{
    [Table("Item")]
    sealed record Recipe(int NewSid, int CostNum, int CostSum, int ExtraCostItem, int ExtraCostNum);

    /// <summary>The chosen material is used up first, as the client shows it; its twin makes up for the rest.</summary>
    [On]
    void Combine(Player player, CGComposeItem wish)
    {
        Call.IfRefused(new GCPushComposeItem { Result = 0 });
        var recipe = Tables.Get<Recipe>(wish.Sid);
        Require(wish.Num > 0 && recipe is { NewSid: > 0, CostNum: > 0 }, Refusal.NoClick);
        var material = Tables.Get<ItemRow>(wish.Sid);
        bool isGem = material.Type == Gems.ItemType;
        if (isGem) Get<Functions>().RequireOpen(player, Gems.Function);
        int freeResults = (int)(TakePieces(player, material, (long)recipe.CostNum * wish.Num) / recipe.CostNum);
        if (isGem && material.BindingWay == 1) freeResults = 0;       // the player has chosen the bound gem as his result
        var fee = Goods.Money(Stat.Coin, recipe.CostSum) + Goods.Item(recipe.ExtraCostItem, recipe.ExtraCostNum);
        var results = Results(recipe, bound: true, wish.Num - freeResults) + Results(recipe, bound: false, freeResults);
        player.Trade(pay: fee * wish.Num, get: results, GoodsSource.Make);
        player.Send(new GCPushComposeItem { Result = 1 });
    }

    /// <summary>Gives the number of unbound ones among them.</summary>
    static long TakePieces(Player player, ItemRow material, long needed)
    {
        var bag = player.Kept<Bag>();
        int standIn = material.Type == Gems.ItemType ? material.ItemComplement : material.Twin;     // an unbound gem has none
        var stacks = bag.Stacks.Where(stack => stack.Kind == EnumBID.Item && (stack.Id == material.Id || stack.Id == standIn));
        long free = 0;
        foreach (var stack in stacks.OrderBy(stack => (stack.Id != material.Id, stack.Count)).TakeWhile(_ => needed > 0))
        {
            int taken = (int)Math.Min(needed, stack.Count);
            bag.Use(player, stack, taken);
            needed -= taken;
            if (!stack.Bound) free += taken;
        }
        Require(needed == 0, Texts.TooFewItems);
        return free;
    }

    Goods Results(Recipe recipe, bool bound, int count)
    {
        var row = Tables.Get<ItemRow>(recipe.NewSid);
        bool fits = row.BindingWay == 1 == bound;
        return Goods.Item(fits || Tables.Find<ItemRow>(row.Twin) is null ? row.Id : row.Twin, count);
    }
}
