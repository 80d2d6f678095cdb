namespace Server;

/// <summary>A prize of the share draw. The times of day are on the server's wall, and the first row's hold for all.</summary>
/// <param name="RewardNum">How many win it.</param>
/// <param name="VipBuyNum">The shares that one player may hold, by his VIP level.</param>
/// <param name="CostNum">How many can be bought at once.</param>
[Table("Looting")]
sealed record SharedPrizeRow(
    int Id, Goods Reward, int RewardNum, Goods Cost, int[] VipBuyNum, int MaxBuyNum, int[] CostNum,
    TimeOnly StartTime, TimeOnly UnlimitTime, TimeOnly StopBuyTime);

/// <summary>One purchase of shares.</summary>
sealed record Stake(int Prize, long Buyer, string Name, int Shares, bool IsResident);

sealed record DrawWinner(int Prize, string Name, long Time);

/// <summary>A realm's coming draw, and the winners of those before.</summary>
sealed class ShareDraw
{
    public long DrawsAt;
    public List<Stake> Stakes = [];
    public List<DrawWinner> Winners = [];

    public int Sold(int prize, Func<Stake, bool>? only = null) =>
        Stakes.Where(stake => stake.Prize == prize && (only?.Invoke(stake) ?? true)).Sum(stake => stake.Shares);

    public int HeldBy(Player player, int prize) => Sold(prize, stake => stake.Buyer == player.Id);
}
