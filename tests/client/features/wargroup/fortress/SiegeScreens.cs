using com.quarn.common.message;
using Tests.Screens;

namespace Tests.ClientRoom.Features.WarGroups;

public sealed class SiegeScreens : Samples
{
    protected override EnumLanguageType Edition => EnumLanguageType.DEV;
    protected override bool HasResidents => true;

    public override IEnumerable<Sample> All =>
    [
        new("Offerings", game =>
        {
            game.JoinWarGroup();
            game.OnServer(me => game.Groups().AddFunds(game.Groups().Of(me)!, 0, score: 120));
            WarGroupModule.SendTakeSacrificeBox(1);
            game.OpenGroupPage("SacrificeTab");
        }) { KeepsToPage = true },
        new(EnumUIType.WarGroupSignUI),
        new(EnumUIType.WarGroupFightUI),
        new(EnumUIType.WargroupBattleEndUI, new GCGroupFightEnd { Damage = 128400, MaxDamge = 140220, TodayDamage = 268620 }),
        new("Forts", _ => MapManager.OpenWorldMapUI(MapUI.WorldTab, EnumMapViewType.Fortress)),
        Sample.Of(EnumUIType.FortressInfoUI, _ => FortressModule.SendGetFortInfo(3)),
        new(EnumUIType.FortressDescUI),
        Sample.Of(EnumUIType.FortressEnterUI, _ =>
        {
            FortressModule.SendSignUp(2);
            FortressModule.SendGetEnterInfo();
        }),
        Sample.Of(EnumUIType.FortressFightUI, game => game.EnterSiege()),
        new("SiegeMap", _ => MapManager.OpenWorldMapUI()) { KeepsToPage = true, Allows = ["exit lies under"] },
        new("SiegeGate", game =>
        {
            game.PutAt(37, 38);
            game.Pass(6);
        }),
        Sample.Of(EnumUIType.GreatWallCountDownUI, game =>
        {
            foreach (int goal in (int[])[15301, 15302, 15303]) game.Smash(goal);
        }),
        Sample.Of(EnumUIType.FortCancelTakeUI, game =>
        {
            game.Pass(10);
            game.ArriveIn(SiegeHelp.City);
            UIControlCenter.UIManager.OpenMutexUI(EnumUIType.FortCancelTakeUI, [3]);
        }),
        Sample.Of(EnumUIType.WargroupBattleUI, game =>
        {
            NetManager.Instance.Send(new CGEnterGroupFight());
            game.ArriveIn(SiegeHelp.ProvingGround);
        }),
        Sample.Of(EnumUIType.FirePanel, game =>
        {
            WarGroupModule.SendExitGroupFight();
            game.ArriveIn(SiegeHelp.City);
            HangUpManager.Instance.Stop();
            game.EnterTerritory();
        }),
        Sample.Of(EnumUIType.WarGroupExitLand, _ =>
        {
            var hunt = WarGroupManager.Instance.BossInfoMsg!;
            (hunt.TotalKillNum, hunt.PlayerKillNum) = (2, 1);
            UIControlCenter.UIManager.OpenUI(EnumUIType.WarGroupExitLand);
        }),
        Sample.Of(EnumUIType.WarGroupAskQuestionPanel, game =>
        {
            game.Pass(20);
            game.Click(game.Shown<WarGroupAskQuestionPanel>(EnumUIType.WarGroupAskQuestionPanel)
                .Node.GetBelow<WarGroupAnswerTemplate>()!.Node);
        }),
    ];
}
