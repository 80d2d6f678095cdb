/*
 * Checks playing, mixing and packing of sound without a device. The engine is started with
 * SilentSpeakers, and the tests either let frames pass and read the measured Peak, or call
 * speakers.Mixer.Mix themselves and look at the samples. Mixing moves the sounds on by the length
 * of the buffer, so the order and length of these calls are the clock of a test. xUnit makes a new
 * object for each test, so the constructor and Dispose give each its own engine and mixer.
 */
using System.Numerics;
using Engine;

namespace Tests.EngineRoom;

public sealed class AudioTests : IDisposable
{
    readonly SilentSpeakers speakers = new() { Measuring = true };

    public AudioTests() => Runtime.Start(new Devices { Speakers = speakers });

    public void Dispose() => Runtime.Stop();

    /// <summary>A tone of half the full loudness.</summary>
    static AudioClip Tone(float seconds, int rate = Mixer.Rate) =>
        new([.. Enumerable.Range(0, (int)(seconds * rate)).Select(i => (short)(16384 * Math.Sin(i * 2 * Math.PI * 200 / rate)))], 1, rate);

    AudioSource Source(AudioClip clip)
    {
        var source = new Node("source").Add<AudioSource>();
        source.Clip = clip;
        return source;
    }

    [Fact]
    public void A_source_plays_after_its_delay_and_ends_with_its_clip_unless_it_loops()
    {
        var source = Source(Tone(.5f, rate: 22050));
        source.PlayDelayed(.3f);
        Frames.Run(2, .1f);
        // After .2 of the .3 seconds' delay the source counts as playing but is silent. The tone
        // sounds from .3 to .8, so it is heard at .7 and over at 1.0.
        Assert.Equal((true, 0), (source.IsPlaying, speakers.Peak));
        Frames.Run(5, .1f);
        Assert.True(source.IsPlaying);
        Assert.Equal(.5f, speakers.Peak, .02f);
        Frames.Run(3, .1f);
        Assert.False(source.IsPlaying);

        source.Loop = true;
        source.Play();
        // Two seconds are four times the clip's length, so only a loop can still be playing.
        Frames.Run(20, .1f);
        Assert.True(source.IsPlaying);
        source.Node.Active = false;
        Frames.Run(2, .1f);
        Assert.Equal(0, speakers.Mixer.Voices);
    }

    [Fact]
    public void What_stands_to_the_right_is_heard_there_and_fades_with_distance()
    {
        new Node("ears").Add<AudioListener>();
        var source = Source(Tone(60));
        (source.SpatialBlend, source.RollOff, source.MaxDistance) = (1, RollOff.Linear, 42);
        source.Play();
        var (left, right) = Loudness(source, new Vector3(12, 0, 0));
        Assert.True(right > 2 * left);
        Assert.Equal(.5f * .75f, right, .02f);
        Assert.Equal((0, 0), Loudness(source, new Vector3(0, 0, 50)));
        source.SpatialBlend = 0;
        var (flat, _) = Loudness(source, new Vector3(0, 0, 50));
        Assert.Equal(.5f, flat, .02f);
    }

    (float Left, float Right) Loudness(AudioSource source, Vector3 place)
    {
        source.Node.Position = place;
        // Gives the volumes .4 seconds to follow the new place before they are measured.
        Frames.Run(20, .02f);
        var heard = new float[3200];
        speakers.Mixer.Mix(heard);
        // Samples alternate between left and right, so even places are left and odd ones right.
        // Rounding lets silence be compared with an exact 0.
        return (MathF.Round(heard.Where((_, i) => i % 2 == 0).Max(), 3), MathF.Round(heard.Where((_, i) => i % 2 == 1).Max(), 3));
    }

