using SDL;
using static SDL.SDL3;

namespace Engine.Hardware;

/// <summary>Sound on its way to the sound card, which waits for nobody, not even while memory is tidied up.</summary>
/// <param name="ahead">How many samples are worked out beforehand, if the sound card doesn't take more at once.</param>
/// <param name="isLasting">It carries what goes round, like music; else all the rest.</param>
sealed unsafe class SoundStream(Mixer mixer, SDL_AudioStream* stream, int ahead, bool isLasting)
{
    const int channels = 2;

    readonly float[] slice = new float[240 * channels];         // worked out at once; who starts a sound waits for no more

    /// <summary>Makes up for what has been played.</summary>
    /// <param name="portion">What the sound card takes at once.</param>
    public void Fill(int portion)
    {
        int wanted = Math.Max(ahead, portion * 2) * channels * sizeof(float);
        while (SDL_GetAudioStreamQueued(stream) < wanted)
        {
            mixer.Mix(slice, isLasting);
            fixed (float* start = slice) SDL_PutAudioStreamData(stream, (nint)start, slice.Length * sizeof(float));
        }
    }
}
