/*
 * Turns a skill's forced move into a straight shift of its caster or its target. Both public
 * methods pick a heading and a length, and Move cuts the length to the free ground, places the
 * figure at the end at once and lets clients play the way there.
 */
namespace Server;

/// <summary>The moves that skills force. Each goes straight, and ends before whatever is in its way.</summary>
sealed class Shoves : Feature
{
    /// <summary>How close to the other's skin a charge or a drag ends.</summary>
    const float armsLength = 1;

    public void MoveCaster(Figure caster, SkillRow skill, Figure target)
    {
        var towards = (target.Position - caster.Position).UnitOr(caster.Facing);
        if (skill.Move is SkillMove.Charge or SkillMove.Blink) Move(caster, skill, caster, towards, Gap(caster, target));
        if (skill.Move is SkillMove.JumpBack) Move(caster, skill, caster, -towards, skill.MoveLength);
    }

    /// <summary>Bosses stand firm, and so does whatever can't move.</summary>
    public void MoveTarget(Figure caster, SkillRow skill, Figure target)
    {
        if (skill.Move is not (SkillMove.HitBack or SkillMove.Drag) || target.IsBoss || target.Sheet[Stat.CanMove] == 0) return;
        // If both stand on one spot there is no direction between them, so the caster's facing
        // serves.
        var away = (target.Position - caster.Position).UnitOr(caster.Facing);
        if (skill.Move == SkillMove.HitBack) Move(target, skill, caster, away, skill.MoveLength);
        else Move(target, skill, caster, -away, Gap(target, caster));
        Get<Casts>().Interrupt(target);
    }

    /// <summary>
    /// Never negative, or a mover already too close would be sent backwards. At 5 metres from a
    /// radius of .4 it goes 3.6.
    /// </summary>
    static float Gap(Figure mover, Figure other) => Math.Max(0, mover.DistanceTo(other) - other.Radius - armsLength);

    void Move(Figure figure, SkillRow skill, Figure caster, Vector2 heading, float metres)
    {
        figure.Stop();
        metres = figure.Place!.Ground.FreeAhead(figure.Position, heading, metres);
        // The speed counts tenths of a metre per second: 6 metres at 200 take 300 milliseconds.
        int milliseconds = skill.MoveSpeed > 0 ? (int)(metres / skill.MoveSpeed * 10_000) : 0;
        figure.Put(figure.Position + heading * metres);
        // A longer busy time already set is kept.
        figure.Fighter.BusyUntil = Math.Max(figure.Fighter.BusyUntil, Clock.In(ServerClock.TickSeconds * 2) + milliseconds);
        // Sent after the figure is put, since the target position is read from where it now
        // stands.
        figure.Show(new GCPushSkillStatus
        {
            ObjectId = figure.Id, Status = (int)skill.Move, TargetPos = figure.Position.ToWire(figure.Height),
            Time = milliseconds, SkillId = skill.Id, UseObjectId = caster.Id,
        });
    }
}
