/// <summary>A fashion: a body that is worn over the clothes.</summary>
public sealed partial class ExteriorPrototype : AppearancePrototype
{
    [Model] public string model { get; private set; } = "";

    public int sexLimit { get; private set; }
}
