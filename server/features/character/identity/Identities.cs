namespace Server;

/// <summary>A player has chosen an identity, or has reached another level in it.</summary>
public sealed record RoseInIdentity : Deed;

/// <summary>One level of an identity.</summary>
/// <param name="NextId">0 at the top.</param>
/// <param name="SkillId">Negative for none.</param>
[Table("IdentityLevelGrow")]
public sealed record IdentityLevelRow(
    int Id, [Column("identity")] int Camp, int Level, int NextId, int NextExp, int SkillId, int Capacity, int ProfitSpace);

/// <summary>A character's side in the caravan trade. Level and outfit stay his when he changes it.</summary>
public sealed class Identity
{
    /// <summary>0 until he has chosen, like the level and the stage.</summary>
    public int Camp;

    public int Level, Exp;

    /// <summary>The row of the outfit's stage.</summary>
    public int Stage;

    /// <summary>At this stage.</summary>
    public Dictionary<Stat, int> Trained = [];
}

/// <summary>Lets players choose and change their identity, turns its experience into levels, and gives what its skills add.</summary>
public sealed class Identities : Feature
{
    const int changeCost = 2027, expForKills = 92002;       // settings
    const int function = 206;
    const float besideCaravan = 30;     // metres
    const int levelsPerResidentsLevel = 12;

    /// <summary>None without an identity.</summary>
    public IdentityLevelRow? RowOf(Player player) => Reached(player).LastOrDefault();

    /// <summary>Experience of his identity, if he has one that can still rise.</summary>
    public void Give(Player player, int exp)
    {
        if (RowOf(player) is not { NextId: > 0 } row || exp <= 0) return;
        var identity = player.Kept<Identity>();
        long left = (long)identity.Exp + exp;
        if (left < row.NextExp) player.Send(new GCIdentityExp { Exp = (int)left });
        while (row.NextId > 0 && left >= row.NextExp)
        {
            left -= row.NextExp;
            row = Tables.Get<IdentityLevelRow>(row.NextId);
            int within = row.NextId > 0 && left < row.NextExp ? (int)left : 0;
            var rise = new GCIdentityLevelUp { IdentityId = row.Id, Exp = within, Capacity = row.Capacity, ProfitSpace = row.ProfitSpace };
            if (row.SkillId > 0) rise.AddSkillIds(row.SkillId);
            player.Send(rise);
        }
        bool rose = row.Level > identity.Level;
        (identity.Level, identity.Exp) = (row.Level, row.NextId > 0 ? (int)left : row.NextExp);
        if (row.NextId <= 0) Tell(player);      // fills the last bar without a tip of experience that he never gained
        if (rose) player.Did(new RoseInIdentity());
    }

    protected internal override void AddTo(Sums sums, Figure figure)
    {
        if (figure is not Player player) return;
        foreach (int skill in SkillsOf(player)) sums.Add(Tables.Get<SkillRow>(skill).Gains);
    }

    /// <summary>Clients take a push without an identity for a mistake.</summary>
    [Tells(Arrival.Character)]
    void Tell(Player player)
    {
        if (RowOf(player) is not { } row) return;
        var push = new GCLoginPushIdentity
        {
            Type = row.Camp, IdentityId = row.Id, Exp = player.Kept<Identity>().Exp, Capacity = row.Capacity, ProfitSpace = row.ProfitSpace,
            IdentityEquip = Get<IdentityOutfits>().Record(player),
        };
        foreach (int skill in SkillsOf(player)) push.AddSkillIds(skill);
        player.Send(push);
    }

    /// <summary>The push goes first: the answer opens the identity's screen, but tells nothing of it.</summary>
    [On]
    void Choose(Player player, CGSelectidentity wish)
    {
        var identity = player.Kept<Identity>();
        Require(wish.Type != identity.Camp && Tables.All<IdentityLevelRow>().Any(row => row.Camp == wish.Type), Refusal.Silent);
        Get<Functions>().RequireOpen(player, function);
        if (identity.Camp == 0) Begin(identity, level: 1);
        else player.Trade(pay: Tables.Setting<Goods>(changeCost));
        identity.Camp = wish.Type;
        Tell(player);
        player.Send(new GCSelectIdentity { Result = 1, Type = wish.Type, EquipId = Get<IdentityOutfits>().PieceOf(player) });
        player.Did(new RoseInIdentity());
    }

    /// <summary>
    /// Fights count only in the identity's own attack mode. Away from a caravan only great foes do, and as little as others beside one.
    /// </summary>
    [On]
    void Learn(Player player, Killed deed)
    {
        if (player.Sheet[Stat.PKMode] != player.Kept<Identity>().Camp || Tables.Setting<int[]>(expForKills) is not [var usual, var great])
            return;
        bool isGreat = deed.Victim is Player || deed.Victim.IsBoss;
        if (Get<Cars>().All.Any(car => !car.HasArrived && car.Place == player.Place && car.DistanceTo(player) < besideCaravan))
            Give(player, isGreat ? great : usual);
        else if (isGreat) Give(player, usual);
    }

    /// <summary>For a resident, who needs neither the level nor the price.</summary>
    public void Assume(Player resident, int camp)
    {
        var identity = resident.Kept<Identity>();
        if (identity.Camp == 0) Begin(identity, Math.Max(1, resident.Level / levelsPerResidentsLevel));
        identity.Camp = camp;
        resident.Did(new RoseInIdentity());
    }

    /// <summary>A resident comes with that of his row, unless he is in a player's team, which may have needed another.</summary>
    [On]
    void Return(Player resident, LoggedIn deed)
    {
        if (Residents.RowOf(resident) is not { Identity: > 0 and var camp } || resident.Kept<Identity>().Camp == camp) return;
        if (Get<Teams>().Of(resident) is not { HasRealPlayer: true }) Assume(resident, camp);
    }

    void Begin(Identity identity, int level) => (identity.Level, identity.Stage) = (level, Tables.All<OutfitStageRow>().First().Id);

    IEnumerable<IdentityLevelRow> Reached(Player player) => player.Kept<Identity>() is { Camp: not 0 } identity
        ? Tables.All<IdentityLevelRow>().Where(row => row.Camp == identity.Camp && row.Level <= identity.Level)
        : [];

    IEnumerable<int> SkillsOf(Player player) => Reached(player).Select(row => row.SkillId).Where(skill => skill > 0);
}
