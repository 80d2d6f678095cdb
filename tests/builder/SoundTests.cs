using Builder;
using Builder.Sounds;
using Engine;

namespace Tests.BuilderRoom;

public sealed class SoundTests : IDisposable
{
    readonly TempFolder folder = new();

    public void Dispose() => folder.Dispose();

    Source Write(string text)
    {
        folder.Write("a.music", text);
        return new Sources(folder.Path).Get("a.music");
    }

    [Fact]
    public void Notation_gives_times_lengths_and_pitches()
    {
        var source = Write("<line>1' 2,/ 3. | 5+1'- 0 6//</line>");
        var notes = Score.Read(source, source.Xml, out float beats);
        Assert.Equal(6.25f, beats);
        Assert.Equal(["0 1 12", "1 0.5 -10", "1.5 1.5 4", "3 2 7+12", "5 1 ", "6 0.25 9"],
            notes.Select(n => FormattableString.Invariant($"{n.Beat} {n.Length} {string.Join('+', n.Pitches)}")));
    }

    [Theory]
    [InlineData("<music tempo='60' key='H2'><play /></music>", "no key")]
    [InlineData("<music tempo='60' key='D4'><phrase name='a'>\n<line instrument='harp'>1</line></phrase><play>a</play></music>",
        "plays the harp")]
    [InlineData(
        "<music tempo='60' key='D4'><phrase name='a'><line instrument='bell'>1 1</line>"
        + "<line instrument='bell'>1</line></phrase><play>a</play></music>", "lasts 1 beats")]
    [InlineData("<music tempo='60' key='D4'><play>b</play></music>", "no phrase b")]
    [InlineData("<music tempo='fast' key='D4'><play /></music>", "no number")]
    public void A_wrong_score_says_what_is_wrong(string text, string expected)
    {
        var source = Write(text);
        Assert.Contains(expected, Assert.Throws<SourceException>(() => Music.Play(source, source.Xml)).Message);
    }

    /// <summary>Listens to everything that the game comes with, as far as numbers can.</summary>
    [Theory]
    [InlineData("pkg_audio_bgm", .06)]
    [InlineData("pkg_audio_ui", 1)]
    [InlineData("pkg_audio_effect", 1)]
    [InlineData("pkg_audio_movie", 1)]
    public void Every_sound_is_clean_and_music_loops_without_a_gap(string package, double loudestMean)
    {
        Runtime.Start(new Devices());
        var sounds = Packed.Open(package).LoadAll<AudioClip>().ToList();
        Assert.NotEmpty(sounds);
        foreach (var sound in sounds)
        {
            var heard = sound.Open();
            short[] samples = [.. Enumerable.Range(0, sound.Frames).Select(frame => heard.At(frame).Left)];
            int peak = samples.Max(s => Math.Abs((int)s));
            Assert.True(peak is > 2000 and < 31000, $"{sound.Name} peaks at {peak}.");
            Assert.True(Math.Abs(samples.Average(s => s)) < 200, $"{sound.Name} doesn't swing around silence.");
            Assert.True(Math.Abs(samples[0] - samples[^1]) < 3000, $"{sound.Name} clicks where it begins again.");
            Assert.True(samples.Average(s => Math.Abs(s / 32768.0)) < loudestMean, $"{sound.Name} is too loud for music.");
        }
        Runtime.Stop();
    }
}
