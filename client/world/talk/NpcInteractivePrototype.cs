/// <summary>One thing that an NPC offers; its name stands in the talk window's menu.</summary>
public sealed class NpcInteractivePrototype : BasePrototype
{
    public int min_lv { get; private set; }
    public int max_lv { get; private set; }

    /// <summary>Which kind of option it is; <see cref="InteractHelper"/> lists them.</summary>
    public int Type { get; private set; }

    /// <summary><see cref="StrParam"/>, split at its commas.</summary>
    public List<string> Param { get; private set; } = [];

    public string StrParam { get; private set; } = "";

    public override string ToString() => $"ID {PrototypeId}   {Name}   Name  {Name}";

    protected override void OnLoadData(XmlRow element)
    {
        min_lv = element.Int("min_lv");
        max_lv = element.Int("max_lv");
        Type = element.Int("Type");
        Param = GetPrototypeList(element, "Param");
        StrParam = element.Text("Param");
    }
}
