/// <summary>How many instalments of the back reward the player has taken, and the day number of the last.</summary>
public readonly record struct RechargeBackInfo(int backNum, int day);
