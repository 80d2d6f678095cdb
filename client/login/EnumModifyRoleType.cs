/// <summary>What players can have changed about their character for a price.</summary>
public enum EnumModifyRoleType { SwitchProfession = 1, SwitchSex = 2 }
