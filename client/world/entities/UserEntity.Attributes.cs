using static EnumAttributeType;
using static NotificationNames;

/// <summary>His numbers, and what he and his screens are told when they change.</summary>
public sealed partial class UserEntity
{
    /// <summary>What screens hear of, by attribute.</summary>
    static readonly Dictionary<EnumAttributeType, string> notifications = new()
    {
        [Level] = PLAYER_ATTRIBUTE_LEVEL_CHANGE,
        [Exp] = PLAYER_ATTRIBUTE_EXP_CHANGE,
        [EnumAttributeType.SkillExp] = PLAYER_ATTRIBUTE_SKILLEXP_CHANGE,
        [PeakLevel] = PLAYER_ATTRIBUTE_PEAK_LEVEL_CHANGE,
        [PeakExp] = PLAYER_ATTRIBUTE_PEAK_EXP_CHANGE,
        [YuanBao] = REFRESH_USER_MONEY,
        [LockYuanBao] = REFRESH_USER_MONEY,
        [Gold] = REFRESH_USER_MONEY,
        [Coin] = REFRESH_USER_MONEY,
        [ArenaCoin] = REFRESH_USER_MONEY,
        [BangGong] = REFRESH_USER_MONEY,
        [Honor] = REFRESH_USER_MONEY,
        [TempleBrand] = REFRESH_USER_MONEY,
        [WargroupBattleCoin] = REFRESH_USER_MONEY,
        [TeacherValue] = REFRESH_USER_MONEY,
        [HP] = PLAYER_ATTRIBUTE_HP_CHANGE,
        [MP] = PLAYER_ATTRIBUTE_MP_CHANGE,
        [SP] = PLAYER_ATTRIBUTE_SP_CHANGE,
        [Fighting] = PLAYER_ATTRIBUTE_FIGHT_CHANGE,
    };

    /// <summary>What went into the levels just gained. A level comes before its experience, which begins anew with it.</summary>
    long? preLevelExp, prePeakLevelExp;

    public long curSp => GetIntAttribute((int)SP);
    public long maxSp => GetIntAttribute((int)MaxSP);
    public long curExp => GetLongAttribute((int)Exp);
    public long curPeakExp => GetLongAttribute((int)PeakExp);
    public long SkillExp => GetLongAttribute((int)EnumAttributeType.SkillExp);
    public int BindGold => coin;

    /// <summary>What the next level takes; 0 when there is none.</summary>
    public long needExp => NeedExp(level);

    public long needPeakExp => NeedPeakExp(peakLevel);
    public long baseExp => GetLevelGroupConfig()?.basexp ?? 0;
    public long maxSkillExp => GetLevelGroupConfig()?.maxSkillExp ?? 0;

    public AttributeLevelGrowPrototype? GetLevelGroupConfig() => CharacterHelp.Instance.GetLevelGrowPrototype(profession, level);

    public PeakLevelPrototype? GetPeakLevelConfig() => CharacterHelp.Instance.GetPeakLevelPrototype(peakLevel);

    public int GetMaxLevel() => CharacterHelp.Instance.GetMaxLevel(profession);

