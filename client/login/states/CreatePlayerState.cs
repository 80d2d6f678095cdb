/// <summary>The player makes a new character.</summary>
public sealed class CreatePlayerState() : CharactersState(EnumUIType.CreatePlayerUI);
