/// <summary>An identity that a character can choose; the id is the camp's.</summary>
public sealed partial class IdentityPrototype : BasePrototype
{
    [Icon] public string Picture { get; private set; } = "";
}
