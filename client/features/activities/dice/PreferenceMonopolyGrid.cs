using static LocalizationConfig;

/// <summary>How a cell of a dice board looks.</summary>
public enum EnumPreferenceGridType { None, Start, Desc, Item }

/// <summary>What a cell does to who stops on it, as on the wire; any other number does nothing.</summary>
public enum GridKind { Tip = 2, FreeRoll, Return, Forward, Back }

/// <summary>A cell of a dice board's track.</summary>
public sealed class PreferenceMonopolyGrid
{
    GameReward? _reward;

    public PreferenceMonopolyGrid(MonopolyGrid row)
    {
        TempletInfo = row;
        row.Describe = GetLocalizationSplitString(row.Describe);
        row.TipsInfo = GetLocalizationSplitString(row.TipsInfo);
        row.Msg = GetLocalizationSplitString(row.Msg);
    }

    public MonopolyGrid TempletInfo { get; }

    public GridKind Kind => (GridKind)TempletInfo.Type;

    public EnumPreferenceGridType GridType => TempletInfo switch
    {
        { Grid: 1 } => EnumPreferenceGridType.Start,
        { Describe: "" } => EnumPreferenceGridType.Item,
        _ => EnumPreferenceGridType.Desc,
    };

    /// <summary>What is said when a walk ends here; empty for nothing.</summary>
    public string Tip =>
        Kind is not (GridKind.Tip or GridKind.Return or GridKind.Forward or GridKind.Back) ? ""
        : TempletInfo.Param == "" ? TempletInfo.Msg
        : Utilities.FormatFailReturnOrigin(TempletInfo.Msg, TempletInfo.Param);

    public GameReward? GetReward() => _reward ??= PreferenceManager.ConvertRewardForRaceAndProfession(TempletInfo.Param)?.FirstOrDefault();

    /// <summary>The cells to walk on from here, backwards below 0.</summary>
    /// <param name="startPoint">Where the walk began that has ended here.</param>
    public int StepsOn(int startPoint)
    {
        int far = int.TryParse(TempletInfo.Param, out int number) ? number : 0;
        return Kind switch
        {
            GridKind.Return => startPoint - TempletInfo.Grid,
            GridKind.Forward => far,
            GridKind.Back => -far,
            _ => 0,
        };
    }
}
