/// <summary>A shake of the money tree; its id is its number in the day.</summary>
public sealed partial class MoneyTreePrototype : BasePrototype
{
    /// <summary>In bound jade.</summary>
    public int cost { get; private set; }

    /// <summary>The silver that it gives, as the page says it.</summary>
    public string money { get; private set; } = "";

    [Model] public string model { get; private set; } = "";
    public Vector3 tranSformP { get; private set; }
    public Vector3 tranSformR { get; private set; }
    public Vector3 tranSformS { get; private set; }

    public bool IsFree => cost < 1;
}
