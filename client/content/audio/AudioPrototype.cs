/// <summary>A sound and how it plays.</summary>
public sealed class AudioPrototype : BasePrototype
{
    [Asset] public string AudioName { get; private set; } = "";
    public EnumAudioType AudioType { get; private set; }

    /// <summary>In percent.</summary>
    public float SoundVolume { get; private set; }

    /// <summary>0 the same everywhere, 1 from its place.</summary>
    public float Is3DSound { get; private set; }

    public bool IsLoop { get; private set; }

    /// <summary>Seconds.</summary>
    public float Delay { get; private set; }

    protected override void OnLoadData(XmlRow element)
    {
        AudioName = element.Text("audioName");
        AudioType = (EnumAudioType)element.Int("soundTrackMark");
        SoundVolume = element.Float("soundVolume");
        Is3DSound = element.Float("is3dSound");
        IsLoop = element.Int("loop") == 1;
        Delay = element.Float("delay");
    }
}
