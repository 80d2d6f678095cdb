namespace Server;

/// <summary>What makes somebody as strong as players.</summary>
public enum Situation
{
    DungeonFoe, QuestFoe, IdentityBoss, ContestBoss, Robber, RobberHunter, Shade, RingRival, WallRival, WallMate, CaravanFoe,
    RiteRival, WardenHunter, StormedOuterGate, StormedInnerGate, StormedHeart, StormedDefender, StormingMate, HeldOuterGate, HeldInnerGate,
    HeldHeart, HoldingMate, Besieger, OilThrower,
}

/// <summary>By whom a strength is measured.</summary>
public enum Measure { Plain, Own, Player }

/// <summary>How strong a figure is made in a situation, in per cent of its measure.</summary>
/// <param name="From">The player's level from which on this row counts.</param>
/// <param name="Below">So many levels below him is its measure.</param>
/// <param name="Force">Of its blows; 0 leaves them as they are.</param>
[Table("Strength")]
public sealed record StrengthRow(Situation Situation, int From, Measure Of, int Below, int Health, int Force);
