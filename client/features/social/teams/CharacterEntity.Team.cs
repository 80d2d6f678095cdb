/// <summary>What somebody is in the player's team.</summary>
public enum EnumTeamMemberType { None, Member, Leader }

/// <summary>A figure's place in the player's team.</summary>
public partial class CharacterEntity
{
    public EnumTeamMemberType GetTeamType() => TeamModule.GetMemberType(entityId);
}
