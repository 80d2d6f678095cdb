using static EnumAttributeType;

/// <summary>The player at this computer.</summary>
public sealed class UserEntity : PlayerEntity
{
    /// <summary>What screens hear of, by attribute.</summary>
    static readonly Dictionary<int, string> notifications = new()
    {
        [(int)Level] = NotificationNames.PLAYER_ATTRIBUTE_LEVEL_CHANGE,
        [(int)Exp] = NotificationNames.PLAYER_ATTRIBUTE_EXP_CHANGE,
        [(int)SkillExp] = NotificationNames.PLAYER_ATTRIBUTE_SKILLEXP_CHANGE,
        [(int)PeakLevel] = NotificationNames.PLAYER_ATTRIBUTE_PEAK_LEVEL_CHANGE,
        [(int)PeakExp] = NotificationNames.PLAYER_ATTRIBUTE_PEAK_EXP_CHANGE,
        [(int)YuanBao] = NotificationNames.REFRESH_USER_MONEY,
        [(int)LockYuanBao] = NotificationNames.REFRESH_USER_MONEY,
        [(int)Gold] = NotificationNames.REFRESH_USER_MONEY,
        [(int)Coin] = NotificationNames.REFRESH_USER_MONEY,
        [(int)ArenaCoin] = NotificationNames.REFRESH_USER_MONEY,
        [(int)BangGong] = NotificationNames.REFRESH_USER_MONEY,
        [(int)Honor] = NotificationNames.REFRESH_USER_MONEY,
        [(int)TempleBrand] = NotificationNames.REFRESH_USER_MONEY,
        [(int)WargroupBattleCoin] = NotificationNames.REFRESH_USER_MONEY,
        [(int)HP] = NotificationNames.PLAYER_ATTRIBUTE_HP_CHANGE,
        [(int)MP] = NotificationNames.PLAYER_ATTRIBUTE_MP_CHANGE,
        [(int)SP] = NotificationNames.PLAYER_ATTRIBUTE_SP_CHANGE,
        [(int)Fighting] = NotificationNames.PLAYER_ATTRIBUTE_FIGHT_CHANGE,
    };

    public long curSp => GetIntAttribute((int)SP);
    public long maxSp => GetIntAttribute((int)MaxSP);
    public long curExp => GetLongAttribute((int)Exp);
    public long curPeakExp => GetLongAttribute((int)PeakExp);

    /// <summary>What the next level takes; 0 when there is none.</summary>
    public long needExp => GetLevelGroupConfig()?.NeedExp ?? 0;

    public AttributeLevelGrowPrototype? GetLevelGroupConfig() => CharacterHelp.Instance.GetLevelGrowPrototype(profession, level);

    public int GetMaxLevel() => CharacterHelp.Instance.GetMaxLevel(profession);

    public override EEntityType GetEntityType() => EEntityType.User;

    public override void AttributeChange(int key, long curValue, long lastValue)
    {
        base.AttributeChange(key, curValue, lastValue);
        if (notifications.TryGetValue(key, out string? name)) MessageController.Instance.SendNotification(name, this, null, key, curValue, lastValue);
        if (key == (int)VIPLevel) MessageController.Instance.SendNotification(NotificationNames.PLAYER_ATTRIBUTE_VIP_LEVEL_CHANGE, this, curValue);
    }
}
