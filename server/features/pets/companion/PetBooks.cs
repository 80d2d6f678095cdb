namespace Server;

/// <summary>Lets the books of a pet's forms grow on what they are fed, and gives its master their attributes.</summary>
sealed class PetBooks : Feature
{
    const int function = 705;

    /// <summary>What a book's level has beside the columns of everything that grows.</summary>
    [Table("PetBook")]
    sealed record BookRow([Column("idHandBook")] int Group, [Column("petId")] int[][] Forms, int UnlockPetLevel);

    /// <summary>By book; one that was never fed has no entry.</summary>
    sealed class FedBooks { public Dictionary<int, Progress> Books = []; }

    GrowthRow[] Levels => field ??=
        [.. Tables.AllIn<GrowthRow>("PetBook").Select(row => row with { Group = Tables.Get<BookRow>(row.Id).Group })];

    protected internal override void AddTo(Sums sums, Figure figure)
    {
        if (figure is not Player player) return;
        foreach (var progress in player.Kept<FedBooks>().Books.Values) sums.Add(Of(player).Attributes(progress));
    }

    /// <summary>Without its record, a client can't feed a book.</summary>
    [Tells(Arrival.Pets)]
    void Tell(Player player)
    {
        var (push, books) = (new GCPushPetBookInfo { Operate = 0 }, Of(player));
        foreach (var progress in books.All) push.AddPetBooks(Record(books, progress));
        player.Send(push);
    }

    [On]
    void Feed(Player player, CGAddPetBookExp wish)
    {
        Get<Functions>().RequireOpen(player, function);
        var (pet, books) = (Pets.Own(player), Of(player));
        var (before, after) = books.Feed(wish.TemplateID, wish.Item, wish.Type, oneLevel: true);
        var fed = Tables.Get<BookRow>(before.Row);      // his own level, whichever he named; a refusal takes the feeding back
        Require(pet.Level >= fed.UnlockPetLevel, Texts.PetLevelTooLow, fed.UnlockPetLevel);
        Require(fed.Forms.All(form => pet.Forms.Contains(form[0])), Refusal.NoClick);
        player.Send(new GCAddPetBookExpResult { Result = 1, TemplateID = before.Row, PetBook = Record(books, after) });
    }

    Growing Of(Player player) => new(player, Levels, player.Kept<FedBooks>().Books);

    PetBook Record(Growing books, Progress progress) => new()
    {
        TemplateID = progress.Row, Exp = progress.Exp, GroupID = books.Row(progress.Row).Group,
        Power = (int)Get<Power>().Of(books.Attributes(progress)),
    };
}
