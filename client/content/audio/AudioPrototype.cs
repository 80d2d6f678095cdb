/// <summary>A sound and how it plays.</summary>
public sealed partial class AudioPrototype : BasePrototype
{
    [Asset] public string AudioName { get; private set; } = "";
    [Column("soundTrackMark")] public EnumAudioType AudioType { get; private set; }

    /// <summary>In percent.</summary>
    public float SoundVolume { get; private set; }

    /// <summary>0 the same everywhere, 1 from its place.</summary>
    [Column("is3dSound")] public float Is3DSound { get; private set; }

    [Column("loop")] public bool IsLoop { get; private set; }

    /// <summary>Seconds.</summary>
    public float Delay { get; private set; }
}
