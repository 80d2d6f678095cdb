using Engine;
using Engine.UI;
using Server;

namespace Tests.ClientRoom.Features.Pets;

public sealed class WardrobeTests : IDisposable
{
    const int fashion = 500, mounts = 501, wings = 502, forms = 503;
    const int ticket = 37001, silk = 37002, moonForAWeek = 37011, moon = 1100, moonWeek = 1101;

    readonly TestGame game = TestGame.InWorld(level: 40);

    static UserEntity User => EntityManager.User!;

    static MainUI Main => UIControlCenter.UIManager.GetUI<MainUI>(EnumUIType.MainUI)!;

    static string Body => User.characterInstance!.GetModelObj()!.Name;

    public void Dispose() => game.Dispose();

    static int WingsWorn() => User.characterInstance!.tran.GetAllBelow<InPoolObject>().Count(part => part.path.Contains("wing_"));

    [Fact]
    public void Trying_on_changes_his_own_figure_and_an_attack_ends_it_all()
    {
        string own = Body;
        var wardrobe = Open(fashion);
        Assert.Contains("Outfit_moon", Body);
        Assert.False(EntityManager.Instance.DrawsOthers);
        Press(wardrobe, "toggleMount");
        Assert.NotNull(User.mountInstance);
        Press(wardrobe, "toggleWings");
        Assert.Equal((null, 2), (User.mountInstance, WingsWorn()));
        Press(wardrobe, "toggleTransformers");
        Assert.Contains("Form_general", Body);
        UserActionListener.ListenHit(User);
        game.Pass(.5);
        Assert.Equal((own, false, null), (Body, HodgepodgeManager.Instance.SurfaceUIIsShow, User.mountInstance));
        Assert.True(EntityManager.Instance.DrawsOthers);
        game.OnServer(me => me.Sheet[EnumAttributeType.FightState] = 1);
        game.Pass(.5);
        SurfaceManager.OpenSurfaceUI();
        Assert.True(TestGame.Reads(Lang.NotInFight) && !IsOpen(EnumUIType.Panel_SurfaceUI));
    }

    [Fact]
    public void Another_look_keeps_colour_and_duration_and_a_double_click_pays_once()
    {
        var wardrobe = Open(fashion);
        foreach (string pick in (string[])["girdColor/1", "tabGroupTime/2", "itemView/View/Cells/1"]) Press(wardrobe, pick);
        game.Click(wardrobe, "buttonUnlock");
        ExteriorModule.SendMsgCGExteriorUnlockMsg(1212);
        game.Pass(.5);
        Assert.True(TestGame.Reads("It is yours now"));
        Press(wardrobe, "buttonGetOn");
        Assert.Equal((1212, 170), (ExteriorModule.Instance.CurrentSelectId, game.Me.Kept<Bag>().Count(ticket)));
        Press(wardrobe, "closeButton");
        game.LeaveAndReturn();
        game.Pass(1);
        Assert.Contains("Outfit_feast", Body);
    }

    [Fact]
    public void Unmet_conditions_and_the_other_sex_are_refused()
    {
        MountModule.SendMsgCGMountUnlockMsg(3);
        WingsModule.SendMsgCGWingsUnlockMsg(3);
        ExteriorModule.SendMsgCGExteriorUnlockMsg(2100);
        ExteriorModule.SendMsgCGEquipExteriorMsg(moon);     // he has none
        game.Pass(.5);
        Assert.Equal((200, 0), (game.Me.Kept<Bag>().Count(ticket), game.Me.Kept<Closet>().Fashions.Worn));
    }

    [Fact]
    public void A_new_item_is_worn_from_its_popup_lasts_longer_with_a_second_and_comes_off_in_the_end()
    {
        string own = Body;
        for (int week = 1; week <= 2; week++)
        {
            game.OnServer(me => me.Trade(get: Goods.Item(moonForAWeek)));
            game.Pass(.5);
            Press(game.Shown<NewSurfaceUI>(EnumUIType.Panel_NewSurfaceUI), "button");
        }
        game.Answer(ok: true);
        game.Pass(.5);
        Assert.True(TestGame.Reads("You put on Moonwalker") && !TestGame.Reads("It is yours now"), "one word is enough");
        game.Skip(TimeSpan.FromDays(13));
        game.Pass(1);
        Assert.Equal(moonWeek, ExteriorModule.Instance.CurrentSelectId);
        Assert.Contains("Outfit_moon", Body);
        game.Skip(TimeSpan.FromDays(2));
        game.Pass(1);
        Assert.Equal((true, own), (ExteriorModule.Instance.IsLockId(moonWeek), Body));
    }

