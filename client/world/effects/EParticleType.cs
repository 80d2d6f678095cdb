/// <summary>Whose an effect is; each kind has a limit of its own.</summary>
public enum EParticleType { Unknown, User, Player, UserPet, PlayerPet, Monster, UI, Static, Other }
