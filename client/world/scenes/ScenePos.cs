/// <summary>A place in the world as tables write it: "1001|10.5,0,20".</summary>
public class ScenePos
{
    public int SceneId { get; private set; }
    public Vector3 Pos { get; private set; }

    public virtual void Parse(string? text) => ParsePlace(text, 2);

    /// <summary>Reads the scene and the position; gives all parts when both were there, else none.</summary>
    protected string[] ParsePlace(string? text, int partCount)
    {
        string[] parts = XmlUtil.ParseString(text, XmlUtil.Bar);
        if (parts.Length == 0) return [];
        if (parts.Length != partCount)
        {
            LogCtrl.Error("解析场景坐标失败,场景和坐标分割数量出错");
            return [];
        }
        SceneId = XmlUtil.ParseString<int>(parts[0]);
        if (XmlUtil.ParseString<float>(parts[1], XmlUtil.Commas) is not [var x, var y, var z])
        {
            LogCtrl.Error("解析场景坐标失败 坐标数量有错");
            return [];
        }
        Pos = new(x, y, z);
        return parts;
    }
}
