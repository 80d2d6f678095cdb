namespace Server;

/// <summary>What every programme of rewards does.</summary>
static class Claims
{
    /// <summary>Gives a reward and notes it as taken, or refuses because it is.</summary>
    public static void ClaimOnce(this Player player, HashSet<int> taken, int id, Goods reward)
    {
        Require(taken.Add(id), Texts.Claim_Taken);
        player.Trade(get: reward, source: GoodsSource.Award);
    }
}
