/// <summary>A blow: goes nowhere, and lands when the weapon does.</summary>
public sealed class SkillCloseMissiles : SkillMissiles
{
    double _lifeTime;

    protected override void Initialization() => _lifeTime = Clock.Time + _config.attachHitTime / 1000;

    protected override bool Advance(float deltaTime) => Clock.Time > _lifeTime;
}
