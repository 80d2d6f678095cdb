using System.Numerics;
using Engine;
using Server;
using Tests;

namespace Bench;

/// <summary>What a fight took and cost.</summary>
/// <param name="Seconds">From the first blow.</param>
/// <param name="Lost">Of all his health; potions let it be more than 1.</param>
/// <param name="Won">The share of the fights that he has won.</param>
public readonly record struct Outcome(double Seconds, double Lost, int Deaths, double Won)
{
    /// <summary>The middle of several.</summary>
    public static Outcome Of(IReadOnlyCollection<Outcome> fights) => new(fights.Average(fight => fight.Seconds),
        fights.Average(fight => fight.Lost), fights.Sum(fight => fight.Deaths), fights.Average(fight => fight.Won));
}

/// <summary>
/// Fights for a player: by auto-battle, or as a hand does that steps out of a boss's marked ground and strikes when that is off guard,
/// breaks others' marked blows, and else takes the strongest skill that is ready.
/// </summary>
sealed class Hero(TestGame game, bool byHand = false)
{
    const float frame = 1 / 30f, clearance = .6f;
    const int secondsDown = 3, millisecondsToReact = 350, millisecondsToStayAway = 1750;

    readonly Dictionary<Figure, long> known = [];

    /// <summary>When he reacts to each mark on the ground; 0 once he has.</summary>
    readonly Dictionary<ShowRangeBase, long> seen = [];

    double harm;
    long nextPress, staysAwayUntil, restsUntil;
    bool isWalking;

    /// <summary>The marked ground from which he has stepped, or whose blow he has broken.</summary>
    ShowRangeBase? left;

    /// <summary>He only stands there.</summary>
    public bool IsIdle { get; init; }

    /// <summary>Where the fight is: he walks there when it has moved on, or he has risen elsewhere.</summary>
    public Func<Vector2>? Front { get; init; }

    /// <summary>Whom a hand fells before all others, while he is there.</summary>
    public Func<Figure?>? First { get; init; }

    /// <summary>Which free ground he can't reach: a gate that is shut parts him from it.</summary>
    public Func<Vector2, bool>? IsShutOff { get; init; }

    static UserEntity User => EntityManager.User!;

    static UserSkillManager Skills => UserSkillManager.Instance;

    long Now => game.Server.Clock.Now;

    /// <summary>Who falls rises at the safe point, and comes back.</summary>
    /// <param name="isOver">It is lost, too, when so many seconds have passed since the first blow.</param>
    public Outcome Fight(Func<bool> isOver, int seconds, Action? meanwhile = null)
    {
        var (me, deaths, begin) = (game.Me, 0, 0L);
        Count(me);
        (harm, bool wasAlive) = (0, true);
        if (!byHand && !IsIdle) HangUpManager.Instance.SetState(true);
        long end = Now + seconds * 1000;
        while (!isOver() && Now < end)
        {
            game.Frames(1, frame);
            SystemSettingManager.Instance.StayAwake();
            meanwhile?.Invoke();
            Count(me);
            if (begin == 0 && me.IsFighting) (begin, end) = (Now, Now + seconds * 1000);
            if (wasAlive && !me.IsAlive) (deaths, restsUntil) = (deaths + 1, Now + secondsDown * 1000);
            wasAlive = me.IsAlive;
            if (!me.IsAlive && Now > restsUntil) Rise();
            if (!me.IsAlive || IsIdle || byHand && StepsOut(me) || IsOnHisWay(me)) continue;
            if (byHand) Act();
            else if (!HangUpManager.Instance.IsHangUp) HangUpManager.Instance.SetState(true);
        }
        return new(begin == 0 ? 0 : (Now - begin) / 1000.0, harm, deaths, isOver() ? 1 : 0);
    }

    bool IsOnHisWay(Player me)
    {
        const float there = 3, astray = 13;
        if (Front?.Invoke() is not { } front) return false;
        float away = Vector2.Distance(me.Position, front);
        isWalking = away > (isWalking ? there : astray);
        if (isWalking && AIController.Instance.GetAIPathState(User.entityId) != EPathState.Finding)
            User.DoMoveEvent<AStarMoveEvent>(new(front.X, User.position.Y, front.Y));
        return isWalking;
    }

    void Rise()
    {
        restsUntil = Now + secondsDown * 1000;
        PlayerModule.SendReborn(ReviveManager.EnumReviveType.SafeRevive);
    }

    /// <summary>By the grudges that he bears: his health also rises meanwhile.</summary>
    void Count(Player me)
    {
        foreach (var (by, amount) in me.Fighter.Grudges)
        {
            harm += Math.Max(0, amount - known.GetValueOrDefault(by)) / (double)me.Sheet[EnumAttributeType.MaxHP];
            known[by] = amount;
        }
        if (me.Fighter.Grudges.Count == 0) known.Clear();
    }

