/// <summary>A state of a figure: what it shows on entry, what the figure may do meanwhile, and for which state it makes way.</summary>
public abstract class LogicStateBase(CharacterEntity entity)
{
    // The acts that all figures know.
    public const string RUN = "run", WALK = "walk", IDLE = "idle", ATTACKIDLE = "attackIdle", Free = "free";
    public const string DEAD = "dead", HIT = "hit", STUN = "stun", KUNCKDOWN = "kunckDown";

    protected CharacterEntity Entity { get; } = entity;

    public abstract EntityLogicStateType GetLogicStateType();

    public abstract void OnEnter(object? param);

    public virtual void OnExit() { }

    public virtual bool CanMove() => true;

    public virtual bool CanRotate() => IsBuffCanRotate();

    public virtual bool CanCastSkill() => true;

    /// <summary>Whether it makes way without being forced.</summary>
    public virtual bool CanExit(EntityLogicStateType target) => !HasBuffControlState();

    public virtual void Update(float deltaTime) { }

    /// <summary>A skill is over, and no other state waits.</summary>
    public virtual void GoOn() { }

    /// <summary>What is kept for later of a wish that this state refused.</summary>
    public virtual EntityLogicStateType GetOutStateType(EntityLogicStateType requested) => EntityLogicStateType.None;

    protected void PlayAnimation(string? actName) => Entity.PlayAnimation(actName);

    protected bool IsBuffCanRotate() => Entity.buffManager?.IsControlStateCanRotate() == true;

    protected bool HasBuffControlState() => Entity.buffManager?.HasControlState() == true;

    /// <summary>False only while that very act plays.</summary>
    protected bool IsAnimationDone(string actName) => Entity.GetActState() is not { } act || act.actName != actName || act.IsOver();
}
