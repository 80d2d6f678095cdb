public abstract partial class BasePrototype
{
    /// <summary>Women see their own picture of a thing, where there is one.</summary>
    protected string IconForUser => EntityManager.User is { sex: not 0 } && IconNv != "" ? IconNv : IconNan;
}