    public override void AttributeChange(int key, long curValue, long lastValue)
    {
        base.AttributeChange(key, curValue, lastValue);
        if (notifications.TryGetValue((EnumAttributeType)key, out string? name)) Notify(name, this, null, key, curValue, lastValue);
        long gain = curValue - Math.Max(lastValue, 0);      // what he never had before counts from -1
        switch ((EnumAttributeType)key)
        {
            case Level:
                preLevelExp = ExpBetween(lastValue, curValue, NeedExp) - curExp;
                UserActionListener.LevelUp(this);
                break;
            case PeakLevel:
                prePeakLevelExp = ExpBetween(lastValue, curValue, NeedPeakExp) - curPeakExp;
                UserActionListener.PeakLevelUp(this);
                break;
            case Exp when preLevelExp is null:
                TellInChat(LangStringDefine.Exp_Add_In_ChatSystem, gain);
                break;
            case PeakExp when prePeakLevelExp is null:
                TellInChat(LangStringDefine.PeakExp_Add_In_ChatSystem, gain);
                break;
            case EnumAttributeType.VIPLevel:
                Notify(PLAYER_ATTRIBUTE_VIP_LEVEL_CHANGE, this, curValue);
                break;
            case KillValue:
                Tell(LangStringDefine.PKKillValueChange, -gain);
                break;
            case EnumAttributeType.SkillExp:
                Tell(LangStringDefine.GetSkillExp, gain);
                UserSkillManager.Instance.CheckRedPoint();
                break;
            case YuanBao or LockYuanBao or Gold or Coin or ArenaCoin or Honor or TempleBrand or WargroupBattleCoin or TeacherValue:
                ShowMoneyChangeTips((EnumAttributeType)key, gain);
                if (key == (int)Coin) UserSkillManager.Instance.CheckRedPoint();
                break;
            case BangGong:
                Tell(LangStringDefine.GetMenggong, gain);
                Notify(WARGROUP_REFRESH_SACRIFICEUI);
                WarGroupManager.Instance.CheckSkillRedPoint();
                break;
            case FreezeBangGong:
                Tell(gain > 0 ? LangStringDefine.FreezeMenggong : LangStringDefine.UnFreezeMenggong, Math.Abs(gain));
                break;
            case >= StunResist and <= ImmobilizeResist:
                PetFollowDirector.Instance.UserStartAttack();
                break;
            case Fighting when gain > 0 && lastValue >= 0:
                FightPowerChangeUI.Open(curValue, lastValue);
                break;
            case LimtCapture:
                IdentityManager.Instance.SetRobMaxProfigSpace((int)curValue);
                break;
            case Camp:
                EntityManager.Instance.RefreshAllEntityHeadUI();
                break;
            case FightState when gain != 0:
                if (!CinemaManager.IsShowing)
                    AddEffect(SystemPrototype.GetIntParam(IsEnterFight
                        ? SystemPrototype.EnterFightEffect
                        : SystemPrototype.LeaveFightEffect));
                UserActionListener.RefreshFightState(curValue);
                break;
        }
    }

    /// <summary>
    /// What new levels were worth is known with the whole record; the experience beside it may be the same number as before.
    /// </summary>
    public override void BuildEntityEnd(PacketDistributed? record)
    {
        base.BuildEntityEnd(record);
        TellInChat(LangStringDefine.Exp_Add_In_ChatSystem, preLevelExp + curExp ?? 0);
        TellInChat(LangStringDefine.PeakExp_Add_In_ChatSystem, prePeakLevelExp + curPeakExp ?? 0);
        preLevelExp = prePeakLevelExp = null;
    }

    static void ShowMoneyChangeTips(EnumAttributeType money, long gain)
    {
        if (gain < 1) return;
        AudioManager.Instance.Play(EnumCue.Coins);
        MessageTipsManager.ShowMessageItemIcon(LangStringDefine.Item_Add_Money, InitPrototype.Of((int)money), gain);
        int? inChat = money switch
        {
            YuanBao => LangStringDefine.ChatSystemGetYuanbao,
            LockYuanBao => LangStringDefine.ChatSystemGetBindYuanbao,
            Gold => LangStringDefine.ChatSystemGetGold,
            Coin => LangStringDefine.ChatSystemGetBindGold,
            ArenaCoin => LangStringDefine.ChatSystemGetArenaCoin,
            WargroupBattleCoin => LangStringDefine.ChatSystemGetBattleCoin,
            _ => null,
        };
        if (inChat is { } message) TellInChat(message, gain);
    }

    static void Tell(int message, long amount)
    {
        if (amount > 0) MessageTipsManager.ShowMessage(message, amount);
    }

    static void TellInChat(int message, long amount)
    {
        if (amount > 0) MessageTipsManager.ShowChatMessage(message, amount);
    }

    static long ExpBetween(long from, long to, Func<int, long> needed)
    {
        long sum = 0;
        for (long step = from; step < to; step++) sum += needed((int)step);
        return sum;
    }

    long NeedExp(int atLevel) => CharacterHelp.Instance.GetLevelGrowPrototype(profession, atLevel)?.NeedExp ?? 0;

    static long NeedPeakExp(int atLevel) => CharacterHelp.Instance.GetPeakLevelPrototype(atLevel)?.Exp ?? 0;
}
