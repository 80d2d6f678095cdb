/*
 * Makes one sample for each listed activity and a last one for an instalment of the back reward.
 * Begin first gives the player some progress, so that the pages show more than untouched rows.
 */
using Server;
using Tests.Screens;

namespace Tests.ClientRoom.Features.Activities;

public sealed class GearScreens : Samples
{
    static readonly int[] activities = [1081, 1082, 1083, 1084, 1085, 1088, 1097, 1098, 1103, 1104, 1105, 1106, 1108, 1111, 1112, 1116];

    public override IEnumerable<Sample> All => activities.Select(id => Sample.Of(EnumUIType.Panel_PreferenceUI, game =>
    {
        // No recharge yet means that Begin has not run in this game; a second run would pay for
        // everything again.
        if (PreferenceModule.Instance.GetProgressValue(GearTests.TotalRecharge) == 0) Begin(game);
        game.OpenOffer(id);
    }) with { Name = $"Offer-{id}", KeepsToPage = true })
        .Append(Sample.Of(EnumUIType.Panel_PreferenceUI, TakeAnInstalment) with { Name = "Offer-instalment", KeepsToPage = true });

    static void TakeAnInstalment(TestGame game)
    {
        game.Recharge(102);
        // The seven days end the run, after which the back reward pays the tier reached in daily
        // instalments.
        game.SkipDays(7);
        game.OpenOffer(PreferenceModule.BackRewardType);
        game.ClickOffer(0);
        game.Pass(8);
    }

    static void Begin(TestGame game)
    {
        game.Recharge(102);
        game.Recharge(31);
        PreferenceModule.SendMsgCGGetRechargeOperate(108101, GearTests.TotalRecharge);
        PreferenceModule.SendMsgCGGetFundFestival(111611, PreferenceModule.FundFestivalType);
        game.OnServer(me => me.Trade(pay: Goods.Money(EnumAttributeType.YuanBao, 120)));
        game.Pass(8);
    }
}
