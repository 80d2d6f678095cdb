/// <summary>Lets the client end an activity by its time; without a row only the server ends it.</summary>
public sealed partial class OperationalActivitiesPrototype : BasePrototype
{
    /// <summary>-1: it never ends, not even on the server's word.</summary>
    public int duration { get; private set; }
}
