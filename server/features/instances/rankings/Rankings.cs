namespace Server;

/// <summary>Answers for all ranking lists. A feature adds its own in Start; one that nobody has added is empty.</summary>
public sealed class Rankings : Feature
{
    public const int Length = 50;
    const long period = 5 * TimeSpan.MillisecondsPerMinute;

    /// <summary>A client whose clock runs a little ahead asks early, and must get a time that lies ahead for it too.</summary>
    const long clockSlack = 5 * TimeSpan.MillisecondsPerSecond;

    readonly Dictionary<int, Func<Realm, IEnumerable<RankInfo>>> lists = [];

    /// <summary>A list of a realm's characters, present or not; who has no score above 0 isn't in it.</summary>
    /// <param name="write">Puts the score into the columns of this list.</param>
    public void Add(int type, Func<Player, long> score, Action<RankInfo, Player, long>? write = null) =>
        Add(type, realm => Best(realm, score).Select(place =>
        {
            var row = Row(place.Player);
            write?.Invoke(row, place.Player, place.Score);
            return row;
        }));

    /// <summary>A list of any other kind, first place first.</summary>
    public void Add(int type, Func<Realm, IEnumerable<RankInfo>> rows) => lists.Add(type, rows);

    /// <summary>Of equal scores the older character is ahead.</summary>
    public IEnumerable<(Player Player, long Score)> Best(Realm realm, Func<Player, long> score) => Server.Players.RolesOn(realm).ToList()
        .Select(role => Server.Players.Character(realm, role.Id)!)
        .Select(player => (Player: player, Score: score(player)))
        .Where(place => place.Score > 0)
        .OrderByDescending(place => place.Score).ThenBy(place => place.Player.Id)
        .Take(Length);

    /// <summary>His place among the best, from 1; 0 when he isn't one of them.</summary>
    public int PlaceOf(Player player, Func<Player, long> score) =>
        Best(player.Realm, score).Select(place => place.Player.Id).ToList().IndexOf(player.Id) + 1;

    /// <summary>A resident's score in what he doesn't really play: always the same, at most the best, and more at a high level.</summary>
    /// <param name="contest">Any number; each gives another order.</param>
    public static long Rival(Player resident, int contest, long best)
    {
        const double fullLevel = 80;
        double luck = Math.Abs(Math.Sin(resident.Id * 7.3 + contest * 1.7));
        return (long)(best * Math.Min(1, resident.Level / fullLevel) * (1 + luck) / 2);
    }

    /// <summary>What every list says of a player.</summary>
    public RankInfo Row(Player player) => new()
    {
        PlayerId = player.Id, PlayerName = player.Name, Level = player.Level, Career = player.Role.Profession,
        WarGroupName = Get<WarGroups>().Of(player)?.Name ?? "", BattleNum = (int)player.Sheet[Stat.Fighting],
        TitleId = (int)player.Sheet[Stat.HonorTitle], PeakLevel = (int)player.Sheet[Stat.PeakLevel], VipLevel = Get<Vips>().LevelOf(player),
    };

    [On]
    void Answer(Player player, CGGetRankListMsg wish)
    {
        var result = new GCRankListResult { Type = wish.Type, NextRefreshTime = ((Clock.Now + clockSlack) / period + 1) * period };
        foreach (var row in lists.GetValueOrDefault(wish.Type)?.Invoke(player.Realm).Take(Length) ?? []) result.AddRankInfo(row);
        player.Send(result);
    }
}
