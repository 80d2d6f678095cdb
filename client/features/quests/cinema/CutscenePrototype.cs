/// <summary>A cut-scene: where its file lies, and its words.</summary>
public sealed partial class CutscenePrototype : BasePrototype
{
    [Column("subtitlesId")] int[] subtitles { get; set; } = [];
    [Column("printTitlesId")] int[] printerSubtitles { get; set; } = [];

    [Column("assetbundleName")] public string AssetBundleName { get; private set; } = "";
    [Asset] public string AssetName { get; private set; } = "";
    public int Skip { get; private set; }
    public Vector3 Pos { get; private set; }
    [Column("printbg")] public int[] PrinterBgColor { get; private set; } = [];

    /// <summary>Not 0: only its end event ends it.</summary>
    public int IsMaunalEnd { get; private set; }

    public string[] Subtitles => Array.ConvertAll(subtitles, id => GetString(id));
    public string[] PrinterSubtitles => Array.ConvertAll(printerSubtitles, id => GetString(id));
}
