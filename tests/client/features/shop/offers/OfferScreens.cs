using Server;
using Tests.ClientRoom.Features.WarGroups;
using Tests.Screens;

namespace Tests.ClientRoom.Features.Shop;

public sealed class OfferScreens : Samples
{
    const int veteran = 2;

    public override IEnumerable<Sample> All =>
    [
        new(EnumUIType.PurchaseGiftUI, PurchaseGiftModule.PG_Type),
        new(EnumUIType.LevelPowerPurchaseUI),
        new(EnumUIType.BuyLevelPowerPurchaseUI),
        new(EnumUIType.SendRedPacketPanel),
        new Sample(EnumUIType.SendRedPacketPanel).After("yuanbaoType"),
        Sample.Of(EnumUIType.SendSystemRedPacketPanel, game =>
        {
            game.JoinWarGroup();
            game.OnServer(me => me.Did(new EarnedGlory(veteran)));
            game.Shown<SendSystemRedPacketPanel>(EnumUIType.SendSystemRedPacketPanel);
        }),
        Sample.Of(EnumUIType.RedPacketDetailPanel, game =>
        {
            game.SendToWorld("Safe roads to all!");
            RedPacketModule.SendRobRedPacket(game.NewestPacket());
            game.Shown<RedPacketDetailPanel>(EnumUIType.RedPacketDetailPanel);
        }),
        new("Packets", game =>
        {
            game.SendToWorld("Tea is on me, and the dumplings");
            RedPacketModule.SendViewRedPacketList();
            game.Click(game.Shown<CharacterUI>(EnumUIType.CharacterUI), "tableGroup/world");
        }) { KeepsToPage = true },
    ];

    public override TestGame Start(DeviceLanguage language, TestWindow? window)
    {
        var game = base.Start(language, window);
        game.Server.Settings = game.Server.Settings with { OffersPopUp = true };
        game.LeaveAndReturn();
        game.Until(() => PurchaseGiftModule.Instance.GetLogic(PurchaseGiftModule.PG_Type)?.TempletInfo is not null);
        return game;
    }
}
