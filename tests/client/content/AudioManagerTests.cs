/*
 * Drives the audio manager with sounds from the game's content and checks its limits, its handling
 * of music, and its volumes and switches. PlayAudio returns a positive id for a sound it accepts
 * and -1 for one it turns down, and many of the checks read just that. Time passes only through
 * Frames, often in steps of a tenth of a second, or through the mixer when a test fills buffers
 * itself. The manager is a singleton, registered before each test and destroyed before the game is
 * disposed.
 */
using Engine;

namespace Tests.ClientRoom.Content;

public sealed class AudioManagerTests : IDisposable
{
    const int birds = 1001, music = 2001, otherMusic = 2002, click = 3001, hit = 4011, healing = 4017, coins = 4101;

    readonly TestGame game = TestGame.WithContent();

    public AudioManagerTests() => SingletonManager.RegisteSingleton(AudioManager.Instance);

    public void Dispose()
    {
        SingletonManager.Destroy();
        game.Dispose();
    }

    static AudioManager Audio => AudioManager.Instance;

    /// <summary>
    /// Gives 0 for a muted source and for a missing one, so silence looks the same whatever its
    /// cause.
    /// </summary>
    static float Volume(Node node) => node.Get<AudioSource>() is { Mute: false } source ? source.Volume : 0;

    [Fact]
    public void Fights_sound_with_ten_blows_at_once_and_leave_with_their_end()
    {
        var figure = new Node("figure");
        // Eleven blows are asked for at once: ten get an id and the last gets -1. The figure still
        // carries only five sources, so an accepted blow does not always add one. With mustPlay a
        // blow gets past the limit.
        long[] blows = [.. Enumerable.Range(0, 11).Select(_ => Audio.PlayAudio(hit, figure))];
        Assert.True(blows[..10].All(id => id > 0) && blows[10] == -1);
        Assert.Equal(5, figure.GetAll<AudioSource>().Count());
        Assert.True(Audio.PlayAudio(hit, figure, mustPlay: true) > 0);
        // Three seconds outlast the blows. Their records are then gone and the limit is free
        // again, so a plain blow is accepted.
        game.Frames(30, .1f);
        Assert.Null(Audio.GetSoundInfo(blows[0]));
        Assert.True(Audio.PlayAudio(hit, figure) > 0);

        // A sound without a node is played on a node called Sound, which disappears once its
        // sounds are over.
        Audio.PlayAudio(hit);
        Assert.NotNull(Node.FindInScenes("Sound"));
        game.Frames(30, .1f);
        Assert.Null(Node.FindInScenes("Sound"));
    }

    [Fact]
    public void In_a_crowd_of_blows_the_player_hears_what_he_gains()
    {
        // Twenty blows more than fill the limit of ten. The coins still get through, while a
        // further blow is turned down, so the room they found is not open to blows.
        for (int i = 0; i < 20; i++) Audio.PlayAudio(hit);
        Assert.True(Audio.PlayAudio(coins) > 0);
        Assert.Equal(-1, Audio.PlayAudio(hit));
    }

    [Fact]
    public void However_long_the_player_casts_without_a_pause_his_hits_are_heard()
    {
        var figure = new Node("figure");
        // Forced sounds of the player's own must not use up the places of ordinary ones. Twenty in
        // twenty frames would fill a limit of ten for good if they counted.
        for (int i = 0; i < 20; i++)
        {
            Audio.PlayAudio(healing, figure, mustPlay: true, isSelf: true);
            game.Frames();
        }
        Assert.True(Audio.PlayAudio(hit) > 0);
    }

    [Fact]
    public void A_blow_lets_the_players_healing_fade_instead_of_chopping_it()
    {
        var figure = new Node("figure");
        var mixer = Runtime.Devices.Speakers.Mixer;
        // Holds Rate / 10 frames with two samples each, one for either ear, so one call to Mix
        // moves the sound on by a tenth of a second.
        Span<float> tenthOfASecond = new float[Mixer.Rate / 10 * 2];
        Audio.PlayAudio(healing, figure, isSelf: true);
        mixer.Mix(tenthOfASecond);
        Audio.PlayAudio(hit, figure, isSelf: true);
        mixer.Mix(tenthOfASecond);
        // The healing is still one of two voices in the buffer mixed right after the blow, and has
        // faded out after the next, which leaves the blow alone.
        Assert.Equal(2, mixer.Voices);
        mixer.Mix(tenthOfASecond);
        Assert.Equal(1, mixer.Voices);
    }

