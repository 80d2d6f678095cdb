/// <summary>Bosses of the open world are the player's to choose, or a quest's: they would fell him while he is away.</summary>
public sealed partial class HangUpManager
{
    /// <summary>Metres within which a boss joins a fight beside it.</summary>
    const float bossSight = 10;

    static TargetManager Targets => TargetManager.Instance;

    /// <summary>Neither a boss nor who stands beside one, unless the fight is on, or a quest has no other foes.</summary>
    bool IsLeftAlone(BaseEntity foe) =>
        Has(HangUpPrototype.OtherSettingType.DonotAttackBoss) && IsInTheOpen
        && foe != Targets.curTarget && EntityManager.User?.IsInBattle(foe.entityId) != true && IsBesideBoss(foe)
        && (Targets.ExtraSelectTargetFilter is not { } isWanted
            || Targets.NearestFoe(startPos, other => isWanted(other) && IsNear(other) && !IsBesideBoss(other)) is not null);

    static bool IsBesideBoss(BaseEntity foe) => EntityManager.Instance.GetNearestEntity(foe.position, IsWildBoss) is { } boss
        && Targets.TargetInRange(foe.position, boss, bossSight);

    static bool IsWildBoss(BaseEntity entity)
    {
        const int boss = 3, fieldBoss = 5;
        return entity is NPCEntity { npcPrototype.MonsterType: boss or fieldBoss };
    }

    /// <summary>Else he would wonder why nothing happens.</summary>
    void TellOfBoss()
    {
        if (IsHangUp && Targets.curTarget is null && EntityManager.User is { IsDeath: false }
            && Targets.NearestFoe(startPos, foe => IsNear(foe) && IsLeftAlone(foe)) is not null)
            Tell(LangStringDefine.HangUp_BossIsNear);
    }
}
