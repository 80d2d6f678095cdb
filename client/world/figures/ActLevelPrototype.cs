/// <summary>The acts of a kind of figure; one that isn't listed never plays.</summary>
public sealed class ActLevelPrototype : BasePrototype
{
    public sealed record ActLevelState(float speed, bool showWeapon);

    public Dictionary<string, ActLevelState> actLevelDic { get; } = [];

    protected override void OnLoadData(XmlRow element)
    {
        const StringSplitOptions loosely = StringSplitOptions.RemoveEmptyEntries | StringSplitOptions.TrimEntries;
        foreach (string entry in element.Text("nameLevel").Split('|', loosely))
        {
            if (entry.Split(XmlUtil.Commas) is [var name, var speed, var weapon])
                actLevelDic[name] = new(XmlUtil.ParseString<float>(speed), XmlUtil.ParseString<int>(weapon) == 1);
            else LogCtrl.Error("解析动作速度失败 {0}", entry);
        }
    }
}
