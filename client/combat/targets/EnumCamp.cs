/// <summary>How someone stands to the player.</summary>
public enum EnumCamp { UnFriendly = -1, Neutral = 0, Friendly = 1, WarGroup = 10, Team = 11, SelfPet = 12, Self = 13 }
