/// <summary>A skill at one level. Times are in milliseconds, lengths in metres.</summary>
public sealed partial class SkillLogicPrototype : BasePrototype
{
    const int ghostValues = 5;

    public int level { get; private set; }
    public int roleLevel { get; private set; }
    public ESkillType type { get; private set; }
    public float cdTime { get; private set; }
    public int costMp { get; private set; }
    public ESkillCastType castType { get; private set; }
    public ESkillTargetType targetType { get; private set; }

    /// <summary>0 for any.</summary>
    public float castDistance { get; private set; }

    public ESkillSelectType selectType { get; private set; }

    /// <summary>A circle's radius, or a rectangle's length</summary>
    public float targetRange1 { get; private set; }

    /// <summary>and width.</summary>
    public float targetRange2 { get; private set; }

    public int targetNum { get; private set; }
    public float damageFactor { get; private set; }
    public string animation { get; private set; } = "";

    /// <summary>Hits, and missiles for each target.</summary>
    public int damageNum { get; private set; }

    /// <summary>Between the hits.</summary>
    public int[] castInterval { get; private set; } = [];

    [Row<ParticelPrototype>] public int[] castEffect { get; private set; } = [];
    public string castEffectPoint { get; private set; } = "";
    public float missilesSpeed { get; private set; }
    public float attachHitTime { get; private set; }
    [Row<ParticelPrototype>] public int[] hitEffect { get; private set; } = [];

    /// <summary>One for each hit.</summary>
    [Row<ParticelPrototype>] public int[] missilesEffect { get; private set; } = [];

    [Row<ParticelPrototype>] public int groundEffect { get; private set; }
    public int power { get; private set; }
    public bool canMove { get; private set; }
    public float statePercent { get; private set; }
    public ESkillMoveState state { get; private set; }
    public float statevalue { get; private set; }

    /// <summary>Decimetres a second.</summary>
    [Column("MoveSpeed")] public float moveSpeed { get; private set; }

    /// <summary>Before the first hit.</summary>
    public int singTime { get; private set; }

    public int singAnimationTime { get; private set; }

    /// <summary>What a normal attack goes on with.</summary>
    [Row<SkillLogicPrototype>] public int nextSkill { get; private set; }

    /// <summary>The time within which <see cref="nextSkill"/> has to follow.</summary>
    public int nextSkillInvalidTime { get; private set; }

    [Column("missilesNum")] public EMissilesNumType missilesNumType { get; private set; }
    public bool isNormal { get; private set; }
    [Column("isNormalQigong")] public bool isQigongNormal { get; private set; }

    /// <summary>Shows on the ground where it will hit.</summary>
    [Row<ParticelPrototype>] public int alertEffectId { get; private set; }

    public Vector3 alertEffectScale { get; private set; }
    public int position { get; private set; }
    public int animationTime { get; private set; }
    [Column("singAudio"), Row<AudioPrototype>] public int castAudioId { get; private set; }
    [Column("hitAudio"), Row<AudioPrototype>] public int hitAudioId { get; private set; }
    public string handAnimation { get; private set; } = "";
    public int handAnimationTime { get; private set; }

    /// <summary>For which no other skill can follow.</summary>
    [Column("publicCdTime")] public long commonCDTime { get; private set; }

    /// <summary>All levels of a skill.</summary>
    public int Group { get; private set; }

    /// <summary>After-images, in milliseconds: begin, length, interval, begin and length of fading.</summary>
    [Column("ghost")] public float[] ghostParams { get; private set; } = [];

    [Column("targetPos")] public EPosType ePosType { get; private set; }
    public string singAnimation { get; private set; } = "";
    public float ExtraDamageFactor { get; private set; }

    /// <summary>Buffs that it may bring, by id.</summary>
    public Dictionary<int, TrigerBuff> trigerBuffList { get; } = [];

    /// <summary>What this level adds, and what the next one would.</summary>
    public List<AttributeDataLong> extendAttrList { get; private set; } = [];
    public List<AttributeDataLong> NextAttrList { get; private set; } = [];

    /// <summary>How the camera shakes: after how long, how strongly, for how long.</summary>
    public float shakeDelayTime { get; private set; }
    public float shakeRange { get; private set; }
    public float shakeTime { get; private set; }

    /// <summary>When the automatic fight uses it.</summary>
    public ECastCondtionType castConditionType { get; private set; }
    public int[] castCondition { get; private set; } = [];

    /// <summary>A buff that a skill may bring.</summary>
    public sealed record TrigerBuff(int buffId, int type, int num, int percent);

    /// <summary>From the first hit to the one after hit number <paramref name="time"/>; 0 beyond the list.</summary>
    public int GetInterval(int time)
    {
        if (time >= castInterval.Length) return 0;
        int sum = 0;
        for (int i = 0; i <= time; i++) sum += castInterval[i];
        return sum;
    }

    protected override void OnLoadData(XmlRow element)
    {
        if (ghostParams.Length is not (0 or ghostValues)) LogCtrl.Error("技能配置残影参数个数不足 {0}", PrototypeId);
        extendAttrList = AttributeDataLong.ParseList(element.Text("extendAttr"));
        NextAttrList = AttributeDataLong.ParseList(element.Text("nextExtendAttr"));
        foreach (string buff in element.Texts("triggerBuff", XmlUtil.Bar))
            if (XmlUtil.ParseString<int>(buff, XmlUtil.Commas) is [var id, var kind, var num, var percent])
                trigerBuffList.Add(id, new(id, kind, num, percent));
        if (element.Floats("shockScreen", XmlUtil.Commas)
            is [var delay, var range, var time])
            (shakeDelayTime, shakeRange, shakeTime) = (delay, range, time);
        if (element.Ints("castCondition", XmlUtil.Commas)
            is [var condition, _, ..] numbers)
            (castConditionType, castCondition) = ((ECastCondtionType)condition, numbers[1..]);
    }
}
