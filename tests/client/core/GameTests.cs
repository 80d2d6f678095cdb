/*
 * Exercises the game's frame loop, its choice of language, its one-second signal and above all the
 * Back key, which is Escape here. A typical test starts a game, opens windows, steps frames by
 * hand and looks at what is still open. Hold strikes a key, and the frames run after it give
 * windows time to open or close before the next look. A strike that comes too soon after something
 * appears or vanishes must not count as an answer to it, so the number of frames between steps is
 * part of what is tested.
 */
using com.quarn.common.message;
using Engine;

namespace Tests.ClientRoom;

public class GameTests
{
    sealed class Noting(EnumUpdateOrder order, string name, List<string> calls) : IUpdate
    {
        public EnumUpdateOrder Order => order;
        public void OnUpdate(float ElapsedSeconds) => calls.Add(name);
    }

    sealed class Failing : IUpdate
    {
        public EnumUpdateOrder Order => EnumUpdateOrder.First;
        public void OnUpdate(float ElapsedSeconds) => throw new InvalidOperationException("broken update");
    }

    [Fact]
    public void Update_objects_run_by_order_then_as_they_came_and_one_that_throws_stops_no_other()
    {
        using var game = TestGame.Start();
        game.Expect("broken update");
        var calls = new List<string>();
        var second = new Noting(EnumUpdateOrder.Second, "second", calls);
        IUpdate[] firsts = [new Noting(EnumUpdateOrder.First, "a", calls), new Noting(EnumUpdateOrder.First, "b", calls)];
        // The object registered twice is expected only once in calls. The failing one is
        // registered ahead of a and b in the same order group, so its exception would cut them off
        // if it left the loop.
        foreach (var update in (IUpdate[])[second, second, new Failing(), .. firsts])
            game.Game.RegisterUpdateObject(update);
        game.Frames();
        Assert.Equal(["a", "b", "second"], calls);
        game.Game.Exit();
        game.Frames();
        // The count stays at 3, so none of the noting objects runs after Exit.
        Assert.Equal(3, calls.Count);
        Assert.True(Runtime.Quitting);
    }

    /// <summary>
    /// A stored 10 is English and 30 is Chinese, while -1 means no choice yet and lets the system's
    /// language decide. German is not among English,Turkish, so the first on offer wins; a stored
    /// 30 outlasts an offer of Elvish, which names no known language.
    /// </summary>
    [Theory]
    [InlineData(-1, "zh-CN", "ChineseSimplified,English", DeviceLanguage.ChineseSimplified)]
    [InlineData(-1, "zh", "English,ChineseSimplified", DeviceLanguage.ChineseSimplified)]
    [InlineData(-1, "de", "English,Turkish", DeviceLanguage.English)]
    [InlineData(-1, "tr-TR", null, DeviceLanguage.English)]
    [InlineData(-1, "zh-TW", null, DeviceLanguage.ChineseSimplified)]
    [InlineData(10, "zh-CN", "ChineseSimplified,English", DeviceLanguage.English)]
    [InlineData(30, "en", "ChineseSimplified,English", DeviceLanguage.ChineseSimplified)]
    [InlineData(30, "en", "Elvish", DeviceLanguage.ChineseSimplified)]
    public void The_language_is_the_players_else_the_systems_else_the_first_on_offer(int stored, string system,
        string? offered, DeviceLanguage expected)
    {
        // Language and store must be set before Start, as the game's choice is read right after it
        // and is expected back in the store.
        App.SystemLanguage = system;
        Store.SetInt("langConfig", stored);
        using var game = TestGame.Start(offered is null ? new() : new() { Languages = offered });
        Assert.Equal(expected, game.Game.ShowLanguage);
        Assert.Equal((int)expected, Store.GetInt("langConfig"));
    }