    /// <summary>Whether he keeps away from marked ground.</summary>
    bool StepsOut(Player me)
    {
        if (Warned(me) is { } way) User.DoMoveEvent<AStarMoveEvent>(new(way.X, User.position.Y, way.Y));
        return Now < staysAwayUntil || left is { Running: true };
    }

    void Act()
    {
        if (Now < nextPress) return;
        nextPress = Now + 200;
        if (First?.Invoke() is { IsAlive: true } first && first.Id != TargetManager.Instance.curTargetId)
            TargetManager.Instance.SelectTarget(first.Id);
        User.CastSkill(Strongest());
    }

    /// <summary>Where to go from marked ground, once for each mark.</summary>
    Vector2? Warned(Player me)
    {
        var marks = Node.FindComponents<ShowRangeBase>().Where(mark => mark.Running).ToList();
        foreach (var gone in seen.Keys.Except(marks).ToList()) seen.Remove(gone);
        foreach (var mark in marks)
        {
            if (!seen.ContainsKey(mark)) seen[mark] = Now + millisecondsToReact;
            else if (seen[mark] is > 0 and var reacts && Now > reacts)
            {
                seen[mark] = 0;
                var caster = me.Place!.Npcs.FirstOrDefault(npc =>
                    npc.Fighter.Launches.Exists(launch => launch.At > Now) && game.Server.Features.Get<Sides>().MayStrike(me, npc));
                if (!IsIn(mark, me.Position)) continue;
                (left, staysAwayUntil) = (mark, Now + millisecondsToStayAway);
                if (caster is { IsBoss: false, IsBuilding: false } && Breaker() is { } stun && Casts.Reaches(me, stun, caster))
                {
                    User.CastSkill(stun.Id);
                    return null;
                }
                return Around(me.Position, metres: 8)
                    .FirstOrDefault(way => !IsIn(mark, way) && me.Place.Ground.CanStand(way) && IsShutOff?.Invoke(way) != true);
            }
        }
        return null;
    }

    static bool IsIn(ShowRangeBase mark, Vector2 place)
    {
        var away = place - new Vector2(mark.Node.Position.X, mark.Node.Position.Z);
        if (mark is ShowCircleRange circle) return away.Length() < circle.slice.LocalScale.X / 2 + clearance;
        var (ahead, size) = (new Vector2(mark.Node.Forward.X, mark.Node.Forward.Z), ((ShowRectRange)mark).floor.LocalScale);
        float along = Vector2.Dot(away, ahead), aside = Math.Abs(away.X * ahead.Y - away.Y * ahead.X);
        return along > -clearance && along < size.Y + clearance && aside < size.X / 2 + clearance;
    }

    /// <summary>Places round a point, the nearest first.</summary>
    public static IEnumerable<Vector2> Around(Vector2 point, int metres) =>
        from radius in Enumerable.Range(1, metres)
        from turn in Enumerable.Range(0, 16)
        select point + Vector2.Transform(Vector2.UnitX, Matrix3x2.CreateRotation(turn * MathF.Tau / 16)) * radius;

    IEnumerable<SkillRow> Equipped => Skills.SkillPosDict.Values.Where(static id => id > 0).Select(game.Server.Tables.Get<SkillRow>);

    IEnumerable<SkillRow> Ready => Equipped.Where(row => Skills.GetSkillByID(row.Id) is { } skill && !skill.IsCD()
        && skill.IsCostEnough(User.curMp));

    SkillRow? Breaker() => Ready.FirstOrDefault(skill => skill.Aim == SkillAim.Enemy
        && skill.Buffs.Any(buff => game.Server.Tables.Get<BuffRow>(buff[0]).IsControl));

    int Strongest()
    {
        var kept = KeepsOneBack() ? Equipped.MaxBy(Force) : null;
        var best = Ready.Where(skill => skill.Move != SkillMove.JumpBack && skill != kept)
            .MaxBy(skill => skill.Aim == SkillAim.Self ? float.MaxValue : Force(skill));
        return best?.Id ?? Skills.CurNormalSkillId;
    }

    /// <summary>Against a boss he saves his strongest skill for when that is off guard.</summary>
    bool KeepsOneBack() => game.Me.Place!.Find(TargetManager.Instance.curTargetId) is Npc { IsBoss: true } boss
        && !game.Server.Features.Get<Buffs>().Has(boss, Casts.OffGuard);

    static float Force(SkillRow skill) => skill.DamageFactor * skill.DamageNum;
}
