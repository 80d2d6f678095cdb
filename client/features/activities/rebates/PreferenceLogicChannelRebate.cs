/// <summary>The platform pays back a share of what is recharged.</summary>
public sealed class PreferenceLogicChannelRebate(int id)
    : PreferenceLogicRebate<ChannelRebateConfig, ChannelRebateData>(EnumPreferenceLogicType.ChannelRebate, id)
{
    /// <summary>
    /// Without times from the server the comparison with null is false, so nothing counts as
    /// running.
    /// </summary>
    public static bool IsCounting => Times?.EndTime > TimeManager.Instance.GetCurrentTime();

    public override MenuPage Page => MenuPage.Of<PreferenceChannelRebate>();

    public override IEnumerable<Claim> Claims => GetAllData().Select(row => row.ToClaim());

    static OperateInfo? Times => PreferenceModule.Instance.GetDataOperateInfo(PreferenceModule.ChannelRebateType);

    public override string GetEndTime()
    {
        if (Head is not { Message2: not "" } head || Times is not { } times) return "";
        // Two phases follow each other: up to EndTime the text is Message2, then Message4 counts
        // down to CliendEndTime, with the place for the time appended here. An empty Message2
        // silences both.
        return IsCounting
            ? CountDown(head.Message2, times.EndTime, hasSeconds: false)
            : CountDown(head.Message4 + ":{0}", times.CliendEndTime, hasSeconds: false);
    }

    protected override ChannelRebateData NewRow() => new();
}
