/*
 * Leads the way in through its setbacks: refused names, a lost line, suspension, a database that
 * can not be written, missing server lists. Each test starts a game, brings about the setback by
 * clicks, by a change within the server or by a message given to Hear, and then reads game.Box,
 * the state or the open screens. Where the player is meant to go on, the test goes on too, often
 * as far as the world. AcceptInChineseEdition prepares the login screen for the two tests of that
 * edition.
 */
using com.quarn.common.message;
using Engine;
using Engine.UI;

namespace Tests.ClientRoom.Login;

/// <summary>Whatever goes wrong on the way in, the player learns why and can go on.</summary>
public class SetbackTests
{
    /// <summary>
    /// Gives the message to the client's dispatcher under its number, as if it had come over the
    /// network. The server takes no part, so a test can choose a moment or a content that the
    /// server would not.
    /// </summary>
    static void Hear(PacketDistributed message) => MessageDataFactory.DispatcherMessageData((int)MessageNumbers.Of(message), message);

    [Fact]
    public void The_name_is_asked_for_once_the_picture_of_the_update_has_gone()
    {
        using var game = TestGame.AtLogin();
        game.Shown<LoginUITemp>(EnumUIType.LoginTempUI);
        UIControlCenter.UIManager.CloseMutexUI(EnumUIType.LoginTempUI);
        game.Frames(2);
        // A node put under UIRoot by hand stands in for the update's picture, after the name
        // screen has been closed, so that Login has to bring that screen up again.
        var picture = new Node("UpdateUI", Node.FindInScenes("MainGame/UIRoot"));
        game.Game.PlatformTools.Login("");
        game.Until(() => IsOpen(EnumUIType.LoginTempUI));
        // Checked as soon as the name screen is open, so the picture has to be gone by then and
        // not some time later.
        Assert.True(picture.Destroyed);
    }

    /// <summary>
    /// The empty and the blank name lead back without a box; the long one is refused with a box
    /// that must be answered first.
    /// </summary>
    [Theory]
    [InlineData("", false)]
    [InlineData("   ", false)]
    [InlineData("a name that is much too long for any account service to take it, and longer still", true)]
    public void A_name_that_is_none_leads_back_to_the_field(string name, bool isRefused)
    {
        using var game = TestGame.AtLogin();
        var asking = game.Shown<LoginUITemp>(EnumUIType.LoginTempUI);
        var field = asking.Node.Find("input")!.Get<TextInput>()!;
        // Set before the value, so that the long name is not held to the field's usual limit.
        field.Limit = 0;
        field.Value = name;
        game.Click(asking, "btn");
        if (isRefused) game.Answer(ok: true);
        game.Frames(30);
        Assert.Null(game.Box);
        // A proper name must still get through, which shows that the field is usable after the
        // setback.
        game.LogIn("yunxingke");
    }

    [Fact]
    public void Being_thrown_out_ends_open_questions_and_the_story_and_the_reason_comes_before_the_notices()
    {
        using var game = TestGame.InWorld();
        // The box would count down for 600 seconds, far longer than the test lasts. Its callback
        // fails the test, so being closed by the throwing out must not pass for an answer.
        var question = UIControlCenter.UIPanelManager.OpenMessageBoxCountDown("?", EnumMessageBoxType.doubleButton,
            (_, _, _, _) => Assert.Fail("The old question was answered."), null, EnumMessageBoxCountDownType.OK, time: 600);
        var story = CreatePlayerStoryProcess.Here;
        story.ChangeToCreatePlayerScene();
        Hear(new G2COtherLogin());
        // The variable is never set again, so comparing it with == turns true through the type's
        // own operator, once the box has been destroyed. The pattern "is null" would not notice
        // that.
        game.Until(() => game.State == GameStateManager.LoginState && question == null && game.Box is not null);
        // Time enough for the notices to open too early; they may come only after the reason has
        // been answered.
        game.Frames(120);
        Assert.True(story.Destroyed);
        Assert.False(IsOpen(EnumUIType.NoticeUI));
        Assert.Equal(Lang.Login_OtherLogin, game.Box);
        game.Answer(ok: true);
        game.ReadNotices();
    }

    [Fact]
    public void A_second_Enter_while_the_game_waits_for_an_answer_sends_nothing_and_the_field_has_the_cursor_back_afterwards()
    {
        using var game = TestGame.AtLogin();
        var field = game.Shown<LoginUITemp>(EnumUIType.LoginTempUI).Node.Find("input")!.Get<TextInput>()!;
        // Opened by hand to make the game wait. What is checked is the focus: a field without the
        // cursor gets no Enter, and it must have the cursor back when the waiting ends.
        UIControlCenter.UIPanelManager.OpenConnectingUI();
        game.Frames(2);
        Assert.False(field.Focused);
        UIControlCenter.UIPanelManager.CloseConnectingUI();
        game.Frames(2);
        Assert.True(field.Focused);
    }

