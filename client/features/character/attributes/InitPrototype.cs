/// <summary>What an attribute or a currency is called and looks like; the id is the attribute's.</summary>
public sealed partial class InitPrototype : BasePrototype
{
    /// <summary>Lies on the ground when a currency is dropped.</summary>
    [Asset] public string model { get; private set; } = "";

    /// <summary>1 when a gain floats over the main screen.</summary>
    public int attrChange { get; private set; }

    /// <summary>1 a number, 2 hundredths shown as a percentage, 3 a percentage already.</summary>
    public int displayRules { get; private set; }

    [Text] public int TypeNameId { get; private set; }

    /// <summary>Of the floating gain: red, green and blue up to 255.</summary>
    public string color { get; private set; } = "";

    public string typeName => GetString(TypeNameId);

    public Colour GetColor() =>
        XmlUtil.ParseString<float>(color, XmlUtil.Commas) is [var r, var g, var b, ..] ? new(r / 255, g / 255, b / 255) : Colour.White;
}
