namespace Server;

/// <summary>The residents' part in the draw. They take turns, so that it costs no luck.</summary>
sealed partial class Looting
{
    const int earlierDraws = 3, sharesAtOnce = 2;

    /// <summary>The part of a prize's shares that they hold when its sale begins, and at the draw.</summary>
    const double firstPart = .15, lastPart = .6;

    void LetResidentsPlay(Realm realm, ShareDraw draw)
    {
        var residents = World.ResidentsOn(realm);
        if (residents.Count == 0) return;
        Player InTurn(long turn) => residents[(int)((draw.DrawsAt / day + turn) % residents.Count)];

        if (draw.Winners.Count == 0)
            foreach (int daysAgo in Enumerable.Range(1, earlierDraws))
                foreach (var prize in Prizes)
                    for (int won = 0; won < prize.RewardNum; won++)
                        draw.Winners.Add(Win(prize, InTurn(draw.Winners.Count).Name, draw.DrawsAt - daysAgo * day));

        if (Clock.Now > Before(draw, Prizes[0].StopBuyTime)) return;
        double part = double.Lerp(lastPart, firstPart, (double)(draw.DrawsAt - Clock.Now) / day);
        foreach (var prize in Prizes)
            while (draw.Sold(prize.Id, stake => stake.IsResident) < prize.MaxBuyNum * part
                && draw.Sold(prize.Id) + sharesAtOnce <= prize.MaxBuyNum)
                Sell(InTurn(draw.Stakes.Count), draw, prize, sharesAtOnce);
    }
}