    [Fact]
    public void A_form_from_the_bag_is_the_one_that_he_takes_next()
    {
        const int snowForAWeek = 37014, snowWeek = 5201;
        game.OnServer(me => me.Trade(get: Goods.Item(snowForAWeek)));
        game.Pass(.5);
        Press(game.Shown<NewSurfaceUI>(EnumUIType.Panel_NewSurfaceUI), "button");
        Assert.Equal((snowWeek, snowWeek), (game.Me.Kept<Closet>().Forms.Worn, TransformersModule.Instance.CurrentSelectId));
    }

    [Fact]
    public void The_first_horse_can_be_ridden_at_once()
    {
        game.OnServer(me => (me.Kept<Closet>().Mounts.Worn, _) = (0, me.Kept<Closet>().Mounts.Until.Remove(1)));
        MountModule.SendMsgCGMountUnlockMsg(1);
        game.Pass(1);
        Assert.True(TestGame.Reads("It is yours now") && !TestGame.Reads("is your mount now"), "one word is enough");
        Press(Main, "MountButton");
        Assert.True(User.isMount);
    }

    [Fact]
    public void He_rides_faster_and_mounts_by_himself_only_for_a_long_walk()
    {
        float onFoot = game.OnServer(me => me.Speed);
        SurfaceManager.OnMount(User.position + new System.Numerics.Vector3(29, 40, 0));
        game.Pass(.5);
        Assert.False(User.isMount);
        SurfaceManager.OnMount(User.position + new System.Numerics.Vector3(31, 0, 0));
        game.Pass(.5);
        Assert.True(User.isMount && game.OnServer(me => me.Speed) > onFoot);
        game.Pass(1);
        Assert.Equal(1, User.uiHeadInfo!.Alpha);       // no button hides his name up there
        game.DoubleClick(Main, "MountButton");
        game.Pass(.5);
        Assert.Equal((false, onFoot), (User.isMount, game.OnServer(me => me.Speed)));
    }

    [Fact]
    public void Full_spirit_transforms_him_into_the_chosen_form_for_a_while()
    {
        string own = Body;
        var wardrobe = Open(forms, 5200);
        Press(wardrobe, "buttonUnlock");
        Press(wardrobe, "closeButton");
        game.OnServer(me => me.Sheet[Stat.SP] = 0);
        game.Pass(.5);
        Press(Main, "btn_fabaoSkill");
        Assert.Equal(own, Body);
        game.OnServer(me => { for (int blow = 0; blow < 50; blow++) me.Did(new Hurt(me, 0)); });
        game.Pass(.5);
        Press(Main, "btn_fabaoSkill");
        game.OnServer(me => me.Kept<Closet>().Fashions.Worn = moon);
        game.Pass(.5);
        Assert.Contains("Form_snow", Body);
        Assert.Equal(0, User.curSp);
        game.Pass(30);
        Assert.False(TransformersModule.Instance.IsTransformers);
        Assert.Contains("Outfit_moon", Body);
    }

    [Fact]
    public void A_double_click_leaves_him_with_the_form_that_he_chose()
    {
        const int snow = 5200;
        var wardrobe = Open(forms, snow);
        foreach (string button in (string[])["buttonUnlock", "buttonGetOff", "buttonGetOn"])
        {
            game.DoubleClick(wardrobe, button);
            game.Pass(.5);
            Assert.Equal(button == "buttonGetOff" ? Closet.FirstForm : snow, TransformersModule.Instance.CurrentSelectId);
        }
    }

    [Fact]
    public void Who_opens_it_while_transformed_tries_fashions_on_without_the_wings_of_that_form()
    {
        game.OnServer(me => me.Sheet[Stat.SP] = 100);
        TransformersModule.SendMsgCGTransformers(Closet.FirstForm);
        game.Pass(1);
        Assert.Equal((true, 2), (Body.Contains("Form_general"), WingsWorn()));
        var wardrobe = Open(fashion);
        Assert.Equal((true, 0), (Body.Contains("Outfit_moon"), WingsWorn()));
        Press(wardrobe, "closeButton");
        Assert.Equal((true, 2), (Body.Contains("Form_general"), WingsWorn()));
    }

