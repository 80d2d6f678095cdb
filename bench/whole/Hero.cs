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
/// Fights for a player: by auto-battle, or as a hand does that steps out of marked ground, breaks a blow that it can't leave in
/// time, and else takes the strongest skill that is ready.
/// </summary>
sealed class Hero(TestGame game, bool byHand = false)
{
    const float frame = 1 / 30f, secondsToReact = .35f, clearance = .6f;
    const int secondsDown = 3;

    readonly Dictionary<Figure, long> known = [];
    readonly HashSet<long> seen = [];
    double harm;
    long nextPress, leavesAt, restsUntil;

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
        if (!byHand) HangUpManager.Instance.SetState(true);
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
            else if (me.IsAlive && byHand) Act(me);
            else if (me.IsAlive && !HangUpManager.Instance.IsHangUp) HangUpManager.Instance.SetState(true);
        }
        return new(begin == 0 ? 0 : (Now - begin) / 1000.0, harm, deaths, isOver() ? 1 : 0);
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

    void Act(Player me)
    {
        if (Warned(me) is { } way)
        {
            User.DoMoveEvent<AStarMoveEvent>(new(way.X, User.position.Y, way.Y));
            return;
        }
        if (Now < leavesAt || Now < nextPress) return;
        nextPress = Now + 200;
        if (Best() is { } skill) User.CastSkill(skill);
    }

    /// <summary>Where to go, once for each warning in which he stands.</summary>
    Vector2? Warned(Player me)
    {
        foreach (var foe in me.Place!.Npcs.Where(npc => npc.IsMonster && Minds.FoeOf(npc) is not null))
        {
            var launch = foe.Fighter.Launches.Find(launch => launch.At > Now);
            if (launch.At == 0 || seen.Contains(launch.At)) continue;
            var skill = game.Server.Tables.Get<SkillRow>(launch.Skill);
            if (!skill.AimsAtGround || Now < launch.At - skill.SingTime + secondsToReact * 1000) continue;
            seen.Add(launch.At);
            var aimed = Minds.FoeOf(foe)!.Position;
            if (!skill.Covers(foe.Position, aimed, me.Position, clearance)) continue;
            leavesAt = launch.At + skill.AttachHitTime;
            if (Breaker() is { } stun && Casts.Reaches(me, stun, foe))
            {
                User.CastSkill(stun.Id);
                return null;
            }
            return Ways(me).FirstOrDefault(way => !skill.Covers(foe.Position, aimed, way, clearance) && me.Place.Ground.CanStand(way));
        }
        return null;
    }

    static IEnumerable<Vector2> Ways(Player me) =>
        from metres in Enumerable.Range(1, 8)
        from turn in Enumerable.Range(0, 16)
        select me.Position + Vector2.Transform(Vector2.UnitX, Matrix3x2.CreateRotation(turn * MathF.Tau / 16)) * metres;

    IEnumerable<SkillRow> Ready => Skills.SkillPosDict.Values.Where(id => Skills.GetSkillByID(id) is { } skill && !skill.IsCD()
        && skill.IsCostEnough(User.curMp)).Select(game.Server.Tables.Get<SkillRow>);

    SkillRow? Breaker() => Ready.FirstOrDefault(skill => skill.Aim == SkillAim.Enemy
        && skill.Buffs.Any(buff => game.Server.Tables.Get<BuffRow>(buff[0]).IsControl));

    int? Best()
    {
        var best = Ready.Where(skill => skill.Move != SkillMove.JumpBack)
            .MaxBy(skill => skill.Aim == SkillAim.Self ? float.MaxValue : skill.DamageFactor * skill.DamageNum);
        return best?.Id ?? Skills.CurNormalSkillId;
    }
}
