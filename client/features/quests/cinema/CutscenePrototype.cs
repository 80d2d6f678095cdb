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
        subtitles = element.Ints("subtitlesId", ['|', ',']);
        printerSubtitles = element.Ints("printTitlesId", ['|', ',']);
        PrinterBgColor = element.Ints("printbg", ['|', ',']);
        AssetBundleName = element.Text("assetbundleName");
        AssetName = element.Text("assetName");
        Skip = element.Int("skip");
        Pos = GetAttribut_vector3(element, "pos");
        IsMaunalEnd = element.Int("isMaunalEnd");
    }
}