    [Fact]
    public void Stopping_and_crowding_never_click()
    {
        var source = Source(Tone(60));
        source.Play();
        Frames.Run(1, .1f);
        source.Stop();
        for (int i = 0; i < 8; i++) speakers.Mixer.Play(Tone(.2f), delay: .1f);
        var heard = new float[Mixer.Rate / 2 * 2];
        speakers.Mixer.Mix(heard);
        // Eight tones of .5 would add up to 4, yet the sum must stay loud without going over 1.
        Assert.InRange(heard.Max(), .7f, 1);
        // Two places back is the sample before on the same side; a larger jump between them would
        // be heard as a click.
        for (int i = 2; i < heard.Length; i++) Assert.InRange(Math.Abs(heard[i] - heard[i - 2]), 0, .17f);
    }

    [Fact]
    public void Ten_equal_blows_at_once_are_one_loud_blow_and_what_lasts_fades_away()
    {
        var blow = Tone(.2f);
        for (int i = 0; i < 10; i++) speakers.Mixer.Play(blow, leftVolume: .2f, rightVolume: .2f);
        // Ten times .2 * .5 would add up to 1.
        Assert.InRange(LoudestWithin(.1f), .15f, .3f);         // one alone has a tenth

        var music = Source(Tone(60));
        (music.Loop, music.FadeOut) = (true, 1);
        music.Play();
        // Also lets the blow run out, so that only the music is measured below.
        LoudestWithin(.5f);
        music.Stop();
        Assert.Equal(.5f, LoudestWithin(.05f), .03f);
        LoudestWithin(.45f);
        // Half of the one second's fade has passed, so half of .5 is left. The next call goes
        // beyond its end, and the voice must be gone.
        Assert.Equal(.25f, LoudestWithin(.05f), .03f);
        LoudestWithin(.5f);
        Assert.Equal(0, speakers.Mixer.Voices);
    }

    [Fact]
    public void What_lasts_can_be_heard_apart_from_the_rest()
    {
        speakers.Mixer.Play(Tone(.2f), leftVolume: .2f, rightVolume: .2f);
        speakers.Mixer.Play(Tone(.2f), leftVolume: .5f, rightVolume: .5f, loop: true);
        Assert.Equal(.25f, LoudestWithin(.1f, lasting: true), .01f);
        Assert.Equal(.1f, LoudestWithin(.1f, lasting: false), .01f);
    }

    float LoudestWithin(float seconds, bool? lasting = null)
    {
        // Two samples for each frame; doubling after the cut to a whole number keeps the sides
        // paired.
        var heard = new float[(int)(seconds * Mixer.Rate) * 2];
        speakers.Mixer.Mix(heard, lasting);
        return heard.Max();
    }

    [Fact]
    public void A_packed_sound_is_small_and_sounds_alike_from_any_place_and_round_its_end()
    {
        const int frames = Mixer.Rate * 2;
        static short Wave(int frame, int side) => (short)(9000 * Math.Sin(frame * Math.Tau * (220 + 110 * side) / Mixer.Rate));
        // Both waves, 220 and 330 a second, fit a whole number of times into two seconds, so the
        // end runs smoothly into the beginning.
        short[] samples = [.. Enumerable.Range(0, frames * 2).Select(i => Wave(i / 2, i % 2))];
        byte[] bytes = PackedSound.Pack(samples, 2, Mixer.Rate).ToBytes();
        Assert.InRange(bytes.Length, 1, samples.Length * sizeof(short) / 8);

        var heard = PackedSound.Read(new(new MemoryStream(bytes))).Open();
        // Reads 3000 frames before the end and 3000 after it from the start again, then jumps
        // ahead, one frame back and near the beginning, since a packed sound must not depend on
        // being read in order.
        foreach (int frame in Enumerable.Range(frames - 3000, 6000).Select(i => i % frames).Concat([40_000, 39_999, 7]))
        {
            Assert.Equal(Wave(frame, 0), heard.At(frame).Left, 900d);
            Assert.Equal(Wave(frame, 1), heard.At(frame).Right, 900d);
        }
        Assert.Throws<InvalidDataException>(() => PackedSound.Read(new(new MemoryStream(bytes[..(bytes.Length / 2)]))));
    }
}
