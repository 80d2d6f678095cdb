/// <summary>What a <see cref="NumeralChange"/> shows: a number that counts, or the fight power with how much it has changed.</summary>
public enum NumeralChangeType { NumeralChange_None, NumeralChange_Nomal, NumeralChange_FightValue }
