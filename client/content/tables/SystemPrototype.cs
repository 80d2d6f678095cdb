/// <summary>One of the game's global settings, as plain text or as a text id.</summary>
public sealed partial class SystemPrototype : BasePrototype
{
    [Column("param")] public string strParam { get; private set; } = "";

    [Text] public int ParamId { get; private set; }

    public string param => ParamId >= 1 ? GetString(ParamId) : strParam;
}
