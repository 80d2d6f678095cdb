/// <summary>What an entity is to the game. Monsters count as Npc.</summary>
public enum EEntityType { Base, User, Player, Npc, Moster, Gather, Device, Drop, Pet, UserPet }
