/// <summary>The sides of the caravan trade. The numbers are also those of their rows and of their attack modes.</summary>
public enum EnumIdentityType { None = 0, BusinessMan = 11, ArmedEscort = 12, Robber = 13 }
