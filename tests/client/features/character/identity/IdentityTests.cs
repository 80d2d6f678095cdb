using Server;
using static EnumAttributeType;
using static Tests.ClientRoom.Features.Character.Journeys;

namespace Tests.ClientRoom.Features.Character;

public class IdentityTests
{
    const int roadPass = 30003, thread = 30004;

    static IdentityManager Identity => IdentityManager.Instance;

    static string Body => User.characterInstance!.GetModelObj()!.Name;

    static IdentityPanel Join(TestGame game, int card)
    {
        game.Use(game.Shown<GetIdentityPanel>(EnumUIType.GetIdentityPanel), $"Grid/{card}/selectBtn");
        game.Answer(ok: true);
        return game.Shown<IdentityPanel>(EnumUIType.IdentityPanel);
    }

    static IdentityPanel BecomeMerchant(TestGame game)
    {
        var main = game.Shown<MainUI>(EnumUIType.MainUI);
        game.Use(main, "rightCornerControl");
        game.Pass(1);
        game.Click(main.Node.GetAllBelow<MainUIButtonTemplate>().Single(button => TestGame.Reads("Identity", button)).Node);
        return Join(game, 0);
    }

    [Fact]
    public void The_first_identity_is_free_dresses_him_in_its_mode_and_a_change_at_the_registrar_costs_a_pass()
    {
        using var game = TestGame.InWorld(level: 30);
        game.Expect(TestGame.NoClickAsks);      // another identity's mode
        Assert.True(HasRedPoint(EnumSystemOpen.IdentityButton));
        var window = BecomeMerchant(game);
        Assert.Equal(2, game.Owned(roadPass));
        Assert.Equal([1, 2, 3, 11], MainPkModeItem.GetListPKMode().Select(mode => mode.PrototypeId));

        PlayerModule.SendChangeAttackState(12);
        game.Pass(.5);
        Assert.Equal((1, 0), (IdentityManager.GetUserPkMode(), Identity.curExp));
        PlayerModule.SendChangeAttackState(11);
        game.Pass(.5);
        game.Slay(3);
        Assert.Equal("0/20", window.Says("progressNum"));       // no caravan is near
        Assert.StartsWith("Merchant", Body);

        foreach (string button in (string[])["skillTab", "carBtn"]) game.Use(window, button);
        game.Shown<IdentitySecuricarPanel>(EnumUIType.IdentitySecuricarPanel).Close();
        foreach (string button in (string[])["descTab", "changeBtn"]) game.Use(window, button);
        game.Until(() => IsOpen(EnumUIType.Panel_NPCDialogueUI), seconds: .05f);
        game.AskRegistrar("Change my identity");
        Join(game, 2);
        Assert.Equal((EnumIdentityType.Robber, 1, 1), (Identity.identityCamp, game.Owned(roadPass), IdentityManager.GetUserPkMode()));
        Assert.StartsWith("JianDun", Body);
    }

    [Fact]
    public void The_outfit_is_trained_to_its_caps_and_advances_once_the_level_allows()
    {
        using var game = TestGame.InWorld(level: 30);
        long bare = User.maxHp;
        BecomeMerchant(game).Close();
        Identity.HandleIdentityItemUse(PrototypeManager.Instance.GetPrototype<ItemPrototype>(thread)!);
        var window = game.Shown<IdentityPanel>(EnumUIType.IdentityPanel);
        Assert.True(window.Part("equipTab/redPoint").Active);

        for (int i = 0; i < 12; i++) game.Use(window, "upgradeBtn");
        Assert.True(IsOpen(EnumUIType.Panel_AttributeChangeUI));
        Assert.Equal(("300", bare + 300), (window.Says("allAttrPanel/0/Value_Label"), User.maxHp));
        game.Use(window, "advanceBtn");
        Assert.True(Identity.equipJie == 1 && window.Part("upgradeCondition").Active);
        Assert.False(window.Part("equipTab/redPoint").Active);

        game.OnServer(me => game.Server.Features.Get<Identities>().Give(me, 130));
        Assert.Equal((3, 30, 1), (Identity.identityLevel, Identity.curExp, Identity.skillIdList.Count));
        game.Pass(3);
        Assert.True(window.Part("equipTab/redPoint").Active);
        game.Use(window, "advanceBtn");
        Assert.Equal((2, "400"), (Identity.equipJie, window.Says("allAttrPanel/0/Value_Label")));

        int guard = Number(MagicDefense);       // new with this stage
        game.Use(window, "scrollView/Cells/3");
        game.Use(window, "upgradeBtn");
        Assert.Equal((6, guard + 6), (Identity.GetEqiupAttr((int)MagicDefense), Number(MagicDefense)));

        game.LeaveAndReturn();
        Assert.Equal((3, 2, 6), (Identity.identityLevel, Identity.equipJie, Identity.GetEqiupAttr((int)MagicDefense)));
    }

    [Fact]
    public void A_skill_learnt_while_the_line_was_broken_is_on_the_open_page()
    {
        using var game = TestGame.InWorld(level: 30);
        var window = BecomeMerchant(game);
        game.Use(window, "skillTab");
        game.Server.Ask(() =>
        {
            var me = game.Me;
            me.Session!.Drop();
            game.Server.Features.Get<Identities>().Give(me, 130);
            return true;
        });
        game.Answer(ok: true);
        game.Until(() => TestGame.Reads("Learnt", window));
    }

    [Fact]
    public void The_top_level_has_a_full_bar_and_the_camps_title_comes_off_when_he_leaves()
    {
        const int silkBaron = 12;
        using var game = TestGame.InWorld(level: 30);
        var window = BecomeMerchant(game);
        game.OnServer(me => game.Server.Features.Get<Identities>().Give(me, 100_000));
        TitleModule.SendWearGlory(silkBaron);
        game.Until(() => User.GloryId == silkBaron);
        Assert.Equal(("10", "1100/1100"), (window.Says("level"), window.Says("progressNum")));
        Assert.True(HasRedPoint(EnumSystemOpen.Glory));

        IdentityModule.SendSelectIdentity((int)EnumIdentityType.Robber);
        TitleModule.SendWearGlory(silkBaron);
        game.Pass(.5);
        Assert.Equal((0, 0), (User.GloryId, TitleManager.Instance.WearId));
        Assert.False(HasRedPoint(EnumSystemOpen.Glory));
    }
}
