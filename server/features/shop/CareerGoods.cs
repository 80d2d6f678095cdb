namespace Server;

/// <summary>Rewards that differ by career: entries of "profession,kind,id,count,race", where 0 stands for any profession or race.</summary>
public sealed record CareerGoods(string Text, int[][] Entries)
{
    const int lastOfFirstRace = 3;

    public static CareerGoods Parse(string text) => new(text, Columns.Read<int[][]>(text));

    public Goods For(Player player)
    {
        int profession = player.Role.Profession, race = profession <= lastOfFirstRace ? 1 : 2;
        var his = Entries.Where(entry => (entry[0] == 0 || entry[0] == profession) && (entry[4] == 0 || entry[4] == race));
        return Goods.Parse(string.Join('|', his.Select(entry => $"{entry[1]},{entry[2]},{entry[3]}")));
    }
}
