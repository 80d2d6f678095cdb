/*
 * Manages the outfit that goes with a player's identity: its stage, the training of its
 * attributes, and the piece that others see. Train raises one attribute towards its cap for a
 * price, and Advance moves to the next stage once the caps are reached. The state lies in
 * Identity, where Trained covers the present stage only. AddTo therefore rebuilds the whole bonus
 * from the piece, the caps of earlier stages and the present training.
 */
namespace Server;

/// <summary>A player has trained his identity's outfit.</summary>
public sealed record TrainedOutfit : Deed;

/// <param name="Attributes">Each: the attribute, its cap, and what one training adds.</param>
/// <param name="Pieces">The row of equipment for each camp.</param>
[Table("IdentityEquip")]
sealed record OutfitStageRow(
    int Id, [Column("equipLevel")] int Stage, [Column("addatt")] int[][] Attributes, [Column("costItemId")] Goods TrainingCost,
    [Column("priorItemId2")] Goods AdvanceCost, int IdentityLevelLimit, [Column("nextLevel")] int Next,
    [Column("equipId")] Dictionary<int, int> Pieces)
{
    /// <summary>
    /// Names the three numbers of an entry by position, so an entry with fewer than three fails
    /// when it is read.
    /// </summary>
    public IEnumerable<(Stat Stat, int Cap, int Step)> Trainable => Attributes.Select(entry => ((Stat)entry[0], entry[1], entry[2]));
}

/// <summary>Trains and advances the outfit of a player's identity, and gives him its attributes and its look.</summary>
sealed class IdentityOutfits : Feature
{
    /// <param name="Attribute">Each begins with the attribute and its value.</param>
    [Table("Equip")]
    sealed record OwnValuesRow(int[][] Attribute);

    /// <summary>0 without an identity.</summary>
    public int PieceOf(Player player) => StageOf(player)?.Pieces.GetValueOrDefault(player.Kept<Identity>().Camp) ?? 0;

    /// <summary>With the attributes that are still at 0: clients count a missing one as full.</summary>
    public IdentityEquip Record(Player player)
    {
        var identity = player.Kept<Identity>();
        // EquipId carries the row of the stage here, not the piece that PieceOf returns.
        var record = new IdentityEquip { EquipId = identity.Stage };
        foreach (var (stat, _, _) in StageOf(player)?.Trainable ?? [])
            record.AddIdentityAttrs(new() { Key = (int)stat, Value = identity.Trained.GetValueOrDefault(stat) });
        return record;
    }

    protected internal override void AddTo(Sums sums, Figure figure)
    {
        if (figure is not Player player || StageOf(player) is not { } stage) return;
        foreach (int[] own in Tables.Get<OwnValuesRow>(PieceOf(player)).Attribute) sums.Add((Stat)own[0], own[1]);
        // Earlier stages count at their full caps, because Advance demands these and then empties
        // Trained. With a cap of 100 in stage 1 and 30 trained in stage 2, the sum is 130.
        foreach (var (stat, cap, _) in Tables.All<OutfitStageRow>().Where(row => row.Stage < stage.Stage).SelectMany(row => row.Trainable))
            sums.Add(stat, cap);
        foreach (var (stat, value) in player.Kept<Identity>().Trained) sums.Add(stat, value);
    }

    protected internal override void Dress(ChangeEquipInfo looks, Player player)
    {
        if (PieceOf(player) is > 0 and var piece) looks.IdentityEquip = piece;
    }

    [On]
    void Train(Player player, CGIdentityEquipAddExp wish)
    {
        var (stage, trained) = (Need(StageOf(player), Refusal.NoClick), player.Kept<Identity>().Trained);
        // An attribute that the stage doesn't train gives a default entry with cap 0, and the next
        // check then refuses it.
        var (stat, cap, step) = stage.Trainable.FirstOrDefault(entry => (int)entry.Stat == wish.Type);
        Require(trained.GetValueOrDefault(stat) < cap, Texts.IdentitySingleTrainMax);
        player.Trade(pay: stage.TrainingCost);
        // The last training may add less than its step: 95 + 10 with a cap of 100 gives 100.
        trained[stat] = Math.Min(trained.GetValueOrDefault(stat) + step, cap);
        player.Send(new GCIdentityEquipAddExpResult { Result = 1, Type = wish.Type, Value = trained[stat] });
        player.Did(new TrainedOutfit());
    }

    [On]
    void Advance(Player player, CGIdentityEquipUp wish)
    {
        var (stage, identity) = (Need(StageOf(player), Refusal.NoClick), player.Kept<Identity>());
        // A missing attribute counts as 0, so one never trained also holds the advance back.
        Require(stage.Trainable.All(entry => identity.Trained.GetValueOrDefault(entry.Stat) >= entry.Cap), Texts.IdentityUseItemMustTrain);
        Require(identity.Level >= stage.IdentityLevelLimit, Texts.IdentityAdvanceLevelNotEnough);
        (identity.Stage, identity.Trained) = (Tables.Get<OutfitStageRow>(stage.Next).Id, []);
        // The variable still holds the stage he leaves, so the price is that stage's.
        player.Trade(pay: stage.AdvanceCost);
        var result = new GCIdentityEquipUpResult { Result = 1, EquipId = identity.Stage };
        // Record reads the new stage, so the client gets its attributes, all at 0.
        foreach (var attribute in Record(player).identityAttrsList) result.AddIdentityAttrs(attribute);
        player.Send(result);
    }

    /// <summary>
    /// Null while no row matches his stage, as before he has an identity. Callers then give nothing
    /// or refuse.
    /// </summary>
    OutfitStageRow? StageOf(Player player) => Tables.Find<OutfitStageRow>(player.Kept<Identity>().Stage);
}
