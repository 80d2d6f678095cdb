/// <summary>One thing that an NPC offers; its name stands in the talk window's menu.</summary>
public sealed partial class NpcInteractivePrototype : BasePrototype
{
    public int min_lv { get; private set; }
    public int max_lv { get; private set; }

    /// <summary>Which kind of option it is; <see cref="InteractHelper"/> lists them.</summary>
    [Column("Type")] public int Type { get; private set; }

    /// <summary><see cref="StrParam"/>, split at its commas.</summary>
    [Column("Param")] public List<string> Param { get; private set; } = [];

    [Column("Param")] public string StrParam { get; private set; } = "";

    public override string ToString() => $"ID {PrototypeId}   {Name}   Name  {Name}";
}
