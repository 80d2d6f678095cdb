/*
 * Merges the upgrades of a bag piece, the giver, into the worn piece of the same part, the heir.
 * The outcome is worked out first, so that a move without gain is refused before payment; then the
 * heir takes it and the giver is stripped. The giver is rated and sent to the client here, while
 * the heir goes through Equipment.Changed.
 */
namespace Server;

/// <summary>Moves the upgrades of a piece in the bag onto the worn one of its part.</summary>
sealed class Inheriting : Feature
{
    const int pricePerGrade = 3001, pricePerQuality = 3002;     // settings
    const int freeGrades = 4, freeQualities = 3;

    [On]
    void Inherit(Player player, CGExtendEquip wish)
    {
        var heir = Get<Equipment>().For(Upgrade.Inherit, player, wish.GidWear, wish.PidWear);
        var stack = player.Kept<Bag>().At(wish.Gid, wish.Pid);
        var giver = Need(stack.Piece, Refusal.NoClick);
        var (to, from) = (Tables.Get<PieceRow>(heir.Id), Tables.Get<PieceRow>(giver.Id));
        Require(from.Allows(Upgrade.Inherit) && from.Part == to.Part && from.ValueLevel <= to.ValueLevel
            && from.Fits(player.Role.Profession), Refusal.NoClick);
        // The heir never drops, and what it takes is capped by its own kind: with 5 on the heir,
        // 12 on the giver and a cap of 10 it gets 10. Refining follows the same rule.
        int strengthened = Math.Max(heir.Strengthened, Math.Min(giver.Strengthened, to.MostStrengthened));
        int refined = Math.Max(heir.Refined, Math.Min(giver.Refined, to.MostRefined));
        // Washed lines move as a whole set, never mixed; at equal power the heir keeps its own.
        var washed = giver.WashedPower() > heir.WashedPower() ? giver.Washed : heir.Washed;
        // An unchanged Washed is the very same list, so it compares equal here.
        Require((strengthened, refined, washed) != (heir.Strengthened, heir.Refined, heir.Washed), Texts.Equip_Extra_Not_Have_Prop);
        player.Trade(pay: Price(to));

        (heir.Strengthened, heir.Refined, heir.Washed) = (strengthened, refined, washed);
        // The giver gets new empty lists because the heir may now hold its old one; clearing that
        // in place would empty the heir's lines too.
        giver.Strengthened = 0;
        giver.Refined = 0;
        giver.Washed = [];
        giver.LastWash = [];
        giver.Rate(Tables);

        var cleared = new GCUpdateBackpackInfoList { Result = 1 };
        cleared.AddBackpackInfo(stack.Record(GoodsSource.WearOrOff));
        player.Send(cleared);
        Get<Equipment>().Changed(player, heir, PieceAction.Inherit);
    }

    /// <summary>
    /// Grades up to 4 and qualities up to 3 cost nothing. A piece of grade 6 and quality 4 costs
    /// two grade prices and one quality price.
    /// </summary>
    Goods Price(PieceRow row) => Goods.Money(Stat.LockYuanBao,
        Tables.Setting<int>(pricePerGrade) * Math.Max(0, row.ValueLevel - freeGrades)
        + Tables.Setting<int>(pricePerQuality) * Math.Max(0, row.Quality - freeQualities));
}
