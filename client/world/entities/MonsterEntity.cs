/// <summary>Monsters have no behaviour of their own here: the registry builds them as <see cref="NPCEntity"/>.</summary>
public sealed class MonsterEntity : CharacterEntity;
