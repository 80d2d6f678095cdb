/*
 * Checks that screens can be reached as a player reaches them, by clicking targets that `Controls`
 * finds on screen. Most of the work is one test that walks the table `ways`: `Leads` opens a
 * function's window through `Enter`, clicks the named buttons, and tries again on the window's
 * further tabs until the wanted screen is open. The other tests follow single paths from the login
 * or the main screen. They start the game in different states, so each fills the field `game`
 * first, and `Hand` and `Dispose` depend on that.
 */
using Engine;
using Engine.UI;
using Tests.ClientRoom.Features.WarGroups;
using Function = EnumSystemOpen;

namespace Tests.Whole;

/// <summary>Screens that their features' tests open directly are reached from the main screen, by clicks alone.</summary>
public sealed class WayInTests : IDisposable
{
    /// <summary>
    /// Waited after each click of the helper below and after the menus are closed, so that the next
    /// search for targets sees the new screen and not the old one.
    /// </summary>
    const int framesToSettle = 14;

    /// <summary>A function's button, if any, then buttons on one of its window's pages.</summary>
    static readonly (Function Function, string Buttons, EnumUIType Screen)[] ways =
    [
        (Function.None, "Mission_Tab", EnumUIType.Panel_MissionMainUI),
        (Function.None, "Chat world face", EnumUIType.ChatOtherUI),
        (Function.None, "Chat speaker1 cost approachBtn", EnumUIType.ItemApproachPanel),
        (Function.None, "Chat speaker1", EnumUIType.SpeakerUI),
        (Function.None, "Chat setting", EnumUIType.ChatSettingUI),
        (Function.ShoppingMallButton, "", EnumUIType.ShopUI),
        (Function.PitchButton, "", EnumUIType.Panel_MarketStallUI),
        (Function.RankButton, "", EnumUIType.RankUI),
        (Function.FirstPayButton, "", EnumUIType.FirstChargeUI),
        (Function.Preference, "", EnumUIType.Panel_PreferenceUI),
        (Function.BossHome, "", EnumUIType.BossHomeUI),
        (Function.LimitDungeon, "", EnumUIType.LimitDungeonPanel),
        (Function.RenownButton, "", EnumUIType.TitleUI),
        (Function.ApperanceButton, "", EnumUIType.Panel_SurfaceUI),
        (Function.FancyDress, "", EnumUIType.FancyDressUI),
        (Function.GodWeapon, "", EnumUIType.GodWeaponUI),
        (Function.GodWeapon, "GodWeaponSkillItem", EnumUIType.GodWeaponSkillUI),
        (Function.GemOperate, "", EnumUIType.GemOperateUI),
        (Function.IdentityButton, "", EnumUIType.GetIdentityPanel),
        (Function.WelfareButton, "btnInfomation", EnumUIType.WishTreeDetailUI),
        (Function.Preference_Looting, "bgName", EnumUIType.LootingAwardRecord),
        (Function.ActivityButton, "calendarBtn", EnumUIType.ActivityWeekCalendarPanel),
        (Function.ActivityButton, "calendarBtn 0", EnumUIType.ActivityTipsPanel),
        (Function.ActivityButton, "timeBtn", EnumUIType.ActivityPushPanel),
        (Function.CharacterButton, "StrengthSuit", EnumUIType.EquipStrengthenSuitUI),
        (Function.CharacterButton, "btnChangeName", EnumUIType.Panel_ChangeNameUI),
        (Function.CharacterButton, "helpBtn", EnumUIType.HonorTitleTipPanel),
        (Function.CharacterButton, "PeakLevel", EnumUIType.PeakLevelUI),
        (Function.IntensifyButton, "btnInfo", EnumUIType.EquipForgeDetailUI),
        (Function.IntensifyButton, "tanhao", EnumUIType.EquipWashDetailUI),
        (Function.IntensifyButton, "tanhao", EnumUIType.EquipRebuildDetailUI),
        (Function.WarGroupButton, "historyBtn", EnumUIType.WarGroupHistoryPanel),
        (Function.WarGroupButton, "posBtn", EnumUIType.WarGroupPosPanel),
        (Function.SettingButton, "Button_UserProtocol", EnumUIType.UserSecretProtocolUI),
        (Function.SettingButton, "Button_notice", EnumUIType.NoticeWebView),
        (Function.SettingButton, "itemUI", EnumUIType.HangUpDrugListPanel),
        (Function.SettingButton, "Button_language", EnumUIType.LanguageSelect),
    ];

    TestGame game = null!;

    Controls Hand => new(game);

    static UIManager Screens => UIControlCenter.UIManager;

    [Fact]
    public void Every_way_from_the_main_screens_menus_leads_to_its_screen()
    {
        // The rows for `WarGroupButton` need a group to show, and the browser is replaced by one
        // that does nothing, so that no page opens outside the game. Failures are gathered before
        // the assert, so a single run names all the lost screens.
        game = TestGame.InWorld(level: 100);
        App.Browser = static _ => { };
        game.JoinWarGroup();
        var lost = ways.Where(way => !Leads(way.Function, way.Buttons, way.Screen)).Select(way => way.Screen).ToList();
        Assert.True(lost is [], $"No way leads to {string.Join(", ", lost)}.");
    }