    [Theory]
    [InlineData(EnumFancyDressUIType.Fashion, fashion)]
    [InlineData(EnumFancyDressUIType.Wings, wings)]
    public void A_locked_group_leads_to_its_piece_and_grows_once_that_is_his(EnumFancyDressUIType page, int kind)
    {
        Press(OpenGrowth(page), "BtnJump");
        Assert.Equal(kind, (int)SurfaceManager.Instance.CurrentSelectType);
        var wardrobe = game.Shown<SurfaceUI>(EnumUIType.Panel_SurfaceUI);
        Press(wardrobe, "buttonUnlock");
        Press(wardrobe, "closeButton");
        var growth = FancyDressModule.Instance;
        Grow(OpenGrowth(page), kind == fashion ? growth.dictExteriorFoster : growth.dictWingsFoster);
    }

    [Fact]
    public void An_appellation_grows_without_a_piece() =>
        Grow(OpenGrowth(EnumFancyDressUIType.Appellation), FancyDressModule.Instance.dictAppellation);

    [Fact]
    public void The_open_growth_shows_after_the_return_what_was_fed_as_the_line_broke()
    {
        var window = OpenGrowth(EnumFancyDressUIType.Appellation);
        game.OnServer(me => me.Kept<FancyDress.GrownLooks>().Tables["Salutation"] = new() { [1] = new(102, 5) });
        game.CutLine();
        game.Until(() => window.Says("middle/lv") == "Level 2");
        Assert.StartsWith("5/", window.Says("pb/Label"));
    }

    [Fact]
    public void After_many_quick_changes_the_last_one_shows_and_no_model_is_left_behind()
    {
        var wardrobe = Open(mounts);
        var looks = new[] { fashion, mounts, wings, forms }
            .SelectMany(kind => AppearanceModule.Of((EnumSystemOpen)kind)!.GetDatas().Select(row => (kind, row.PrototypeId))).ToArray();
        Press(wardrobe, "closeButton");
        int before = Node.FindComponents<Renderer>().Count(part => part.Node.ActiveInTree && part.Surface == Surface.Figure);
        wardrobe = Open(mounts);
        var dice = new Random(1);
        for (int change = 0; change < 200; change++) TryOn(looks[dice.Next(looks.Length)]);
        TryOn((fashion, 1300));
        game.Pass(.5);
        Assert.Contains("Outfit_frost", Body);
        Press(wardrobe, "closeButton");
        Assert.Equal(before, Node.FindComponents<Renderer>().Count(part => part.Node.ActiveInTree && part.Surface == Surface.Figure));
    }

    [Fact]
    public void The_piece_that_he_came_for_is_picked_again_when_he_returns_to_its_tab()
    {
        var wardrobe = Open(fashion, 1212);
        Press(wardrobe, "toggleTransformers");
        Assert.False(wardrobe.Shows("sprColorBg"));
        Press(wardrobe, "toggleExterior");
        Assert.Equal(1212, SurfaceManager.Instance.GetCurrentSurface()!.GetSelectId());
    }

    [Fact]
    public void What_another_look_needs_is_named_with_its_duration_also_by_the_button()
    {
        game.OnServer(me => me.Trade(pay: Goods.Item(ticket, 199)));
        var wardrobe = Open(mounts, 3);
        Press(wardrobe, "buttonGetCost");
        Assert.Equal(2, Node.FindComponents<Label>().Count(label => label.Text.Contains("Needs White horse · Permanent")));
    }

    [Fact]
    public void A_double_click_on_what_a_look_costs_leaves_the_items_tip_open()
    {
        game.DoubleClick(Open(mounts, 3), "gridCost/0");
        game.Pass(.5);
        Assert.NotNull(UIControlCenter.UIManager.GetUI<ItemTipsPanel>(EnumUIType.ItemTipsUI));
    }

    [Fact]
    public void The_ride_button_follows_the_mount_that_he_tries()
    {
        var wardrobe = Open(mounts);
        Assert.True(wardrobe.Shows("objectOnMount"));
        Press(wardrobe, "mountBtn");
        Assert.Equal((false, null), (wardrobe.Shows("objectOnMount"), User.mountInstance));
        Press(wardrobe, "itemView/View/Cells/1");
        Assert.True(wardrobe.Shows("objectOnMount"));
        Press(wardrobe, "toggleTransformers");
        Assert.False(wardrobe.Shows("objectOnMount"));
    }

    [Fact]
    public void A_rider_can_mount_again_after_he_has_tried_a_form()
    {
        MountModule.SendMsgCGGetMountMsg(MountModule.GetOn);
        game.Pass(.5);
        var wardrobe = Open(forms);
        Press(wardrobe, "toggleExterior");
        Assert.Equal((false, null), (wardrobe.Shows("objectOnMount"), User.mountInstance));
        Press(wardrobe, "mountBtn");
        Assert.True(wardrobe.Shows("objectOnMount") && User.mountInstance is not null);
    }

