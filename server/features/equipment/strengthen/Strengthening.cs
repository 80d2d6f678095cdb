/*
 * Raises the strengthening level of worn pieces and grants a bonus for a suit. StrengthenRow is
 * looked up by level: the row above the present one sets price, chance and loss, and the row of
 * the lowest worn piece sets the bonus. Strengthen pays and then rolls, while UseCharm lifts one
 * level without a roll; both pass through Next for the limit and end in Equipment.Changed.
 */
namespace Server;

/// <summary>A strengthening level: what the attempt to reach it costs and risks, and what it gives.</summary>
/// <param name="Materials">Type of the piece, bound item, free item, count.</param>
[Table("EquipStrengthen")]
public sealed record StrengthenRow(
    int Id, [Column("itemId")] int[][] Materials, Stat MoneyType, int MoneyNum, int SuccessRate, int AddRate, int FixVal,
    [Column("reduceLV")] int LevelsLost, [Column("priorProtectItemId")] int Ward, [Column("protectUseNum")] int Wards,
    int SuitLimit, Dictionary<Stat, long> SuitAttr)
{
    /// <summary>Rates count in ten-thousandths.</summary>
    public const float Whole = 10_000;

    /// <summary>In single precision, as clients show it.</summary>
    public int Raise(int value) => (int)MathF.Floor((AddRate / Whole + 1) * value) + FixVal;

    /// <summary>
    /// Only the bound item of a matching entry is named in the price. For type 1, an entry 1, 50,
    /// 60, 3 asks for three of item 50, and the money is added to that.
    /// </summary>
    public Goods Price(int type) =>
        [.. Materials.Where(entry => entry[0] == type).Select(entry => new Good(EnumBID.Item, entry[1], entry[3])),
            .. Goods.Money(MoneyType, MoneyNum)];
}

/// <summary>Strengthens worn pieces, by luck or by a charm, and rewards a suit that is all strengthened.</summary>
sealed class Strengthening : Feature
{
    const int charmKind = 512;

    /// <param name="StringParam">Of a charm: "level bound|parts".</param>
    [Table("Item")]
    sealed record CharmRow(int Id, int TypeDetail, string StringParam);

    protected internal override void AddTo(Sums sums, Figure figure)
    {
        if (figure is not Player player || player.Kept<Worn>().Pieces.Values is not { Count: > 0 } worn) return;
        // The weakest piece decides: levels 7, 9 and 5 look up row 5, and only that row's bonus
        // counts. Without such a row, or with fewer pieces worn than its SuitLimit, there is none.
        var suit = Tables.Find<StrengthenRow>(worn.Min(piece => piece.Strengthened));
        if (suit is not null && worn.Count >= suit.SuitLimit) sums.Add(suit.SuitAttr);
    }

    [On]
    void Strengthen(Player player, CGStrengthenEquip request)
    {
        var wish = request.EquipStrengthen;
        var piece = Get<Equipment>().For(Upgrade.Strengthen, player, wish.Gid, wish.Pid);
        var next = Next(piece);
        // Asking for protection has no effect at a level that takes no wards.
        bool warded = wish.IsProtect == 1 && next.Wards > 0;
        // Everything is paid before the roll, so materials and wards are spent whether it succeeds
        // or not.
        player.Trade(pay: next.Price(Tables.Get<PieceRow>(piece.Id).Type) + Goods.Item(next.Ward, warded ? next.Wards : 0));
        bool succeeded = Dice.Chance(next.SuccessRate, StrengthenRow.Whole);
        // An unprotected failure at level 5 with two levels lost leaves 3, and the level never
        // falls below 0. A warded failure changes nothing.
        if (succeeded) piece.Strengthened++;
        else if (!warded) piece.Strengthened = Math.Max(0, piece.Strengthened - next.LevelsLost);
        Get<Equipment>().Changed(player, piece, PieceAction.Strengthen, succeeded);
    }

    [On]
    void UseCharm(Player player, CGItemAddEquipGodLevel wish)
    {
        // Set before the first check, so that any refusal below is answered with Result 0.
        Call.IfRefused(new GCItemAddEquipGodLevelResult { Result = 0 });
        var piece = Get<Equipment>().For(Upgrade.Strengthen, player, wish.Gid, wish.Pid);
        var charm = Tables.Get<CharmRow>(wish.Sid);
        Require(charm.TypeDetail == charmKind, Refusal.NoClick);
        // A charm read as bound 10 and parts 1 and 3 serves a piece on part 3 at level 9, but not
        // at 10. Text that doesn't have this shape serves nothing.
        bool serves = Columns.Read<int[][]>(charm.StringParam) is [[var bound], var parts, ..] && piece.Strengthened < bound
            && parts.Contains(wish.Gid);
        Require(serves, Refusal.Silent);
        // Next refuses a piece at its own limit before the charm is paid for.
        piece.Strengthened = Next(piece).Id;
        player.Trade(pay: Goods.Item(charm.Id));
        Get<Equipment>().Changed(player, piece, PieceAction.Strengthen);
        player.Send(new GCItemAddEquipGodLevelResult { Result = 1 });
    }

    /// <summary>
    /// Row ids are levels, so a piece at 4 gets row 5; a piece at its kind's limit is refused.
    /// </summary>
    StrengthenRow Next(Piece piece)
    {
        Require(piece.Strengthened < Tables.Get<PieceRow>(piece.Id).MostStrengthened, Texts.EquipAtItsBest);
        return Tables.Get<StrengthenRow>(piece.Strengthened + 1);
    }
}
