/*
 * Plays cutscenes in a running game and checks that they give the game back, whichever way they
 * end: played out, skipped, replaced, closed or not loadable. A test starts a game, triggers a
 * cutscene and lets time pass until the state it wants is reached. Play hands over called.Add with
 * the cutscene's id, so the list called records who has been released and in what order. GameShows
 * then tells whether the main screen and the camera are back.
 */
using Engine;

namespace Tests.ClientRoom.Features.Story;

public class CutsceneTests
{
    const int withEndEvent = 1, inTheCity = 2;

    /// <summary>
    /// xUnit makes a new instance for each test, so the list starts empty. A pattern such as
    /// [inTheCity] matches only a list of exactly one entry, so it also fails if a callback comes
    /// twice.
    /// </summary>
    readonly List<object?> called = [];

    /// <summary>
    /// Both halves are needed: the main screen must stand at local position zero and the main
    /// camera must be enabled.
    /// </summary>
    static bool GameShows =>
        UIControlCenter.UIManager.GetUIObject(EnumUIType.MainUI)!.LocalPosition == default && TPCamera.instance.MainCameraEnable;

    void Play(int id) => CinemaManager.Instance.PlayCutscene(id, called.Add, id);

    [Fact]
    public void It_hides_the_game_names_the_player_keeps_tips_away_and_gives_the_game_back()
    {
        using var game = QuestGame.Start();
        Play(inTheCity);
        game.Until(() => TestGame.Reads("Sunrise City\nT"));
        // Negating the whole "or" demands that both are false: the game is hidden and no tip may
        // show in the middle channel.
        Assert.False(GameShows || MessageTipsManager.Instance.CanShowMessage(EnumMessageTipsChannel.Middle));
        // Adds up the actors over the track groups of the cutscene now playing, which must make
        // five.
        Assert.Equal(5, Engine.Sequencer.Cutscene.Current!.Node.GetAllBelow<Engine.Sequencer.MultiActorTrackGroup>()
            .Sum(track => track.Actors.Count));
        game.Until(() => TestGame.Reads($"light them, {TestGame.Name}."));
        game.Until(() => called is [inTheCity]);
        Assert.True(GameShows);
    }

    [Fact]
    public void Its_caption_is_written_to_the_end_however_few_frames_there_are()
    {
        using var game = QuestGame.Start();
        Play(withEndEvent);
        // Forty frames of a quarter second are 10 seconds at four frames a second. The loop stops
        // at the first sight of the word, so the assertion reads the same frame.
        for (int frame = 0; frame < 40 && !TestGame.Reads("Midnight"); frame++) game.Frames(1, .25f);
        Assert.True(TestGame.Reads("Midnight"));
    }

    [Fact]
    public void A_click_reveals_skip_which_also_ends_one_that_waits_for_its_end_event()
    {
        using var game = QuestGame.Start();
        Play(withEndEvent);
        game.Pass(seconds: 2);
        var screen = game.Shown<SubTitleUI>(EnumUIType.SubTitleUI);
        Assert.False(TestGame.Reads("Skip", screen));
        game.Click(screen, "mask");
        game.Click(screen, "btnSkip");
        game.Pass(seconds: 2);
        Assert.True(GameShows && called is [withEndEvent]);
    }

    [Fact]
    public void Escape_skips_it_and_never_asks_whether_to_quit()
    {
        using var game = QuestGame.Start();
        Play(inTheCity);
        game.Until(() => CinemaManager.IsShowing);
        // It takes two separate presses, as it takes two clicks, on the mask and on the button,
        // with the mouse.
        game.Hold(2, Key.Escape);
        game.Hold(2, Key.Escape);
        game.Pass(seconds: 2);
        Assert.True(GameShows && called is [inTheCity] && game.Box is null);
    }

    [Fact]
    public void An_escape_that_comes_too_late_to_skip_it_asks_nothing_either()
    {
        using var game = QuestGame.Start();
        Play(inTheCity);
        // The callback has to come first, so that the key falls after the end and finds nothing
        // left to skip.
        game.Until(() => called is [inTheCity]);
        game.Hold(1, Key.Escape);
        game.Pass(seconds: 1);
        Assert.Null(game.Box);
    }

    [Fact]
    public void A_page_of_the_story_that_is_due_meanwhile_waits_for_its_end()
    {
        const int page = 2, movie = 3;
        using var game = QuestGame.Start();
        // The cutscene is triggered before the page, so the page falls due while it is still to be
        // shown. The page gets no callback, which leaves called to the cutscene alone.
        MissionActionManager.Instance.EventTriggerType(movie, $"{inTheCity}", () => called.Add(movie));
        MissionActionManager.Instance.EventTriggerType(page, "16013|0|30", null);
        game.Until(() => CinemaManager.IsShowing);
        Assert.False(MissionSubtitleUI.IsOpen);
        game.Until(() => called is [movie]);
        Assert.True(GameShows && MissionSubtitleUI.IsOpen);
    }

    [Fact]
    public void Its_sound_comes_from_a_package_that_is_open_only_meanwhile()
    {
        using var game = QuestGame.Start();
        // Listening begins before the cutscene does, or an early sound could be missed.
        List<string> heard = [];
        ((SilentSpeakers)Runtime.Devices.Speakers).Heard += heard.Add;
        Play(withEndEvent);
        game.Until(() => heard.Contains("movie_impact"));
        game.Until(() => called is [withEndEvent]);
        // Checked as soon as the callback has come, so the package must be closed by then.
        Assert.False(AssetBundleManager.Instance.IsContainsAssetBundle(ResourceAssetbundleDefine.PKG_AUDIO_MOVIE));
    }

    [Fact]
    public void One_that_cannot_be_loaded_gives_the_game_back()
    {
        using var game = QuestGame.Start();
        var row = PrototypeManager.Instance.GetPrototype<CutscenePrototype>(inTheCity)!;
        var asset = typeof(CutscenePrototype).GetProperty(nameof(row.AssetName))!;
        game.Expect("Missing");
        // The name is set by reflection on the row that the manager returned, and the test relies
        // on the cutscene being played from that same row.
        asset.SetValue(row, "Missing");
        Play(inTheCity);
        game.Pass(seconds: 3);
        Assert.True(GameShows && called is [inTheCity]);
    }

    [Fact]
    public void Every_caller_is_released_of_an_unknown_one_one_that_is_replaced_and_one_whose_screen_is_closed()
    {
        using var game = QuestGame.Start();
        Play(999);
        Play(inTheCity);
        game.Pass(seconds: 2);
        Play(withEndEvent);
        game.Pass(seconds: 2);
        UIControlCenter.UIManager.CloseAllMutexUI();
        // The order shows what released each caller: 999 has no cutscene, inTheCity gives way to
        // the next Play, and withEndEvent ends when its screen is closed.
        Assert.Equal([999, inTheCity, withEndEvent], called);
        Assert.True(GameShows);
        Assert.Null(Node.FindComponent<Engine.Sequencer.Cutscene>());
    }
}
