namespace Engine;

/// <summary>Records one channel of 16-bit samples.</summary>
public interface IMicrophone
{
    /// <summary>False when there is nothing to record with.</summary>
    bool Start(int rate);

    /// <summary>All that was heard since the start.</summary>
    short[] Stop();
}

/// <summary>Hears what a test sets; with nothing set there is no microphone.</summary>
public sealed class ScriptedMicrophone : IMicrophone
{
    public short[] Heard { get; set; } = [];

    public bool Start(int rate) => Heard.Length > 0;

    public short[] Stop() => Heard;
}
