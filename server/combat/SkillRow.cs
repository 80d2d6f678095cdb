namespace Server;

/// <summary>How a skill reaches its target.</summary>
public enum SkillKind { None, Close, Flying, Passive }

/// <summary>At whom a skill may be aimed.</summary>
public enum SkillAim { None, Enemy, Friend, Self, Master }

/// <summary>The shape of what a skill hits.</summary>
public enum SkillArea { None, One, Strip, Circle }

/// <summary>How a skill moves its caster or its victim.</summary>
public enum SkillMove { None, HitBack, Blink, Charge, JumpBack, Drag }

/// <summary>A skill at one level. Times are milliseconds, lengths metres.</summary>
/// <param name="Reach">To the target's skin; 0 for any distance.</param>
/// <param name="Length">A strip's length, or a circle's radius.</param>
/// <param name="AimsAtGround">It strikes whoever stands in its area when the blow falls.</param>
/// <param name="Exposes">Who casts it is off guard, like a boss, when the player for whom it was meant has stepped out of that area.</param>
/// <param name="HealthShare">Per cent that it takes of the health that is left, through armour and wards. So it never fells.</param>
/// <param name="Buffs">Each: the buff, two numbers that only texts use, and the chance in per cent.</param>
/// <param name="MoveSpeed">Decimetres a second.</param>
/// <param name="Gains">What a passive skill adds.</param>
/// <param name="Power">What one that is cast adds to its owner's power.</param>
[Table("SkillLogic")]
public sealed record SkillRow(
    int Id, int Group, bool IsNormal, int NextSkill, [Column("type")] SkillKind Kind, [Column("targetType")] SkillAim Aim,
    int CostMp, int CdTime, int PublicCdTime, [Column("castDistance")] float Reach,
    [Column("selectType")] SkillArea Area, [Column("targetRange1")] float Length, [Column("targetRange2")] float Width,
    int TargetNum, [Column("targetPos")] bool AimsAtGround, [Column("offGuard")] bool Exposes, int HealthShare,
    float DamageFactor, int DamageNum, int[] CastInterval, int SingTime, int AttachHitTime, float MissilesSpeed,
    [Column("triggerBuff")] int[][] Buffs, [Column("state")] SkillMove Move, [Column("statevalue")] float MoveLength, float MoveSpeed,
    int AnimationTime, int SingAnimationTime, int HandAnimationTime,
    [Column("extendAttr")] Dictionary<Stat, long> Gains, int Power)
{
    /// <summary>How long clients show its caster at it.</summary>
    public int Duration => AnimationTime + SingAnimationTime + HandAnimationTime;

    /// <summary>From the cast until a hit, counted from 0, leaves the caster.</summary>
    public int LaunchOf(int hit) => SingTime + (hit <= CastInterval.Length ? CastInterval[..hit].Sum() : 0);

    /// <summary>From there until it lands.</summary>
    public int FlightOver(float metres) =>
        Kind == SkillKind.Flying && MissilesSpeed > 0 ? (int)(metres / MissilesSpeed * 1000) : AttachHitTime;

    /// <summary>Whether a point lies in the area of a cast from one place at another.</summary>
    /// <param name="slack">Metres by which the area is larger all round.</param>
    public bool Covers(Vector2 from, Vector2 aimed, Vector2 point, float slack = 0)
    {
        if (Area == SkillArea.Circle) return Vector2.Distance(aimed, point) <= Length + slack;
        if (Area != SkillArea.Strip) return false;
        var (along, offset) = ((aimed - from).UnitOr(Vector2.UnitY), point - from);
        float ahead = Vector2.Dot(offset, along), aside = Math.Abs(offset.X * along.Y - offset.Y * along.X);
        return ahead >= -slack && ahead <= Length + slack && aside <= Width / 2 + slack;
    }
}
