/// <summary>One row of a configuration table. Every table has its own row class, whose properties are the columns.</summary>
public abstract partial class BasePrototype
{
    const int NoText = -1;

    string name = "";
    string desc = "";
    [Text] int nameId = NoText;
    [Text] int descId = NoText;

    /// <summary>The row's id.</summary>
    public int PrototypeId { get; protected set; }

    /// <summary>In the shown language, when the row names a text.</summary>
    public string Name { get => nameId == NoText ? name : GetString(nameId); protected set => name = value; }

    /// <summary>In the shown language, when the row names a text.</summary>
    public string Desc { get => descId == NoText ? desc : GetString(descId); protected set => desc = value; }

    public string Icon => GetIcon();

    [Icon] public string IconNan { get; protected set; } = "";

    [Icon] public string IconNv { get; protected set; } = "";

    public int Quality { get; protected set; }

    protected virtual string GetIcon() => IconNan;

    /// <summary>Reads the columns that every row has, then the row class's own.</summary>
    public void LoadData(XmlRow element)
    {
        PrototypeId = element.Int("id");
        if (PrototypeId < 0) LogCtrl.Error($"ID 为 {PrototypeId},表出错了 。  表名：{GetType().Name}");
        if (XmlUtil.AttributeValid(element, "nameId")) nameId = element.Int("nameId");
        else name = element.Text("name");
        if (XmlUtil.AttributeValid(element, "descId")) descId = element.Int("descId");
        else desc = element.Text("desc");
        IconNan = element.Text("icon");
        IconNv = element.Text("icon_nv");
        Quality = element.Int("quality");
        if (element.Text("texture") != "")
            throw new FormatException("A picture's name can't stand in the column texture.");
        ReadColumns(element);
        OnLoadData(element);
    }

    /// <summary>Sets the row class's properties. The build writes it.</summary>
    protected virtual void ReadColumns(XmlRow row) { }

    /// <summary>For what takes more than reading a column.</summary>
    protected virtual void OnLoadData(XmlRow element) { }
}
