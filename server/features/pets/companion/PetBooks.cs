namespace Server;

/// <summary>Lets the books of a pet's forms grow on what they are fed, and gives its master their attributes.</summary>
sealed class PetBooks : Feature
{
    const int function = 705, once = 0, untilNextLevel = 1;

    /// <param name="Food">Bound item, free item, and the experience that one gives.</param>
    [Table("PetBook")]
    sealed record LevelRow(
        int Id, [Column("idHandBook")] int Group, int Next, bool IsOpen, int LevelExp, [Column("petId")] int[][] Forms, int UnlockPetLevel,
        Dictionary<Stat, long> AttributeBase, Dictionary<Stat, long> AttributeLevel, [Column("costItem")] int[][] Food);

    sealed record Progress(int Row, int Exp);

    /// <summary>By book; one that was never fed has no entry.</summary>
    sealed class FedBooks { public Dictionary<int, Progress> Books = []; }

    protected internal override void AddTo(Sums sums, Figure figure)
    {
        if (figure is not Player player) return;
        foreach (var progress in player.Kept<FedBooks>().Books.Values) sums.Add(Attributes(progress));
    }

    /// <summary>Without its record, a client can't feed a book.</summary>
    [Tells(Arrival.Pets)]
    void Tell(Player player)
    {
        var push = new GCPushPetBookInfo { Operate = 0 };
        foreach (int group in Tables.All<LevelRow>().Where(row => row.IsOpen).Select(row => row.Group).Distinct())
            push.AddPetBooks(Record(Of(player, group)));
        player.Send(push);
    }

    [On]
    void Feed(Player player, CGAddPetBookExp wish)
    {
        Get<Functions>().RequireOpen(player, function);
        var (pet, asked) = (Pets.Own(player), Tables.Get<LevelRow>(wish.TemplateID));
        Require(asked.IsOpen && wish.Type is once or untilNextLevel);
        var before = Of(player, asked.Group);
        var row = Tables.Get<LevelRow>(before.Row);
        Require(row.Next != 0, Texts.GrowthAtTop);
        Require(pet.Level >= row.UnlockPetLevel, Texts.PetLevelTooLow, row.UnlockPetLevel);
        Require(row.Forms.All(form => pet.Forms.Contains(form[0])));

        int worth = Need(Array.Find(row.Food, entry => entry[0] == wish.Item))[2];
        int eaten = 1;
        while (wish.Type == untilNextLevel && before.Exp + eaten * worth < row.LevelExp && player.CanPay(Goods.Item(wish.Item, eaten + 1)))
            eaten++;
        player.Trade(pay: Goods.Item(wish.Item, eaten));
        int exp = before.Exp + eaten * worth;
        while (row.Next != 0 && exp >= row.LevelExp) (exp, row) = (exp - row.LevelExp, Tables.Get<LevelRow>(row.Next));

        var after = player.Kept<FedBooks>().Books[row.Group] = new(row.Id, row.Next == 0 ? 0 : exp);
        player.Send(new GCAddPetBookExpResult { Result = 1, TemplateID = before.Row, PetBook = Record(after) });
    }

    Progress Of(Player player, int group) => player.Kept<FedBooks>().Books.GetValueOrDefault(group)
        ?? new(Tables.All<LevelRow>().First(row => row.Group == group && row.IsOpen).Id, 0);

    IEnumerable<KeyValuePair<Stat, long>> Attributes(Progress progress)
    {
        var row = Tables.Get<LevelRow>(progress.Row);
        return [.. row.AttributeBase, .. row.AttributeLevel.Select(gain => KeyValuePair.Create(gain.Key, gain.Value * progress.Exp))];
    }

    PetBook Record(Progress progress) => new()
    {
        TemplateID = progress.Row, Exp = progress.Exp, GroupID = Tables.Get<LevelRow>(progress.Row).Group,
        Power = (int)Get<Power>().Of(Attributes(progress)),
    };
}