    [Fact]
    public void A_refused_name_is_not_the_reason_for_a_later_loss_of_the_line()
    {
        using var game = TestGame.AtLogin();
        game.Click(game.LogIn("yunxingke"), "login/enter");
        game.Until(() => game.State == GameStateManager.CreatePlayerState);
        // The refusal arrives while the line is still good. If the client kept its text as the
        // reason, the box after DropAll would show that instead of the offline message.
        Hear(new ErrorMessage { ErrorCode = LangStringDefine.Login_NameMissing });
        game.Server.DropAll();
        game.Until(() => game.Box is not null);
        Assert.Equal(Lang.Reconnect_OffLine, game.Box);
    }

    [Fact]
    public void The_question_about_a_deletion_ends_with_the_line_and_comes_again_after_the_next_login()
    {
        using var game = TestGame.InWorld();
        GameStateManager.Instance.SetActiveState(GameStateManager.ReSelectPlayerState);
        game.Click(game.Shown<SelectRoleUI>(EnumUIType.SelectRoleUI), "delete");
        game.Until(() => IsOpen(EnumUIType.DeleteRoleUI));
        game.Server.DropAll();
        game.Until(() => game.Box is not null);
        // The question belonged to the lost connection, so it must already be closed when the box
        // about the loss appears.
        Assert.False(IsOpen(EnumUIType.DeleteRoleUI));
        game.Answer(ok: true);
        game.Click(game.ReadNotices(), "login/enter");
        game.Click(game.Shown<SelectRoleUI>(EnumUIType.SelectRoleUI), "delete");
        // Opens a second time, so nothing left over from the interrupted question stands in its
        // way.
        game.Until(() => IsOpen(EnumUIType.DeleteRoleUI));
    }

    [Fact]
    public void Whose_name_is_refused_reads_why()
    {
        using var game = TestGame.AtLogin();
        game.Click(game.LogIn("yunxingke"), "login/enter");
        var creation = game.Shown<CreatePlayerUI>(EnumUIType.CreatePlayerUI);
        // A name that the server gives to nobody; the player is told the same as if another had
        // taken it.
        creation.Node.Find("name")!.Get<TextInput>()!.Value = "System";
        game.Click(creation, "enterGame");
        game.Until(() => TestGame.Reads("Somebody else has this name"));
    }

    [Fact]
    public void Whose_way_into_the_world_can_not_be_saved_reads_why_and_comes_in_once_it_can()
    {
        using var game = TestGame.AtLogin();
        void Protect(bool on) => game.Server.Store.Database.Run($"PRAGMA query_only = {on}");
        bool isFull = true;
        // The protection starts with C2GLogin, so the character is still saved when it is made and
        // only the step into the world fails.
        game.Server.Heard += (_, message) =>
        {
            if (message is C2GLogin) Protect(isFull);
        };
        game.Expect("readonly database");
        game.Click(game.LogIn("yunxingke"), "login/enter");
        var creation = game.Shown<CreatePlayerUI>(EnumUIType.CreatePlayerUI);
        creation.Node.Find("name")!.Get<TextInput>()!.Value = "Ann";
        game.Click(creation, "enterGame");
        game.Until(() => game.State == GameStateManager.LoginState && game.Box is not null);
        Assert.Equal(LangStringDefine.GetString(Server.Texts.CantSave), game.Box);
        // Both lines are needed: the next C2GLogin calls Protect(isFull) again and would switch
        // the protection back on, while the direct call lifts it for what is saved before that
        // message.
        isFull = false;
        Protect(false);
        game.Answer(ok: true);
        game.Click(game.ReadNotices(), "login/enter");
        // The character from the first attempt is in the list, so Ann need not be made again.
        game.Click(game.Shown<SelectRoleUI>(EnumUIType.SelectRoleUI), "enter");
        game.Until(() => game.State == GameStateManager.MainGameState);
    }

    [Fact]
    public void Who_was_suspended_since_he_logged_in_reads_until_when()
    {
        // Milliseconds since 1970: 33,000,000,000 seconds are 381,944 days and 10 hours 40
        // minutes, which gives 3015-09-24 10:40 in UTC, the time expected in the box.
        const long until = 33_000_000_000_000;
        using var game = TestGame.AtLogin();
        var login = game.LogIn("yunxingke");
        // Done after the login has succeeded, so the refusal has to come from the step behind the
        // enter button.
        game.Server.Ask(() => game.Server.Players.Find("yunxingke")!.SuspendedUntil = until);
        game.Click(login, "login/enter");
        game.Until(() => game.Box is not null);
        Assert.Equal(LangStringDefine.GetString(LangStringDefine.Server_Login_Forbidden_Time, "3015-09-24 10:40"), game.Box);
        Assert.Equal(GameStateManager.LoginState, game.State);
    }

