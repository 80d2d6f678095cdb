/// <summary>Keeps a <see cref="ClaimRow"/> of the rebate for growth up to date where it stands.</summary>
public sealed class PreferenceFosterRebateItem : Component
{
    FosterRebateData? rebateData;

    public void OnInitItem(FosterRebateData row)
    {
        rebateData = row;
        Node.Get<ClaimRow>()!.Show(row.ToClaim());
    }

    protected override void OnWake() => this.Listen(NotificationNames.FOSTERREBATE_ITEM_REFRESH, notice =>
    {
        if (rebateData?.TempletInfo.Id == notice.GetParam<int>(0)) OnInitItem(rebateData);
    });
}
