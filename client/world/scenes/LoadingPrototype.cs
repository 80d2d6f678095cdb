/// <summary>The pictures and tips from which a scene's loading screen picks one each.</summary>
public sealed partial class LoadingPrototype : BasePrototype
{
    /// <summary>The row for scenes without one of their own.</summary>
    public const int Fallback = 1;

    [Column("tipsId"), Text] List<int> tipIds { get; set; } = [];

    [Column("sceneId"), Row<SceneMapPrototype>] public int SceneID { get; private set; }
    [Icon] public string[] TextruePaths { get; private set; } = [];

    /// <summary>In the shown language.</summary>
    public string[] Tips => [.. tipIds.Select(id => GetString(id))];

    protected override void OnLoadData(XmlRow element)
    {
        TextruePaths = XmlUtil.ParseString(IconNan, XmlUtil.Bar);
        IconNan = "";
        if (tipIds.Count == 0) throw new FormatException("There is no tipsId.");
    }
}
