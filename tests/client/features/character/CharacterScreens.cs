using Server;
using Tests.Screens;

namespace Tests.ClientRoom.Features.Character;

/// <summary>The character's window, and those of titles and identities.</summary>
public sealed class CharacterScreens : Samples
{
    public override IEnumerable<Sample> All =>
    [
        new(EnumUIType.CharacterUI),
        new(EnumUIType.HonorTitleTipPanel),
        new(EnumUIType.Panel_ChangeNameUI),
        new(EnumUIType.SwitchProfessionPanel),
        new(EnumUIType.GetIdentityPanel),
        Sample.Of(EnumUIType.IdentityPanel, BecomeMerchant),
        new(EnumUIType.SwitchSexPanel),
        new(EnumUIType.IdentitySecuricarPanel),
        new Sample(EnumUIType.IdentitySecuricarPanel).After("Cells/2"),
        new(EnumUIType.TitleUI),
        new Sample(EnumUIType.TitleUI) { Name = "Achievements" }.After("Table/1"),
        new(EnumUIType.Panel_AchieveRewardUI, GameReward.ConvertRewards("4000,30001,3")),
        new(EnumUIType.Panel_AttributeChangeUI, new List<AttributeDataChange> { new(3007, 120, 148), new(3009, 61, 55) }),
        new(EnumUIType.FightPowerChangeUI, 128450L, 120900L),
        Sample.Of(EnumUIType.Panel_CharacterOtherUI, ViewSomebody),
        new(EnumUIType.PeakLevelUI),
    ];

    static void BecomeMerchant(TestGame game)
    {
        IdentityModule.SendSelectIdentity((int)EnumIdentityType.BusinessMan);
        game.Shown<IdentityPanel>(EnumUIType.IdentityPanel);
        game.OnServer(me => game.Server.Features.Get<Identities>().Give(me, 150));
        game.Pass(1);
        UIControlCenter.UIManager.CloseUI(EnumUIType.FightPowerChangeUI);
    }

    static void ViewSomebody(TestGame game)
    {
        CharacterModule.SendMsgCGViewOtherPlayerMsg(game.OnServer(me =>
        {
            var somebody = game.Server.Players.Create(me.Realm, "[ff0000]Gu", 205, 100, resident: true);
            game.Server.Features.Get<Identities>().Assume(somebody, Camps.Merchant);
            return somebody.Id;
        }));
        game.Shown<CharacterOtherUI>(EnumUIType.Panel_CharacterOtherUI);
    }
}
