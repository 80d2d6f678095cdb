/// <summary>What a character has so and so much of; messages and tables name it by number.</summary>
public enum EnumAttributeType
{
    /// <summary>
    /// Also what an EnumAttributeType holds before it is set, because C# starts enums at 0.
    /// </summary>
    None = 0,

    /// <summary>
    /// The numbers are written out and have gaps, here 1002, 1005, 1006, 1011 and 1012, so a member
    /// can move without changing its number. A cast from a number in a gap succeeds, but the result
    /// has no name.
    /// </summary>
    Level = 1001, Exp = 1003, VIPLevel = 1004, PKMode = 1007, KillValue = 1008, Profession = 1009, Sex = 1010, HonorTitle = 1013,
    Glory = 1014, SkillExp = 1015, Race = 1016, PeakLevel = 1017, PeakExp = 1018,

    YuanBao = 2001, LockYuanBao = 2002, Gold = 2003, Coin = 2004, Reputation = 2005, EnhanceStone = 2006, ArenaCoin = 2007,
    BangGong = 2009, Honor = 2010, HistoryBangGong = 2012, EnhanceStoneMount = 2013, FreezeBangGong = 2014, WeekBangGong = 2015,
    TempleBrand = 2020, TeacherValue = 2021, HonorSum = 2022, VIPExp = 2023, WargroupBattleCoin = 2025,

    /// <summary>
    /// Runs without a gap from 3001 to 3055; after that only 3057, 3058, 3060 and 3065 have names
    /// in this group.
    /// </summary>
    HP = 3001, MaxHP = 3002, MP = 3003, MaxMP = 3004, MinPhysicalAttack = 3005, MaxPhysicalAttack = 3006, MinMagicAttack = 3007,
    MaxMagicAttack = 3008, PhysicalDefense = 3009, MagicDefense = 3010, Hit = 3011, Evade = 3012, HitRate = 3013,
    EvadeRate = 3014, Critical = 3015, ImmuneCritical = 3016, CritRate = 3017, ImmuneCriticalRate = 3018, CritOrCrit = 3019,
    ImmuneCritOrCrit = 3020, DefyPhysicalAttack = 3021, DefyMagicAttack = 3022, PhysicalAttackAdd = 3023,
    PhysicalAttackReduce = 3024, MagicAttackAdd = 3025, MagicAttackReduce = 3026, DamageAbsorb = 3027, DamageAttach = 3028,
    DamageResist = 3029, StunResist = 3030, JiangShiResist = 3031, ElectResist = 3032, BurnResist = 3033, PoisonResist = 3034,
    IceResist = 3035, FrostbiteResist = 3036, BleedResist = 3037, ImmobilizeResist = 3038, Speed = 3039, SP = 3040, MaxSP = 3041,
    Fighting = 3042, Camp = 3043, CanMove = 3044, CanTurn = 3045, CanUseSkill = 3046, DivineShield = 3047, RandomNum = 3048,
    FightState = 3049, AllAttack = 3050, PhysicalBalance = 3051, MagicBalance = 3052, CriticalCoefficient = 3053,
    SpeedAdditon = 3054, SpeedSub = 3055, Capacity = 3057, LimtCapture = 3058, IdleState = 3060, GreatWallCamp = 3065,

    /// <summary>
    /// Each Max lies ten above the talent it belongs to, from 3510 and 3520 to 3514 and 3524.
    /// </summary>
    PetTalentPP = 3510, PetTalentPower = 3511, PetTalentIQ = 3512, PetTalentAgility = 3513, PetTalentEndurance = 3514,
    PetTalentPPMax = 3520, PetTalentPowerMax = 3521, PetTalentIQMax = 3522, PetTalentAgilityMax = 3523,
    PetTalentEnduranceMax = 3524,

    AttackRelation = 5000,

    /// <summary>
    /// One above the highest number, AttackRelation, so it is an upper bound and not a count: most
    /// numbers below it have no name.
    /// </summary>
    Max = 5001,
}