    [Fact]
    public void The_plate_of_the_next_function_tells_more_about_it()
    {
        // The plate is found by its component, so the level must be one at which a function is
        // still announced; without a plate the test fails at this click.
        game = TestGame.InWorld(level: 12);
        game.Click(Node.FindComponent<SystemForeshowUI>()!.Node);
        Assert.True(IsOpen(EnumUIType.SystemOpenTipPanel));
    }

    [Fact]
    public void The_microphone_opens_the_recorder_while_it_is_held()
    {
        // The pointer comes to rest on the microphone before the button goes down, and the button
        // isn't released before the check, because the recorder is expected only while it is held.
        game = TestGame.InWorld(level: 30, edition: EnumLanguageType.DROVIK);
        game.Mouse.Next.Pointer = Named("Mic").First().Pixel;
        Hand.Wait(framesToSettle);
        game.Mouse.Next.Primary = true;
        Hand.Wait(framesToSettle);
        Assert.True(IsOpen(EnumUIType.ChatAudioUI));
    }

    [Fact]
    public void A_full_realm_lets_a_new_character_wait_in_its_queue()
    {
        // The limit drops to 0 on all realms, so whichever one the login offers is full. The
        // character is still named and created first; the queue comes after that, and the last
        // `Shown` is the check.
        game = TestGame.AtLogin();
        var login = game.LogIn("yunxingke");
        foreach (var realm in game.Server.Realms) realm.MostPlayers = 0;
        game.Click(login, "login/enter");
        var creation = game.Shown<CreatePlayerUI>(EnumUIType.CreatePlayerUI);
        game.TypeInto(creation.Node.Find("name")!, TestGame.Name);
        game.Click(creation, "enterGame");
        game.Shown<WaitUI>(EnumUIType.WaitUI);
    }

    [Fact]
    public void Where_the_terms_have_levels_the_login_leads_to_them()
    {
        // The server type is set before the first form is filled in, so that the login screen that
        // follows offers `btnHierarchical`. As in the queue's test, the final `Shown` takes the
        // place of an assert.
        game = TestGame.AtLogin();
        game.Game.serverType = EnumServerType.Test_Shenhe;
        var asking = game.Shown<LoginUITemp>(EnumUIType.LoginTempUI);
        game.TypeInto(asking.Node.Find("input")!, "yunxingke");
        game.Click(asking, "btn");
        game.Click(game.Shown<LoginUI>(EnumUIType.LoginUI), "btnHierarchical");
        game.Shown<HierarchicalProtocolUI>(EnumUIType.HierarchicalProtocolUI);
    }

    public void Dispose() => game.Dispose();

    /// <summary>
    /// True once `screen` is open. Names are clicked from left to right: "calendarBtn 0" presses
    /// the calendar's button, then the first target called "0". A name that isn't found is passed
    /// over, since only the open screen counts. On success the screen is closed again, so that it
    /// can't pass for a result of the next way.
    /// </summary>
    bool Leads(Function function, string buttons, EnumUIType screen)
    {
        // Round -1 tries the page the window opens with, and later rounds press toggle 0, 1, 2 and
        // so on. Each round enters afresh, so the number counts from the same starting view. With
        // three toggles there are rounds -1 to 2, and round 3 finds none left and gives up.
        for (int tab = -1; Enter(function); tab++)
        {
            if (tab >= 0 && !Click(Hand.Targets().Where(target => target.Node.Get<Toggle>() is not null).Skip(tab))) return false;
            foreach (string name in buttons.Split(' ')) Click(Named(name));
            if (!IsOpen(screen)) continue;
            Screens.CloseUI(screen);
            UIControlCenter.UIPanelManager.CloseTopUI(screen);
            return true;
        }
        // Reached when `Enter` fails, that is, when the function has no button in view even after
        // the corner menu was clicked.
        return false;
    }

    /// <summary>
    /// Gets back to the main screen and presses the function's button. If the button isn't in view,
    /// it clicks `rightCornerControl` and looks once more. `Function.None` needs no press: its
    /// buttons are on the main screen itself.
    /// </summary>
    bool Enter(Function function)
    {
        Screens.CloseAllMutexUI();
        Hand.Wait(framesToSettle);
        return function == Function.None || Click(Button()) || (Click(Named("rightCornerControl")) && Click(Button()));

        // A function and not a stored list, because the second look must gather targets anew after
        // the corner menu has opened. Targets without the template compare as null and drop out.
        IEnumerable<Target> Button() => Hand.Targets().Where(target => target.Node.Get<MainUIButtonTemplate>()?.systemOpen == function);
    }

    /// <summary>
    /// The match is exact, including case, and may give several targets; `Click` takes the first.
    /// </summary>
    IEnumerable<Target> Named(string name) => Hand.Targets().Where(target => IsCalled(target.Node, name));

    /// <summary>Cells are numbered, so they also go by their class.</summary>
    static bool IsCalled(Node node, string name) => node.Name == name || node.Components.Any(part => part.GetType().Name == name);

    /// <summary>The first of them, if there is one.</summary>
    bool Click(IEnumerable<Target> targets)
    {
        // With no target it returns false at once, without a click or a wait, which lets `Enter`
        // go on to its second attempt and `Leads` notice that the tabs have run out.
        if (targets.Take(1).ToList() is not [var target]) return false;
        Hand.Click(target.Pixel);
        Hand.Wait(framesToSettle);
        return true;
    }
}
