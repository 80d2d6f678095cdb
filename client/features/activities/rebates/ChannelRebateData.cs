/// <summary>A tier of the platform's rebate. Nothing is claimed: the server mails it at the end.</summary>
public sealed class ChannelRebateData : RebateData<ChannelRebateConfig>
{
    public List<GameReward> GetReward(int amount)
    {
        // The product is taken as long because it can exceed an int before the division. With
        // Limit 1000 and Rebate 5, an amount of 1050 gives 52, the fraction dropped, and 999 gives
        // 0.
        long back = amount < TempletInfo.Limit ? 0 : (long)amount * TempletInfo.Rebate / 100;
        return [new((int)EnumBID.Money, TempletInfo.Reward, (int)back)];
    }

    public override Claim ToClaim()
    {
        var (row, amount) = (TempletInfo, Module.ChannelRebate_Money);
        string currency = InitPrototype.Of(row.Reward)?.Name ?? "";
        var claim = Row(Fill(row.Desc, row.Limit, row.Rebate, currency), GetReward(amount), row.Button3) with
        {
            Note = Fill(row.State3, amount, row.Limit),
            Progress = (amount, row.Limit),
        };
        // Once counting has ended, the row keeps its note and progress but loses its button.
        return PreferenceLogicChannelRebate.IsCounting ? claim : claim with { Go = null, Caption = "" };
    }
}
