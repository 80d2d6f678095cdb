/*
 * Tests spoken chat on its way from the microphone through the voice service to a line on the
 * World channel, and dictation into the speaker window. The constructor enters a world, sets up
 * the voice and fills the scripted microphone with a tone. Speak then holds the talk button for a
 * while, and each test waits for what comes of it.
 */
using Engine;
using Engine.UI;

namespace Tests.ClientRoom.Features.Social;

public sealed class VoiceTests : IDisposable
{
    /// <summary>
    /// Samples in a second: 120 * rate is two minutes of sound.
    /// </summary>
    const int rate = 16000;

    readonly TestGame game = TestGame.InWorld(level: 30);

    public VoiceTests()
    {
        game.Game.languageType = EnumLanguageType.DROVIK;
        Chat.InitVoice();
        ((ScriptedMicrophone)Runtime.Devices.Microphone).Heard =
            [.. Enumerable.Range(0, 120 * rate).Select(i => (short)(8000 * Math.Sin(i / 9.0)))];      // more than anybody says
    }

    static ChatModule Chat => ChatModule.Instance;
    static List<ChatMessage> World => Chat.GetListByChannel(EnumChatChannel.World);

    public void Dispose() => game.Dispose();

    [Fact]
    public void A_spoken_line_goes_through_the_service_and_plays_with_the_music_off()
    {
        var window = ChatTests.OpenWorld(game);
        Speak(1.5);
        game.Until(() => window.Node.GetBelow<ChatAudioItem>() is not null);
        Assert.EndsWith("|2]", World[0].Content);

        game.Click(window.Node.GetBelow<ChatAudioItem>()!, "bg");
        game.Until(() => Chat.AlreadyReadList.Count == 1);
        Assert.False(SystemSettingManager.Instance.IsOpenBackground);
    }

    [Fact]
    public void The_longest_message_fits_the_service()
    {
        // Noise packs far worse than the constructor's even tone, so the message gets much larger
        // for the same length.
        var noise = new Random(1);
        var microphone = (ScriptedMicrophone)Runtime.Devices.Microphone;
        microphone.Heard = [.. microphone.Heard.Select(_ => (short)noise.Next(-8000, 8000))];
        Speak(ChatModule.Common_Time_Audio - .5);
        game.Until(() => World is [_]);
    }

    [Fact]
    public void The_service_takes_nothing_without_the_login()
    {
        game.Game.PlatformTools.BossKey = "guessed";
        // The constructor has already set the voice up, so this is done again after the key has
        // changed.
        Chat.InitVoice();
        Speak(1);
        game.Until(() => TestGame.Reads("wasn't sent"));
        Assert.Empty(World);
    }

    [Fact]
    public void Dictation_replaces_what_was_typed_once_the_window_is_back()
    {
        using var asked = new ManualResetEventSlim();
        game.Server.Web.Answer("voice/text", _ =>
        {
            asked.Set();
            return new { text = "To the gate" };
        });
        var input = game.Open<SpeakerUI>(EnumUIType.SpeakerUI).Node.GetBelow<TextInput>()!;
        input.Value = "typed";
        // Hidden before he speaks, so that the answer comes while the window is away. Once asked
        // tells that the request has arrived, five more seconds must leave the typed text alone.
        game.Screen.Hidden = true;
        Speak(1);
        game.Until(() => asked.IsSet);
        game.Pass(5);
        Assert.Equal("typed", input.Value);
        game.Screen.Hidden = false;
        game.Until(() => input.Value == "To the gate");
    }

    void Speak(double seconds)
    {
        Chat.ShowChatAudioUI(EnumChatChannel.World, pressed: true, 0);
        game.Pass(seconds);
        Chat.ShowChatAudioUI(EnumChatChannel.World, pressed: false, 0);
    }
}
