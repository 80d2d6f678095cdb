/// <summary>The player chooses one of his characters.</summary>
public sealed class SelectRolesState() : CharactersState(EnumUIType.SelectRoleUI);
