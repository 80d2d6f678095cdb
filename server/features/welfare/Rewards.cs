namespace Server;

/// <summary>
/// A column of goods that depend on who gets them: "profession,kind,id,count" or, with a race behind, five numbers. 0 is any.
/// </summary>
public sealed class Rewards
{
    const int lastOfFirstRace = 3;

    readonly (int Profession, int Race, Goods Goods)[] entries;

    Rewards((int, int, Goods)[] entries) => this.entries = entries;

    public static Rewards Parse(string text) => new(Array.ConvertAll(Columns.Read<int[][]>(text), numbers => numbers switch
    {
        [var profession, var kind, var id, var count, .. { Length: <= 1 } race] =>
            (profession, race.FirstOrDefault(), Goods.Parse($"{kind},{id},{count}")),
        _ => throw new FormatException("A reward has four or five numbers."),
    }));

    public Goods For(Player player)
    {
        int profession = player.Role.Profession, race = profession <= lastOfFirstRace ? 1 : 2;
        var his = entries.Where(entry => (entry.Profession == 0 || entry.Profession == profession)
            && (entry.Race == 0 || entry.Race == race));
        return [.. his.SelectMany(entry => entry.Goods)];
    }
}
