/// <summary>A bonus of a resonance, in the unit in which its attribute is stored.</summary>
public sealed record SyntonyData(int AttrId, int AttrValue);

/// <summary>A level of resonance, which so many inlaid gems of some level reach together. The ids run from 1 without gaps.</summary>
public sealed partial class SyntonyPrototype : BasePrototype
{
    public int NeedNum { get; private set; }
    public int NeedLevel { get; private set; }
    public List<SyntonyData> Attribute { get; } = [];

    public int SuitLevel => PrototypeId - 1;

    protected override void OnLoadData(XmlRow element)
    {
        string bonuses = element.Text("attribute");
        if (bonuses == "") return;
        foreach (string bonus in bonuses.Split('|'))
        {
            if (bonus.Split(',') is not [var id, var value])
            {
                LogCtrl.Error("SyntonyPrototype获取Attribute失败，请检查表中attribute字段格式是否填写正确！");
                return;
            }
            Attribute.Add(new(XmlUtil.ParseString<int>(id), XmlUtil.ParseString<int>(value)));
        }
    }
}
