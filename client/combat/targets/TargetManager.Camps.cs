/*
 * Works out how an entity stands to the user and turns that into a name colour or a selection
 * ring. GetTargetCamp starts from the camp table and lets identity, team, war group, enmity and
 * kills override it. GetTargetCampColor puts a killer's colour first and otherwise passes that
 * standing to GetColorByCamp. GetTargetCampEffectId chooses the ring by a shorter way, from the
 * boss flag or the camp table alone. Nothing is stored here: each call reads the current
 * attributes, so callers must ask again after a change.
 */
using static EnumAttributeType;

/// <summary>How others stand to the player, and the colours and rings that show it.</summary>
public sealed partial class TargetManager
{
    public EnumCamp GetTargetCamp(BaseEntity? entity)
    {
        // Without an entity or a user there is nothing to compare, so the answer is neutral.
        if (entity is null || EntityManager.User is not { } user) return EnumCamp.Neutral;
        int own = CampOf(user);
        // Both camps go through GetCampId, so that at the shrine the table is asked about the
        // shifted ids. Its -1, 0 and 1 match the first three values of EnumCamp.
        var relation = (EnumCamp)CampPrototype.GetRelation(GetCampId(own), GetCampId(CampOf(entity)));
        if (entity.entityId == user.entityId) return EnumCamp.Self;
        if (entity.GetEntityType() == EEntityType.UserPet) return EnumCamp.SelfPet;
        // Returns before the checks on camps and kills, so a team mate, or his pet, stays Team
        // even if he is an enemy by enmity or has killed.
        if (TeamModule.GetMember(PlayerBehind(entity)) is not null && entity != user) return EnumCamp.Team;

        if (own == SystemPrototype.GetIntParam(SystemPrototype.WarGroupCamp) && IsFellow(user, entity)) relation = EnumCamp.WarGroup;
        // The checks inside run from weak to strong, and their order matters: a protected player
        // becomes Friendly, enmity turns him UnFriendly again, and any kills return UnFriendly at
        // once. A pet is judged by its master.
        if (own == SystemPrototype.GetIntParam(SystemPrototype.KillCamp) && PlayerBehind(entity) is > 0 and var playerId)
        {
            var player = EntityManager.Instance.GetEntity<BaseEntity>(playerId);
            if (player is not null && CampOf(player) == SystemPrototype.GetIntParam(SystemPrototype.ProtectCamp))
                relation = EnumCamp.Friendly;
            // Needs only the id, so it works for a pet whose master isn't loaded; the checks on
            // camp and kills are then passed over.
            if (ModuleHelper.skillModule?.IsEnmityPlayer(playerId) == true) relation = EnumCamp.UnFriendly;
            if (player?.GetIntAttribute((int)KillValue) > 0) return EnumCamp.UnFriendly;
        }
        // An NPC that belongs to the monsters is UnFriendly whatever the table says; any other NPC
        // goes through Spare.
        return entity is not NPCEntity npc ? relation : npc.IsBelongMonster() ? EnumCamp.UnFriendly : Spare(relation, npc);
    }

    /// <summary>At the shrine the three identities stand to each other as three other camps do.</summary>
    public int GetCampId(int campId)
    {
        const int firstIdentity = 11, lastIdentity = 13, firstAtShrine = 15;
        bool shifted = campId is >= firstIdentity and <= lastIdentity && SceneParamManager.Instance.EquipType(EnumSceneType.Shrine);
        // Keeps the order of the three: at the shrine 11 becomes 15, 12 becomes 16 and 13 becomes
        // 17. Other ids come back as they are.
        return shifted ? campId - firstIdentity + firstAtShrine : campId;
    }

    /// <summary>The ring under the entity when it is selected; 0 for none.</summary>
    public int GetTargetCampEffectId(BaseEntity? entity)
    {
        if (entity is null || EntityManager.User is not { } user) return 0;
        // A boss has its own ring, whatever its camp.
        if (entity is NPCEntity { npcPrototype.IsBoss: true })
            return SystemPrototype.GetIntParam(SystemPrototype.TargetBossEff);
        // Team, war group, enmity and kills play no part in the ring.
        var relation = (EnumCamp)CampPrototype.GetRelation(CampOf(user), CampOf(entity));
        return SystemPrototype.GetTargetCampEffectId(Spare(relation, entity));
    }

    /// <summary>Who may not be struck doesn't look like a foe, whatever his camp.</summary>
    static EnumCamp Spare(EnumCamp relation, BaseEntity entity) =>
        relation == EnumCamp.UnFriendly && IsSpared(entity) ? EnumCamp.Friendly : relation;

    /// <summary>Six hexadecimal digits, or empty. A murderer's name, and his pet's, shows how much he has killed.</summary>
    public string GetTargetCampColor(BaseEntity? entity)
    {
        // If the pet's master isn't found, the kills count as 0 and the colour follows the camp.
        var answerable = entity is OtherPetEntity pet ? EntityManager.Instance.GetEntity<BaseEntity>(pet.masterId) : entity;
        int kills = answerable?.GetIntAttribute((int)KillValue) ?? 0;
        // A count for which no colour is given also falls through to the camp's colour.
        if (kills > 0 && CharacterHelp.GetKillValueColor(kills) is { Length: > 0 } colour) return colour;
        return GetColorByCamp(GetTargetCamp(entity));
    }

    public string GetColorByCamp(EnumCamp camp) => camp switch
    {
        EnumCamp.Neutral => SystemPrototype.GetColorStringByColor(SystemPrototype.CampNeutralColor),
        EnumCamp.Friendly => SystemPrototype.GetColorStringByColor(SystemPrototype.CampFriendColor),
        EnumCamp.WarGroup => SystemPrototype.GetColorStringByColor(SystemPrototype.CampWargroupColor),
        EnumCamp.Team => SystemPrototype.GetColorStringByColor(SystemPrototype.CampTeamColor),
        EnumCamp.SelfPet or EnumCamp.Self => SystemPrototype.GetColorStringByColor(SystemPrototype.CampSelfColor),
        EnumCamp.UnFriendly => SystemPrototype.GetColorStringByColor(SystemPrototype.CampUnFriendColor),
        _ => "",
    };

    static int CampOf(BaseEntity entity) => entity.GetIntAttribute((int)Camp);

    /// <summary>
    /// The test for a group above 0 comes first, since two who have no group would otherwise match
    /// as 0 and 0. The switch binds before the ==, so the user's group is compared with the one it
    /// yields.
    /// </summary>
    static bool IsFellow(UserEntity user, BaseEntity entity) => user.warGroupId > 0 && user.warGroupId == entity.GetEntityType() switch
    {
        EEntityType.Player => (entity as PlayerEntity)?.warGroupId,
        EEntityType.Pet => (entity as OtherPetEntity)?.warGroupId,
        _ => 0,
    };

    /// <summary>Another player's own id, or that of a pet's master; 0 for all else.</summary>
    static long PlayerBehind(BaseEntity entity) => entity.GetEntityType() switch
    {
        EEntityType.Player => entity.entityId,
        EEntityType.Pet => (entity as OtherPetEntity)?.masterId ?? 0,
        _ => 0,
    };
}