    [Fact]
    public void A_players_own_name_takes_the_place_of_the_one_that_was_made_up_for_him_and_stays()
    {
        using var game = TestGame.AtLogin();
        game.Game.languageType = EnumLanguageType.DROVIK;
        game.Click(game.LogIn("yunxingke"), "login/enter");
        var creation = game.Shown<CreatePlayerUI>(EnumUIType.CreatePlayerUI);
        var name = creation.Node.Find("name")!.Get<TextInput>()!;
        // The made-up name comes from the server, so the field is empty at first. Without this
        // wait it could arrive after the typing, and the test would not show a replacement.
        game.Until(() => name.Value != "");
        game.Click(creation.Node.GetAllBelow<CreateProfessionButton>()[1].Node);
        game.Mouse.Next.Typed = "Ann";
        game.Frames(2);
        // Changing the sex there and back is an occasion for a new made-up name; the player's own
        // must stay.
        game.Click(creation, "sexList/female");
        game.Click(creation, "sexList/male");
        Assert.Equal("Ann", name.Value);
        // Each choice can bring another figure into the map, so exactly one may be left visible
        // after all the changes.
        Assert.Single(EntityManager.Instance.MapCharacter.Values.OfType<RolePreview>(), figure => figure.characterInstance!.tran.ActiveInTree);
    }

    [Fact]
    public void A_server_that_has_run_out_of_names_is_not_asked_again_and_again()
    {
        using var game = TestGame.AtLogin();
        game.Game.languageType = EnumLanguageType.DROVIK;
        game.Click(game.LogIn("yunxingke"), "login/enter");
        var name = game.Shown<CreatePlayerUI>(EnumUIType.CreatePlayerUI).Node.Find("name")!.Get<TextInput>()!;
        game.Until(() => name.Value != "");
        // Takes names for both sexes until GetRandomName has nothing but an empty text left. The
        // loops end because the client's store is used up.
        foreach (int sex in new[] { 0, 1 })
            while (ModuleHelper.loginModule!.GetRandomName(sex) != "") { }
        // Counted after the store is empty, so requests sent while emptying it do not matter. An
        // empty result must then not set off another request within 30 frames.
        int asked = game.Server.CountOf<C2LRandName>();
        Hear(new L2CRandomNameResult());
        game.Frames(30);
        Assert.Equal(asked, game.Server.CountOf<C2LRandName>());
    }

    [Fact]
    public void Terms_on_a_web_page_are_agreed_to_in_a_box()
    {
        using var game = TestGame.WithContent();
        bool agreed = false;
        UIControlCenter.UIPanelManager.OpenProtocolBox("terms", (_, _, _, _) => agreed = true, null);
        game.Answer(ok: true);
        Assert.True(agreed);
    }

    [Fact]
    public void A_platforms_token_is_kept_unreadable()
    {
        ProtectedStore.Set("test", "open sesame");
        // A key that was never set gives an empty text, not null.
        Assert.Equal(("open sesame", ""), (ProtectedStore.Get("test"), ProtectedStore.Get("other")));
        // The key names the file, and a word of the token is looked for in it, so storing it as
        // plain text would fail here.
        Assert.DoesNotContain("sesame", File.ReadAllText(Path.Combine(App.DataFolder, "test.secret")));
    }

    [Fact]
    public void The_Chinese_edition_points_at_the_box_that_the_player_must_tick_himself()
    {
        using var game = TestGame.AtLogin();
        var login = AcceptInChineseEdition(game, "newcomer");
        var (box, hint) = (login.Node.Find("protocol")!, login.Node.Find("tickHint")!);
        // The terms have been accepted, yet the box is still open and the hint points at it; the
        // player's own click brings the notices and takes the hint away.
        Assert.Equal((false, true), (box.Get<Toggle>()!.Value, hint.Active));
        game.Click(box);
        game.ReadNotices();
        Assert.False(hint.Active);
    }

    [Fact]
    public void The_server_window_says_when_it_has_no_list_yet_and_fills_at_a_refresh()
    {
        using var game = TestGame.AtLogin();
        // The name looks like colour markup. It has to appear on the login screen letter by
        // letter, not as the word red in colour.
        var login = AcceptInChineseEdition(game, "[FF0000]red");
        Assert.True(TestGame.Reads("[FF0000]red", login));
        game.Click(login, "login/login/selectServer");
        var servers = game.Shown<SelectServerUI>(EnumUIType.SelectServerUI);
        // No servers have been fetched in this edition yet, so the window says so until the
        // refresh brings the list.
        Assert.True(servers.Node.Find("empty")!.Active);
        game.Click(servers, "refresh");
        game.Until(() => !servers.Node.Find("empty")!.Active);
        game.Click(servers, "svLeft/Grid/1");
        game.Click(servers, "svRight/Grid/0");
        Assert.True(TestGame.Reads("Great Wall", login));
    }

    /// <summary>In that edition accepting the terms neither ticks the box nor fetches the servers.</summary>
    static LoginUI AcceptInChineseEdition(TestGame game, string name)
    {
        // Set before the terms are accepted, because accepting them is the step that differs
        // between the editions.
        game.Game.languageType = EnumLanguageType.CN;
        var asking = game.Shown<LoginUITemp>(EnumUIType.LoginTempUI);
        asking.Node.Find("input")!.Get<TextInput>()!.Value = name;
        game.Click(asking, "btn");
        game.Click(game.Shown<UserProtocolUI>(EnumUIType.UserProtocolUI), "ok");
        return game.Shown<LoginUI>(EnumUIType.LoginUI);
    }
}
