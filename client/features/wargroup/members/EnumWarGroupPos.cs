/// <summary>The ranks in a war group; a smaller number is a higher one.</summary>
public enum EnumWarGroupPos { Owner = 1, DeputyLeader, Walord, TeamLeader, Member = 10 }
