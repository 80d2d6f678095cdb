/// <summary>A fruit that the wishing tree can grow.</summary>
public sealed partial class WishTreePrototype : BasePrototype
{
    static readonly Vector3[] usualSlots =
        [new(0, 0, 0), new(40, 10, 0), new(80, 90, 0), new(120, 40, 0), new(180, 10, 0), new(220, 50, 0)];

    /// <summary>The waterings of a weekend; only the first row's counts.</summary>
    public int Time { get; private set; }

    [Column("effect"), Row<ParticelPrototype>] public int Effect_Id { get; private set; }

    /// <summary>In ten thousand.</summary>
    public float Probability { get; private set; }

    public string Reward { get; private set; } = "";

    /// <summary>Where it hangs as the tree's first fruit, as its second, and so on.</summary>
    public IReadOnlyList<Vector3> Postions { get; private set; } = [];

    protected override void OnLoadData(XmlRow element)
    {
        string[] slots = element.Text("position").Split('|', StringSplitOptions.RemoveEmptyEntries);
        Postions = slots is [] ? usualSlots : Array.ConvertAll(slots, Slot);
    }

    static Vector3 Slot(string text) => XmlUtil.ParseString<float>(text, XmlUtil.Commas) switch
    {
        [var x, var y] => new(x, y, 0),
        [var x, var y, var z] => new(x, y, z),
        _ => Vector3.Zero,
    };
}