    [Fact]
    public void Music_goes_on_until_another_piece_begins()
    {
        long first = Audio.PlayAudio(music);
        var source = Audio.Ears.GetAll<AudioSource>().Single(s => s.IsPlaying);
        // The same piece asked for again is turned down and plays on. Another piece takes over
        // both the source and the id of the first, so the id names the music rather than the
        // piece.
        Assert.Equal(-1, Audio.PlayAudio(music));
        Assert.Equal((first, "bgm_lamplit"), (Audio.GetSoundInfo(first)!.uID, source.Clip!.Name));
        Assert.Equal(first, Audio.PlayAudio(otherMusic));
        Assert.Equal(("bgm_gate", true), (source.Clip.Name, source.Loop));
    }

    [Fact]
    public void Who_comes_back_hears_the_music_go_on_where_he_left_it()
    {
        Audio.PlayAudio(music);
        game.Frames(60, .1f);
        Audio.PlayAudio(otherMusic);
        var source = Audio.Ears.GetAll<AudioSource>().Single(s => s.IsPlaying);
        game.Frames(20, .1f);
        // Sixty frames of .1 bring the first piece to 6 seconds, and twenty more bring the second
        // to 2. Going back must resume at 6, not at 0.
        Assert.Equal(2, source.Time, .2f);
        Audio.PlayAudio(music);
        Assert.Equal(6, source.Time, .2f);
    }

    [Fact]
    public void Volumes_and_switches_reach_what_plays_and_what_comes()
    {
        var place = new Node("place");
        place.Add<EnvironmentAudio>().audioID = birds;
        game.Frames();
        Audio.PlayAudio(music);
        var song = Audio.Ears.GetAll<AudioSource>().Single(s => s.IsPlaying);
        // The full volume is read before the ratio changes, as the halved value is measured
        // against it. Music keeps its volume of 1, since ratio and switch concern effects only.
        float full = Volume(place);
        Audio.AudioEffectVolumeRatio = .5f;
        Assert.True(full > 0);
        Assert.Equal((full / 2, 1), (Volume(place), song.Volume));
        Audio.IsMuteAudioEffect = true;
        var figure = new Node("figure");
        Audio.PlayAudio(hit, figure);
        Assert.Equal((0, 0, false), (Volume(place), Volume(figure), song.Mute));
        Audio.IsMuteAudioEffect = false;
        // The blow was started while effects were muted, yet it is there when the switch goes off,
        // with the ratio still at one half.
        Assert.Equal(.4f, Volume(figure), .001f);
        var source = place.Get<AudioSource>()!;
        place.DestroyNow();
        Assert.False(source.IsPlaying);
        (Audio.AudioEffectVolumeRatio, Audio.IsMuteAudioEffect) = (1, false);
    }

    [Fact]
    public void Unknown_sounds_are_silent()
    {
        // Neither id has a sound, so both calls give -1. Stopping an id that was never given out
        // must not throw or keep the next click from playing.
        Assert.Equal((-1, -1), (Audio.PlayAudio(0), Audio.PlayAudio(999999)));
        Audio.StopAudio(12345);
        Assert.True(Audio.PlayAudio(click) > 0);
    }

    [Fact]
    public void A_click_never_takes_the_source_of_the_music()
    {
        Audio.PlayAudio(click);
        game.Frames(30, .1f);       // its source stands idle when the music begins
        Audio.PlayAudio(music);
        Audio.PlayAudio(click);
        game.Frames(30, .1f);
        // Single demands that exactly one source is playing: the second click has ended by now,
        // and had it taken the music's source, none would be left.
        Assert.Equal("bgm_lamplit", Audio.Ears.GetAll<AudioSource>().Single(source => source.IsPlaying).Clip!.Name);
    }
}
