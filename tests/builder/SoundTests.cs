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

    [Theory]
    [InlineData("<sound><tone at='0.2' pitch='440' length='0.5' /></sound>", "begins with silence")]
    [InlineData("<sound />", "begins with silence")]
    [InlineData("<sound loudness='0.9'><tone pitch='440' length='0.5' /></sound>", "too loud")]
    [InlineData("<sound loop='2'><noise pitch='440' length='2' /></sound>", "silent where it begins again")]
    [InlineData("<sound loop='2'><noise pitch='440' length='1.5' /></sound>", "silent where it begins again")]
    [InlineData("<sound loop='2'><tone pitch='440' length='2.2' half='0.1' /></sound>", "silent where it begins again")]
    [InlineData("<sound loop='2'><noise pitch='440' length='2.2' attack='0.2' /></sound>", null)]
    public void What_an_ear_would_refuse_is_refused(string text, string? expected)
    {
        var wrong = Record.Exception(() => Effect.Make(Write(text), new()));
        if (expected is null) Assert.Null(wrong);
        else Assert.Contains(expected, Assert.IsType<SourceException>(wrong).Message);
    }

    [Fact]
    public void What_rings_at_the_end_of_a_piece_rings_on_where_it_begins_again()
    {
        const int beats = 4, moment = Recording.Rate / 20;
        var piece = Play("0 0 0 1");
        Assert.Equal(beats * Recording.Rate, piece.Length);
        float[] round = [.. piece.Left[^moment..], .. piece.Left[..moment]];
        Assert.Equal(1, Loudness(round[moment..]) / Loudness(round[..moment]), .1f);
        float[] steps = [.. round.Zip(round.Skip(1), static (one, next) => Math.Abs(next - one))];
        Assert.InRange(steps[moment - 1], 0, steps[..(moment - 1)].Max());

        var struck = Play("1 0 1 0");       // the first stroke sounds over what rings on
        Assert.InRange(Loudness([.. struck.Left[..moment]]) / Loudness([.. struck.Left[^moment..]]), 2, 10);

        Recording Play(string notes)
        {
            var source = Write(
                $"<music tempo='60' key='D4'><phrase name='a'><line instrument='bell'>{notes}</line></phrase><play>a</play></music>");
            return Music.Play(source, source.Xml);
        }

        static float Loudness(float[] sound) => MathF.Sqrt(sound.Average(static sample => sample * sample));
    }

    /// <summary>Listens to everything that the game comes with, as far as numbers can.</summary>
    [Theory]
    [InlineData("pkg_audio_bgm", .06)]
    [InlineData("pkg_audio_ui", 1)]
    [InlineData("pkg_audio_effect", 1)]
    [InlineData("pkg_audio_movie", 1)]
    public void Every_sound_is_clean_and_no_music_is_too_loud(string package, double loudestMean)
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
            Assert.True(samples.Average(s => Math.Abs(s / 32768.0)) < loudestMean, $"{sound.Name} is too loud for music.");
        }
        Runtime.Stop();
    }
}
