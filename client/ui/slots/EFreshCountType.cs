/// <summary>What a cost says: how much it takes, "owned/cost", or how much the player has.</summary>
public enum EFreshCountType { Normal, CostWithTotalNum, CostOnly, OwnNum }
