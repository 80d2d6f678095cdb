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
        Require(CanPassOn(player, giver, heir), Refusal.NoClick);
        var upgrades = Best(giver, heir);
        Require(upgrades != (heir.Strengthened, heir.Refined, heir.Washed), Texts.Equip_Extra_Not_Have_Prop);
        player.Trade(pay: Goods.Money(Stat.LockYuanBao, Price(heir)));

        (heir.Strengthened, heir.Refined, heir.Washed) = upgrades;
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

    /// <summary>Where it costs nothing; whether the giver has nothing left that another could inherit.</summary>
    public bool PassOnFreely(Player player, Piece giver, Piece heir)
    {
        if (!giver.HasUpgrades) return true;
        if (!CanPassOn(player, giver, heir) || Price(heir) > 0) return false;
        (heir.Strengthened, heir.Refined, heir.Washed) = Best(giver, heir);
        return true;
    }

    bool CanPassOn(Player player, Piece giver, Piece heir)
    {
        var (to, from) = (Tables.Get<PieceRow>(heir.Id), Tables.Get<PieceRow>(giver.Id));
        return from.Allows(Upgrade.Inherit) && from.Part == to.Part && from.ValueLevel <= to.ValueLevel && from.Fits(player.Role.Profession);
    }

    (int Strengthened, int Refined, List<WashLine> Washed) Best(Piece giver, Piece heir)
    {
        var to = Tables.Get<PieceRow>(heir.Id);
        return (Math.Max(heir.Strengthened, Math.Min(giver.Strengthened, to.MostStrengthened)),
            Math.Max(heir.Refined, Math.Min(giver.Refined, to.MostRefined)),
            giver.WashedPower() > heir.WashedPower() ? giver.Washed : heir.Washed);
    }

    int Price(Piece heir)
    {
        var row = Tables.Get<PieceRow>(heir.Id);
        return Tables.Setting<int>(pricePerGrade) * Math.Max(0, row.ValueLevel - freeGrades)
            + Tables.Setting<int>(pricePerQuality) * Math.Max(0, row.Quality - freeQualities);
    }
}