    [Fact]
    public void A_new_window_begins_in_the_language_of_the_first_and_keeps_its_own_later()
    {
        using var folder = new TempFolder();
        string first = folder.Write("store.json", """{ "langConfig": 30 }""");
        Game.SpeakLike(first);
        Assert.Equal(30, Store.GetInt("langConfig"));
        Store.SetInt("langConfig", 10);
        // The window now has its own 10, so the 30 in the first one's file no longer replaces it.
        Game.SpeakLike(first);
        Assert.Equal(10, Store.GetInt("langConfig"));
    }

    [Fact]
    public void The_game_tells_every_second()
    {
        using var game = TestGame.Start();
        int told = 0;
        MessageController.Instance.AddNotification(NotificationNames.GAMETIMECOUNT_ONESECOND, Count);
        // 36 frames of 0.1 s make 3.6 s, which holds three or four signals depending on where the
        // count begins.
        game.Frames(36, .1f);
        MessageController.Instance.RemoveNotification(NotificationNames.GAMETIMECOUNT_ONESECOND, Count);
        Assert.InRange(told, 3, 4);

        void Count(Notification _) => told++;
    }

    [Fact]
    public void The_question_about_leaving_does_not_rename_the_buttons_of_another()
    {
        using var game = TestGame.WithContent();
        var box = UIControlCenter.UIPanelManager.OpenDoubleMessageBox("Delete it?", "Delete", "Keep", null)!;
        // Asks its own question while the first box still stands; the button Keep must survive on
        // that box.
        game.Game.exitGame();
        game.Frames(30);
        Assert.True(TestGame.Reads("Keep", box));
    }

    [Fact]
    public void The_Back_key_asks_before_the_game_ends()
    {
        using var game = TestGame.WithContent();
        // The first pass refuses, and the check at the head of the second proves that the game
        // goes on; the second pass agrees and ends it.
        foreach (string answer in (string[])["View/Cancle", "View/Confire"])
        {
            Assert.False(Runtime.Quitting);
            game.Hold(1, Key.Escape);
            game.Frames(30);
            var box = Node.FindComponent<MessageBox>()!;
            game.Click(box, answer);
            game.Frames(30);
            Assert.Null(Node.FindComponent<MessageBox>());
        }
        Assert.Equal((true, EnumObjectState.Disabled), (Runtime.Quitting, game.Game.State));
    }

    [Fact]
    public void The_Back_key_only_wakes_a_game_that_spares_power()
    {
        using var game = TestGame.WithContent();
        // 181 steps of one second without input bring up the power-saving panel, and the key that
        // closes it is used up by that.
        game.Frames(181, 1);
        Assert.True(Sight.IsOpen(EnumUIType.Panel_PowerSaving));
        game.Hold(1, Key.Escape);
        game.Frames(30);
        Assert.Equal((false, null), (Sight.IsOpen(EnumUIType.Panel_PowerSaving), game.Box));
    }

    [Fact]
    public void The_Back_key_asks_nothing_while_a_place_is_loading()
    {
        using var game = TestGame.WithContent();
        LoadingManager.Instance.StartLoading(1);
        game.Frames(2);
        Assert.True(LoadingManager.IsShowing);
        game.Hold(1, Key.Escape);
        game.Frames(30);
        UIControlCenter.UIPanelManager.CloseTopUI(EnumUIType.Panel_LoadingUI);
        game.Hold(1, Key.Escape);       // struck before he has seen the place
        game.Frames(30);
        Assert.Null(game.Box);
    }

    [Fact]
    public void The_Back_key_does_not_ask_whether_to_leave_when_the_window_has_just_gone_by_itself()
    {
        using var game = TestGame.WithContent();
        LanguageSelect.ShowUI();
        game.Frames(30);
        UIControlCenter.UIManager.CloseAllMutexUI();
        // Struck with no frame in between, this key may have been meant for the closed window and
        // is dropped; the same key 30 frames later brings the question.
        game.Hold(1, Key.Escape);
        game.Frames(30);
        Assert.Null(game.Box);
        game.Hold(1, Key.Escape);
        game.Frames(30);
        Assert.NotNull(game.Box);
    }

