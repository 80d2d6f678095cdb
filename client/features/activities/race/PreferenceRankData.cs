/*
 * Wraps one row of a rank activity and replaces its texts by their localized forms at once, so
 * that the logic and the page read them from TempletInfo as they are. The prizes are converted
 * later, on first use.
 */
using static LocalizationConfig;

/// <summary>A row of a rank activity: a tier of prizes and, in the main row, the page's texts and buttons.</summary>
public sealed class PreferenceRankData
{
    List<GameReward>? listRewards;

    public PreferenceRankData(OperateRankInfo row)
    {
        TempletInfo = row;
        // Read before Name is replaced below, so it tells of the row as it came.
        IsMain = row.HasName;
        // The texts are overwritten in the caller's own row, so a row should be wrapped only once.
        row.Name = GetLocalizationSplitString(row.Name);
        row.RankInfo1 = GetLocalizationSplitString(row.RankInfo1);
        row.RankInfo2 = GetLocalizationSplitString(row.RankInfo2);
        row.RankInfo3 = GetLocalizationSplitString(row.RankInfo3);
        row.RankInfo4 = GetLocalizationSplitString(row.RankInfo4);
        row.Message1 = GetLocalizationSplitString(row.Message1);
        row.Message2 = GetLocalizationSplitString(row.Message2);
        row.Title = GetLocalizationSplitString(row.Title);
        row.Msg3 = GetLocalizationSplitString(row.Msg3);
        row.Button1 = GetLocalizationSplitString(row.Button1);
        row.Button1Change = GetLocalizationSplitString(row.Button1Change);
        row.Button2 = GetLocalizationSplitString(row.Button2);
    }

    public OperateRankInfo TempletInfo { get; }
    public bool IsMain { get; }

    /// <summary>
    /// A null conversion is kept as an empty list and not tried again.
    /// </summary>
    public List<GameReward> GetRewards() => listRewards ??= PreferenceManager.ConvertRewardForRaceAndProfession(TempletInfo.Reward) ?? [];
}
