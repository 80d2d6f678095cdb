/// <summary>A cut-scene: where its file lies, and its words.</summary>
public sealed class CutscenePrototype : BasePrototype
{
    int[] subtitles = [], printerSubtitles = [];

    public string AssetBundleName { get; private set; } = "";
    [Asset] public string AssetName { get; private set; } = "";
    public int Skip { get; private set; }
    public Vector3 Pos { get; private set; }
    public int[] PrinterBgColor { get; private set; } = [];

    /// <summary>Not 0: only its end event ends it.</summary>
    public int IsMaunalEnd { get; private set; }

    public string[] Subtitles => Array.ConvertAll(subtitles, id => GetString(id));
    public string[] PrinterSubtitles => Array.ConvertAll(printerSubtitles, id => GetString(id));

    protected override void OnLoadData(XmlRow element)
    {
        int[] Numbers(string column) => XmlUtil.ParseString<int>(XmlUtil.GetAttribute<string>(element, column), ['|', ',']);
        (subtitles, printerSubtitles, PrinterBgColor) = (Numbers("subtitlesId"), Numbers("printTitlesId"), Numbers("printbg"));
        AssetBundleName = XmlUtil.GetAttribute<string>(element, "assetbundleName");
        AssetName = XmlUtil.GetAttribute<string>(element, "assetName");
        Skip = XmlUtil.GetAttribute<int>(element, "skip");
        Pos = GetAttribut_vector3(element, "pos");
        IsMaunalEnd = XmlUtil.GetAttribute<int>(element, "isMaunalEnd");
    }
}