    [Fact]
    public void The_Back_key_closes_nothing_behind_a_question_whose_time_has_run_out_while_he_types()
    {
        using var game = TestGame.WithContent();
        LanguageSelect.ShowUI();
        Question.AskBriefly("Come along?", static () => { }, seconds: 1);
        game.Until(() =>
        {
            // Toggles K at each check, so that fresh strikes keep coming until the one-second
            // question has gone.
            game.Mouse.Next.Keys.SymmetricExceptWith([Key.K]);
            return game.Box is null;
        });
        game.Mouse.Next.Keys.Clear();
        game.Hold(1, Key.Escape);
        game.Frames(30);
        Assert.NotNull(Node.FindComponent<LanguageSelect>());
    }

    [Theory, InlineData(true), InlineData(false)]
    public void The_Back_key_does_not_close_what_has_come_before_he_can_have_seen_it(bool isBox)
    {
        using var game = TestGame.WithContent();
        LanguageSelect.ShowUI();
        game.Frames(30);
        game.Mouse.Next.Keys.Add(Key.K);
        game.Frames();
        UIControlCenter.UIManager.OpenUnasked(() =>       // in the frame in which he strikes a key
        {
            if (isBox) UIControlCenter.UIPanelManager.OpenDoubleMessageBox("Come along?", "Yes", "No", null);
            else CharacterHelp.ShowHelpNote("Languages", "There are several.");
        });
        game.Mouse.Next.Keys.Clear();
        game.Frames(20);
        // The first Escape must leave the new window standing even 20 frames after it came; the
        // second closes it, and LanguageSelect behind it survives both.
        foreach (bool stays in (bool[])[true, false])
        {
            game.Hold(1, Key.Escape);
            game.Frames(30);
            Assert.Equal(stays, isBox ? game.Box is not null : Node.FindComponent<HelpNoteUI>() is not null);
            Assert.NotNull(Node.FindComponent<LanguageSelect>());
        }
    }

    [Theory, InlineData(Key.K, false), InlineData(Key.K, true), InlineData(Key.Escape, false), InlineData(Key.Escape, true)]
    public void The_Back_key_does_not_answer_what_the_line_has_brought_in_the_frame_of_another_key(Key struck, bool isLost)
    {
        using var game = TestGame.InWorld(level: 30);
        LanguageSelect.ShowUI();
        game.Frames(30);
        // The lost line or the match message is set off just before the key goes down, so the
        // single frame of Hold both takes the strike and opens the box.
        game.Server.Ask(() =>
        {
            if (isLost) game.Me.Session!.Drop();
            else game.Me.Send(new GCArenaMatchSuccess());
            return true;
        });
        game.Hold(1, struck);
        Assert.NotNull(game.Box);
        foreach (bool stays in (bool[])[true, false])
        {
            game.Hold(1, Key.Escape);
            game.Frames(30);
            Assert.Equal(stays, game.Box is not null);
        }
    }

    [Fact]
    public void The_Back_key_first_closes_what_is_open_from_the_front()
    {
        using var game = TestGame.WithContent();
        LanguageSelect.ShowUI();
        game.Frames(30);
        CharacterHelp.ShowHelpNote("Languages", "There are several.");
        game.Frames(30);
        UIControlCenter.UIPanelManager.OpenDoubleMessageBox("Delete it?", "Delete", "Keep", null);
        game.Frames(30);
        // Escape changes the game, and spreading the lazy Select into an array runs it five times
        // in order: box, note and window close, then with nothing left open the question about
        // leaving comes and goes.
        string[] left = [.. Enumerable.Range(0, 5).Select(_ => Escape())];
        Assert.Equal(["LanguageSelect HelpNoteUI", "LanguageSelect", "", "MessageBox", ""], left);

        string Escape()
        {
            game.Hold(1, Key.Escape);
            game.Frames(30);
            return string.Join(' ', Node.FindComponents<Component>()
                .Where(part => part is BaseUI or MessageBox).Select(part => part.GetType().Name));
        }
    }
}