    [Fact]
    public void Only_tabs_and_groups_that_can_be_fed_have_a_red_point_and_the_stage_follows_the_tab()
    {
        var window = OpenGrowth(EnumFancyDressUIType.Appellation);
        Assert.Equal((true, false), (window.HasRedPointAt("Appellation_Toggle"), window.HasRedPointAt("Fasion_Toggle")));
        Assert.True(window.HasRedPointAt("sv/View/Cells/0") && window.Shows("txIcon"));
        Press(window, "Fasion_Toggle");
        Assert.False(window.Shows("txIcon"));
        game.OnServer(me => me.Trade(pay: Goods.Item(silk) * 60));
        game.Pass(.5);
        Assert.False(window.HasRedPointAt("Appellation_Toggle"));
    }

    [Fact]
    public void A_look_that_he_can_unlock_has_its_red_point_before_the_wardrobe_was_ever_open()
    {
        game.Pass(.5);
        Assert.True(HasRedPoint(EnumSystemOpen.Apperance_fashion));
    }

    [Fact]
    public void Who_wears_his_trades_clothes_reads_why_a_new_outfit_does_not_show()
    {
        const int guard = 12;
        NetManager.Instance.Send(new com.quarn.common.message.CGSelectidentity { Type = guard });
        ExteriorModule.SendMsgCGExteriorUnlockMsg(moon);
        ExteriorModule.SendMsgCGEquipExteriorMsg(moon);
        game.Pass(.5);
        Assert.False(Open(fashion, moon).Shows("labelCovered"));
        UIControlCenter.UIManager.CloseAllMutexUI();
        PlayerModule.SendMsgCGChangeAttackState(guard);
        game.Pass(.5);
        Assert.True(Open(fashion, moon).Shows("labelCovered"));
    }

    [Fact]
    public void Looking_for_the_item_of_a_look_opens_the_wardrobe_at_that_look()
    {
        ItemHelper.JumpToOrigin(SystemOpenLimitPrototype.GetPrototypeByUI(fashion)!, moonForAWeek);
        game.Pass(.5);
        Assert.Equal(moonWeek, SurfaceManager.Instance.GetCurrentSurface()!.GetSelectId());
    }

    [Fact]
    public void Looking_for_anything_else_opens_the_shelf_that_the_link_names()
    {
        TestGame.PutRows<SystemOpenLimitPrototype>($"""
            <function id="{fashion}" ui="{fashion}" uiId="42" uiType="1" param="{wings}" />
            <function id="{wings}" ui="{wings}" />
            """);
        ItemHelper.JumpToOrigin(fashion, silk);
        game.Pass(.5);
        Assert.Equal((EnumSystemOpen)wings, SurfaceManager.Instance.CurrentSelectType);
    }

    static void TryOn((int Kind, int Id) look)
    {
        SurfaceManager.Instance.SetSurfaceType((EnumSystemOpen)look.Kind);
        SurfaceManager.Instance.GetCurrentSurface()!.SetSelectContent(look.Id);
    }

    void Grow(FancyDressUI window, FancyDressBook book)
    {
        long power = User.GetIntAttribute((int)EnumAttributeType.Fighting);
        Press(window, "BtnUp");
        Assert.Equal((101, 2), (book.GetServerData(1)!.TemplateID, book.GetServerData(1)!.Exp));
        Press(window, "BtnAllUp");
        Assert.Equal((102, 55), (book.GetServerData(1)!.TemplateID, game.Me.Kept<Bag>().Count(silk)));
        Assert.True(User.GetIntAttribute((int)EnumAttributeType.Fighting) > power);
    }

    SurfaceUI Open(params object?[] parameters) => Settled(OpenWardrobe(parameters));

    SurfaceUI OpenWardrobe(object?[] parameters)
    {
        SurfaceManager.OpenSurfaceUI(parameters);
        game.Frames(2);
        return game.Shown<SurfaceUI>(EnumUIType.Panel_SurfaceUI);
    }

    FancyDressUI OpenGrowth(EnumFancyDressUIType page) => Settled(game.Open<FancyDressUI>(EnumUIType.FancyDressUI, (int)page));

    T Settled<T>(T screen)
    {
        game.Pass(.5);
        return screen;
    }

    void Press(Component screen, string path)
    {
        game.Click(screen, path);
        game.Pass(.5);
    }
}
